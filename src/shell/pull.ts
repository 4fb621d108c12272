import type { OpenPage } from '../kit/page/page';

/** How far the finger must pull the top of the page down. */
const DISTANCE = 90;

/** Pulling the page down asks for fresh data. */
export const pullToRefresh = (refresh: (page: OpenPage) => unknown) => (page: OpenPage) => {
  let from = Number.NaN;
  const passive = { passive: true };
  const atTop = () => page.element.querySelector('.content')!.scrollTop <= 0;
  page.element.addEventListener(
    'touchstart',
    ({ touches }) => {
      from = atTop() ? touches[0]!.clientY : Number.NaN;
    },
    passive,
  );
  page.element.addEventListener(
    'touchend',
    ({ changedTouches }) => {
      if (atTop() && changedTouches[0]!.clientY - from > DISTANCE) refresh(page);
    },
    passive,
  );
};
