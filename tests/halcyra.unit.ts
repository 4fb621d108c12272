/*
 * Checks that two simultaneous loads of a tour's block store its unit a single time. The database
 * first gets the rows a load starts from, and a stub answers for the catalogue.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { cedulas_general, llegadas } from '../src/kit/data/report';
import { readRows } from '../src/kit/data/rows';
import type { OpenPage } from '../src/kit/page/page';
import { declare } from '../src/kit/report/type';
import { db } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';
import { recorridoHalcyra1, reposicion } from '../src/tenants/halcyra/reposicion';
import { datos_equipos_halcyra, equipos_por_llegar } from '../src/tenants/halcyra/tables';

// getJSON alone is replaced, the rest of the module stays real. Its one unit carries OS-1, the
// order named in the arrival's visit.
vi.mock('../src/platform/catalogues', async (original) => ({
  ...(await original<object>()),
  getJSON: async () => [{ os: 'OS-1', modelo: 'Nivelador de pH' }],
}));
declare([reposicion]);
beforeAll(() => createDatabase([...reposicion.tables]));

test('units come once, however often the tour is read while their list arrives', async () => {
  await db.insert(cedulas_general).values({ id_cedula: 1, tipo_cedula: 'Reposicion' });
  await db.insert(llegadas).values({ id_cedula: 1, visita: JSON.stringify({ orden_servicio: 'OS-1' }) });
  await db.insert(equipos_por_llegar).values({ id_cedula: 1 });
  const page = { report: 1, load: async () => {} } as unknown as OpenPage;
  const [whole] = recorridoHalcyra1.blocks;
  // Both loads are started before either is awaited; run one after the other they would not
  // overlap.
  await Promise.all([whole!.load!(page), whole!.load!(page)]);
  expect(await readRows(datos_equipos_halcyra, 1, ['modelo'])).toHaveLength(1);
});
