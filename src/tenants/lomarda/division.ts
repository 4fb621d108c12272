import { store } from '../../platform/store';

/** The drivers prepare routes and deliver; everybody else sells. */
export const delivers = (): boolean => Number(store.read('division')) === 1;
export const sells = (): boolean => !delivers();
