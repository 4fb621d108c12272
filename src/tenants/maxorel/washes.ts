import { html } from 'lit-html';
import { type InHand, readRow } from '../../kit/data/rows';
import { asTexts } from '../../kit/data/text';
import { facts } from '../../kit/lists/answers';
import { fetched } from '../../kit/page/fetched';
import { page } from '../../kit/page/page';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';
import { programmes, washes } from './checklists/combi';
import { datos_eq, visita_maxorel } from './tables';

const PHASE = 19;

/** By what the server knows a machine: with one of the two missing it would tell of another one. */
async function identity({ report, machine }: InHand): Promise<Record<string, string> | undefined> {
  const columns = ['modelo', 'serie'] as const;
  const known = machine
    ? await readRow(datos_eq, report, columns, { id_datos: machine })
    : await readRow(visita_maxorel, report, columns);
  if (known?.modelo && known.serie) return { modelo_b: known.modelo, serie_b: known.serie };
}

/** What the machine's last report says, which has the highest number. */
async function lastReadings(hand: InHand): Promise<Map<number, string> | undefined> {
  const known = await identity(hand);
  if (!known) return;
  const reports = asTexts<'id_cedula'>(await query('main', '/ZRT2/app/serv/buscar_cedula.php', known));
  const last = Math.max(0, ...reports.map(({ id_cedula }) => Number(id_cedula) || 0));
  if (!last) return new Map();
  const worker = { IdUsuario: store.read('id_usuario'), id_empresa: store.read('id_empresa') };
  const history = asTexts<'IdCed' | 'fase' | 'pregunta' | 'tipo' | 'valor'>(
    await query('main', '/ZRT2/app/serv/historicoServ.php', worker),
  );
  return new Map(
    history
      .filter(({ IdCed, fase, tipo }) => Number(IdCed) === last && Number(fase) === PHASE && tipo === 'input')
      .map(({ pregunta, valor }) => [Number(pregunta), valor]),
  );
}

/** The answers to what is entered of each wash; without one it is 0. */
const figures = (readings: Map<number, string>) =>
  facts(
    washes.flatMap(({ input }, index) => {
      const label = `${programmes[Math.floor(index / 3)]}: ${input}`;
      return input ? [[label, readings.get(index + 1) || '0', `${index + 1}-input`] as const] : [];
    }),
  );
const NAMELESS = 'Para ver el historial, registra el modelo y el número de serie del horno';

/** What the last report of the same oven says of its washes, to compare with. */
export const servHistoricoLava = page(
  'Historial de lavados',
  fetched(lastReadings, (readings) => (readings ? figures(readings) : html`<p class="none">${NAMELESS}</p>`)),
);
