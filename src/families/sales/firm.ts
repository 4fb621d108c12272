import { textsIn } from '../../kit/data/text';
import { store } from '../../platform/store';

/** The sellers work for two firms, each with lists of its own: the letter after the role says for which. */
export const firm = (): string => store.read('rol').split('-')[1] ?? '';

const lists: Record<string, string> = { Q: 'OVK', J: 'MRW' };

/** The name of the firm's own list. */
export const ofFirm = (name: string): string => `${name}_${lists[firm()]}`;

/** The same of several, as far as the worker sells for a firm: supervisors may not. */
export const ownLists = (...names: string[]): string[] => (firm() in lists ? names.map(ofFirm) : []);

/** What the firm's own list holds; a worker who sells for none has none. */
export const readOwn = async <Name extends string>(name: string) =>
  firm() in lists ? textsIn<Name>(ofFirm(name)) : [];
