import { mdiAccount, mdiAlertOctagon, mdiSignatureFreehand } from '@mdi/js';
import type { servicioTXN } from '../../families/service/tables';
import { workerName } from '../../kit/data/report';
import type { Column, Table } from '../../kit/data/table';
import { master, records, sentAt, type Upload } from '../../kit/data/upload';
import { fields, type Input, save } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { reason, say } from '../../kit/page/dialogs';
import { sendOnce } from '../../kit/page/outgoing';
import { type AnyBlock, type OpenPage, type Operation, page, viewing } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { evaluation, exitPage, finish, saveClosing, signed } from '../../kit/report/closing';
import { complete, exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { online, whenOnline } from '../../platform/network';
import { problems } from './problems';
import { catchUp } from './registration';
import type { Posted } from './sections';
import { announce, known, type Named, tell } from './server';
import { type levantamiento_txn, type mantenimiento_txn, problematicaTXN, type ventaTXN } from './tables';

type Detail = typeof levantamiento_txn | typeof mantenimiento_txn | typeof ventaTXN | typeof servicioTXN;

const survey = 'Error al eliminar levantamiento servicio';
const others = 'Error al eliminar mantenimiento servicio';
const deletionErrors = {
  levantamiento_txn: survey,
  evidencia_levantamiento_txn: survey,
  mantenimiento_txn: survey,
  evidencia_mantenimiento_txn: others,
  ventaTXN: survey,
  evidencia_venta_txn: others,
  datos_equipo_txn: others,
  servicioTXN: survey,
  evidencia_servicio_txn: others,
  datos_servicio_txn: others,
};

/** What one type of report has of its own. */
interface Definition<T extends Detail> {
  /** The text in `tipo_cedula`, the heading above its open reports, and the element id of their list. */
  type: string;
  title: string;
  list?: string;
  server: Named;
  detail: T;
  evidence: Table;
  equipment?: Table;
  general: Record<string, Input<Column<T>>>;
  /** How general data that were left open are read at the closing. */
  open?: Record<string, string>;
  sections: Parameters<typeof tour>[0];
  /** Those of which the server is told as they are saved. */
  told: Posted[];
  /** What the customer looks over before signing. */
  looksOver: AnyBlock[];
  /** Whose name and signature the closing asks for. */
  signer?: string;
  /** Up to how many stars a rating needs a reason. */
  low: number;
  /** Where the back button leads from the sections, if not one page back. */
  back?: Operation;
  /** Whether the exit also offers to leave it in process. */
  leavesOpen?: boolean;
}

/** The four reports are one: general data, their own sections, problems found, closing and exit. */
export function report<T extends Detail>(own: Definition<T>) {
  const { detail, evidence, equipment } = own;

  const contact = fields(detail, own.general);
  const saveGeneral = save(contact, { requires: 'all' });
  const general = page('Datos Generales', contact, button('Guardar', saveGeneral));

  const leave = finish(detail, 'foto_salida', {
    next({ report }) {
      announce('finalizacion_cedula', 'arrFinTXN', [String(report), FINISHED], 'Cedula Finalizada');
      return goHome();
    },
  });
  const exit = exitPage(leave, ...(own.leavesOpen ? [later(own)] : []));

  const signature = signed(detail, 'firma_cliente');
  const saveEvaluation = saveClosing(signature, 'fecha_cliente', exit, own.low);
  const closing = page(
    'Cierre con Cliente',
    tabs({
      Cliente: [answers('Datos Generales', contact, undefined, own.open)],
      Recorrido: own.looksOver,
      Cierre: [
        heading(own.signer ?? 'Nombre y firma de quién recibe el servicio'),
        evaluation,
        signature,
        closingPosition,
        button('Terminar servicio', saveEvaluation),
      ],
    }),
  );

  const found = page('Hallazgos', ...problems);
  const sections = {
    ...page(
      own.title,
      keepsTold(own),
      tour({
        datosgenerales: section('Datos generales', general, mdiAccount, complete(contact)),
        ...own.sections,
        problematica: section('Hallazgos', found, mdiAlertOctagon, exists(problematicaTXN)),
        cierre: section('Evaluación y cierre', closing, mdiSignatureFreehand),
      }),
    ),
    back: own.back,
  };

  const type: ReportType = {
    type: own.type,
    title: own.title,
    list: own.list,
    namedBy: ['orden_servicio', 'nombre_cliente'],
    tables: [detail, evidence, ...(equipment ? [equipment] : [])],
    tour: sections,
    deletionErrors,
    upload: upload(own),
  };
  return {
    saveGeneral,
    general,
    finish: leave,
    exit,
    saveClosing: saveEvaluation,
    closing,
    problems: found,
    tour: sections,
    type,
  };
}

/** The server's word for a report that the worker has finished. */
const FINISHED = 2;

type Told = Pick<Definition<Detail>, 'server' | 'told'>;

/** The server gets what it lacks of a report as soon as there is a network. */
function keepsTold({ server, told }: Told): AnyBlock {
  const tell = ({ report }: OpenPage) => {
    if (online()) catchUp(report, server.type, told).catch((error) => console.warn(reason(error)));
  };
  return { ...viewing(tell), open: (page) => whenOnline(() => tell(page), page.signal) };
}

/**
 * The report stays open on the phone; the server is told that it is in process, and mails what it has of it. The worker
 * comes back by the continue list.
 */
const later = ({ server: { type, visit }, told }: Told) =>
  button(
    'Dejar en proceso',
    ({ report }) => {
      if (!online()) {
        const offline =
          'Asegúrate de que el dispositivo móvil esté conectado internet para asignar el estatus en proceso de su cédula.';
        return say('error', offline, 'Aviso');
      }
      return sendOnce(`en proceso ${report}`, async () => {
        const idCedulaServer = await catchUp(report, type, told);
        const { cliente } = await known(report);
        await tell('main', 'setCedulaPendiente', {
          idCedulaServer,
          usuario: workerName(),
          recorrido: visit,
          modulo: 'Cierre',
          tipoReporte: `reporte${type}TXN`,
          cliente,
        });
        const goOn =
          'Se envio tu reporte por email, cuando finalices la cedula regresa y cambia el estatus por finalizada';
        return ['success', goOn, 'Cedula en Proceso'];
      });
    },
    'secondary',
  );

type Sent = Pick<Definition<Detail>, 'server' | 'detail' | 'evidence' | 'equipment'>;

const upload = ({ server: { upload: name }, detail, evidence, equipment }: Sent): Upload => ({
  once: true,
  path: `/ZRT2/app/guardar${name}TXN.php`,
  parameters: {
    datosCedulaGeneral: master,
    [`datos${name}`]: records(detail, ({ cedulaResponse, ...row }) => ({ ...row, fecha_envio: sentAt })),
    [`evidencia${name}`]: records(evidence, withoutKey),
    ...(equipment && { [`datosEquipo${name}`]: records(equipment, withoutKey) }),
  },
});

const withoutKey = ({ id_evidencia, id_equipo, ...row }: Record<string, unknown>) => row;
