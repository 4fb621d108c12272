/*
 * Takes an online meeting from its first saved field to the server. `estado_enviado` steers it:
 * the row in state 1 is the one the forms and the notes work on, state 2 puts it in the list of
 * those to send again, and state 3 marks it as sent. `deliver` does the sending for both the
 * meeting in hand and the waiting ones; its answer decides which state follows.
 */
import { mdiAccount, mdiNoteText } from '@mdi/js';
import { eq, notInArray } from 'drizzle-orm';
import { stages } from '../../families/kitchens/project';
import { platformDateTime } from '../../kit/data/dates';
import { AlmacenarError } from '../../kit/data/reply';
import { workerName } from '../../kit/data/report';
import { changeRow, hasRows, readRow, readRows } from '../../kit/data/rows';
import { choice, entry, fields, longText, noted, proposing, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates, placeAtTheDoor, sayNoPosition } from '../../kit/inputs/place';
import { list } from '../../kit/lists/list';
import { sentAlone } from '../../kit/lists/waiting';
import { button, heading, tapTime } from '../../kit/page/button';
import { askToLose, covering, type Message, say } from '../../kit/page/dialogs';
import { forgetLoose } from '../../kit/page/drafts';
import { fitting, type OpenPage, type Operation, page, viewing } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { unsavedThere } from '../../kit/report/checks';
import { leavesUnsaved } from '../../kit/report/closing';
import type { Kept } from '../../kit/report/tenant';
import { section, tour } from '../../kit/report/tour';
import { db, transaction } from '../../platform/database';
import { online } from '../../platform/network';
import { post } from '../../platform/servers';
import { empresa } from './company';
import { datos_ciber_juntas, everybodys, notas_ciber_juntas } from './tables';

/*
 * Notes of online meetings. They are no reports: a worker records one meeting at a time and sends it from here. One that finds
 * no server waits until the worker sends it again.
 */

const state = { recording: 1, waiting: 2, sent: 3 };
/**
 * The 0 goes where other calls give a report, since a meeting belongs to none.
 */
export const waitingMeetings = () => readRows(datos_ciber_juntas, 0, ['id_dato'], { estado_enviado: state.waiting });

/** A meeting, and then its notes. */
export const sentMeetings: Kept[] = [
  {
    table: datos_ciber_juntas,
    sent: eq(datos_ciber_juntas.estado_enviado, state.sent),
    day: datos_ciber_juntas.fecha_registro,
  },
  {
    table: notas_ciber_juntas,
    sent: notInArray(
      notas_ciber_juntas.id_junta,
      db.select({ id_dato: datos_ciber_juntas.id_dato }).from(datos_ciber_juntas),
    ),
    day: notas_ciber_juntas.fecha_registro,
  },
];

/**
 * Used both to find the meeting in hand and to tie the form to it, so the two agree on which row
 * that is.
 */
const recording = { estado_enviado: state.recording };

/** The key of the meeting that the worker is recording. */
const current = async () => (await readRow(datos_ciber_juntas, 0, ['id_dato'], recording))?.id_dato;

/**
 * `fecha` carries the saved `fecha_registro` into the page's values: while it is empty, the
 * meeting has not been saved yet.
 */
const general = proposing(
  fields(
    datos_ciber_juntas,
    {
      // Nothing has to be filled: what is not is an empty text.
      empresa: { ...empresa, empty: '' },
      coordinador_obra: { ...choice('Coordinador de Obra:', 'coordinador_obra', stages), empty: '' },
      nombreCliente: text('Cliente:', 'nombre_cliente'),
      proyecto: text('Proyecto:', 'proyecto'),
      coordinador: text('Coordinador:', 'coordinador'),
      direccion: text('Dirección:', 'direccion'),
      participantes: longText('Participantes:', 'participantes'),
      fecha: noted('fecha_registro'),
    },
    recording,
  ),
  async () => ({ coordinador: workerName() }),
);
/**
 * On the first save `fecha` is empty, so the time of the tap and the position are added. On a
 * later one `!fecha` is false, and spreading false adds nothing, which leaves both columns alone.
 */
