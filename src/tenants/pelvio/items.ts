/** A group of the checklist, and the section to which it belongs. */
export interface Group {
  /**
   * Ends up in stored data: an answer in the checklist writes labelOf of its group into the page
   * column of checks_pelvio. Changing a title therefore affects answers given from then on, while
   * rows already stored keep the old wording until they are answered again.
   */
  title: string;
  /**
   * May be empty. labelOf then gives the title alone, without the separator; otherwise it gives,
   * for example, "Accesos - Exterior".
   */
  section: string;
  /**
   * The order is part of the stored data. The checklist flattens the groups in this order and
   * stores an answer under the item's running number: Accesos has items 1 to 3, so "Está limpio"
   * of Estacionamiento is 4. A fourth item added to Accesos would become 4 and show the answer
   * already stored for that one. Groups count separately, by position, and evidence is stored
   * under that number. Append new groups at the end, and new items to the last group, to keep
   * existing reports readable.
   */
  items: string[];
  /** Only a comment says how it stands, no photo. */
  commented?: boolean;
}

/** What a site must comply with. Groups and items are numbered through, from 1. */
export const groups: Group[] = [
  {
    title: 'Accesos',
    section: 'Exterior',
    items: ['Los accesos están libres', 'La señalización de entrada es visible', 'La puerta cierra bien'],
  },
  {
    title: 'Estacionamiento',
    section: 'Exterior',
    items: ['Está limpio', 'Está iluminado', 'Los lugares están señalizados'],
  },
  {
    title: 'Fachada',
    section: 'Exterior',
    items: ['Los muros están limpios', 'Los vidrios están completos', 'El letrero está en buen estado'],
  },
  {
    title: 'Recepción',
    section: 'Interior',
    items: ['Está limpia y ordenada', 'El registro de visitas está al día', 'Hay quien recibe a las visitas'],
  },
  {
    title: 'Sanitarios',
    section: 'Interior',
    items: ['Están limpios', 'Tienen papel, jabón y agua', 'Los muebles funcionan', 'La limpieza se anota en bitácora'],
  },
  {
    title: 'Áreas comunes',
    section: 'Interior',
    items: ['Los pisos están limpios', 'El mobiliario está en buen estado', 'Los pasillos están libres'],
  },
  {
    title: 'Extintores',
    section: 'Seguridad',
    items: ['Están en su lugar', 'Su carga está vigente', 'Tienen señalización', 'Nada estorba para tomarlos'],
  },
  {
    title: 'Salidas de emergencia',
    section: 'Seguridad',
    items: ['Están despejadas', 'Están señalizadas', 'Abren hacia afuera'],
  },
  {
    title: 'Botiquín',
    section: 'Seguridad',
    items: ['Está completo', 'Sus materiales están vigentes', 'Está a la vista'],
  },
  {
    title: 'Instalación eléctrica',
    section: 'Mantenimiento',
    items: ['No hay cables expuestos', 'Los tableros cierran', 'Los contactos funcionan'],
  },
  {
    title: 'Instalación hidráulica',
    section: 'Mantenimiento',
    items: ['No hay fugas', 'Las llaves cierran', 'Los desagües corren'],
  },
  {
    title: 'Iluminación',
    section: 'Mantenimiento',
    items: ['Las lámparas encienden', 'Las luces de emergencia funcionan', 'Las pantallas están limpias'],
  },
  {
    title: 'Residuos',
    section: '',
    items: ['Se separan', 'Se retiran a tiempo', 'Los botes están limpios y tapados'],
  },
  {
    title: 'Personal',
    section: '',
    items: ['Porta uniforme y gafete', 'Usa su equipo de protección', 'Está completo', 'Conoce sus tareas del día'],
    commented: true,
  },
  {
    title: 'Documentos',
    section: '',
    items: ['Las bitácoras están al día', 'El plan de emergencia está a la vista', 'Los permisos están vigentes'],
    commented: true,
  },
];

/** What an item belongs to, as the server and the customer read it. */
export const labelOf = ({ title, section }: Group) => (section ? `${title} - ${section}` : title);
