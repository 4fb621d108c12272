import { html, render } from 'lit-html';
import type { Tenant } from '../kit/tenant';
import { countOpenReports } from './open-reports';

/** How long the reminder stays when nobody closes it. */
const SHOWN = 10_000;

/** Tells a worker how many reports are still open, where the company has words for it. */
export async function remindOfOpenReports({ types, pendingNotice }: Tenant) {
  const open = pendingNotice ? await countOpenReports(types) : 0;
  if (!open) return;
  const reminder = document.createElement('div');
  reminder.className = 'reminder';
  reminder.role = 'status';
  const close = () => reminder.remove();
  render(html`<p>${pendingNotice?.(open)}</p><button type="button" @click=${close}>Aceptar</button>`, reminder);
  document.body.append(reminder);
  setTimeout(close, SHOWN);
}
