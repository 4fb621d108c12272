/*
 * The last two steps of a sales visit are built here. On the closing page whoever was met
 * evaluates the visit; saving it leads to the exit page, whose `finish` ends the report. `advance`
 * is handed to that closing and carries the level the visit has reached over to its project. It
 * works in the transaction it is given, so the new level stands or falls with the rest of what
 * that transaction writes.
 */
import { eq } from 'drizzle-orm';
import { cedulas_general } from '../../kit/data/report';
import { changeRow, readRow } from '../../kit/data/rows';
import { email, fields, proposing, save, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { cards } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { close, evaluation, exitPage } from '../../kit/report/closing';
import type { Transaction } from '../../platform/database';
import { ALL, type Company } from './company';

/** From now on the project stands where the visit has brought it, unless another one has brought it further meanwhile. */
export const advance =
  ({ tables: { visits, projects } }: Company) =>
  async (tx: Transaction, report: number) => {
    // The join finds nothing unless the visit's `id_proyecto` belongs to a stored project, and
    // then no level is written.
    const [met] = await tx
      .select({ project: projects.id_proyecto, before: projects.nivel, reached: visits.nivel })
      .from(visits)
      .innerJoin(projects, eq(projects.id_proyecto, visits.id_proyecto))
      .where(eq(visits.id_cedula, report));
    if (!met) return;
    // A visit that reached 4 on a project at 2 lifts it to 4. If another visit has meanwhile
    // brought the project to 5, 4 > 5 fails and the 5 stays.
    if (Number(met.reached) > Number(met.before)) await changeRow(tx, projects, met.project, { nivel: met.reached });
  };

/** The closing with the customer, and the way out. */
export function endingPages(own: Company) {
  const { visits, minutes } = own.tables;

  // The exit photo belongs to the form for every company, but only one with `photographed` set
  // insists on it.
  const finish = close([fields(visits, { imagenC: photo('Fotografía de salida:', 'foto_salida') })], {
    also: advance(own),
    requires: own.photographed ? ['imagenC'] : [],
    missing: 'La fotografia es obligatoria',
  });
  const exit = exitPage(finish);

  /** Whoever was met speaks for the customer, unless it is somebody else. What they think of the visit they may keep to themselves. */
  const evaluated = proposing(
    fields(cedulas_general, {
      ...evaluation.inputs,
      NombreFirma: text('Nombre de quién recibió la visita:', 'nombre_evalua'),
    }),
    async ({ report }) => ({ NombreFirma: (await readRow(visits, report, ['nombre_cliente']))?.nombre_cliente }),
  );
  const supported = fields(visits, { correo_cliente: email('Correo de apoyo:', 'correo_apoyo') });
  // Both forms go into one save. Only the name is required, so the support address and the
  // evaluation may stay empty.
  const saveClosing = save([evaluated, supported], {
    requires: ['NombreFirma'],
    missing: ALL,
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  // Two tables have a `nombre_cliente`: in `cedulas_general` it is the customer, in `visits` the
  // person met there.
  const closing = page(
    'Cierre',
    fields(cedulas_general, { proyecto: shown('Cliente:', 'nombre_cliente') }),
    fields(visits, {
      nombreCliente: shown('Contacto:', 'nombre_cliente'),
      puesto_cliente: shown('Puesto:', 'puesto_cliente'),
      telefonoContacto: shown('Teléfono:', 'telefono'),
      correoContacto: shown('Correo:', 'correo'),
    }),
    cards(minutes, 'Minuta', {
      id: 'evidencias',
      none: 'Sin registros',
      texts: { 'Tema:': 'tema', 'Compromiso:': 'compromiso', 'Fecha Compromiso:': 'fecha' },
    }),
    evaluated,
    supported,
    closingPosition,
    button('Terminar cierre', saveClosing),
  );

  return { closing, saveClosing, exit, finish };
}
