export interface Question {
  asks: string;
  /** Answered in words instead of with yes or no. */
  inWords?: boolean;
  /** The question whose yes leads to this one. */
  after?: string;
}

const BUY = '¿Se require comprar algún componente o repuesto?';
const TAKEN = '¿Se esta llevando algún componente?';

/** What is inspected of a unit, in order. */
export const questions: Question[] = [
  { asks: '¿El equipo está encendido al llegar?' },
  { asks: '¿El panel de control muestra alguna alarma?' },
  { asks: '¿Las conexiones eléctricas están firmes y secas?' },
  { asks: '¿Las bombas dosifican la cantidad programada?' },
  { asks: '¿Las mangueras están libres de fugas y obstrucciones?' },
  { asks: '¿El contenedor está en buen estado?' },
  { asks: '¿La hora y los ciclos de dosificación son correctos?' },
  { asks: BUY },
  { asks: '¿Qué componente o repuesto se requiere?', inWords: true, after: BUY },
  { asks: '¿El equipo puede seguir operando sin el componente?', after: BUY },
  { asks: TAKEN },
  { asks: '¿Qué componente se lleva y por qué?', inWords: true, after: TAKEN },
  { asks: '¿Se dejó un componente en su lugar?', after: TAKEN },
  { asks: 'Observaciones de la inspección:', inWords: true },
];
