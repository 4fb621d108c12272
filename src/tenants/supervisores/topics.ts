/*
 * Defines the reports on a single topic and the menu that starts them. `onTopic` gives each the
 * same frame, with general data first and closing last, and puts the topic's own tables and
 * sections in between. Two topics then replace a part of what it returns. `elegirTemaPELMO2` in
 * start.ts leads to the menu, where a button chooses the type and `generate` turns the values of
 * the arrival page into the report's first row.
 */
import {
  mdiAccount,
  mdiAccountSwitch,
  mdiBroom,
  mdiCartPlus,
  mdiClipboardCheck,
  mdiClipboardList,
  mdiPackageDown,
  mdiPackageVariant,
  mdiSignatureFreehand,
  mdiSprayBottle,
  mdiTicket,
  mdiVacuum,
} from '@mdi/js';
import { html } from 'lit-html';
import { Fotos_PELMO } from '../../families/cleaning/tables';
import { dateTime, dayOf } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { readRow, readRows, storeRow } from '../../kit/data/rows';
import { nameOf, type Table } from '../../kit/data/table';
import { identified } from '../../kit/data/text';
import { master, records, usualUpload } from '../../kit/data/upload';
import { button, heading } from '../../kit/page/button';
import { fromLists } from '../../kit/page/from-lists';
import { type Block, page } from '../../kit/page/page';
import { chooseType, typeMenu } from '../../kit/report/start';
import { exists, type Section, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { datosgeneralesPELMOE2 } from './general';
import { formPELMOE9, handedOver } from './handover';
import { formPELMOE1, formPELMOE2, formPELMOE13, registered, supplied } from './machineRegister';
import { machineTickets } from './machinery';
import { comment, tickOff } from './programme';
import { asked } from './routines';
import { shift, site } from './site';
import {
  arrived,
  entradaMaterialPELMO2,
  formPELMOE8,
  requested as materialsRequested,
  solicitudMaterialesPELMO2,
  stocked,
} from './siteMaterials';
import { formPELMOE15, surveyed } from './survey';
import {
  consumibles,
  datos_maquinaria,
  encuesta_pelmo2,
  entrada_material,
  entrega_turno,
  listado_material,
  maquinarias,
  ProgramLimp,
  ProgramLimpComent,
  solicitud_materiales,
  TicketsLimpieza,
  tickets,
} from './tables';
import { requested as cleaningRequested, formPELMOE14 } from './tickets';
import { cierrePELMOE1Correctiva } from './topicClosing';

/** A report on one topic alone, for a supervisor who comes for just that. Beside its topic it is always the same. */
function onTopic(type: string, title: string, tables: Table[], sections: Record<string, Section>) {
  // The tour's sections follow the order of the keys: `img1` opens, the topic's own come next, and
  // `img9` closes. A topic numbers its own from `img2`, since one called `img1` would replace the
  // general data and one called `img9` would be lost to the closing.
  const shown = page(
    title,
    tour({
      img1: section('Datos generales', datosgeneralesPELMOE2, mdiAccount, exists(datos_maquinaria)),
      ...sections,
      img9: section('Cierre', cierrePELMOE1Correctiva, mdiSignatureFreehand, exists(Fotos_PELMO)),
    }),
  );
  // `Fotos_PELMO` belongs to the report's tables, but is not passed to `usualUpload` and has no
  // deletion message here. A table that a topic lists goes into all three.
  return {
    type,
    title,
    tables: [datos_maquinaria, ...tables, Fotos_PELMO],
    tour: shown,
    deletionErrors: Object.fromEntries(
      [datos_maquinaria, ...tables].map((table) => [nameOf(table), 'Error al eliminar levantamiento servicio']),
    ),
    upload: usualUpload('pelmo2', type, [datos_maquinaria, ...tables]),
  } satisfies ReportType;
}

/**
 * The requests of siteMaterials.ts and of tickets.ts both export a check called `requested`, so
 * each is imported under a name of its own; a swap would mark this section by cleaning tickets.
 */
const sitio = onTopic(
  'Sitio',
  'Materiales del sitio',
  [listado_material, solicitud_materiales, entrada_material, consumibles],
  {
    img2: section('Listado de materiales', formPELMOE8, mdiClipboardList, stocked),
    img3: section('Solicitud de materiales', solicitudMaterialesPELMO2, mdiCartPlus, materialsRequested),
    img4: section('Entrada de materiales', entradaMaterialPELMO2, mdiPackageDown, arrived),
    img5: section('Consumibles', formPELMOE2, mdiPackageVariant, supplied),
  },
);
export const { tour: recorridoPELMOE3 } = sitio;

/**
 * The spread comes first, so this `upload` takes the place of the usual one entirely. Of a
 * handover just the columns named here are sent: a new column in `entrega_turno` has to be added
 * to this list too.
 */
const entregaTurno: ReportType = {
  ...onTopic('EntregaTurno', 'Entrega de turno', [entrega_turno], {
    img2: section('Entrega de turno', formPELMOE9, mdiAccountSwitch, handedOver),
  }),
  upload: {
    path: '/ZRT2/app/pelmo2/guardarEntregaTurno.php',
    parameters: {
      datosCedulaGeneral: master,
      datos_entrega: records(entrega_turno, (row, Valor) => ({
        Valor,
        id_cedula: row.id_cedula,
        nombre_entrega: row.nombre_entrega,
        cleaning_asign: row.cleaning_asign,
        cleaning_dejan: row.cleaning_dejan,
        t_rutinas: row.t_rutinas,
        no_tarjetas_acces_dejan: row.no_tarjetas_acces_dejan,
        radios_asign: row.radios_asign,
        radios_dejan: row.radios_dejan,
        cel_cargador: row.cel_cargador,
        // The server spells it otherwise than the table.
        herramientas_asign: row.herraminetas_asign,
        herramientas_dejan: row.herramientas_dejan,
        activi_pendi: row.activi_pendi,
      })),
      datos_generales: records(datos_maquinaria),
    },
  },
};
export const { tour: recorridoPELMOE4 } = entregaTurno;

/** What the programme asks of the shift on the day of the arrival. */
const routines: Block<{ all: Awaited<ReturnType<typeof asked>>['daily']; done: Set<string | null> }> = {
  // Reads the programme afresh instead of a copy in the report, then joins to it what was ticked
  // in this report.
  async load({ report }) {
    const arrival = await readRow(cedulas_general, report, ['fecha_entrada']);
    // The day is that of the arrival, so a report begun on Monday and opened again on Tuesday
    // still shows Monday's routines. Today serves only if no day can be had from the arrival.
    const { daily } = await asked(site(), shift(), dayOf(arrival?.fecha_entrada ?? '') ?? new Date());
    const all = identified(daily, 'id', 'activi_especifica', 'area_especifica');
    // Taking a tick back leaves a row with status 0, which must not be read as done.
    const ticked = await readRows(ProgramLimp, report, ['id_limpieza'], { status: 1 });
    return { all, done: new Set(ticked.map(({ id_limpieza }) => id_limpieza)) };
  },
  draw: (page, { all, done }) => [
    ...all.map((routine) => {
      // This id is what ties a routine to its row in `ProgramLimp`, both when ticks are read and
      // when they are stored.
      const { id: id_limpieza } = routine;
      // The programme knows nothing of this report's ticks, so `checked` is added to a copy of the
      // routine. Each tick is stored at once in a transaction of its own: ticking gives status 1,
      // taking it back gives 0. The row also takes the time, the user and the general comment as
      // it stands on the page at that moment.
      return tickOff(
        page,
        { ...routine, checked: done.has(id_limpieza) ? '1' : '0' },
        (ticked) =>
          transaction((tx) =>
            storeRow(
              tx,
              ProgramLimp,
              page.report,
              {
                status: Number(ticked),
                fecha: dateTime(),
                usuario: store.read('id_usuario'),
                comentgeneral: page.values.coment,
              },
              { id_limpieza },
            ),
          ),
        routine.hora,
      );
    }),
    all.length ? '' : html`<p class="none">No hay actividades para hoy.</p>`,
  ],
};
export const programaLimpiezaPELMO2 = page('Actividades', fromLists(routines), comment);
/**
 * The section asks for a row with status 1, so a report in which the only tick was taken back does
 * not count as done.
 */
const programaLimpieza = onTopic('ProgramaLimpieza', 'Programa de limpieza', [ProgramLimp, ProgramLimpComent], {
  img2: section('Actividades', programaLimpiezaPELMO2, mdiBroom, exists(ProgramLimp, { status: 1 })),
});
export const { tour: recorridoPELMOE5 } = programaLimpieza;

const limpiezaCorrectiva = onTopic('LimpiezaCorrec', 'Limpieza correctiva', [TicketsLimpieza], {
  img2: section('Tickets', formPELMOE14, mdiSprayBottle, cleaningRequested),
});
export const { tour: recorridoPELMOE7 } = limpiezaCorrectiva;

/**
 * `tickets` is the table for machines here; tickets for cleaning are kept in `TicketsLimpieza`,
 * under the topic above.
 */
const maquinaria = onTopic('Maquinaria', 'Maquinaria', [maquinarias, tickets], {
  img2: section('Máquinas recibidas', formPELMOE1, mdiVacuum, registered),
  img3: section('Tickets', formPELMOE13, mdiTicket, machineTickets.done),
});
export const { tour: recorridoPELMOE6 } = maquinaria;

/**
 * These messages replace those of `onTopic` as a whole; the two objects are not merged.
 */
const encuesta = {
  ...onTopic('encuestaPelmo2', 'Encuesta a cliente', [encuesta_pelmo2], {
    img2: section('Encuesta', formPELMOE15, mdiClipboardCheck, surveyed),
  }),
  deletionErrors: { cedulas_general: 'Error al eliminar Encuesta', encuesta_pelmo2: 'Error al eliminar Encuesta' },
};
export const { tour: recorridoPELMOE8 } = encuesta;

/**
 * The menu draws its buttons in this order, and a topic that is not listed here gets none.
 */
export const topics: ReportType[] = [sitio, entregaTurno, programaLimpieza, limpiezaCorrectiva, maquinaria, encuesta];

/**
 * The result is named by the columns of `datos_maquinaria`, so the page's `imagenC` becomes
 * `foto_inicio` and `cliente-Vantu` becomes `cliente`. The shift is that of the account;
 * `encargado_turno` starts empty.
 */
const generate = (type: ReportType) =>
  chooseType(type, ({ imagenC: foto_inicio, 'cliente-Vantu': cliente, id_cliente }) => ({
    foto_inicio,
    id_cliente,
    cliente,
    encargado_turno: '',
    turno: shift(),
  }));
/**
 * Made once so that the export and the menu's button are the same operation.
 */
export const generarListadoSitio = generate(sitio);

/**
 * `sitio` is recognised by identity, which works because `topics` holds that very object and not a
 * copy. The other topics get their operation here, as the menu is built.
 */
export const menuTemasPELMO2 = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  ...topics.map((type) => button(type.title, type === sitio ? generarListadoSitio : generate(type))),
);
