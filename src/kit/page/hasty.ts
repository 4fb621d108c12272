import { NOTICED } from './dialogs';

/*
 * The second tap of a hasty finger comes before the worker has seen what the first one did. By then something else may lie under
 * it: the next line's bin, another page's button. Only the way back may be tapped as fast as one likes.
 */

let last = { clientX: 0, clientY: 0, timeStamp: Number.NEGATIVE_INFINITY };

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
  requestAnimationFrame(() => {
    const left = last.timeStamp + NOTICED - performance.now();
    if (left <= 0) return;
    const under = document.elementFromPoint(last.clientX, last.clientY)?.closest<HTMLElement>('button, summary, label');
    if (!under || under.closest('.bar')) return;
    under.style.pointerEvents = 'none';
    setTimeout(() => {
      under.style.pointerEvents = '';
    }, left);
  });
}
