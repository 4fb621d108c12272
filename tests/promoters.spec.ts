/*
 * Acts out whole visits in the browser and compares what the server has received with what was
 * entered. The tables kinds and services hold what differs between visits, and a loop over each
 * turns its entries into tests: the loop does the shared steps, hands its worker to the entry's
 * fill or close, and merges the entry's sent into the expected request. The other tests follow
 * positions, dates and customers that change during a visit. Expectations go through
 * toMatchObject, so a field that is not named is not compared, while an array must have exactly
 * the listed length.
 */
import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

/**
 * The loop calls fill between the general data and the closing, and goes back once afterwards. A
 * fill therefore has to end one goBack away from the visit's menu.
 */
interface Kind {
  promoter?: string;
  fill(worker: Worker): Promise<unknown>;
  /** Where the server takes it, and what it gets beside the visit's general data. */
  path: string;
  sent: object;
  /** The store, where it is in no list. */
  unlisted?: string;
}

/**
 * These values must agree with what the loop enters: the store tapped in the list, the position
 * typed at the closing, and the signature.
 */
const signed = { tienda: 'Super Alameda', firma_cliente: image, puesto: 'Gerente' };
const stored = { foto_inicio: image, ...signed };
/**
 * The arrival photo is called foto_inicio in stored and foto_entrada here. foto_salida is expected
 * empty because the shared closing takes no exit photo.
 */
const visit = { foto_entrada: image, ...signed, foto_salida: '' };

