import { button } from '../../kit/page/button';
import { reason, say } from '../../kit/page/dialogs';
import { keptFile } from '../../platform/kept-files';

/** The manual of the microwave ovens that most customers have. */
const MANUAL = '/ZRT2/app/ARCHIVOSJSONS/maxorel/Manuales/OP-AMA-MICRO-AMC4080-00.pdf';

/** Downloads it ahead of the kitchens, where there often is no network. */
export const keepManual = () => keptFile(MANUAL).catch((error) => console.warn(reason(error)));

/** Hands it to the phone's own viewer. */
async function showManual() {
  const manual = await keepManual();
  if (!manual) return say('error', 'El manual todavía no se ha descargado. Revisa tu conexión a internet.', 'Manual');
  open(URL.createObjectURL(new Blob([await manual.arrayBuffer()], { type: 'application/pdf' })));
}

export const manual = button('Manual del equipo', showManual, 'secondary');
