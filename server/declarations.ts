import { usualUpload } from '../src/kit/upload';
import { tenants } from '../src/tenants';

const loaded = await Promise.all(
  Object.entries(tenants).map(async ([folder, entry]) => ({ folder, ...entry, ...(await entry.load()).tenant })),
);

/** Who can sign in: one worker of each company, under its folder's name. */
export const companies = loaded.map(({ folder, id, name }) => ({ folder, id, name }));

/** The addresses that take reports, with the form parameters that each expects, in order. */
export const uploads = new Map(
  loaded.flatMap(({ folder, types }) =>
    types.map(({ type, tables, upload = usualUpload(folder, type, tables) }) => [
      upload.path,
      Object.keys(upload.parameters),
    ]),
  ),
);
