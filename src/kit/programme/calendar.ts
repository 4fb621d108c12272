import { html } from 'lit-html';
import { daysBetween, months, startOfDay } from '../data/dates';
import { icon, icons } from '../page/icons';
import type { Block, OpenPage, Operation } from '../page/page';

/** How many days a range may hold, where a page says nothing else. */
const MOST = 50;

interface View {
  /** The first day of the month in view. */
  month: Date;
  /** Nothing yet, the chosen day, or the first and the last of a range. */
  days: Date[];
}

const views = new WeakMap<OpenPage, View>();

/** What a page's calendar shows. */
export function calendarView(page: OpenPage): View {
  const today = new Date();
  const view = views.get(page) ?? { month: new Date(today.getFullYear(), today.getMonth()), days: [] };
  views.set(page, view);
  return view;
}

/** The chosen day, or the first and the last of a range; today, before the worker has chosen. */
export const chosenDays = (page: OpenPage): Date[] => {
  const { days } = calendarView(page);
  return days.length ? days : [startOfDay()];
};

/** A tap chooses a day; the next one ends a range there, unless that would be too long. */
export function choose([first, last]: Date[], day: Date, most = MOST): Date[] {
  const away = first && !last ? daysBetween(first, day) : 0;
  if (!first || !away || Math.abs(away) >= most) return [day];
  return away > 0 ? [first, day] : [day, first];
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
        ${['Dom', 'Lun', 'Mar', 'Mié', 'Jue', 'Vie', 'Sáb'].map((name) => html`<small>${name}</small>`)}
        ${Array.from({ length: view.month.getDay() }, () => html`<span></span>`)}
        ${Array.from({ length: new Date(year, month + 1, 0).getDate() }, (_, index) => day(index + 1))}
      </section>`;
  },
});
