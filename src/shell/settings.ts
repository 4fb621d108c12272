/*
 * Keeps two choices in the store as 0 or 1: which camera takes the photos and how the visit
 * programme opens. Opening the page shows what is stored, and each field carries its own
 * operation, which writes the choice and confirms it, so the two are saved independently.
 */
import { inputs, oneOf } from '../kit/entries/fields';
import { say } from '../kit/page/dialogs';
import { type Operation, opening, page } from '../kit/page/page';
import { store } from '../platform/store';

/** Takes photos with the phone's camera or, for "0", with the application's own. */
export const changeCamera: Operation = ({ values }) => {
  // Only "0" gives 0; any other value gives 1.
  store.write({ camera: values.camara === '0' ? 0 : 1 });
  say('success', 'Se cambio exitosamente la configuracion de la camara.');
};

const camera = inputs({
  camara: {
    ...oneOf('Cámara para las fotografías:', '', {
      camaraTelefono: ['Del teléfono', 1],
      camaraAplicacion: ['De la aplicación', 0],
    }),
    starts: changeCamera,
  },
});

/** Opens the visit programme as a calendar or, for "0", as the summary table. */
export const changeProgram: Operation = ({ values }) => {
  store.write({ programa: values.programa === '0' ? 0 : 1 });
  say('success', 'Se cambio exitosamente la configuracion del programa de visitas.');
};

const programme = inputs({
  programa: {
    ...oneOf('Programa de visitas:', '', {
      programaCalendario: ['Calendario', 1],
      programaResumen: ['Resumen', 0],
    }),
    starts: changeProgram,
  },
});

export const settings = page(
  'Configuración',
  opening((page) => {
    // The defaults differ: with nothing stored, the camera shows 1, the phone's, but the programme
    // shows 0, the summary.
    page.show('camara', store.read('camera') === '0' ? 0 : 1);
    page.show('programa', store.read('programa') === '1' ? 1 : 0);
  }),
  camera,
  programme,
);
