const TEXTS = 'textarea, [type="text"], [type="tel"], [type="email"]';

/** iPhones before 17.4 cannot be asked this in one word. */
const isInView = (element: Element) => element.getClientRects().length > 0 && !element.closest('details:not([open])');

/** The text that is to be typed next, unless something else is to be done before. */
function nextText(typing: HTMLInputElement): HTMLElement | undefined {
  // Below a search stands what it has found.
  if (typing.type === 'search') return;
  const all = [
    ...typing.closest('.content')!.querySelectorAll<HTMLElement>(':is(input, select, textarea, button):enabled'),
  ];
  const next = all[all.indexOf(typing) + 1];
  return next?.matches(TEXTS) && isInView(next) ? next : undefined;
}

/** Has the keyboard's last key say what it will do. */
function nameLastKey({ target }: FocusEvent) {
  if (target instanceof HTMLInputElement) target.enterKeyHint = nextText(target) ? 'next' : 'done';
}

/** The first digit takes the place of a 0: neither 0250 nor 2500 was meant. */
export function selectZero({ target }: Event) {
  if (target instanceof HTMLInputElement && target.role === 'spinbutton' && target.value === '0') target.select();
}

export function focused(event: FocusEvent) {
  nameLastKey(event);
  selectZero(event);
}

/** There is nothing to submit: the last key goes on to the next text, and from the last one puts the keyboard away. */
export function typedToTheEnd(event: KeyboardEvent) {
  if (event.key !== 'Enter' || !(event.target instanceof HTMLInputElement)) return;
  event.preventDefault();
  const next = nextText(event.target);
  if (next) next.focus();
  else event.target.blur();
}
