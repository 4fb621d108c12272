/** The pages of the application's own that are loaded when they are first opened, by their route. */
export const routes: Record<string, () => Promise<object>> = {
  continuarc: () => import('./pending/continue'),
  calendar: () => import('./calendar'),
  'calendar-page': () => import('./visit'),
  excel: () => import('./summary'),
  verVisita: () => import('./summary'),
  bandejaSalida: () => import('./outbox'),
  pdfs: () => import('./history'),
  visualizar: () => import('./viewer'),
  visualizars: () => import('./sanitation-viewer'),
  tablerocalificaciones: () => import('./ratings'),
  settings: () => import('./settings'),
};