export const fnValidaDatos = save(general, {
  // The worker may be quicker than the phone, which still looks for its place.
  async confirms(page) {
    if (!page.values.fecha) await placeAtTheDoor(page);
    // The save goes on even when no position was found; `sets` then writes an empty text.
    return true;
  },
  // When and where the meeting began stays as it was.
  sets: ({ values: { fecha, geolocation = '' } }) => ({
    tipo_cedula: 'ciber_juntas',
    ...(!fecha && { fecha_registro: tapTime(platformDateTime), geolocalizacion_entrada: geolocation }),
  }),
  says: ({ values }) => (values.fecha ? 'Datos actualizados correctamente' : 'Datos guardados correctamente'),
  tells: (text) => say('success', text, 'OK'),
});
export const datosGeneralesCiberJuntas = page(
  'Datos Generales',
  locates(sayNoPosition),
  general,
  button('Guardar', fnValidaDatos),
);

/**
 * `openNotes` passes the meeting's key when it opens the page. Both the form and the list use this
 * filter, so a note is saved to the meeting whose notes are shown.
 */
const ofMeeting = ({ about }: OpenPage) => ({ id_junta: Number(about.id_junta) });
const note = entry(
  notas_ciber_juntas,
  { nota: longText('Nota:', 'nota'), imagenC: { ...photo('Foto:', 'foto'), empty: '' } },
  ofMeeting,
);
export const fnGuardarNota = save(note, {
  sets: () => ({ fecha_registro: platformDateTime() }),
  says: 'Registro guardado',
  tells: (text) => say('success', text, 'OK'),
});
export const notasCiberJuntas = page(
  'Notas',
  note,
  button('Guardar', fnGuardarNota),
  fitting((page) =>
    list(notas_ciber_juntas, {
      id: 'tabla_notas',
      where: ofMeeting(page),
      photo: 'foto',
      lacking: { foto: 'Sin evidencia' },
      texts: { Nota: 'nota', Fecha: 'fecha_registro' },
    }),
  ),
);

/**
 * A note needs the key of a saved meeting, so the page stays shut until general data has been
 * saved once. The warning also takes in what `unsavedThere` answers about that page.
 */
const openNotes: Operation = async (page) => {
  const id_junta = await current();
  const empty = 'Llena por lo menos un campo en datos generales';
  if (!id_junta) return say('warning', empty + (await unsavedThere(page, datosGeneralesCiberJuntas)), 'Alto');
  return go(notasCiberJuntas, { id_junta });
};

const PATH = '/ZRT2/app/kolmar/guardarCiberJuntas_7_6_67.php';

const OFFLINE: Message = [
  'info',
  'No cuentas con conexión a internet, pero tu información quedará en espera para poder enviarlo nuevamente',
  'Lo siento',
];

/**
 * `fnValidaConexion` compares these messages by identity. `deliver` has to return these very
 * arrays: a copy with the same words would match none of them, and the meeting would not be put in
 * waiting.
 */
const LOST: Message = ['warning', 'Se ha perdido la comunicación con el servidor, intenta más tarde.', 'Aviso'];
const REFUSED: Message = ['warning', 'El servidor no aceptó la junta. Inténtalo más tarde.'];

/** Sends a meeting with its notes, and answers what its worker is told. */
async function deliver(meeting: number): Promise<Message> {
  const [row] = await db.select().from(datos_ciber_juntas).where(eq(datos_ciber_juntas.id_dato, meeting));
  const notes = await db.select().from(notas_ciber_juntas).where(eq(notas_ciber_juntas.id_junta, meeting));
  // The server gets state 1 even for a meeting that was waiting in state 2. `fecha_envio` is no
  // column of the table and exists in the sent copy alone.
  const sent = { ...row, estado_enviado: state.recording, fecha_envio: platformDateTime() };
  // Both parameters are JSON lists, also for the single meeting; one without notes sends `[]`.
  const form = { datosGenerales: JSON.stringify([sent]), datosNotas: JSON.stringify(notes) };
  if (!online()) return OFFLINE;
  // A failed request becomes undefined, which keeps it apart from a reply that the server did
  // give.
  const reply = await post('main', PATH, form).catch(() => undefined);
  if (reply === undefined) return LOST;
  // '12' is accepted; '0', an empty text and an error text are refused. A text that is no number
  // gives NaN, for which `<= 0` would also be false, hence the negated test.
  if (!(Number(reply) > 0)) {
    AlmacenarError(reply);
    return REFUSED;
  }
  // Comes last, so a meeting that was not accepted keeps its state and can be sent again.
  await changeRow(db, datos_ciber_juntas, meeting, { estado_enviado: state.sent });
  return ['success', 'Ya se envio tu información!', 'Enviado!'];
}

