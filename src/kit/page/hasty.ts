/*
 * The second tap of a hasty finger comes before the worker has seen what the first one did. By then something else may lie under
 * it: the next line's bin, another page's button, the answer to a question. Only the way back may be tapped as fast as one likes.
 */

/** How long it takes to notice what has just come into view, in ms. */
const NOTICED = 500;

/** Runs once the worker can have seen what the page shows now: on a slow phone that is later than the page was drawn. */
export const whenNoticed = (then: () => void) => requestAnimationFrame(() => setTimeout(then, NOTICED));

/** Keeps taps from something that has just come into view. */
export function deafen(element: HTMLElement) {
  element.style.pointerEvents = 'none';
  whenNoticed(() => {
    element.style.pointerEvents = '';
  });
}

let last: { clientX: number; clientY: number } | undefined;

export const followTaps = () =>
  addEventListener(
    'click',
    (tap) => {
      last = tap;
    },
    true,
  );

/** Something has come of the last tap: what lies under the finger now is deaf until the worker can have seen it. */
export function ignoreSecondTap() {
  // Once the page is drawn, and before the browser comes to the next tap.
  queueMicrotask(() => {
    if (!last) return;
    const under = document.elementFromPoint(last.clientX, last.clientY)?.closest<HTMLElement>('button, summary, label');
    if (under && !under.closest('.bar')) deafen(under);
  });
}
