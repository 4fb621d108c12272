import { textsIn } from '../../kit/data/text';
import { ofSite, ownSite, siteOf } from './site';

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

const machines = () => textsIn<keyof Machine>('maquinarias');

/** The machines of the worker's own site. */
export async function ownMachines(): Promise<Machine[]> {
  const site = await ownSite();
  return (await machines()).filter(({ id_sitio }) => id_sitio && id_sitio === site?.id_sitio);
}

/** The machines that the lists know of a report's site, by the name that it was given on arrival. */
export const machinesOf = async (report: number): Promise<Machine[]> => ofSite(await siteOf(report), await machines());

export const inService = ({ disponibilidad }: Machine) => Number(disponibilidad) === 1;
