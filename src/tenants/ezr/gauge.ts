/*
 * Draws one of several averages as a coloured ring with its percentage, and below it a choice to
 * switch to another. The caption chosen is kept in the page's value `promedio`, and it is looked
 * up again at each drawing. Both the closing of an audit and the page of sent audits draw with it.
 */
import { html } from 'lit-html';
import { choice, inputs } from '../../kit/entries/fields';
import type { Drawing, OpenPage } from '../../kit/page/page';
import type { Averages } from './questionnaires';

/** From which average on a supplier is passable, and up to which no more than that. */
const PASSABLE = 60;
const GOOD = 79;

/**
 * Judges the exact average, while the gauge prints it rounded down: 59.9 is red, 60 and 79 are
 * yellow, 79.5 is green.
 */
export function colourOf(average: number): string {
  if (average < PASSABLE) return '#ff3b30';
  return average <= GOOD ? '#ffcc00' : '#4cd964';
}

/**
 * With `pathLength` 100 the dash is measured in percent, so an average of 45 paints 45 of 100
 * parts of the ring. The rotation makes it start at the top instead of at the right.
 */
const gauge = (caption: string, average: number): Drawing => html`
  <figure class="gauge">
    <svg viewBox="0 0 250 250" role="img" aria-label="${caption}: ${Math.floor(average)}%">
      <circle cx="125" cy="125" r="118" stroke="var(--line)" />
      <circle
        cx="125"
        cy="125"
        r="118"
        stroke=${colourOf(average)}
        pathLength="100"
        stroke-dasharray="${average} 100"
        transform="rotate(-90 125 125)"
      />
      <text x="125" y="125" .style=${`fill: ${colourOf(average)}`}>${Math.floor(average)}%</text>
    </svg>
    <figcaption>${caption}</figcaption>
  </figure>`;

/** The chosen one of several averages; the first until another is chosen. */
export function gauges(page: OpenPage, averages: Averages): Drawing {
  // A caption that is not in the list falls back to the first average, so the list must hold at
  // least one.
  const [caption, average] = averages.find(([caption]) => caption === page.values.promedio) ?? averages[0]!;
  const captions = Object.fromEntries(averages.map(([caption]) => [caption, caption]));
  // The choice is drawn with the caption in use, so it also shows the first one while the page
  // holds no value for it.
  return [
    gauge(caption, average),
    inputs({ promedio: choice('Ver el promedio de:', undefined, captions, '') }).draw(
      { ...page, values: { promedio: caption } },
      {},
    ),
  ];
}