const kinds: Record<string, Kind> = {
  Asistencia: {
    // Hours without a meal are accepted at the first save. A meal with a start but no end is
    // refused until the end is typed. The two successful saves leave one row in asistencia, with
    // all four times.
    async fill({ tap, type, reads }) {
      await tap('Horario');
      await type('Fecha:', '2026-03-05');
      await type('Entrada:', '09:00');
      await type('Salida:', '18:00');
      await tap('Guardar');
      await reads('Se guardaron los datos correctamente');
      await type('Inicio de comida:', '14:00');
      await tap('Guardar');
      await reads('Completa el horario de comida');
      await type('Fin de comida:', '15:00');
      await tap('Guardar');
      await reads('Se guardaron los datos correctamente');
    },
    path: 'guardar_asistencia.php',
    sent: {
      visitaDemost: [{ ...stored, nombre_demostradora: 'Lucía Mora' }],
      asistencia: [
        { fecha: '2026-03-05', hentrada: '09:00', hsalida: '18:00', hcomidaStart: '14:00', hcomidaEnd: '15:00' },
      ],
    },
  },
  Venta: {
    // Begins inside the general data form, which the loop leaves open and unsaved for this kind.
    async fill({ tap, type, takePhoto, reads, goBack }) {
      await type('Fecha:', '2026-03-08');
      await type('Nombre del encargado:', 'Óscar Lima');
      await type('Cadena:', 'Super');
      await type('Detalle:', 'Pasillo 4');
      await type('Ciudad:', 'México');
      // Left without Guardar. The form is opened again further down and saved without typing
      // anything anew, so the draft has to outlive this step for cadena and detalle to reach the
      // server.
      await goBack();
      await tap('Productos vendidos');
      await type('Código de barras:', '7501234567890');
      await type('Producto:', 'Jabón líquido 1 L');
      await type('Precio:', '45.5');
      // 20 in stock and 12 refilled give inventario_total '32'. The sales 1.1 and 2.2 give
      // ttl_venta '3.3', although plain floating-point addition yields 3.3000000000000003, and 32
      // less 3.3 leaves inventario_final '28.7'. Saturday is not typed and stays ''.
      await type('Inventario inicial:', '20');
      await type('Resurtido:', '12');
      await type('Viernes:', '1.1');
      await type('Domingo:', '2.2');
      await tap('Guardar producto');
      await reads('Datos guardados correctamente');
      await goBack();
      // What was sold gets its store when that is saved.
      await tap('Datos generales');
      await tap('Guardar');
      await reads('Guardado correctamente');
      await goBack();
      await tap('Comentarios');
      for (const what of ['del producto', 'de la tienda', 'del precio', 'de las promociones'])
        await type(`Comentario ${what}:`, 'Bien');
      await takePhoto('Fotografía:');
      await tap('Guardar datos');
      await reads('Datos guardados correctamente');
    },
    path: 'guardar_reporte_venta.php',
    sent: {
      datos_visita_venta: [{ ...visit, nombre_encargado: 'Óscar Lima', cadena: 'Super', detalle: 'Pasillo 4' }],
      datos_venta: [
        {
          upc: '7501234567890',
          tienda: 'Super Alameda',
          inventario_total: '32',
          venta_sabado: '',
          ttl_venta: '3.3',
          inventario_final: '28.7',
        },
      ],
      datos_comentarios: [{ comentario_precio: 'Bien', fotografia: image }],
    },
  },
  Canjes: {
    // The client's name is left blank and the record is saved all the same, with nombreCliente as
    // ''. In sent, tienda follows ...stored so that the unlisted store replaces the listed one.
    async fill({ tap, type, takePhoto, reads }) {
      await tap('Canjes');
      await type('Cantidad de la compra:', '3');
      await type('Cantidad de producto:', '1');
      await type('Presentación:', '500 ml');
      await takePhoto('Fotografía:');
      await tap('Guardar datos');
      await reads('Datos guardados correctamente');
    },
    path: 'guardar_canjes.php',
    unlisted: 'Abarrotes Lupita',
    sent: {
      visitaCanjes: [{ ...stored, tienda: 'Abarrotes Lupita' }],
      canjes: [{ cantidadCompra: '3', cantidadProducto: '1', nombreCliente: '', foto_canje: image }],
    },
  },
  Exhibiciones: {
    promoter: 'Nombre de la asesora:',
    // An empty save comes first. It marks four fields, as many as the loop below fills for each
    // exhibition.
    async fill({ page, tap, type, choose, takePhoto, reads }) {
      await tap('Exhibiciones');
      await tap('Guardar datos');
      await reads('Debes llenar estos campos para poder guardar: Cantidad, Comentario');
      await expect(page.locator('[data-missing]')).toHaveCount(4);
      // Three exhibitions are saved and the first is deleted, so Isla and Cabecera remain. Their
      // Valor is expected as 0 and 1, the index that map passes in sent: the deleted one leaves no
      // gap in the numbering.
      for (const kind of ['Botadero', 'Isla', 'Cabecera']) {
        await choose('Tipo de exhibición:', kind);
        await type('Cantidad:', '2');
        await type('Comentario:', 'Junto a cajas');
        await takePhoto('Evidencia:');
        await tap('Guardar datos');
        await reads('Datos guardados correctamente');
        if (kind !== 'Botadero') continue;
        // The visit stays when its only exhibition goes.
        await tap('Eliminar');
        await reads('La fotografía se pierde con el registro');
        await reads('El registro se elimino satisfactoriamente');
      }
    },
    path: 'guardar_exhibiciones.php',
    sent: {
      datos_exhibiciones: ['Isla', 'Cabecera'].map((opcion, Valor) => ({
        ...visit,
        Valor,
        opcion,
        fotografia_evidencia: image,
        nombre_asesora: 'Lucía Mora',
      })),
    },
  },
};

