import {
  mdiAccount,
  mdiCalendarRefresh,
  mdiFileDocumentEdit,
  mdiHandshakeOutline,
  mdiImageMultiple,
  mdiMagnify,
} from '@mdi/js';
import { button, heading } from '../../kit/button';
import { type Lack, lacksValue, whenComplete } from '../../kit/checks';
import { type Operation, onlyIf, type Page, page } from '../../kit/page';
import type { ReportType } from '../../kit/report';
import { go, replace } from '../../kit/router';
import { readRow, storeRow } from '../../kit/rows';
import { exists, type Mark, section, tour } from '../../kit/tour';
import { transaction } from '../../platform/database';
import { afterDone, afterLacks, formServ43 } from './after';
import { phases as titles } from './checklist';
import { cierreMaxorel1 } from './closing';
import { deliveryDone, deliveryLacks, formServ8, formServ18 } from './delivery';
import { formServ1, formServ20, foundDone, foundLacks, ovenFoundDone, ovenFoundLacks } from './found';
import { datosgeneralesServ1, generalDone } from './general';
import { formServ40, isReprogrammed, state } from './reprogram';
import { expensesLack, formServ19, partsLacks, slipDone, slipLacks } from './slip';
import {
  checklist_maxorel,
  diagnostico_maxorel,
  encuesta_serv,
  fotos_check,
  fotos_diagnostico,
  fotos_posteriores,
  papeleta,
  refacciones,
  visita_maxorel,
} from './tables';
import { visitUpload } from './upload';

/** What a visit to one kind of machine has of its own. */
interface Kind {
  title: string;
  found: { page: Page; done: Mark; lacks: Lack[] };
  /** The pages of its checklist by their phases, each with the icon of its section. */
  phases: Record<number, [page: Page, picture: string]>;
  delivery: { page: Page; module: string };
}

const MISSING = "Por favor llena los campos obligatorios en el módulo de 'Datos generales'";
const generalLacks = lacksValue(visita_maxorel, { equipo: MISSING, marca: MISSING, modelo: MISSING, serie: MISSING });

const general = section('Datos generales', datosgeneralesServ1, mdiAccount, generalDone);

const reprogrammed = tour({
  img1: general,
  img2: section('Visita reprogramada', formServ40, mdiCalendarRefresh),
});

/** The visits to the three kinds of machine are one, but for how it was found, its checklist and its delivery. */
function visit({ title, found, phases, delivery }: Kind): Page {
  const sections = tour({
    img1: general,
    img2: section('Cómo encontré el equipo', found.page, mdiMagnify, found.done),
    ...Object.fromEntries(
      Object.entries(phases).map(([fase, [page, picture]], index) => [
        `img${index + 3}`,
        section(titles[Number(fase)]!, page, picture, exists(checklist_maxorel, { fase })),
      ]),
    ),
    entrega: section('Entrega de servicio', delivery.page, mdiHandshakeOutline, deliveryDone),
    papeleta: section('Papeleta', formServ19, mdiFileDocumentEdit, slipDone),
    posteriores: section('Evidencias posteriores al servicio', formServ43, mdiImageMultiple, afterDone),
  });
  const finish = whenComplete(
    [
      [datosgeneralesServ1, generalLacks],
      [found.page, ...found.lacks],
      [delivery.page, deliveryLacks(delivery.module)],
      [formServ19, ...slipLacks, ...partsLacks, expensesLack],
      [formServ43, afterLacks],
    ],
    () => go(cierreMaxorel1),
  );
  return page(
    title,
    state,
    onlyIf(isReprogrammed, reprogrammed),
    onlyIf((page) => !isReprogrammed(page), sections, button('Cerrar visita', finish)),
  );
}

export const recorridoServ1 = visit({
  title: 'Refrigeración',
  found: { page: formServ1, done: foundDone, lacks: foundLacks },
  phases: {},
  delivery: { page: formServ18, module: 'Diagnostico' },
});
export const recorridoServ2 = visit({
  title: 'Cocción',
  found: { page: formServ1, done: foundDone, lacks: foundLacks },
  phases: {},
  delivery: { page: formServ8, module: 'Diagnostico' },
});
export const recorridoServ3 = visit({
  title: 'Horno combinado',
  found: { page: formServ20, done: ovenFoundDone, lacks: ovenFoundLacks },
  phases: {},
  delivery: { page: formServ8, module: 'Entrega de servicio' },
});

/** The tours by the kind of machine, as `type_equipo` names it. */
const tours: Record<string, Page> = { Frio: recorridoServ1, Caliente: recorridoServ2, Rational: recorridoServ3 };

const chooseKind =
  (type_equipo: string): Operation =>
  async ({ report }) => {
    await transaction((tx) => storeRow(tx, visita_maxorel, report, { type_equipo }));
    await replace(tours[type_equipo]!);
  };
export const generarReporteMaxorelFrio = chooseKind('Frio');
export const generarReporteMaxorel = chooseKind('Caliente');
export const generarReporteMaxorelRational = chooseKind('Rational');

export const menuMaxorel = page(
  'Tipo de equipo',
  heading('¿Qué equipo vas a revisar?'),
  button('Refrigeración', generarReporteMaxorelFrio),
  button('Cocción', generarReporteMaxorel),
  button('Horno combinado', generarReporteMaxorelRational),
);

/** The tour of a visit to a kind of machine; where it is not known yet, the choice of one. */
export const tourOf = (type_equipo: string | null | undefined): Page => tours[type_equipo ?? ''] ?? menuMaxorel;

const TYPE = 'Correctivo';
const tables: ReportType['tables'] = [
  visita_maxorel,
  checklist_maxorel,
  fotos_check,
  fotos_diagnostico,
  diagnostico_maxorel,
  papeleta,
  refacciones,
  encuesta_serv,
  fotos_posteriores,
];

export const correctivo: ReportType = {
  type: TYPE,
  title: 'Mantenimiento correctivo',
  named: ['no_orden', 'cliente', 'sucursal_cliente'],
  tables,
  upload: visitUpload(TYPE, tables),
  tour: menuMaxorel,
  resume: async ({ id_cedula }) => go(tourOf((await readRow(visita_maxorel, id_cedula, ['type_equipo']))?.type_equipo)),
};
