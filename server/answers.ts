import { readFile } from 'node:fs/promises';
import { cubrant, cubrantVisits } from './cubrant';
import { companies } from './declarations';
import { ezr, ezrVisits } from './ezr';
import { fenda04, fenda04Visits } from './fenda04';
import { halcyra, halcyraVisits } from './halcyra';
import { history } from './history';
import { hostaro } from './hostaro';
import { kalvesh, kalveshVisits } from './kalvesh';
import { kestaservVisits, kitchens, kitchenVisits } from './kitchens';
import { lomarda, lomardaVisits } from './lomarda';
import { maxorel, maxorelVisits } from './maxorel';
import { ovk } from './ovk';
import { pelmo, pelmoVisits } from './pelmo';
import { promoters } from './promoters';
import { quenmors, quenmorsVisits } from './quenmors';
import {
  type Answer,
  type Answers,
  type Form,
  holdsMaster,
  idOf,
  keep,
  masterOf,
  nextNumber,
  parse,
  senderOf,
} from './received';
import { sales } from './sales';
import { sorvana, sorvanaVisits } from './sorvana';
import { account, supervisores } from './supervisores';
import { tandiq, tandiqVisits } from './tandiq';
import { txn, txnVisits } from './txn';
import { visitLists } from './visit-lists';
import { programme } from './visits';
import { volmiro, volmiroVisits } from './volmiro';

const PASSWORD = 'demo';

/** The role of a company's demo worker where its screens depend on it. */
const roles: Record<string, string> = {
  ovk: 'vendedor-Q',
  'ovk-j': 'vendedor-J',
  'gondal50-supervisora': 'Supervisora regional',
  sales_vantu: 'vendedor-Q',
  sales_pelmo: 'vendedor-J',
  sorvana: 'TECNICO-CE',
  jebra: 'TECNICO-CE',
  'sorvana-chofer': 'CHOFER-CE',
  quenmorsl: 'TECNICO-QE',
  'quenmorsl-mrw': 'TECNICO-MRW',
  wrenlo: 'MV-NORTE',
  'volmiro-cliente': 'cliente',
  'volmiro-visitante': 'visitante',
};

/** Whom an account stands for where that is no person. */
const accounts: Record<string, readonly string[]> = { ejecutivos: account, supervisores: account };

/** The divisions of a company's workers by the word after its name; everybody else is of the first. */
const divisions: Record<string, number> = { ventas: 2, servicio: 2 };

/** A name with a suffix, as "vantu-17" or "lomarda-ventas", is another worker of the same company. */
function signIn({ nombre = '', contra }: Form): string {
  const [folder, division = ''] = nombre.split('-');
  if (folder === 'inactivo') return '1';
  const company = companies.find((company) => company.folder === folder);
  if (!company || contra !== PASSWORD) return '0';
  const names = accounts[folder!] ?? ['Ana', 'Ruiz', 'Soto'];
  return [
    idOf(nombre),
    ...names,
    `${folder}@ejemplo.mx`,
    1,
    company.id,
    company.name,
    roles[`${folder}-${division}`] ?? roles[folder!] ?? 'tecnico',
    divisions[division] ?? 1,
  ].join('/');
}

/** Takes a report, and answers as the application waits for it. */
function takeReport(form: Form, path: string): Answer {
  if (!Object.keys(form).some(holdsMaster)) return undefined;
  if (!masterOf(form).id_cedula) return 'Falta la cédula general';
  const number = nextNumber();
  keep(senderOf(form), { path, form, number });
  // A visit's machines get numbers of their own.
  const machines = parse(form.datos_eq).map(({ id_datos }) => ({ id_equipo_app: id_datos, id_dato: nextNumber() }));
  return ['CEDULA', number, ...(machines.length ? [JSON.stringify(machines)] : [])].join('._.');
}

const keepLog = (reply: string) => (form: Form, path: string) => {
  keep(senderOf(form), { path, form });
  return reply;
};

/** A company's catalogue. Only plain names of the request become part of a path. */
async function catalogue(path: string): Promise<Answer> {
  const [, name] = /^\/ZRT2\/app\/ARCHIVOSJSONS\/([\w-]+\/[\w-]+\.json)$/.exec(path) ?? [];
  if (!name) return;
  const list = await readFile(new URL(`./catalogues/${name}`, import.meta.url), 'utf8').catch(() => undefined);
  return list && JSON.parse(list);
}

/** Streets anywhere, with a pin in their middle. */
const map =
  () => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 200" width="100%" style="position: fixed; inset: 0">
  <path fill="#e9efe6" d="M0 0h360v200H0z" />
  <path fill="#cfe3c4" d="M226 0h70l-14 62-66-8z" />
  <path fill="none" stroke="#fff" stroke-width="9" d="M-9 142 369 96M92-9l34 218M214-9l-22 218M-9 34l378 48" />
  <path fill="#b3261e" d="M180 118c-14-20-20-28-20-38a20 20 0 0 1 40 0c0 10-6 18-20 38z" />
  <circle cx="180" cy="80" r="7" fill="#fff" />
</svg>`;

/** What the servers answer, by address. */
const answers: Answers = {
  '/ZRT2/app/validarUsuario_vantu.php': signIn,
  '/ZRT2/app/guardarEnvioCedula.php': keepLog('ok'),
  '/ZRT2/app/guardarErrorRespuesta.php': keepLog('ok'),
  '/ZRT2/app/guardardatosVentaWN.php': () => 'ok',
  '/ZRT2/app/EnviarVANTU_Pelvio.php': () => 'ok',
  ...programme,
  '/ZRT2/app/validapsw.php': ({ psw }) => (psw === PASSWORD ? 'OK' : 'NO'),
  ...history,
  ...visitLists,
  '/stand-in/portal': () => '<h1>Portal Vantu</h1>',
  '/stand-in/map': map,
  ...txn,
  ...lomarda,
  ...sales,
  ...promoters,
  ...maxorel,
  ...ovk,
  ...sorvana,
  ...pelmo,
  ...kitchens,
  ...supervisores,
  ...ezr,
  ...kalvesh,
  ...halcyra,
  ...tandiq,
  ...hostaro,
  ...cubrant,
  ...quenmors,
  ...volmiro,
  ...fenda04,
};

/** What a company's workers are told where others are told something else, by its number. */
const own: Record<string, Answers> = {
  2: kitchenVisits,
  3: txnVisits,
  6: pelmoVisits,
  8: maxorelVisits,
  9: tandiqVisits,
  12: lomardaVisits,
  14: sorvanaVisits,
  15: halcyraVisits,
  19: cubrantVisits,
  21: quenmorsVisits,
  26: fenda04Visits,
  37: kitchenVisits,
  42: kestaservVisits,
  43: volmiroVisits,
  44: ezrVisits,
  45: kalveshVisits,
};

export const answer = async (form: Form, path: string): Promise<Answer> =>
  (await (own[form.id_empresa ?? '']?.[path] ?? answers[path])?.(form, path)) ??
  takeReport(form, path) ??
  catalogue(path);
