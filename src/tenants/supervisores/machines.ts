import { getJSON } from '../../platform/catalogues';
import { ofSite, ownSite, siteOf } from './site';

export interface Machine {
  id: string | number;
  id_sitio: string | number;
  sitio: string;
  disponibilidad: string | number;
  nombre: string;
  modelo: string;
  no_serie: string;
  fecha_alta: string;
  /** An address or a data URL. */
  foto_maquinaria: string;
}

const machines = () => getJSON<Machine[]>('maquinarias');

/** The machines of the worker's own site. */
export async function ownMachines(): Promise<Machine[]> {
  const { id_sitio } = (await ownSite()) ?? {};
  return (await machines()).filter((machine) => String(machine.id_sitio) === String(id_sitio));
}

/** The machines that the lists know of a report's site, by the name that it was given on arrival. */
export const machinesOf = async (report: number): Promise<Machine[]> => ofSite(await siteOf(report), await machines());

export const inService = ({ disponibilidad }: Machine) => Number(disponibilidad) === 1;
