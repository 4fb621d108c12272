import { eq } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { figures, sheet } from '../../kit/answers';
import { button } from '../../kit/button';
import { date } from '../../kit/dates';
import { say } from '../../kit/dialogs';
import { inputs, longText, plain, tick } from '../../kit/fields';
import { fold } from '../../kit/fold';
import { type Block, type OpenPage, type Operation, page } from '../../kit/page';
import { addRow, readRow, readRows } from '../../kit/rows';
import { exists, type Mark } from '../../kit/tour';
import { transaction } from '../../platform/database';
import { inService, type Machine, machinesOf } from './machines';
import { percent, site } from './site';
import { checklist, datos_generales_pelmo2 } from './tables';

/** How many of the machines are in service. */
export const availability = (machines: (page: OpenPage) => Promise<Machine[]>): Block<Machine[]> => ({
  load: machines,
  draw(_, machines) {
    const available = machines.filter(inService).length;
    if (!available)
      return html`
        <p class="none">El sitio no cuenta con maquinarias disponibles, favor de contactar a Soporte Vantu</p>`;
    const share = available === machines.length ? '100' : percent(available, machines.length);
    return figures([
      ['Máquinas', machines.length, 'maquinariasTotalesPorSitio'],
      ['Disponibles', available, 'maquinariasDisponiblesPorSitio'],
      ['Disponibilidad', `${share} %`, 'porcentajeDisponibilidad'],
    ]);
  },
});

const elements = ({ id }: Machine) => [`disponible${id}`, `campo_observacion${id}`] as const;

const OTHER_LETTERS = /[^\da-záéíóúüñ$,.\s]/gi;

/** Those that were checked in this report. */
const CHECKED = 'maquinasRevisadas';

/** The machines in service are taken as available until the supervisor says otherwise. */
const machines: Block<Machine[]> = {
  async load(page) {
    const checked = await readRows(checklist, page.report, ['nombre_material', 'disponible', 'comentariocheck']);
    const all = (await machinesOf(page.report)).filter(inService);
    page.show(CHECKED, checked.map(({ nombre_material }) => nombre_material).join(' '));
    for (const machine of all) {
      const [available, observation] = elements(machine);
      const row = checked.find(({ nombre_material }) => nombre_material === String(machine.id));
      page.show(available, row?.disponible ?? 1);
      page.show(observation, row?.comentariocheck?.trim());
    }
    return all;
  },
  draw: (page, all) => html`
    <div class="folds" id="tabla_registros">
      ${all.map((machine, index) => {
        const [available, observation] = elements(machine);
        const isAvailable = page.values[available] === '1';
        const known = page.isChanged(available) || page.values[CHECKED]?.split(' ').includes(String(machine.id));
        const says = !known ? 'Sin revisar' : isAvailable ? 'Disponible' : 'No disponible';
        const done = Boolean(known && isAvailable);
        return fold(
          index + 1,
          { title: machine.nombre, says, done },
          html`
            <div class="cards">
              ${machine.foto_maquinaria ? html`<img src=${machine.foto_maquinaria} alt=${machine.nombre} />` : nothing}
              ${sheet([
                ['Modelo', machine.modelo],
                ['Serie', machine.no_serie],
                ['Fecha de alta', machine.fecha_alta],
              ])}
              ${inputs({
                [available]: tick('Disponible en el turno'),
                [observation]: plain(longText('Observaciones:'), OTHER_LETTERS),
              }).draw(page, {})}
            </div>`,
        );
      })}
    </div>`,
};

async function rows({ report, values }: OpenPage) {
  const header = await readRow(datos_generales_pelmo2, report, ['turno']);
  return (await machinesOf(report)).filter(inService).map((machine) => {
    const [available, observation] = elements(machine);
    return {
      nombre_material: String(machine.id),
      fecha: date(),
      sitio: site(),
      encargado: header?.turno,
      disponible: Number(values[available] === '1'),
      comentariocheck: values[observation] || ' ',
    };
  });
}

export const saveChecklistPelmo: Operation = async (page) => {
  const checked = await rows(page);
  await transaction(async (tx) => {
    await tx.delete(checklist).where(eq(checklist.id_cedula, page.report));
    for (const row of checked) await addRow(tx, checklist, page.report, row);
  });
  say('success', 'Se guardaron los datos correctamente');
};

export const formPELMOE12 = page(
  'Disponibilidad',
  availability(({ report }) => machinesOf(report)),
  machines,
  button('Guardar', saveChecklistPelmo),
);

export const checked = exists(checklist);
/** A shift in which no machine at all is available does not count as checked. */
export const someAvailable = exists(checklist, { disponible: 1 });

/** A site without machines in service has nothing to check, nor has one whose name was typed otherwise than in the list. */
export const checkedWhereNeeded: Mark = async (report) => {
  const header = await readRow(datos_generales_pelmo2, report, ['cliente']);
  const known = (await machinesOf(report)).filter(({ sitio }) => sitio === header?.cliente);
  return !known.some(inService) || someAvailable(report);
};
