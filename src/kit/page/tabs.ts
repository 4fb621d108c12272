import { html } from 'lit-html';
import { keepInView, lastInView } from './in-view';
import { type AnyBlock, group, type OpenPage, within } from './page';

/** Which part is in view, among the page's values. */
const IN_VIEW = 'tab';

/** The parts of a long page, one in view at a time; the bar at the foot leads to the others. */
export function tabs(parts: Record<string, AnyBlock[]>): AnyBlock {
  const names = Object.keys(parts);
  const hasButton = (name: string) => within(parts[name]!).some(({ operation }) => operation);
  const turnTo = (page: OpenPage, name: string) => {
    page.note(IN_VIEW, name);
    keepInView(IN_VIEW, name);
  };
  const show = (page: OpenPage, name: string) => {
    turnTo(page, name);
    page.element.querySelector('.content')!.scrollTop = 0;
  };
  const holdsUnsaved = (page: OpenPage) => (name: string) =>
    within(parts[name]!).some(({ inputs = {} }) => Object.keys(inputs).some(page.isChanged));
  return {
    ...group(...Object.values(parts).flat()),
    open(page) {
      const last = lastInView(IN_VIEW);
      const first = names.includes(last) ? last : names.find(holdsUnsaved(page));
      if (first) turnTo(page, first);
    },
    reveals(page, id) {
      const holding = names.find((name) => within(parts[name]!).some(({ inputs }) => inputs && id in inputs));
      if (holding) turnTo(page, holding);
    },
    draw(page) {
      const inView = page.values[IN_VIEW] || names[0]!;
      /** Where to go on from what is only looked over. */
      const next = hasButton(inView) ? undefined : names.findLast(hasButton);
      return [
        ...parts[inView]!.map(page.draw),
        html`
          <nav class="tabs" role="tablist">
            ${names.map(
              (name) => html`
                <button
                  type="button"
                  role="tab"
                  class=${name === next ? 'next' : ''}
                  aria-selected=${name === inView}
                  @click=${() => show(page, name)}
                >
                  ${name}
                </button>`,
            )}
          </nav>`,
      ];
    },
  };
}
