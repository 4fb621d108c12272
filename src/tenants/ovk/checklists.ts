/** What a supervision asks, phase by phase and in the order of the server's numbers: the questions by their keys. */
export const checklists = {
  1: {
    comentario_conoce: '¿El cliente conoce al vendedor y sabe cómo localizarlo?',
    comentario_informa: '¿El vendedor informa al cliente de los servicios y productos nuevos?',
  },
  2: {
    comentario_producto: '¿El producto que usa el cliente corresponde a su presupuesto?',
    comentario_caduco: '¿El almacén está libre de producto caduco?',
    comentario_inventario: '¿El inventario del cliente alcanza hasta el siguiente pedido?',
  },
  3: {
    comentario_validar: '¿Se validó el funcionamiento de las áreas atendidas?',
    comentario_equipos: '¿Los equipos están completos y funcionan?',
    comentario_etiquetas: '¿Los equipos tienen sus etiquetas legibles?',
    comentario_vandalismo: '¿Los equipos están libres de vandalismo?',
    comentario_maquina: '¿La máquina lavavajillas trabaja con la dosificación correcta?',
    comentario_cliente: '¿El cliente está conforme con el servicio?',
    comentario_ayudas: '¿Las ayudas visuales están a la vista del personal?',
  },
} as const;
