/*
 * Checks the machines' question lists against fixed counts, and which pictures are kept on the
 * phone. The catalogue and the store of files are mocked for the whole file, so the last test has
 * to import the real `keptFile` itself.
 */
import { expect, test, vi } from 'vitest';
import { getJSON } from '../src/platform/catalogues';
import { keptFile } from '../src/platform/kept-files';
import { machines } from '../src/tenants/ovk/tpm/machines';
import { keepPictures } from '../src/tenants/ovk/tpm/pictures';

vi.mock('../src/platform/catalogues');
vi.mock('../src/platform/kept-files');

test('every machine keeps the number of questions by which the server counts them', () => {
  const counts = [
    [15, 15, 13, 16, 19, 19, 15, 21, 20, 10, 15, 12, 11, 23, 19, 9, 13, 14, 21],
    [14, 22, 27, 10, 23, 25, 14, 25, 5, 11, 12, 9, 18, 15, 19, 13, 24, 24, 10],
  ];
  // Compares position by position, so moving a machine fails as surely as adding a question.
  expect(machines.map(({ questions }) => questions.length)).toEqual(counts.flat());
});

test('a picture that the server lacks, or that lies elsewhere, keeps no other from the phone', async () => {
  vi.stubGlobal('location', { href: 'https://phone/index.html' });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The third route leaves the folder only once its dots are resolved, so a look at its beginning
  // would not do.
  const routes = ['gone.jpg', '../secret.json', 'a/../../secret.json', 'cocina/horno 1.jpg'];
  vi.mocked(getJSON).mockResolvedValue(routes.map((route) => ({ route })));
  // The first picture fails, and the later ones must still be asked for.
  vi.mocked(keptFile).mockRejectedValueOnce(new Error('404')).mockResolvedValue(new Response());
  await keepPictures();
  const folder = '/ZRT2/app/ARCHIVOSJSONS/tpm';
  expect(vi.mocked(keptFile).mock.calls.flat()).toEqual([`${folder}/gone.jpg`, `${folder}/cocina/horno%201.jpg`]);
});

test('a web page that comes in place of a picture is not kept', async () => {
  const actual = await vi.importActual<typeof import('../src/platform/kept-files')>('../src/platform/kept-files');
  const put = vi.fn();
  // `match` finds nothing, so `keptFile` has to fetch. The answer has status 200, and just its
  // content type tells that it is no picture.
  vi.stubGlobal('caches', { open: async () => ({ match: async () => {}, put }) });
  vi.stubGlobal('fetch', async () => new Response('<html>', { headers: { 'Content-Type': 'text/html' } }));
  await expect(actual.keptFile('/horno.jpg')).rejects.toThrow('no se puede leer');
  expect(put).not.toHaveBeenCalled();
});
