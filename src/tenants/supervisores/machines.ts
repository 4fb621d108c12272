import { identified, textsIn } from '../../kit/data/text';
import { ofOwnSite, ofSite, siteOf } from './site';

export interface Machine {
  id: string;
  id_sitio: string;
  sitio: string;
  disponibilidad: string;
  nombre: string;
  modelo: string;
  no_serie: string;
  fecha_alta: string;
  /** An address or a data URL. */
  foto_maquinaria: string;
}

const machines = async () => identified(await textsIn<keyof Machine>('maquinarias'), 'id', 'no_serie', 'nombre');

/** The machines of the worker's own site. */
export const ownMachines = async () => ofOwnSite(await machines());

/** The machines that the lists know of a report's site, by the name that it was given on arrival. */
export const machinesOf = async (report: number): Promise<Machine[]> => ofSite(await siteOf(report), await machines());

export const inService = ({ disponibilidad }: Machine) => Number(disponibilidad) === 1;
