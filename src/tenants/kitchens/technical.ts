/*
 * Builds a whole technical report for a company: its forms, their savings, the tour and the report
 * type. Choosing the type hands on what the arrival knows to the service table, whose general data
 * the worker then completes. Machines are registered next, and the pages for review, maintenance
 * and final photos pick from them, so the tour opens those pages through a check that machines
 * exist. The closing comes last, with the general data and the photos of both phases. The tables
 * and the wording that vary come in as parameters.
 */
import {
  mdiAccount,
  mdiCameraOutline,
  mdiClipboardCheck,
  mdiClipboardSearch,
  mdiSignatureFreehand,
  mdiStove,
} from '@mdi/js';
import { answers } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { lacksRows, whenComplete } from '../../kit/checks';
import { dateTime } from '../../kit/dates';
import {
  add,
  choice,
  choiceFrom,
  email,
  entry,
  fields,
  inputs,
  longText,
  number,
  phone,
  save,
  saveAll,
  shown,
  staying,
  text,
  tick,
  writing,
} from '../../kit/fields';
import { cards, list } from '../../kit/list';
import { type OpenPage, type Operation, type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { type ReportType, workerName } from '../../kit/report';
import { go } from '../../kit/router';
import { addRow, hasRows, readRows } from '../../kit/rows';
import { signature } from '../../kit/signature';
import { complete, exists, section, some, tour } from '../../kit/tour';
import type { Upload } from '../../kit/upload';
import { closing } from './closing';
import type { Company } from './company';
import { activities, brands, components } from './maintenance';
import { readings } from './readings';
import type { TechnicalTables } from './tables';

const INCOMPLETE = 'Todos los campos son requeridos';

/**
 * What a caller decides about the report; the pages, their order and their inputs are the same for
 * all.
 */
interface Technical {
  type: string;
  upload?: Upload;
  tables: TechnicalTables;
  /** Up to how many stars the customer is asked why. */
  low: number;
  /** What is said when the general data are stored. */
  says?: string;
}

export function technicalReport(company: Company, { type: name, upload, tables, low, says }: Technical) {
  const { titled } = company;
  const { service, machines, photos, parts } = tables;

  // The keys are input ids and the quoted names after the labels are columns, so nombreCliente is
  // kept in nombre_cliente. The ids can change freely as long as the columns stay those that
  // `choose` fills below.
  const general = fields(service, {
    nombreCliente: text('Cliente:', 'nombre_cliente'),
    atencion: text('Atención:', 'atencion'),
    direccion: text('Dirección:', 'direccion'),
    telefono: phone('Teléfono:', 'telefono'),
    correo: email('E-mail:', 'email'),
    tipoServicio: {
      ...choice('Tipo de servicio:', 'tipo_servicio', { 1: 'Correctivo', 2: 'Preventivo' }),
      words: (kind) => (kind === '1' ? 'Corecctivo' : 'Preventivo'),
    },
  });
  const saveGeneral = save(general, { requires: 'all', says });
  // The technician's name is shown from workerName and stands outside `general`, so saveGeneral
  // neither requires nor stores it.
  const generalPage = page(
    titled('Datos Generales'),
    inputs({ nombreTecnico: shown<never>('Técnico:', undefined, workerName) }),
    general,
    button('Guardar', saveGeneral),
  );

  // The machines. Every saving takes a photo; a machine that is there already is not registered again.

  const machine = writing(
    entry(machines, {
      nombreEquipo: text('Nombre del equipo:', 'equipo'),
      marca: choice('Marca:', 'marca', brands),
      modelo: text('Modelo:', 'modelo'),
      noSerie: text('Número de serie:', 'no_serie'),
    }),
    (tx, report, row) => addRow(tx, machines, report, { ...row, fecha_registro: dateTime() }),
  );
  const before = entry(photos, { imagenC: photo('Foto del equipo:', 'foto') });
  const photographed = {
    missing: INCOMPLETE,
    // The photo's form lacks the machine's name, so it is copied from the other form. Both ways of
    // saving share this object, which gives a repeated photo the same fase and equipo as the
    // first.
    sets: ({ values }: OpenPage) => ({ fase: 'antes', equipo: values.nombreEquipo, fecha_regristro: dateTime() }),
    says: 'Registro guardado',
  };
  const register = saveAll([before, machine], { requires: 'all', ...photographed });
  const photographAgain = add(before, { requires: 'all', ...photographed });
  const saveMachine: Operation = async (page) => {
    const { nombreEquipo: equipo = '', marca = '', modelo = '', noSerie: no_serie = '' } = page.values;
    // A machine is known only if name, brand, model and serial number all match a row of this
    // report. A blank value is looked up as an empty string.
    const known = await hasRows(machines, page.report, { equipo, marca, modelo, no_serie });
    // A known machine gets one more photo and no second row; a new one gets both.
    return known ? photographAgain(page) : register(page);
  };
  const machinesPage = page(
    titled('Registro de Equipos'),
    machine,
    before,
    button('Guardar Equipo', saveMachine),
    list(photos, { id: 'tabla_reporteTecnico', ...phase('antes') }),
  );

  /** The last registered machine comes first. */
  const registered = choiceFrom('Equipo:', 'equipo', async ({ report }) => {
    const names = (await readRows(machines, report, ['equipo'])).map(({ equipo }) => equipo ?? '').reverse();
    // Each name is both the value and the words of its option. Two machines with the same name
    // become a single option, because an object keeps one entry for a key.
    return Object.fromEntries(names.map((name) => [name, name]));
  });
  // Guards the pages that choose among the registered machines, since without a row in that table
  // their choice would have nothing to offer. The check is paired with machinesPage, where such a
  // row is made.
  const onMachines = (opens: Page) =>
    whenComplete([[machinesPage, lacksRows(machines, 'Registra primero los equipos')]], () => go(opens));

  // What is found and done on them

  const { form: reading, blocks: measures } = readings(tables.readings, { equipo: registered });
  // Only the machine is required, so readings left blank do not stop the saving.
  const saveReadings = add(reading, {
    requires: ['equipo'],
    missing: 'Selecciona el equipo',
    says: 'Evidencia del equipo Guardada',
  });
  // The choice is kept in the column `fase` as '1' or '2', which has nothing to do with the phases
  // of the photos. There is no input for the machine, so parts are listed for the report and not
  // by machine.
  const part = entry(parts, {
    refaccion: choice('Refacciones:', 'fase', { 1: 'A cotizar', 2: 'Utilizadas' }, 'Seleccione una opción'),
    clave: text('Clave:', 'clave'),
    cantidad: number('Cantidad:', 'cantidad'),
    descripcion: longText('Descripción:', 'descripcion'),
    imagenC: photo('Foto Pieza:', 'foto'),
  });
  const savePart = add(part, {
    requires: 'all',
    missing: INCOMPLETE,
    // A function, so that the time is that of each saving and not that of building the page.
    sets: () => ({ fecha_regristro: dateTime() }),
    says: 'Registro guardado exitosamente',
  });
  // Two forms share this page, each with its own button and list. The machine belongs to the
  // readings: its input is drawn apart, but under the key that `reading` also has, so saveReadings
  // finds it.
  const reviewPage = page(
    titled('Evidencia de Revisión del Equipo'),
    entry(tables.readings, { equipo: registered }),
    ...measures,
    button('Guardar Evidencia', saveReadings),
    heading('Equipos revisados'),
    list(tables.readings, { id: 'tabla_revision', texts: { Equipo: 'equipo', 'Falla reportada': 'falla_reportada' } }),
    heading('Refacciones'),
    part,
    button('Guardar Refaccion', savePart),
    heading('Listado de Refacciones'),
    list(parts, {
      id: 'tabla_refacciones',
      photo: 'foto',
      texts: { Clave: 'clave', Cantidad: 'cantidad', Descripción: 'descripcion', Fecha: 'fecha_regristro' },
    }),
  );

  const done = ticks(activities);
  // The ending sets these input ids apart from those of `done` on the same page, and the columns
  // keep their plain names.
  const working = ticks(components, '2');
  // Saves what was done and what works as two rows, one in each table, both with the chosen
  // machine.
  const saveMaintenance = saveAll(
    [
      entry(tables.activities, { equipo: registered, ...done }),
      entry(tables.components, { equipo: registered, ...working }),
    ],
    { requires: ['equipo'], missing: 'Selecciona el equipo', says: 'Comprobacion Guardada' },
  );
  // One input for the machine serves both entries of saveMaintenance, so it is drawn only once,
  // and the ticks follow in two groups under their own headings.
  const maintenancePage = page(
    titled('Comprobacion de Actividades de Mantenimiento'),
    entry(tables.activities, { equipo: registered }),
    heading('Se le dio mantenimiento a:'),
    inputs(done),
    heading('Funciona correctamente:'),
    inputs(working),
    button('Guardar Comprobacion', saveMaintenance),
  );

  const after = entry(photos, { equipo: staying(registered), imagenC: photo('Foto del equipo:', 'foto') });
  const saveAfter = add(after, {
    requires: 'all',
    missing: INCOMPLETE,
    // The fase is what separates these photos from those of the registration: the list below, the
    // closing's cards and the tour's check all filter by it.
    sets: () => ({ fase: 'despues', fecha_regristro: dateTime() }),
    says: 'Registro guardado',
  });
  const afterPage = page(
    titled('Evidencia del cierre del equipo'),
    after,
    button('Guardar Foto', saveAfter),
    list(photos, { id: 'tabla_equipo_despues', ...phase('despues') }),
  );

  // The photos are given as two sets of cards from one table, split by fase. The required names
  // include puesto and signate, the two inputs that `signs` adds here, so renaming either means
  // changing both places.
  const end = closing(company, {
    header: service,
    general: [answers(titled('Datos Generales'), general)],
    seen: [
      cards(photos, 'Antes', { id: 'antes', ...phase('antes') }),
      cards(photos, 'Despues', { id: 'durante', ...phase('despues') }),
    ],
    signs: { puesto: text('Puesto:', 'puesto'), signate: signature('Firma:', 'firma_cliente') },
    requires: ['NombreFirma', 'puesto', 'signate', 'eval'],
    rated: () => true,
    low,
  });

  // The review counts with either a reading or a part. Maintenance looks at the activities alone,
  // which is enough because saveMaintenance saves both tables together. The section for the final
  // photos needs its filter: the registration's photos are in the same table and would otherwise
  // mark it as done.
  const sections = page(
    'Reporte técnico',
    tour({
      img1: section('Datos generales', generalPage, mdiAccount, complete(general)),
      img2: section('Registro de equipos', machinesPage, mdiStove, exists(machines)),
      img3: section(
        'Revisión y refacciones',
        onMachines(reviewPage),
        mdiClipboardSearch,
        some(exists(tables.readings), exists(parts)),
      ),
      img4: section('Mantenimiento', onMachines(maintenancePage), mdiClipboardCheck, exists(tables.activities)),
      img5: section(
        'Equipos después del trabajo',
        onMachines(afterPage),
        mdiCameraOutline,
        exists(photos, { fase: 'despues' }),
      ),
      img6: section('Cierre', end.closing, mdiSignatureFreehand),
    }),
  );

  // Names the seven tables that the pages above write to. A table added to the report has to be
  // listed here too, or the type will not know of it.
  const type: ReportType = {
    type: name,
    title: 'REPORTE TÉCNICO',
    list: 'reporteTecnico',
    tables: [service, machines, photos, parts, tables.activities, tables.components, tables.readings],
    tour: sections,
    upload,
  };
  // Turns the arrival's names into the columns of the service table: persona_recibe becomes
  // atencion, correo becomes email and foto_llegada becomes foto_entrada. The kind of service is
  // not among them, so the worker has to choose it before saveGeneral accepts the form.
  const choose = company.choose(
    type,
    ({ foto_llegada, nombre_cliente, direccion, telefono, persona_recibe, correo }) => ({
      foto_entrada: foto_llegada,
      nombre_cliente,
      direccion,
      telefono,
      atencion: persona_recibe,
      email: correo,
    }),
  );
  // The closing's members are spread last, so one of them would replace a member of the same name
  // above.
  return {
    type,
    choose,
    sections,
    generalPage,
    saveGeneral,
    machinesPage,
    saveMachine,
    reviewPage,
    saveReadings,
    savePart,
    maintenancePage,
    saveMaintenance,
    afterPage,
    saveAfter,
    ...end,
  };
}

/**
 * This and `ticks` are constants declared below their use. That works because technicalReport
 * reads them only when it is called, after the module has been evaluated.
 */
const phase = (fase: string) =>
  ({ where: { fase }, photo: 'foto', texts: { Equipo: 'equipo', Fecha: 'fecha_regristro' } }) as const;

/** What holds of a machine, by the columns. The inputs' ids may need an ending to be the page's only ones. */
const ticks = <C extends string>(labels: Record<C, string>, ending = '') =>
  Object.fromEntries(
    Object.entries<string>(labels).map(([column, label]) => [column + ending, tick(label, column as C)]),
  );
