import { answers } from '../../../kit/answers';
import { cards } from '../../../kit/list';
import { fitting, group } from '../../../kit/page';
import { hasRows, readRows } from '../../../kit/rows';
import { closing, slipCards } from '../closing';
import { BEFORE } from '../found';
import { datos_eq, fotos_diagnostico, papeleta } from '../tables';
import { AFTER, work } from './general-report';

const photos = (title: string, tipo: string) =>
  cards(fotos_diagnostico, title, { id: tipo, where: { tipo }, photo: 'foto', texts: { 'Fecha:': 'fecha' } });

/** The parts that are needed, machine by machine. */
const slips = fitting(async ({ report }) => {
  const machines = await readRows(datos_eq, report, ['id_datos', 'nombre']);
  const needing = await Promise.all(machines.map(({ id_datos }) => hasRows(papeleta, report, { id_equipo: id_datos })));
  return group(
    ...machines
      .filter((_, index) => needing[index])
      .map(({ id_datos, nombre }) => slipCards(`Papeleta: ${nombre}`, id_datos)),
  );
});

export const cierrePreventivoQvx = closing([
  photos('Evidencias previas al mantenimiento', BEFORE),
  photos('Evidencias posteriores al mantenimiento', AFTER),
  answers('Trabajo realizado', work),
  slips,
]);
