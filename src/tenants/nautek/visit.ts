/*
 * Builds the pages that surround a service's own sections: general data first, the signed closing
 * last, and the exit page after that. Each call makes its own set of pages, bound to the general
 * table it is given. Some answers belong both to that table and to the report's row in
 * cedulas_general, so those saves take two groups of fields. The caller gets the pages back and
 * exports them under names of its own.
 */
import { mdiAccount, mdiSignatureFreehand } from '@mdi/js';
import { cedulas_general } from '../../kit/data/report';
import { fields, save, text } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { exitPage, finish, unrated } from '../../kit/report/closing';
import { filled, nextSection, type Section, section, tour } from '../../kit/report/tour';
import type { GeneralTable } from './tables';

/** What every visit to a pool has around its own sections: whose it is, who signs for it, and how it ends. */
export function visit(table: GeneralTable, title: string, sections: Section[]) {
  const customer = fields(table, {
    cliente: text('Cliente:', 'nombre_comercial'),
    sucursal: text('Sucursal:', 'nombre_sucursal'),
  });
  // Uses the same input id as customer, so the one name typed on the page is stored twice: as
  // nombre_comercial in the general table and as nombre_cliente in the report. This group is not
  // placed on the page itself.
  const named = fields(cedulas_general, { cliente: text('Cliente:', 'nombre_cliente') });
  const guardarDatosGenerales = save([customer, named], {
    requires: {
      cliente: 'El nombre del cliente es requerido para continuar con el proceso',
      sucursal: 'El nombre de la sucursal es requerido para continuar con el proceso',
    },
    titled: 'Falta un campo',
    // The customer is typed and not picked from a list, so there is no number to store; the
    // arrival starts the report with a zero as well.
    sets: () => ({ id_cliente: 0 }),
    next: nextSection,
  });
  const datosGenerales = page('Datos generales', customer, button('Guardar', guardarDatosGenerales));

  const terminarServicio = finish(table, 'foto_salida', { missing: 'La fotografía es obligatoria' });
  const yaMeVoy = exitPage(terminarServicio);

  const NAME = 'Nombre del supervisor:';
  const signer = fields(table, {
    NombreFirma: text(NAME, 'nombre_evalua'),
    puesto: text('Cargo:', 'puesto'),
    signate: signature('Firma:', 'firma_cliente'),
  });
  // Shares the id NombreFirma with signer, so that the supervisor's name reaches the report as
  // well as the general table. Changing the id in one group alone would separate the two.
  const evaluated = fields(cedulas_general, { NombreFirma: text(NAME, 'nombre_evalua'), ...unrated });
  const guardarCierre = save([signer, evaluated], {
    requires: {
      NombreFirma: 'El nombre del supervisor es obligatorio para continuar con el proceso',
      puesto: 'El cargo es obligatorio para continuar con el proceso',
      signate: 'La firma es obligatoria para continuar con el proceso',
    },
    says: 'Guardado correctamente',
    // The exit page is not a section of the tour: this save is what leads to it.
    next: () => replace(yaMeVoy),
  });
  const cierre = page('Cierre', signer, closingPosition, button('Guardar cierre', guardarCierre));

  const all = [
    section('Datos generales', datosGenerales, mdiAccount, filled(table, 'nombre_comercial', 'nombre_sucursal')),
    ...sections,
    section('Cierre', cierre, mdiSignatureFreehand),
  ];
  // The keys count from one in display order. With one section of its own, a visit has img1 for
  // the general data, img2 for that section and img3 for the closing, so inserting a section
  // shifts the keys after it.
  const recorrido = page(title, tour(Object.fromEntries(all.map((one, index) => [`img${index + 1}`, one]))));
  return { recorrido, datosGenerales, cierre, yaMeVoy };
}
