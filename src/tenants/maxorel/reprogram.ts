import { readRow, storeRow } from '../../kit/data/rows';
import { asRead } from '../../kit/data/text';
import { fields, longText, noted } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { askFor, askToLose, say } from '../../kit/page/dialogs';
import { awaitDrafts, unsaved } from '../../kit/page/drafts';
import { type OpenPage, type Operation, page } from '../../kit/page/page';
import { addressInView, replace } from '../../kit/page/router';
import { leavesUnsaved } from '../../kit/report/closing';
import { transaction } from '../../platform/database';
import { states } from './counted';
import { yamevoyserv2 } from './exit';
import { allTogether, hours, saveHours } from './hours';
import { visita_maxorel } from './tables';

/*
 * A visit that cannot be made is reprogrammed: it ends with its hours and a comment, without checklist or closing.
 */

/** Reads how the visit stands, for what depends on it. */
export const state = fields(visita_maxorel, { estatus_ced: noted('estatus_ced') });
export const isReprogrammed = ({ values }: OpenPage): boolean => values.estatus_ced === String(states.reprogrammed);

/** The worker confirms with the branch's name, where there is one, as they read it. Capitals count. */
export const reprogramarVisitaServ: Operation = async (page: OpenPage) => {
  const { report, values, reload } = page;
  if (!(await askToLose('¿Estas seguro de querer Reprogramar la visita?')) || !(await leavesUnsaved(page))) return;
  const branch = asRead(values.suc_cliente ?? '');
  if (branch) {
    const request = 'Para reprogramar la visita Ingresa la Sucursal del Cliente. (Respetando mayúsculas y minúsculas)';
    const named = await askFor(request, 'VANTU');
    if (named === undefined) return;
    if (asRead(named) !== branch) {
      return say('warning', 'La Sucursal del Cliente no coincide.', 'Error al reprogramar la visita.');
    }
  }
  const elsewhere = (await unsaved(report)).filter(({ pagina }) => pagina !== addressInView());
  await transaction(async (tx) => {
    await storeRow(tx, visita_maxorel, report, { estatus_ced: states.reprogrammed });
    // No section leads there any more.
    for (const { pagina } of elsewhere) await awaitDrafts(tx, report, { pagina }, false);
  });
  say('success', 'Visita reprogramada');
  await reload();
};

const spent = fields(visita_maxorel, {
  comentarios: longText('Comentario general:', 'comentarios_entrega'),
  ...hours,
});
/** The closings of the older forms in which the customer signs for such a visit too. */
const closings: Record<string, string> = {
  PMP_Caliente: 'cierreMaxorel1',
  PMP_Frio: 'cierreMaxorel1',
  PMP_Rational: 'cierreMaxorel1',
  QVX: 'cierreMaxorel4',
  PMP: 'cierreMaxorel5',
};
const saveSpent = saveHours(spent, {
  requires: { comentarios: 'Favor de ingresar un comentario general.' },
  async next({ report }) {
    const visit = await readRow(visita_maxorel, report, ['type_equipo']);
    return replace(closings[visit?.type_equipo ?? ''] ?? yamevoyserv2);
  },
});

export const formServ40 = page('Visita reprogramada', spent, allTogether, button('Guardar', saveSpent));
