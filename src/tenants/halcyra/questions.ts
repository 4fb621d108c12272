export interface Question {
  asks: string;
  /** Answered in words instead of with yes or no. */
  inWords?: boolean;
  /** The question whose yes leads to this one. */
  after?: string;
}

/** What is inspected of a unit, by element ids. */
export const questions: Record<string, Question> = {
  p1: { asks: '¿El equipo está encendido al llegar?' },
  p2: { asks: '¿El panel de control muestra alguna alarma?' },
  p3: { asks: '¿Las conexiones eléctricas están firmes y secas?' },
  p4: { asks: '¿Las bombas dosifican la cantidad programada?' },
  p5: { asks: '¿Las mangueras están libres de fugas y obstrucciones?' },
  p6: { asks: '¿El contenedor está en buen estado?' },
  p7: { asks: '¿La hora y los ciclos de dosificación son correctos?' },
  p8: { asks: '¿Se require comprar algún componente o repuesto?' },
  p9: { asks: '¿Qué componente o repuesto se requiere?', inWords: true, after: 'p8' },
  p10: { asks: '¿El equipo puede seguir operando sin el componente?', after: 'p8' },
  p11: { asks: '¿Se esta llevando algún componente?' },
  p12: { asks: '¿Qué componente se lleva y por qué?', inWords: true, after: 'p11' },
  p13: { asks: '¿Se dejó un componente en su lugar?', after: 'p11' },
  p14: { asks: 'Observaciones de la inspección:', inWords: true },
};