/** Those that found no server. */
const meetings = sentAlone(everybodys, deliver);

/**
 * Sends the meeting in hand. The order counts: the worker may still turn back before anything is
 * written, the departure is stored before `deliver` reads the row, and the state changes once the
 * outcome is known.
 */
export const fnValidaConexion: Operation = async (page) => {
  const meeting = await current();
  const empty = 'No puedes enviar la información porque aun no llenas ningún campo';
  if (!meeting) return say('info', empty + (await unsavedThere(page, datosGeneralesCiberJuntas)), 'Lo siento');
  if (!(await leavesUnsaved(page))) return;
  // A further try after a refusal writes the time and place of departure anew. Without a position
  // the place is an empty text.
  await changeRow(db, datos_ciber_juntas, meeting, {
    fecha_salida: platformDateTime(),
    geolocalizacion_salida: (await covering('Enviando...', placeAtTheDoor(page))) ?? '',
  });
  const told = await covering('Enviando...', deliver(meeting));
  // One that the server refuses stays in hand, to be corrected.
  if (told === REFUSED) return say(...told);
  // Both outcomes leave the meeting to be sent later; after a success `deliver` has already set
  // state 3.
  const waits = told === OFFLINE || told === LOST;
  // In one transaction, so the meeting does not leave the worker's hands while its loose drafts
  // stay behind for the next one.
  await transaction(async (tx) => {
    if (waits) await changeRow(tx, datos_ciber_juntas, meeting, { estado_enviado: state.waiting });
    // What was left unsaved belongs to no other meeting.
    await forgetLoose(tx);
  });
  // After a lost connection the worker reads two messages: this one, which is waited for, and then
  // that the meeting is kept for later.
  if (told === LOST) await say(...LOST);
  say(...(waits ? OFFLINE : told));
  await page.reload();
};

/** The notes go with their meeting. */
const removeOrphans = () => {
  // The subquery covers meetings in all states, so notes of a waiting or sent one stay. With no
  // meetings left, all notes go. The statement runs when the caller awaits it.
  const meetings = db.select({ id_dato: datos_ciber_juntas.id_dato }).from(datos_ciber_juntas);
  return db.delete(notas_ciber_juntas).where(notInArray(notas_ciber_juntas.id_junta, meetings));
};

export const recorridoCiberJuntas = page(
  'Ciber Juntas',
  viewing(removeOrphans),
  locates(sayNoPosition),
  tour({
    img1: section('Datos generales', datosGeneralesCiberJuntas, mdiAccount, async () => Boolean(await current())),
    img2: section('Notas', openNotes, mdiNoteText, async (report) => {
      // Without a meeting in hand this answers false and no notes are looked for.
      const id_junta = await current();
      return Boolean(id_junta) && hasRows(notas_ciber_juntas, report, { id_junta });
    }),
  }),
  fitting(async () => button('Enviar', fnValidaConexion, (await current()) ? 'primary' : 'secondary')),
  heading('Juntas por enviar'),
  meetings.waiting('Mandar Nota', {
    id: 'tabla_notas_pendientes',
    where: { estado_enviado: state.waiting },
    texts: { Cliente: 'nombre_cliente', Fecha: 'fecha_registro' },
    // Removing the meeting leaves its notes in their table; `removeOrphans` clears them.
    removes: () =>
      askToLose('La junta aún no se ha enviado: se pierde con sus notas.', '¿Eliminar la junta?', 'Eliminar'),
  }),
);
