/*
 * What of a page is in view: its tab, its open fold, the item in hand. The browser's history entry keeps that, so that it is there
 * again after a restart, and only then.
 */

export const lastInView = (part: string) => history.state?.[part];

export const keepInView = (part: string, value: unknown) =>
  history.replaceState({ ...history.state, [part]: value }, '');
