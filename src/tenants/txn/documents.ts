/*
 * Lists people from `getUsers` as buttons that open each one's `drive` in a new window. The stored
 * role and user id decide through `seenBy` who is listed; if nobody is left, the page says so.
 */
import { mdiOpenInNew } from '@mdi/js';
import { html } from 'lit-html';
import { textsIn } from '../../kit/data/text';
import { fromLists } from '../../kit/page/from-lists';
import { icon } from '../../kit/page/icons';
import { type Block, page } from '../../kit/page/page';
import { store } from '../../platform/store';

interface Person {
  id_user: string;
  role?: string;
  name: string;
  /** Where the person's documents are. */
  drive: string;
}

/**
 * Write these in capitals, because the role is put in capitals before it is looked up. Leaders get
 * only people with the role COLABORADOR, so someone without a role is not in their list.
 */
const LEADERS = ['ADMIN', 'SISTEMAS', 'SUPERVISOR'];

/** Leaders see the documents of all who work for them, everyone else their own. */
export const seenBy = (role: string, id: string, people: Person[]): Person[] =>
  LEADERS.includes(role.toUpperCase())
    ? people.filter(({ role }) => role?.toUpperCase() === 'COLABORADOR')
    : people.filter((person) => person.id_user === id);

const people: Block<Person[]> = {
  load: async () => seenBy(store.read('rol'), store.read('id_usuario'), await textsIn<keyof Person>('getUsers')),
  draw: (_, people) => html`
    ${people.map(
      ({ name, role, drive }) => html`
        <button type="button" class="row" @click=${() => window.open(drive, '_blank', 'noopener')}>
          <span>${name}<small>${role}</small></span> ${icon(mdiOpenInNew)}
        </button>`,
    )}
    ${people.length ? '' : html`<p class="none">No hay documentos para ti</p>`}`,
};

export const documentosTXN = page('Documentos', fromLists(people));
