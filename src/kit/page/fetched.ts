import { html } from 'lit-html';
import { online, whenOnline } from '../../platform/network';
import { Unreadable } from '../../platform/servers';
import { reason } from './dialogs';
import type { Block, Drawing, OpenPage } from './page';

/** One answer, or several of which each takes the place of the last: what is known already, say, before what a server tells. */
export type Answers<T> = Promise<T> | AsyncIterable<T>;
/** Not a list of the one promise: iOS 26.0 to 26.3 never end a loop over a list whose promise fails. */
export async function* eachOf<T>(answers: Answers<T>) {
  if (Symbol.asyncIterator in answers) yield* answers;
  else yield await answers;
}

interface Fetched<T> extends Block {
  open(page: OpenPage): void;
  draw(page: OpenPage): Drawing;
  /** Asks once more, as after the worker chose something else; or asks something else this once. */
  ask(page: OpenPage, otherwise?: () => Answers<T>): Promise<void>;
  /** The last answer, as long as none failed since. */
  answer(page: OpenPage): T | undefined;
  failed(page: OpenPage): boolean;
}

interface Question<T> {
  request(): Answers<T>;
  state: 'asked' | 'answered' | 'failed';
  answer?: T;
  /** Why there is none. */
  failure?: string;
}

/**
 * What a server answers, asked for beside the page once it is to be seen. Only the newest question's answer is shown, in
 * whatever order the answers come; until then the last one stays in view.
 */
export function fetched<T>(
  request: (page: OpenPage) => Answers<T>,
  draw: (answer: T, page: OpenPage) => Drawing,
): Fetched<T> {
  const questions = new WeakMap<OpenPage, Question<T>>();

  async function ask(page: OpenPage, otherwise = () => request(page)) {
    const question: Question<T> = { ...questions.get(page), request: otherwise, state: 'asked' };
    questions.set(page, question);
    page.redraw();
    try {
      for await (const answer of eachOf(otherwise())) {
        Object.assign(question, { answer, state: 'answered' });
        page.redraw();
      }
    } catch (error) {
      question.failure = reason(error);
      console.warn(question.failure);
      delete question.answer;
      question.state = 'failed';
      page.redraw();
    }
  }

  return {
    ask,
    open(page) {
      // What was answered without a network may be old.
      whenOnline(() => questions.has(page) && ask(page, questions.get(page)!.request), page.signal);
    },
    answer: (page) => questions.get(page)?.answer,
    failed: (page) => questions.get(page)?.state === 'failed',
    draw(page) {
      if (!questions.has(page)) ask(page);
      const question = questions.get(page)!;
      if (question.state === 'failed') return noAnswer(question.failure!, () => ask(page));
      if (!('answer' in question)) return html`<p class="none" role="status">Cargando...</p>`;
      try {
        return html`
          <div class="answer" ?inert=${question.state === 'asked'}>${draw(question.answer as T, page)}</div>`;
      } catch (error) {
        // The server says something else than it should.
        console.warn(error);
        return noAnswer(reason(new Unreadable()), () => ask(page));
      }
    },
  };
}

const noAnswer = (failure: string, again: () => void) => html`
  <div class="no-connection" id="nointernet-page">
    <h2>¡VAYA!</h2>
    ${
      online()
        ? html`<p>${failure}</p>`
        : html`
            <p>No tienes internet.</p>
            <p>Para realizar esta consulta es necesario tener una conexion.</p>`
    }
    <button type="button" @click=${again}>Reintentar</button>
  </div>`;
