import { html } from 'lit-html';
import { button } from '../../kit/page/button';
import { ask, askFor, reason, say } from '../../kit/page/dialogs';
import { fetched } from '../../kit/page/fetched';
import { type OpenPage, type Operation, page } from '../../kit/page/page';
import { download } from '../../platform/servers';
import { store } from '../../platform/store';
import style from './report.css?url&no-inline';

const FOLDER = '/ZRT2/app/maxorelIndustrial';

/** Asks the server something of the report in view. */
async function request({ about }: OpenPage, script: string, parameters: Record<string, string>): Promise<string> {
  const report = { id_cedula: about.IdCedula ?? '', db_development: store.read('db_dev_serv') };
  const reply = await download('main', `${FOLDER}/${script}.php?${new URLSearchParams({ ...parameters, ...report })}`);
  return reply.text();
}

/** What the server has laid out stands in a document of its own, without scripts and out of the application's reach. */
const apart = (report: string) => `<link rel="stylesheet" href="${new URL(style, location.href)}">${report}`;

const sentReport = fetched(
  (page) => {
    const { TipoCed: tipo_cedula = '' } = page.about;
    const kind = tipo_cedula === 'Preventivo' ? 'Preventivo' : 'Correctivo';
    return request(page, `datosGeneralesPdf${kind}`, { tipo_cedula });
  },
  (report) => html`<iframe id="historyContainer" title="Reporte" sandbox srcdoc=${apart(report)}></iframe>`,
);

/** Has the server e-mail the report as a PDF. */
export const fnAbrirModalEnviarCorreo: Operation = async (page) => {
  const correo = await askFor('Ingresa el correo electrónico', 'Enviar PDF', 'email');
  if (!correo || !(await ask(`¿Seguro que está correcto el correo?\n${correo}`, 'VANTU'))) return;
  say('info', `Ok, enviando a: ${correo}`, 'VANTU');
  try {
    const reply = await request(page, 'enviarReporteHistorialCorreo', { correo });
    if (/^\s*\d+\s*$/.test(reply)) say('success', 'Se ha enviado el reporte correctamente.', 'Enviado');
    else say('error', 'Ha ocurrido un problema inesperado, intenta más tarde.', 'Error');
  } catch (error) {
    console.warn(reason(error));
    say('error', 'Ha ocurrido un problema con el servidor, intenta más tarde', 'Error');
  }
};

/** A sent visit as the server lays it out. */
export const visualizarReportePdf = page('Visita enviada', sentReport, button('Enviar PDF', fnAbrirModalEnviarCorreo));
