import { desc, eq } from 'drizzle-orm';
import { momentOf, platformDateTime } from '../../kit/data/dates';
import type { MasterRow } from '../../kit/data/report';
import { addRow } from '../../kit/data/rows';
import { reason, say } from '../../kit/page/dialogs';
import { db } from '../../platform/database';
import { online } from '../../platform/network';
import { position } from '../../platform/position';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { openRounds } from './cambaceo';
import { velcaroMx_cambaceo_datos_geolocalizacion as positions } from './tables';

/*
 * During a round the phone notes where its seller is, whatever page is open: with the report, and at once on the server while
 * there is a network.
 */

/** How often the phone looks whether a position is due, and how long after the last one it is. */
const LOOKS = 25_000;
const APART = 60_000;

let going = false;
/** How long the seller is left alone once they have read that the phone does not find them. */
const SILENCE = 5 * 60_000;
/** In which round they were told so last, and until when that will do. */
let told = { round: 0, until: 0 };

/** Notes positions for as long as a round is under way. */
export async function notePositions() {
  if (going) return;
  going = true;
  try {
    for (let [round] = await openRounds(); round; [round] = await openRounds()) {
      await notePosition(round).catch((error) => console.warn(reason(error)));
      await new Promise((resolve) => setTimeout(resolve, LOOKS));
    }
  } finally {
    going = false;
  }
}

async function notePosition({ id_cedula, nombre_cliente, fecha_entrada }: MasterRow) {
  const fecha_captura = platformDateTime();
  const [last = { ubicacion: nombre_cliente, fecha_captura: fecha_entrada }] = await db
    .select()
    .from(positions)
    .where(eq(positions.id_cedula, id_cedula))
    .orderBy(desc(positions.id_dato))
    .limit(1);
  if (momentOf(fecha_captura) - momentOf(last.fecha_captura!) < APART) return;

  const geolocalizacion = await position(5000).catch(() => '');
  if (!geolocalizacion) return sayLost(id_cedula);
  told.until = 0;
  // The round may have ended meanwhile.
  if (!(await openRounds()).some((round) => round.id_cedula === id_cedula)) return;
  const [word, number] = last.ubicacion!.split(' ');
  const ubicacion = `${word} ${Number(number) + 1}`;
  await addRow(db, positions, id_cedula, { ubicacion, fecha_captura, geolocalizacion });
  // The next position is due whether or not the server has answered.
  if (online()) tellServer({ ubicacion, fecha_captura, geolicalizacion: geolocalizacion });
}

function sayLost(round: number) {
  if (told.round === round && Date.now() < told.until) return;
  told = { round, until: Number.POSITIVE_INFINITY };
  const retry = 'No pudimos recuperar su ubicación, No te preocupes se volvera a reintentar en un momento.';
  say('error', retry, 'Ubicación desconocida').then(() => {
    told.until = Date.now() + SILENCE;
  });
}

const tellServer = (noted: object) => {
  const nombre_completo_usuario = ['nombre', 'apellido_paterno', 'apellido_materno'].map(store.read).join(' ');
  const record = { id_usuario: store.read('id_usuario'), nombre_completo_usuario, ...noted };
  return post('main', '/ZRT2/app/velcaroMx/demo/guardarServicioCambaceoGeoUsuario.php', {
    datos_geolocalizacion: JSON.stringify([record]),
  }).catch((error) => console.warn(reason(error)));
};
