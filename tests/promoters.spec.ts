import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

interface Kind {
  promoter?: string;
  fill(worker: Worker): Promise<unknown>;
  /** Where the server takes it, and what it gets beside the visit's general data. */
  path: string;
  sent: object;
}

const signed = { tienda: 'Super Alameda', firma_cliente: image, puesto: 'Gerente' };
const stored = { foto_inicio: image, ...signed };
const visit = { foto_entrada: image, ...signed, foto_salida: '' };

const kinds: Record<string, Kind> = {
  Asistencia: {
    async fill({ tap, type, reads }) {
      await tap('Horario');
      await type('Fecha:', '2026-03-05');
      await type('Entrada:', '09:00');
      await type('Salida:', '18:00');
      await type('Inicio de comida:', '14:00');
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
    async fill({ tap, type, takePhoto, reads, goBack }) {
      await type('Fecha:', '2026-03-08');
      await type('Nombre del encargado:', 'Óscar Lima');
      await type('Cadena:', 'Super');
      await type('Detalle:', 'Pasillo 4');
      await type('Ciudad:', 'México');
      await tap('Guardar');
      await reads('Guardado correctamente');
      await goBack();
      await tap('Productos vendidos');
      await type('Código de barras:', '7501234567890');
      await type('Producto:', 'Jabón líquido 1 L');
      await type('Precio:', '45.5');
      await type('Inventario inicial:', '20');
      await type('Resurtido:', '12');
      await type('Viernes:', '7');
      await type('Domingo:', '5');
      await tap('Guardar producto');
      await reads('Datos guardados correctamente');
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
          ttl_venta: '12',
          inventario_final: '20',
        },
      ],
      datos_comentarios: [{ comentario_precio: 'Bien', fotografia: image }],
    },
  },
  Canjes: {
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
    sent: {
      visitaCanjes: [stored],
      canjes: [{ cantidadCompra: '3', cantidadProducto: '1', nombreCliente: '', foto_canje: image }],
    },
  },
  Exhibiciones: {
    promoter: 'Nombre de la asesora:',
    async fill({ tap, type, choose, takePhoto, reads }) {
      await tap('Exhibiciones');
      for (const kind of ['Isla', 'Cabecera']) {
        await choose('Tipo de exhibición:', kind);
        await type('Cantidad:', '2');
        await type('Comentario:', 'Junto a cajas');
        await takePhoto('Evidencia:');
        await tap('Guardar datos');
        await reads('Datos guardados correctamente');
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

for (const [kind, { promoter = 'Nombre de la demostradora:', fill, path, sent }] of Object.entries(kinds)) {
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
    await type(promoter, 'Lucía Mora');
    await type('Tienda:', 'alameda');
    await tap('Guardar');
    await reads('Tienda');
    await tap('Super Alameda');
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
    await tap('Terminar cierre');
    await reads('Guardado correctamente');
    await tap('Terminar');
    await reads('Enviado!');
    const general = {
      id_cliente: '200',
      nombre_cliente: 'Super Alameda',
      nombre_evalua: 'Óscar Lima',
      calificacion: 'N/A',
      comentario_cliente: 'N/A',
    };
    expect(await worker.received(`/app/demostradoras/${path}`)).toMatchObject([
      { datosCedulaGeneral: [general], ...sent },
    ]);
  });
}

test("a door-to-door seller's positions are noted until the round ends", async ({ worker }) => {
  const { page, tap, takePhoto, reads, leave } = worker;
  await page.clock.install();
  await worker.signIn('velcaro');
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar recorrido');
  const told = () => worker.received('guardarServicioCambaceoGeoUsuario.php');
  for (const count of [1, 2]) {
    const later = async () => {
      await page.clock.runFor(25_000);
      return (await told()).length;
    };
    await expect.poll(later).toBe(count);
  }
  const positions = ['ubicación 2', 'ubicación 3'].map((ubicacion) => ({ ubicacion }));
  expect(await told()).toMatchObject(
    positions.map((position) => ({
      datos_geolocalizacion: [
        { ...position, nombre_completo_usuario: 'Ana Ruiz Soto', geolicalizacion: '19.43,-99.13' },
      ],
    })),
  );

  await tap('Nueva Cédula');
  await reads('existen 1 reporte pendientes');
  await tap('Iniciar recorrido');
  await reads('existen 1 reporte abierto');
  await worker.goBack();
  await tap('Menú');
  await page.getByRole('button', { name: 'Continuar cédula' }).click();
  await page.getByRole('button', { name: 'ubicación 1' }).first().click();
  await leave();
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

test('a customer who is in no list is visited, and suggested the next time', async ({ worker }) => {
  const { page, tap, type, reads, goBack } = worker;
  await worker.signIn('kh');
  await tap('Nueva Cédula');
  await tap('Ya llegué');
  await reads('El nombre del cliente es requerido, por favor colocalo para poder iniciar.');
  await type('Cliente:', 'Ferretería El Clavo');
  await type('Contacto:', 'Hugo Paz');
  await tap('Ya llegué');
  await tap('Datos generales');
  await type('Puesto:', 'Dueño');
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  await tap('Cierre');
  await tap('Salida');
  await reads('Enviado!');
  expect(await worker.received('kh/guardar_Visita.php')).toMatchObject([
    {
      datosCedulaGeneral: [{ nombre_cliente: 'Ferretería El Clavo', geolocalizacion_salida: '19.43,-99.13' }],
      datos_visita: [{ nombre_contacto: 'Hugo Paz', puesto_contacto: 'Dueño', correo_contacto: '' }],
    },
  ]);
  await tap('Nueva Cédula');
  await expect(page.locator('datalist option')).toHaveAttribute('value', 'Ferretería El Clavo');
});

const services = [
  {
    kind: 'Visita',
    section: 'Solucion',
    signer: 'Nombre de quién recibió el servicio:',
    close: ({ rate }: Worker) => rate(5, /calidad/),
    path: 'guardar_visitaJebra.php',
    sent: { visitaJebra: [{ servicio_a: 'Cafetería Andén 5', contacto: 'Tomás Rivas', calidad: 5 }] },
  },
  {
    kind: 'Checklist',
    section: 'CheckList',
    signer: 'Nombre del coordinador:',
    async close({ type, sign, takePhoto }: Worker) {
      await type('Nombre del gerente:', 'Tomás Rivas');
      await sign('Firma del Gerente');
      await takePhoto('Foto del sello');
    },
    path: 'guardar_checklistJebra.php',
    sent: { checklistJebra: [{ tienda: 'Cafetería Andén 5', firma_gerente: image, foto_sello: image }] },
  },
];
for (const { kind, section, signer, close, path, sent } of services) {
  test(`a store's equipment is serviced: ${kind}`, async ({ worker }) => {
    const { page, tap, type, takePhoto, sign, rate, reads, goBack, leave } = worker;
    await worker.signIn('jebra');
    await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
    await tap('Nueva Cédula');
    await type('Cliente:', 'anden');
    await tap('Cafetería Andén 5');
    await tap('Ya llegué');
    await tap(kind);
    await tap(section);
    await takePhoto('Fotografía:');
    await type('Comentario:', 'Se cambió el termostato');
    await tap('Guardar datos');
    await reads('Se guardaron los datos correctamente');
    await goBack();
    await tap('Cierre con Cliente');
    await page.getByRole('tab', { name: 'Cierre' }).click();
    await type(signer, 'Tomás Rivas');
    await sign('Firma del c');
    await rate(4, /Eval[uú]e/);
    await close(worker);
    await tap('Terminar servicio');
    await reads('Guardado correctamente');
    await leave();
    expect(await worker.received(`jebra/${path}`)).toMatchObject([
      {
        datosCedulaGeneral: [{ id_cliente: '502', calificacion: 4 }],
        ...sent,
        fotosJebra: [{ fase: section, foto: image, comentario: 'Se cambió el termostato' }],
      },
    ]);
  });
}
