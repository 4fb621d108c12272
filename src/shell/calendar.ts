import { mdiMagnify } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { dayOf, months } from '../kit/data/dates';
import { run } from '../kit/page/button';
import { fetched } from '../kit/page/fetched';
import { icon } from '../kit/page/icons';
import { type AnyBlock, type OpenPage, type Page, page } from '../kit/page/page';
import { calendarView, chosenDays, calendar as monthCalendar } from '../kit/programme/calendar';
import { counts, programme, visitList, visitsOn, withLooks } from './programme';

const month = fetched(
  async (page) => {
    const { month } = calendarView(page);
    return { name: months[month.getMonth()]!, ...(await programme.month(month)) };
  },
  ({ name, programmed, done, missing }) => counts(name, programmed, done, missing),
);

/** A month of which nobody can tell gives way to this one. */
async function turned(page: OpenPage) {
  await month.ask(page);
  if (!month.answer(page)?.unknown) return;
  const today = new Date();
  calendarView(page).month = new Date(today.getFullYear(), today.getMonth());
  await month.ask(page);
}

const listed = (visits: Parameters<typeof visitList>[0], page: OpenPage) => {
  const [day, last] = chosenDays(page);
  return visitList(visits, last ? undefined : day);
};

const visits = fetched((page) => {
  const [first, last] = chosenDays(page);
  return visitsOn(page, first!, last);
}, listed);

const markedDays = (page: OpenPage) => (month.answer(page)?.days ?? []).flatMap((text) => dayOf(text) ?? []);

/** Looks for visits, and shows those that are found in place of the chosen days'. */
async function search(page: OpenPage) {
  const found = await programme.search!();
  if (found) await visits.ask(page, async () => withLooks(page, found));
}

const searchButton: AnyBlock = {
  draw: (page) => html`
    <button type="button" class="bar-button" aria-label="Buscar visita" @click=${() => run(page, search)}>
      ${icon(mdiMagnify)}
    </button>`,
};

const legend = (colours: Record<string, string>): AnyBlock => ({
  draw: () => html`
    <ul class="legend">
      ${Object.entries(colours).map(
        ([colour, meaning]) => html`<li><i .style=${`background: ${colour}`}></i>${meaning}</li>`,
      )}
    </ul>`,
});

/** The programmed visits by month, and those of the chosen day or days. */
export const calendar: Page = {
  ...page(
    'Programa de visitas',
    monthCalendar({ marked: markedDays, turned, chosen: visits.ask }),
    ...(programme.blocks ?? []),
    // Next to the days, so that a tap on one shows what it does on a small phone too.
    {
      open(page) {
        visits.open(page);
        visits.ask(page);
      },
      draw: (page) => (month.failed(page) ? nothing : [html`<h2>Visitas</h2>`, visits.draw(page)]),
    },
    ...(programme.legend ? [legend(programme.legend)] : []),
    {
      ...month,
      async open(page) {
        month.open(page);
        await month.ask(page);
        const answer = month.answer(page);
        if (answer && !page.signal.aborted) programme.greets?.(answer);
      },
    },
  ),
  ...(programme.search && { tools: searchButton }),
};
