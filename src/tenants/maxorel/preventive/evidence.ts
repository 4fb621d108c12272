/*
 * Asks how the machines worked on arrival and takes photos of them before maintenance. The page is
 * handed to the visit's tour together with its test for being done and the messages for what is
 * lacking.
 */
import { fields, oneOf, save, savedOrUpdated } from '../../../kit/entries/fields';
import { button } from '../../../kit/page/button';
import { page } from '../../../kit/page/page';
import { lacksRows } from '../../../kit/report/checks';
import { every, exists } from '../../../kit/report/tour';
import { BEFORE, type Found } from '../found';
import { lacksPhoto, MAINTAINED, photographs } from '../photos';
import { diagnostico_maxorelQVX, fotos_diagnostico } from '../tables';

const of = { tipo: BEFORE };

const worked = fields(diagnostico_maxorelQVX, {
  pregunta1: oneOf('¿Cómo funcionaban los equipos al llegar?', 'pregunta', {
    'pregunta1-1': ['Bien', 1],
    'pregunta1-2': ['Con fallas', 2],
  }),
});
const saveWorked = save(worked, {
  says: savedOrUpdated(diagnostico_maxorelQVX),
  requires: 'all',
  missing: 'Para avanzar necesitas contestar la pregunta',
  // The page has no input for a comment, so each save fills the column with this fixed text.
  sets: () => ({ comentario: 'N/A' }),
});

export const diagnosticoPreventivoQvx = page(
  'Evidencia previa a mantto',
  photographs(BEFORE, 'Fotos antes del mantenimiento:', MAINTAINED),
  worked,
  button('Guardar', saveWorked),
);

const MODULE = "en el módulo 'Evidencia previa a mantto'";
/**
 * `done` and `lacks` look for the same two things, an answer and a photo of this `tipo`, and must
 * be changed together.
 */
export const evidence: Found = {
  page: diagnosticoPreventivoQvx,
  done: every(exists(diagnostico_maxorelQVX), exists(fotos_diagnostico, of)),
  lacks: [
    lacksRows(diagnostico_maxorelQVX, `Selecciona el funcionamiento de los equipos PMP, ${MODULE}`),
    lacksPhoto(`Toma fotografías previas, ${MODULE}`, of),
  ],
};
