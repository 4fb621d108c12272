/** A group of the checklist, and the section to which it belongs. */
export interface Group {
  title: string;
  section: string;
  items: string[];
}

/** What a site must comply with. Groups and items are numbered through, from 1. */
export const groups: Group[] = [
  {
    title: 'Accesos',
    section: 'Exterior',
    items: ['Los accesos están libres', 'La señalización de entrada es visible'],
  },
  { title: 'Estacionamiento', section: 'Exterior', items: ['Está limpio', 'Está iluminado'] },
  { title: 'Recepción', section: 'Interior', items: ['Está limpia y ordenada', 'El registro de visitas está al día'] },
  { title: 'Sanitarios', section: 'Interior', items: ['Están limpios', 'Tienen papel, jabón y agua'] },
  {
    title: 'Áreas comunes',
    section: 'Interior',
    items: ['Los pisos están limpios', 'El mobiliario está en buen estado'],
  },
  { title: 'Extintores', section: 'Seguridad', items: ['Están en su lugar', 'Su carga está vigente'] },
  { title: 'Salidas de emergencia', section: 'Seguridad', items: ['Están despejadas', 'Están señalizadas'] },
  { title: 'Botiquín', section: 'Seguridad', items: ['Está completo', 'Sus materiales están vigentes'] },
  {
    title: 'Instalación eléctrica',
    section: 'Mantenimiento',
    items: ['No hay cables expuestos', 'Los tableros cierran'],
  },
  { title: 'Instalación hidráulica', section: 'Mantenimiento', items: ['No hay fugas'] },
  { title: 'Personal', section: '', items: ['Porta uniforme y gafete', 'Usa su equipo de protección'] },
  { title: 'Residuos', section: '', items: ['Se separan', 'Se retiran a tiempo'] },
];

/** What an item belongs to, as the server and the customer read it. */
export const labelOf = ({ title, section }: Group) => (section ? `${title} - ${section}` : title);
