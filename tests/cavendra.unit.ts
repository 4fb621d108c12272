/*
 * Checks on a real database how the findings stored as JSON in a visit get their ids, and that an
 * attended one is dropped by that id.
 */
import { expect, test } from 'vitest';
import { db } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';
import { pendingFindings, unattended } from '../src/tenants/cavendra/findings';
import {
  cavendra_atencionHallazgos,
  cavendra_revisionEmpenos_datosGenerales as general,
} from '../src/tenants/cavendra/tables';

test('a finding without a number is known by its text, and each of two that read alike by itself', async () => {
  await createDatabase([general, cavendra_atencionHallazgos]);
  const hallazgos = [
    { id_hallazgo: 71, descripcion_hallazgo: 'Sin luz', area: 'Bodega' },
    { id_hallazgo: null, descripcion_hallazgo: 'Sin llave', area: 'Bodega' },
    { descripcion_hallazgo: 'Sin extintor', area: 'Bodega' },
    { descripcion_hallazgo: 'Sin extintor', area: 'Caja' },
  ];
  await db.insert(general).values({ id_cedula: 1, formData: JSON.stringify({ hallazgos }) });
  const ids = (await pendingFindings(general, 1)).map(({ id_hallazgo }) => id_hallazgo);
  // The number 71 becomes text, and a null id counts like a missing one. Of two equal texts the
  // first stays bare and the second gets its area added.
  expect(ids).toEqual(['71', 'Sin llave', 'Sin extintor', 'Sin extintor · Caja']);

  await db.insert(cavendra_atencionHallazgos).values({ id_cedula: 1, id_hallazgo: ids[2] });
  // Only the extinguisher in the Bodega was attended; its twin in the Caja must stay.
  expect((await unattended(general, 1)).map(({ area }) => area)).toEqual(['Bodega', 'Bodega', 'Caja']);
});
