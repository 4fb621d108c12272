/*
 * Shows how many of a site's machines are in service and lets the supervisor check each one for
 * the shift. The machines are read with the report's stored checklist, which fills the inputs;
 * saving writes the whole checklist again. The marks at the end read those rows to tell whether
 * the report's check is done, or not needed at all.
 */
import { html, nothing } from 'lit-html';
import { date } from '../../kit/data/dates';
import { addRow, readRow, readRows, removeRows } from '../../kit/data/rows';
import { asRead } from '../../kit/data/text';
import { customFields, type Fields, type Input, longText, save, tick, without } from '../../kit/entries/fields';
import { facts, figures } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { fold } from '../../kit/page/fold';
import { fromLists } from '../../kit/page/from-lists';
import { type Block, fitting, group, type OpenPage, page } from '../../kit/page/page';
import { exists, type Mark } from '../../kit/report/tour';
import { inService, type Machine, machinesOf } from './machines';
import { percent, site, siteOf } from './site';
import { checklist, datos_generales_pelmo2 } from './tables';

/** How many of the machines are in service. */
export const availability = (machines: (page: OpenPage) => Promise<Machine[]>): Block<Machine[]> => ({
  load: machines,
  draw(_, machines) {
    const available = machines.filter(inService).length;
    // Covers an empty list as well as one with nothing in service, so the share below is never
    // worked out over zero machines.
    if (!available)
      return html`
        <h2>Maquinarias NO Disponibles</h2>
        <p class="none">El sitio no cuenta con maquinarias disponibles, favor de contactar a Soporte Vantu</p>`;
    const share = available === machines.length ? '100' : percent(available, machines.length);
    return figures([
      ['Máquinas', machines.length, 'maquinariasTotalesPorSitio'],
      ['Disponibles', available, 'maquinariasDisponiblesPorSitio'],
      ['Disponibilidad', `${share} %`, 'porcentajeDisponibilidad'],
    ]);
  },
});

/**
 * Drawing, filling and saving all find a machine's two inputs through these ids: machine 7 has
 * disponible7 and campo_observacion7.
 */
const elements = ({ id }: Machine) => [`disponible${id}`, `campo_observacion${id}`] as const;

/**
 * Matches whatever is not a digit, a letter of Spanish in either case, $, a comma, a full stop or
 * white space. With the matches taken out, "Fuga #2 (aceite)" becomes "Fuga 2 aceite".
 */
const OTHER_LETTERS = /[^\da-záéíóúüñ$,.\s]/gi;
const observation = without(OTHER_LETTERS, longText('Observaciones:'));

/** A tick that was taken away says something too: it is stored, and missed while it is not. */
const inShift = { ...tick('Disponible en el turno'), clean: (ticked: string) => ticked || '0' };

/** The machines in service, each once, are taken as available until the supervisor says otherwise. */
async function machinesToCheck(page: OpenPage): Promise<Fields> {
  const listed = (await machinesOf(page.report)).filter(inService);
  // A repeated id would give two folds the same inputs and store two rows. The Map keeps the place
  // of the first and the data of the last: ids 4, 7, 4 give 4, with its later record, and then 7.
  const machines = [...new Map(listed.map((machine) => [machine.id, machine])).values()];
  const header = await readRow(datos_generales_pelmo2, page.report, ['turno']);
  const checked = await readRows(checklist, page.report, ['nombre_material', 'disponible', 'comentariocheck']);
  // nombre_material holds the machine's id as text, not its name, so both sides are compared as
  // strings.
  const rowOf = ({ id }: Machine) => checked.find(({ nombre_material }) => nombre_material === String(id));
  for (const machine of machines) {
    const [available, observed] = elements(machine);
    // With ?? a stored 0 stays 0; || would turn a machine marked as unavailable back into an
    // available one.
    page.show(available, rowOf(machine)?.disponible ?? 1);
    // A missing observation is stored as a single space, and trimming brings it back as empty.
    page.show(observed, rowOf(machine)?.comentariocheck?.trim());
  }

  const inputs = machines.flatMap((machine): [string, Input][] => {
    const [available, observed] = elements(machine);
    return [
      [available, inShift],
      [observed, observation],
    ];
  });
  const form = customFields(checklist, Object.fromEntries(inputs), async (tx, report, values) => {
    // The rows are replaced as a whole inside one transaction, so a machine no longer in service
    // loses its row and saving twice makes no duplicates.
    await removeRows(tx, checklist, report);
    for (const machine of machines) {
      const [available, observed] = elements(machine);
      await addRow(tx, checklist, report, {
        nombre_material: String(machine.id),
        fecha: date(),
        sitio: site(),
        encargado: header?.turno,
        disponible: Number(values[available] === '1'),
        comentariocheck: values[observed] || ' ',
      });
    }
  });

  const machineFold = (page: OpenPage, machine: Machine, index: number) => {
    const [available, observed] = elements(machine);
    const isAvailable = page.values[available] === '1';
    // The tick is on from the start, so it proves nothing by itself. A machine without a row reads
    // "Sin revisar" and is not done, although its value is '1'; a stored or changed tick makes it
    // known. One stored as 0 reads "No disponible" and stays not done.
    const known = Boolean(rowOf(machine)) || page.isChanged(available);
    const says = !known ? 'Sin revisar' : isAvailable ? 'Disponible' : 'No disponible';
    return fold(
      index + 1,
      { title: machine.nombre, says, done: known && isAvailable },
      html`
        <div class="cards">
          ${machine.foto_maquinaria ? html`<img src=${machine.foto_maquinaria} alt=${machine.nombre} />` : nothing}
          ${facts([
            ['Modelo', machine.modelo],
            ['Serie', machine.no_serie],
            ['Fecha de alta', machine.fecha_alta],
          ])}
          ${[available, observed].map((id) => form.inputs[id]!.draw(id, page))}
        </div>`,
    );
  };
  // Only the drawing is replaced. Inputs and saving remain those of form, so each input drawn in a
  // fold must come from form.inputs.
  return {
    ...form,
    draw: (page) => html`
      <div class="folds" id="tabla_registros">${machines.map((machine, index) => machineFold(page, machine, index))}</div>`,
  };
}

export const formPELMOE12 = page(
  'Disponibilidad',
  fromLists(
    availability(({ report }) => machinesOf(report)),
    fitting(async (page) => {
      const machines = await machinesToCheck(page);
      // Without machines a save would only remove what was checked before.
      const isKnown = Object.keys(machines.inputs).length > 0;
      return group(machines, ...(isKnown ? [button('Guardar', save(machines))] : []));
    }),
  ),
);

/**
 * Satisfied by a saved checklist whatever it says, even with every machine marked as unavailable.
 */
export const checked = exists(checklist);
/** A shift in which no machine at all is available does not count as checked. */
export const someAvailable = exists(checklist, { disponible: 1 });

/**
 * A site without machines in service has nothing to check, nor has one whose name was typed otherwise than in the list. No
 * report waits for a list that has not arrived.
 */
export const checkedWhereNeeded: Mark = async (report) => {
  const name = await siteOf(report);
  const known = (await machinesOf(report).catch(() => [])).filter(({ sitio }) => asRead(sitio) === asRead(name));
  // A failed reading of the machines leaves known empty, and the mark is then true without looking
  // at the checklist. With one matching machine in service, the answer is that of someAvailable.
  // An error from siteOf is not caught here and reaches the caller.
  return !known.some(inService) || someAvailable(report);
};