for (const [kind, { promoter = 'Nombre de la demostradora:', fill, path, sent, unlisted }] of Object.entries(kinds)) {
  test(`a promoter reports from a store: ${kind}`, async ({ worker }) => {
    const { page, tap, type, choose, takePhoto, sign, reads, goBack } = worker;
    await worker.signIn('demostradoras');
    await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
    await tap('Nueva Cédula');
    await takePhoto('Fotografía de llegada:');
    await choose('Zona:', 'Centro');
    await tap('Ya llegué');
    await tap(kind);

    await tap('Datos generales');
    // Saved with the promoter's name alone, the form has to ask for the store, which is typed only
    // after that.
    await type(promoter, 'Lucía Mora');
    await tap('Guardar');
    await reads('Tienda');
    // A part of the name in lower case is enough for Super Alameda to be offered, and tapping it
    // gives id_cliente '200'. An unlisted store is typed in full, nothing is tapped, and the id
    // stays ''.
    await type('Tienda:', unlisted ?? 'alameda');
    if (!unlisted) await tap('Super Alameda');
    // Venta keeps the form open, because its fill types further fields into it and saves it later.
    if (kind !== 'Venta') {
      await tap('Guardar');
      await reads('Guardado correctamente');
      await goBack();
    }
    await fill(worker);
    await goBack();

    await tap('Cierre');
    await type('Nombre de quién firma por la tienda:', 'Óscar Lima');
    await type('Puesto:', 'Gerente');
    await sign();
    // Terminar cierre stores the closing, and Terminar sends the visit. The request is read after
    // 'Enviado!', since it may not have arrived before.
    await tap('Terminar cierre');
    await reads('Guardado correctamente');
    await tap('Terminar');
    await reads('Enviado!');
    const general = {
      id_cliente: unlisted ? '' : '200',
      nombre_cliente: unlisted ?? 'Super Alameda',
      nombre_evalua: 'Óscar Lima',
      calificacion: 'N/A',
      comentario_cliente: 'N/A',
    };
    // The outer array has a single entry, so a visit that went out twice would fail here.
    expect(await worker.received(`/app/demostradoras/${path}`)).toMatchObject([
      { datosCedulaGeneral: [general], ...sent },
    ]);
  });
}

// The date must come from the visit and not from the clock. The visit is opened on 5 March at
// 18:00 and Horario on 6 March at 08:00, so a form that took the current date would show
// 2030-03-06.
test('the hours that a promoter fills in on the next morning are those of the day before', async ({ worker, page }) => {
  await page.clock.setFixedTime(new Date('2030-03-05T18:00:00-06:00'));
  await worker.signIn('demostradoras');
  await worker.tap('Nueva Cédula');
  await worker.takePhoto('Fotografía de llegada:');
  await worker.choose('Zona:', 'Centro');
  await worker.tap('Ya llegué');
  await worker.tap('Asistencia');
  await page.clock.setFixedTime(new Date('2030-03-06T08:00:00-06:00'));
  await worker.tap('Horario');
  await expect(page.getByLabel('Fecha:')).toHaveValue('2030-03-05');
});

test("a door-to-door seller's positions are noted until the round ends", async ({ worker }) => {
  const { page, tap, takePhoto, reads, leave } = worker;
  // Installed before signing in, so that the timers the app sets from then on belong to the clock
  // that runFor moves.
  await page.clock.install();
  await worker.signIn('velcaro');
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar recorrido');
  // The phone goes on noting them wherever it comes back to.
  await tap('Historial de visitas');
  // A reload discards the page's timers, so the positions that still arrive show that the app
  // takes up the round again by itself.
  await page.reload();
  const told = () => worker.received('guardarServicioCambaceoGeoUsuario.php');
  for (const count of [1, 2]) {
    // Every try of the poll moves the clock on by 25 seconds before it counts. The poll stops at
    // the step that brings the first message, and the next one goes on from there until the
    // second.
    const later = async () => {
      await page.clock.runFor(25_000);
      return (await told()).length;
    };
    await expect.poll(later).toBe(count);
  }
  // The numbers begin at 2 because 'ubicación 1' is expected as nombre_cliente in the final
  // report. The same two positions serve both checks: once as single messages, once together in
  // that report.
  const positions = ['ubicación 2', 'ubicación 3'].map((ubicacion) => ({ ubicacion }));
  expect(await told()).toMatchObject(
    positions.map((position) => ({
      datos_geolocalizacion: [
        { ...position, nombre_completo_usuario: 'Ana Ruiz Soto', geolicalizacion: '19.43,-99.13' },
      ],
    })),
  );

  await worker.goBack();
  await tap('Nueva Cédula');
  await reads('existen 1 reporte pendientes');
  await tap('Iniciar recorrido');
  await reads('existen 1 reporte abierto');
  await worker.goBack();
  await tap('Menú');
  await page.getByRole('button', { name: 'Continuar cédula' }).click();
  await page.locator('#cambaceo').getByRole('button').click();
  await leave();
  // As long as three steps of the poll above, 3 × 25 seconds, and the count must still be 2: an
  // ended round sends no further positions.
  await page.clock.runFor(75_000);
  expect(await told()).toHaveLength(2);
  expect(await worker.received('guardarServicioCambaceo.php')).toMatchObject([
    {
      datos_generales: [{ foto_entrada: image, foto_salida: image }],
      datos_geolocalizacion: positions,
      datos_cedula_general: [{ nombre_cliente: 'ubicación 1', geolocalizacion_salida: '19.43,-99.13' }],
    },
  ]);
});

