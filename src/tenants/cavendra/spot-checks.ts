import { html } from 'lit-html';
import { platformDateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { customFields, type Fields, type Input, save } from '../../kit/entries/fields';
import { stampedPhoto } from '../../kit/inputs/stamped-photo';
import { list, losesPhoto } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import type { AnyBlock, Drawing } from '../../kit/page/page';
import { tooShort } from '../../kit/report/checks';
import type { EntriesTable } from './tables';

interface SpotChecks {
  title: string;
  table: EntriesTable;
  /** The number of the photo's slot. */
  slot: number;
  inputs: Record<string, Input>;
  required: Parameters<typeof tooShort>[0];
}

/** What is reviewed one by one beside a page's questions: each entry is stored by itself. */
export function spotChecks({ title, table, slot, inputs: texts, required }: SpotChecks): AnyBlock[] {
  const photo = `imagenC${slot}`;
  const all = { ...texts, ...stampedPhoto('Evidencia fotográfica:', slot, undefined, platformDateTime) };
  const form: Fields = {
    ...customFields(table, all, (tx, report, values) =>
      addRow(tx, table, report, { formData: JSON.stringify(values), fecha_guardado: platformDateTime() }),
    ),
    adds: true,
  };
  const saveContract = save(form, {
    refuses: tooShort({ ...required, [photo]: [1, 'Es necesario ingresar: Evidencia fotográfica para continuar.'] }),
    titled: 'Atención',
  });
  /** The photo stands in the row's text, which takes its time to read: not again for each letter that is typed. */
  const read = new WeakMap<object, Record<string, string>>();
  const said = (formData: string, row: object): Drawing => {
    const entry = read.get(row) ?? JSON.parse(formData);
    read.set(row, entry);
    const noted = Object.keys(texts).flatMap((id) => entry[id] || []);
    return html`<img src=${entry[photo]!} alt="" /> <div>${noted.join(' · ')}</div>`;
  };
  return [
    heading(title),
    form,
    button('Agregar', saveContract),
    list(table, {
      id: `lista_${slot}`,
      texts: { '': 'formData', Guardado: 'fecha_guardado' },
      words: { formData: said },
      removes: losesPhoto,
    }),
  ];
}
