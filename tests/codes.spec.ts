/*
 * Tests the scanning of codes by giving the browser a video file in place of a camera. The file is
 * written while this module loads, because the browser needs its path when it is launched. Both
 * tests therefore see the same code, once for a machine and once for a location and a product.
 */
import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { encode } from 'uqr';
import config from '../playwright.config';
import { expect, test } from './worker';

/** A video in which the camera sees a QR code, and its file. */
function filmed(text: string): string {
  const [width, height] = [640, 480];
  const { data, size } = encode(text, { border: 4 });
  // Whole pixels per module keep the edges sharp: at a size of 29, 480 / 29 gives 16, and the code
  // is 464 pixels wide.
  const dot = Math.floor(height / size);
  const light = Buffer.alloc(width * height, 235);
  for (let y = 0; y < size * dot; y++) {
    for (let x = 0; x < size * dot; x++) {
      // Rows are 640 bytes apart, not the width of the code, which sits at the top left with the
      // rest left white.
      if (data[Math.floor(y / dot)]![Math.floor(x / dot)]) light[y * width + x] = 16;
    }
  }
  // Two colour planes of a quarter size each make half the pixels; 128 is neutral, so the picture
  // has no tint.
  const grey = Buffer.alloc((width * height) / 2, 128);
  // The process id keeps test processes that run side by side from writing the same file.
  const file = join(tmpdir(), `code-${process.pid}.y4m`);
  const header = `YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\nFRAME\n`;
  writeFileSync(file, Buffer.concat([Buffer.from(header), light, grey]));
  return file;
}

const { launchOptions } = config.use!;
const seeing = `--use-file-for-fake-video-capture=${filmed('EQ 55 01')}`;
// These options replace the configured ones, so those and their arguments are spread in first.
test.use({ launchOptions: { ...launchOptions, args: [...launchOptions!.args!, seeing] } });

test('the camera reads a machine’s code', async ({ worker, page }) => {
  const { tap, type, pick, takePhoto } = worker;
  await worker.signIn('trulo');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await pick('¿La visita está programada?', 'No');
  await type('Cliente:', 'Cocina de prueba');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Seguridad e higiene');
  await tap('Datos generales');
  await tap('Escanear código');
  // The spaces in 'EQ 55 01' must be gone.
  await expect(page.getByLabel('Código:')).toHaveValue('EQ5501');
});

test('a count takes its location and its products from codes', async ({ worker, page }) => {
  const { tap, type, choose, reads, goBack } = worker;
  await worker.signIn('quenmors');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await tap('Ya llegué');
  await tap('Conteo de inventario');
  await tap('Datos generales');
  await type('Pareja de conteo:', 'Sara Nieto');
  await choose('Empresa:', 'Empresa 1');
  await choose('Almacén:', 'Merma');
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  await tap('Conteo');
  await tap('Escanear ubicación');
  await expect(page.getByLabel('Ubicación:')).toHaveValue('EQ5501');
  await tap('Escanear producto');
  await reads('no cumple con los requisitos para la captura multiequipo');
  // Upright, a QR code may name a single product.
  await tap('Girar a vertical');
  await tap('Escanear producto');
  // Being looked up at all shows that the code was accepted this time; only the catalogue does not
  // know it.
  await reads('El codigo EQ5501 no esta en el catalogo de productos.');
});
