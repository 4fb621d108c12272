import { html } from 'lit-html';
import { reason } from './dialogs';
import type { Block, Drawing, OpenPage } from './page';

interface Fetched extends Block {
  /** Asks once more, as after the worker chose something else. */
  ask(page: OpenPage): Promise<void>;
}

/**
 * What a server answers, asked for beside the page. Only the newest question's answer is shown, in whatever order the
 * answers come.
 */
export function fetched<T>(
  request: (page: OpenPage) => Promise<T>,
  draw: (answer: T, page: OpenPage) => Drawing,
): Fetched {
  const questions = new WeakMap<OpenPage, { draw(): Drawing }>();

  async function ask(page: OpenPage) {
    const question = { draw: (): Drawing => html`<p class="none" role="status">Cargando…</p>` };
    questions.set(page, question);
    page.redraw();
    try {
      const answer = await request(page);
      question.draw = () => html`<div id="content-page">${draw(answer, page)}</div>`;
    } catch (error) {
      console.warn(reason(error));
      question.draw = () => noConnection(() => ask(page));
    }
    page.redraw();
  }

  return { ask, open: ask, draw: (page) => questions.get(page)!.draw() };
}

const noConnection = (again: () => void) => html`
  <div class="no-connection" id="nointernet-page">
    <h2>Sin conexión</h2>
    <p>No se pudo consultar la información. Revisa tu conexión a internet e inténtalo de nuevo.</p>
    <button type="button" @click=${again}>Reintentar</button>
  </div>`;
