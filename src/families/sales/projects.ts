/*
 * A seller registers, lists and removes projects here, and the same blocks serve two pages.
 * `newProject` is opened from within a visit, while `projectWork` is a report in itself and
 * therefore also takes the position and has a button to finish. A new project is stored on the
 * phone as not yet sent; company.ts marks it as sent once the server has been told.
 */
import { and, eq, lt } from 'drizzle-orm';
import { date } from '../../kit/data/dates';
import { cedulas_general, status } from '../../kit/data/report';
import { choiceFrom, entry, save, severalFrom, text } from '../../kit/entries/fields';
import { locates, sayNoPosition } from '../../kit/inputs/place';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { askToLose, say } from '../../kit/page/dialogs';
import { page } from '../../kit/page/page';
import { close } from '../../kit/report/closing';
import { db } from '../../platform/database';
import { type Company, listed } from './company';

/** Where the seller keeps the projects that the visits are about: within a visit, or as a report of its own. */
export function projectPages(own: Company) {
  const { projects, visits } = own.tables;

  /** A project outlives its visits, but the server learns of it only with them. */
  const removes = async (id_proyecto: number) => {
    // One report that has not reached the status `sent` is enough to keep the project, hence the
    // limit. The comparison relies on the status values rising as a report progresses.
    const [unsent] = await db
      .select({ customer: cedulas_general.nombre_cliente })
      .from(visits)
      .innerJoin(cedulas_general, eq(cedulas_general.id_cedula, visits.id_cedula))
      .where(and(eq(visits.id_proyecto, id_proyecto), lt(cedulas_general.estatus, status.sent)))
      .limit(1);
    // The result decides whether the list may remove the row: the seller's answer if nothing is
    // waiting, otherwise false after a warning that names the customer.
    if (!unsent) return askToLose('¿Deseas eliminar este proyecto? No podrás recuperarlo.', 'Aviso', 'Eliminar');
    say('warning', `La visita a ${unsent.customer} es sobre este proyecto y aún no se ha enviado.`);
    return false;
  };

  // Segment and solutions are stored as codes from the company's lists; general.ts turns them back
  // into words.
  const project = entry(projects, {
    nombre_proyecto: text('Nombre del proyecto:', 'nombre_proyecto'),
    segmento: choiceFrom('Segmento:', 'segmento', () => listed(own, 'segments'), 'Selecciona un segmento...'),
    estrategia: severalFrom('Soluciones:', 'estrategia', () => listed(own, 'strategies')),
    potencial: text('Potencial:', 'potencial'),
  });
  const saveProject = save(project, {
    requires: { nombre_proyecto: 'Escribe el nombre del proyecto' },
    // Level '0' is where `advance` starts counting from, and `enviado` 0 is what the list below
    // words as 'Por enviar'.
    sets: () => ({ fecha_creacion: date(), nivel: '0', enviado: 0 }),
  });
  const blocks = [
    project,
    button('Guardar proyecto', saveProject),
    heading('Mis proyectos'),
    list(projects, {
      id: 'proyectos_content',
      texts: { Proyecto: 'nombre_proyecto', 'Fecha de creación': 'fecha_creacion', Estado: 'enviado' },
      words: { enviado: (known) => (known === '1' ? 'Enviado' : 'Por enviar') },
      removes,
    }),
  ];

  // With no forms to fill in, the report can be finished even if no project was added.
  const finish = close([]);
  return {
    saveProject,
    newProject: page('Proyectos', ...blocks),
    finishProjects: finish,
    projectWork: page('Proyectos', ...blocks, locates(sayNoPosition), button('Terminar', finish, 'secondary')),
  };
}
