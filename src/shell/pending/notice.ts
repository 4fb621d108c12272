import { html, nothing } from 'lit-html';
import type { Block, OpenPage } from '../../kit/page/page';
import type { Tenant } from '../../kit/report/tenant';
import { countOpenReports } from './open-reports';

/** How long the reminder speaks when nobody closes it. */
const SHOWN = 10_000;

let text = '';

/** Tells a worker how many reports are still open, where the company has words for it. */
export async function remindOfOpenReports({ types, pendingNotice }: Tenant, home: OpenPage) {
  const open = pendingNotice ? await countOpenReports(types) : 0;
  text = (open && pendingNotice?.(open)) || '';
  home.redraw();
  setTimeout(() => {
    text = '';
    home.redraw();
  }, SHOWN);
}

export const reminder: Block = {
  draw(page) {
    const close = () => {
      text = '';
      page.redraw();
    };
    return text
      ? html`<div class="reminder" role="status">
          <p>${text}</p><button type="button" @click=${close}>Aceptar</button>
        </div>`
      : nothing;
  },
};
