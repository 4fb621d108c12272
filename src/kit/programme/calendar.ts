import { html } from 'lit-html';
import { date, daysBetween, months, startOfDay } from '../data/dates';
import { icon, icons } from '../page/icons';
import type { Block, OpenPage, Operation } from '../page/page';

/** How many days a range may hold, where a page says nothing else. */
const MOST = 50;

interface View {
  /** The day on which it was opened. */
  since: string;
  /** The first day of the month in view. */
  month: Date;
  /** The chosen day, or the first and the last of a range; the same day twice is one that has just begun. */
  days: Date[];
}

const views = new WeakMap<OpenPage, View>();

/** What a page's calendar shows. */
export function calendarView(page: OpenPage): View {
  const today = new Date();
  const view = views.get(page) ?? {
    since: date(),
    month: new Date(today.getFullYear(), today.getMonth()),
    days: [startOfDay()],
  };
  views.set(page, view);
  return view;
}

/** Whether the next tap ends a range. */
const begun = ([first, last]: Date[]) => last !== undefined && !daysBetween(first!, last);

/** The chosen day, or the first and the last of a range. */
export function chosenDays(page: OpenPage): Date[] {
  const { days } = calendarView(page);
  return begun(days) ? days.slice(1) : days;
}

/** A tap chooses a day. A second one on that day begins a range, which the next one ends, unless that would be too long. */
export function choose(days: Date[], day: Date, most = MOST): Date[] {
  const [first, last] = days as [Date, Date?];
  const away = daysBetween(first, day);
  if (begun(days) && away && Math.abs(away) < most) return away > 0 ? [first, day] : [day, first];
  return last || away ? [day] : [first, day];
}

interface Changes {
  /** The days that carry a mark. */
  marked(page: OpenPage): Date[];
  turned: Operation;
  chosen: Operation;
  most?: number;
}

/** A month at a time, in which the worker chooses a day or a range of days. */
export const calendar = ({ marked, turned, chosen, most }: Changes): Block => ({
  /** Whoever comes back to it on another day finds that one. */
  load(page) {
    if (calendarView(page).since === date()) return;
    views.delete(page);
    turned(page);
    chosen(page);
  },
  draw(page) {
    const view = calendarView(page);
    const [year, month] = [view.month.getFullYear(), view.month.getMonth()];
    const [first, last = first] = chosenDays(page);
    const marks = new Set(marked(page).map(Number));

    const arrow = (label: string, picture: string, by: number) => html`
      <button
        type="button"
        class="bar-button"
        aria-label=${label}
        @click=${() => {
          view.month = new Date(year, month + by);
          turned(page);
        }}
      >${icon(picture)}</button>`;

    const day = (number: number) => {
      const date = new Date(year, month, number);
      return html`
        <button
          type="button"
          class=${marks.has(Number(date)) ? 'marked' : ''}
          aria-label="${number} de ${months[month]!.toLowerCase()}"
          aria-pressed=${date >= first! && date <= last!}
          aria-current=${daysBetween(date, new Date()) ? 'false' : 'date'}
          @click=${() => {
            view.days = choose(view.days, date, most);
            chosen(page);
          }}
        >${number}</button>`;
    };

    return html`
      <section class="calendar" id="calendar-Vantu">
        <header>
          ${arrow('Mes anterior', icons.previous, -1)}
          <h2>${months[month]}, ${year}</h2>
          ${arrow('Mes siguiente', icons.chevron, 1)}
        </header>
        ${['Dom', 'Lun', 'Mar', 'Mie', 'Jue', 'Vie', 'Sab'].map((name) => html`<small>${name}</small>`)}
        ${Array.from({ length: view.month.getDay() }, () => html`<span></span>`)}
        ${Array.from({ length: new Date(year, month + 1, 0).getDate() }, (_, index) => day(index + 1))}
        <p>${begun(view.days) ? 'Toca el último día' : 'Para ver varios días, toca otra vez el primero'}</p>
      </section>`;
  },
});