// The two cases are told apart by their messages. With location off, starting is turned down; with
// the permission refused, the warning appears but the round starts, and the menu then offers to
// continue it.
test('a seller starts also where the browser may not tell the position, but not with location switched off', async ({
  worker,
  page,
}) => {
  await page.context().clearPermissions();
  await worker.signIn('velcaro');
  await worker.tap('Nueva Cédula');
  await worker.reads('Favor de regresar a menu y encender tu ubicacion!');
  await worker.tap('Iniciar recorrido');
  await worker.reads('Por favor de regresar al menú principal y active su ubicación');
  await worker.goBack();
  // Whoever grants something else only refuses this.
  await page.context().grantPermissions(['camera']);
  const mayNotTell = 'Enciende tu ubicación. Verifica que Vantu tenga el permiso de ubicación';
  await worker.tap('Nueva Cédula');
  await worker.reads(mayNotTell);
  await worker.tap('Iniciar recorrido');
  await worker.tap('Menú');
  await page.getByRole('button', { name: 'Continuar cédula' }).click();
  await page.locator('#cambaceo').getByRole('button').click();
  await worker.reads(mayNotTell);
  await worker.tap('Eliminar visita');
  await worker.reads('Estas apunto de eliminar todos los datos de la cedula');
  await worker.tap('Nueva Cédula');
  await expect(page.getByText('existen 1 reporte')).toHaveCount(0);
});

test('a customer is visited, listed or not', async ({ worker, page }) => {
  const { tap, type, reads, goBack } = worker;
  // The phone is slower than whoever arrives and leaves at once.
  await page.addInitScript(() => {
    // Bound to its object, because a browser rejects getCurrentPosition when it is called detached
    // from navigator.geolocation. It has to be kept before the next line replaces it.
    const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
    navigator.geolocation.getCurrentPosition = (...asked) => setTimeout(() => find(...asked), 1500);
  });
  await worker.signIn('kh');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  // Arrives and leaves without waiting for a position, which takes at least 1.5 seconds here. Both
  // geolocalizacion fields are still expected to be filled, so the visit may not go out without
  // them.
  const visit = async () => {
    await tap('Ya llegué');
    await tap('Datos generales');
    await goBack();
    await tap('Cierre');
    await tap('Salida');
    await reads('Enviado!');
  };
  // Location is switched on once the phone has said that it finds no place.
  await page.context().setGeolocation(null);
  await tap('Nueva Cédula');
  await reads('Error en geolicalizacion');
  await page.context().setGeolocation({ latitude: 19.43, longitude: -99.13 });
  await tap('Ya llegué');
  await reads('El nombre del cliente es requerido, por favor colocalo para poder iniciar.');
  // Whoever is met at one customer is not met at another.
  await type('Cliente:', 'espiga');
  await tap('Ya llegué');
  await tap('Elegir');
  await tap('Panadería La Espiga');
  await expect(page.getByLabel('Contacto:')).toHaveValue('Sofía Nava');
  // The contact filled in for the listed customer must go with that customer: correo_contacto is
  // expected as ''.
  await type('Cliente:', 'Ferretería El Clavo');
  await type('Contacto:', 'Hugo Paz');
  await visit();
  await tap('Nueva Cédula');
  await type('Cliente:', 'espiga');
  // Who stands before them is no question of the list: a name that is typed to its end leaves what was typed.
  await type('Contacto:', 'Raúl Gil');
  // Typed in full, the name finds the listed customer without a tap. id_cliente becomes '501' and
  // the phone number is filled in, while the contact typed just before stays.
  await type('Cliente:', 'Panadería La Espiga');
  await visit();
  expect(await worker.received('kh/guardar_Visita.php')).toMatchObject([
    {
      datosCedulaGeneral: [
        {
          id_cliente: '',
          nombre_cliente: 'Ferretería El Clavo',
          geolocalizacion_entrada: '19.43,-99.13',
          geolocalizacion_salida: '19.43,-99.13',
        },
      ],
      datos_visita: [{ nombre_contacto: 'Hugo Paz', correo_contacto: '' }],
    },
    {
      datosCedulaGeneral: [
        {
          id_cliente: '501',
          nombre_cliente: 'Panadería La Espiga',
          geolocalizacion_entrada: '19.43,-99.13',
          geolocalizacion_salida: '19.43,-99.13',
        },
      ],
      datos_visita: [{ nombre_contacto: 'Raúl Gil', telefono_contacto: '55 6100 2210' }],
    },
  ]);
});

