/*
 * Builds the pages for noting projects from the tables and lists of the given company. The same
 * form and list serve within a visit and as a report of their own; only the latter adds the
 * position and a button to finish.
 */
import { button, heading } from '../../kit/button';
import { close } from '../../kit/closing';
import { date } from '../../kit/dates';
import { add, choiceFrom, entry, severalFrom, text } from '../../kit/fields';
import { list } from '../../kit/list';
import { page } from '../../kit/page';
import { locates } from '../../kit/place';
import { type Company, listed } from './company';

/** Where the seller keeps the projects that the visits are about: within a visit, or as a report of its own. */
export function projectPages(own: Company) {
  const { projects } = own.tables;

  const project = entry(projects, {
    nombre_proyecto: text('Nombre del proyecto:', 'nombre_proyecto'),
    segmento: choiceFrom('Segmento:', 'segmento', () => listed(own, 'segments'), 'Selecciona un segmento...'),
    estrategia: severalFrom('Soluciones:', 'estrategia', () => listed(own, 'strategies')),
    potencial: text('Potencial:', 'potencial'),
  });
  const saveProject = add(project, {
    requires: { nombre_proyecto: 'Escribe el nombre del proyecto' },
    // Set at saving, not asked. A new project starts with enviado 0 and is therefore listed as
    // "Por enviar"; the list shows "Enviado" once the value reads "1".
    sets: () => ({ fecha_creacion: date(), nivel: '0', enviado: 0 }),
  });
  // Shared by both pages, so a change to the form or the list shows in each.
  const blocks = [
    project,
    button('Guardar proyecto', saveProject),
    heading('Mis proyectos'),
    list(projects, {
      id: 'proyectos_content',
      texts: { Proyecto: 'nombre_proyecto', 'Fecha de creación': 'fecha_creacion', Estado: 'enviado' },
      words: { enviado: (known) => (known === '1' ? 'Enviado' : 'Por enviar') },
    }),
  ];

  // One operation, both returned to the caller and used by the finish button.
  const finish = close([]);
  return {
    saveProject,
    newProject: page('Proyectos', ...blocks),
    finishProjects: finish,
    projectWork: page('Proyectos', ...blocks, locates(), button('Terminar', finish, 'secondary')),
  };
}
