/*
 * Two things are checked: how saved answers are put together for sending, and which answers are
 * refused before saving. The first needs the database, where answers are JSON text that names
 * photos by number and the photos are rows of their own. The refusals are plain calls on an
 * answer.
 */
import { describe, expect, test } from 'vitest';
import { finishedAnswers, fotos_cuestionarios } from '../src/families/questions/questionnaire';
import type { MasterRow } from '../src/kit/data/report';
import { body } from '../src/kit/data/upload';
import { db } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';
import { detector } from '../src/tenants/otrav/detector';
import { criticalFactors } from '../src/tenants/rendalo/questionnaires';

test('answers are sent with their photos, whatever a comment says', async () => {
  await createDatabase([criticalFactors.table, fotos_cuestionarios]);
  await db.insert(fotos_cuestionarios).values([{ foto: 'data:1' }, { foto: 'data:2' }]);
  // One shape serves twice, with photo numbers for what is stored and with photo contents for what
  // must be sent. The comment in it looks like a photo reference and has to arrive unchanged.
  const answers = (first: unknown, second: unknown) => [
    { comentario_actividad: 'dijo {"imagen":1}', evidencias: [{ imagen: first }, { imagen: second }] },
  ];
  // The numbers run against the order of insertion, so handing photos out row by row would fail.
  const respuestas_jsonString = JSON.stringify(answers(2, 1));
  await db.insert(criticalFactors.table).values({ id_cedula: 5, respuestas_jsonString });
  const sent = async (id_cedula: number) => {
    const upload = { path: '', parameters: { answers: finishedAnswers(criticalFactors) } };
    const form = await (await body(upload, { id_cedula } as MasterRow))().text();
    return new URLSearchParams(form).get('answers')!;
  };
  expect(JSON.parse(await sent(5))).toEqual(answers('data:2', 'data:1'));
  // Report 6 has no answers: the field is still in the form, but empty. A missing field would give
  // null.
  expect(await sent(6)).toBe('');
});

describe('an answer that says too little is not saved', () => {
  test.each([
    ['Todo bien', '', undefined],
    ['', 'Sin novedad', 'selecciona una opción válida'],
    ['Anomalía encontrada', ' a ', 'justifique su respuesta Anomalía encontrada'],
    ['Medida a tomar o corrección', 'ok', undefined],
  ])('%s, "%s"', (respuesta_actividad, comentario_actividad, says) => {
    // An accepted answer yields no pair, so the empty list leaves the refusal undefined, just as
    // the table says.
    const [, refusal] = criticalFactors.refuses({ respuesta_actividad, comentario_actividad }, 3) || [];
    expect(refusal).toEqual(says && expect.stringContaining(says));
  });

  // A "No" needs a reason, and repeating "no " is not one. "No aplica" needs one as well when a
  // fault is reported.
  test.each([
    [{ respuesta_actividad: 'Sí' }, undefined],
    [{ respuesta_actividad: '' }, 'selecciona una opcion valida'],
    [{ respuesta_actividad: 'No', comentario_respuesta_actividad: 'no ' }, 'justifique su respuesta NO'],
    [{ respuesta_actividad: 'No', comentario_respuesta_actividad: 'Sin luz' }, undefined],
    [{ respuesta_actividad: 'No aplica', respuesta_falla: 'Sí' }, 'justifique su respuesta Sí'],
  ])('%j', (answer, says) => {
    const [, refusal] = detector.refuses(answer, 3) || [];
    expect(refusal).toEqual(says && expect.stringContaining(says));
  });
});