/**
 * section is both the button to tap and the fase expected with the photo. close does what the kind
 * adds before the service is ended.
 */
const services = [
  {
    kind: 'Visita',
    section: 'Solucion',
    answers: {},
    signer: 'Nombre de quién recibió el servicio:',
    // The ratings differ, so calidad: 3 can only come from the second question. The expected
    // calificacion of 4 is the mean of 5, 3 and 4 as well as the last answer.
    async close({ rate }: Worker) {
      await rate(5, /atención de nuestro tecnico/);
      await rate(3, /calidad/);
      await rate(4, /tiempo/);
    },
    path: 'guardar_visitaJebra.php',
    sent: { visitaJebra: [{ servicio_a: 'Cafetería Andén 5', contacto: 'Tomás Rivas', calidad: 3 }] },
  },
  {
    kind: 'Checklist',
    section: 'CheckList',
    answers: { '¿El equipo quedó funcionando?': 'Sí', '¿El equipo está libre de fugas?': 'No' },
    signer: 'Nombre del coordinador:',
    async close({ type, sign, takePhoto, rate }: Worker) {
      await rate(4);
      await type('Nombre del gerente:', 'Tomás Rivas');
      await sign('Firma del Gerente');
      await takePhoto('Foto del sello');
    },
    path: 'guardar_checklistJebra.php',
    sent: {
      checklistJebra: [
        {
          tienda: 'Cafetería Andén 5',
          equipo_funciona: 'Sí',
          sin_fugas: 'No',
          firma_gerente: image,
          foto_sello: image,
        },
      ],
    },
  },
];
for (const { kind, section, answers, signer, close, path, sent } of services) {
  test(`a store's equipment is serviced: ${kind}`, async ({ worker }) => {
    const { page, tap, type, pick, takePhoto, sign, reads, goBack, leave } = worker;
    await worker.signIn('jebra');
    await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
    await tap('Nueva Cédula');
    // The name is found without its accent: 'anden' brings up Andén.
    await type('Cliente:', 'anden');
    await tap('Cafetería Andén 5');
    await tap('Ya llegué');
    await tap(kind);
    await tap(section);
    // Visita has no answers, so nothing is picked for it.
    for (const [question, answer] of Object.entries(answers)) await pick(question, answer);
    await takePhoto('Fotografía:');
    await type('Comentario:', 'Se cambió el termostato');
    await tap('Guardar datos');
    await reads('Se guardaron los datos correctamente');
    await goBack();
    await tap('Cierre con Cliente');
    await page.getByRole('tab', { name: 'Cierre' }).click();
    await type(signer, 'Tomás Rivas');
    // Cut after the c, the label does for both kinds and still differs from 'Firma del Gerente',
    // which Checklist signs in close.
    await sign('Firma del c');
    await close(worker);
    await tap('Terminar servicio');
    await reads('Guardado correctamente');
    await leave();
    expect(await worker.received(`jebra/${path}`)).toMatchObject([
      {
        datosCedulaGeneral: [{ id_cliente: '502', calificacion: 4 }],
        ...sent,
        servicioTXN: [
          {
            nombre_cliente: 'Cafetería Andén 5',
            correo_contacto: 'compras2@ejemplo.mx',
            firma_cliente: image,
            foto_salida: image,
          },
        ],
        evidencia_servicio_txn: [{ fase: section, foto: image, comentario: 'Se cambió el termostato' }],
      },
    ]);
  });
}
