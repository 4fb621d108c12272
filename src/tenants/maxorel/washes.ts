import { type InHand, readRow } from '../../kit/data/rows';
import { recordsIn } from '../../kit/data/text';
import { facts } from '../../kit/lists/answers';
import { fetched } from '../../kit/page/fetched';
import { page } from '../../kit/page/page';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';
import { programmes, washes } from './checklists/combi';
import { datos_eq, visita_maxorel } from './tables';

const PHASE = 19;

interface Answer {
  IdCed: number | string;
  fase: number | string;
  pregunta: number | string;
  tipo: string;
  valor: string;
}

/** The machine's last report on the server; its newest has the highest number. */
async function lastReport({ report, machine }: InHand): Promise<number | undefined> {
  const columns = ['modelo', 'serie'] as const;
  const known = machine
    ? await readRow(datos_eq, report, columns, { id_datos: machine })
    : await readRow(visita_maxorel, report, columns);
  const question = { modelo_b: known?.modelo ?? '', serie_b: known?.serie ?? '' };
  const found = recordsIn<{ id_cedula: number | string }>(
    await query('main', '/ZRT2/app/serv/buscar_cedula.php', question),
  );
  return found.length ? Math.max(...found.map(({ id_cedula }) => Number(id_cedula))) : undefined;
}

async function lastReadings(hand: InHand): Promise<Map<number, string>> {
  const last = await lastReport(hand);
  if (!last) return new Map();
  const worker = { IdUsuario: store.read('id_usuario'), id_empresa: store.read('id_empresa') };
  const history = recordsIn<Answer>(await query('main', '/ZRT2/app/serv/historicoServ.php', worker));
  return new Map(
    history
      .filter(({ IdCed, fase, tipo }) => Number(IdCed) === last && Number(fase) === PHASE && tipo === 'input')
      .map(({ pregunta, valor }) => [Number(pregunta), valor]),
  );
}

/** What the last report of the same oven says of its washes, to compare with. */
export const servHistoricoLava = page(
  'Historial de lavados',
  fetched(lastReadings, (readings) =>
    facts(
      washes.flatMap(({ input }, index) =>
        input
          ? [
              [
                `${programmes[Math.floor(index / 3)]}: ${input}`,
                readings.get(index + 1) ?? '0',
                `${index + 1}-input`,
              ] as const,
            ]
          : [],
      ),
    ),
  ),
);
