/** What this window holds on to, whatever others write. */
const own = new Map<string, string>();

const put = (values: Record<string, string | number>) => {
  for (const [key, value] of Object.entries(values)) {
    localStorage.setItem(key, String(value));
    if (own.has(key)) own.set(key, String(value));
  }
};

const FULL = 'No queda espacio en el teléfono para guardar estos datos.';
const BLOCKED =
  'El navegador bloquea las cookies, y sin ellas Vantu no puede guardar nada. Permítelas en los ajustes del navegador.';

/** The phone's key-value store: the session and the working keys, all texts. */
export const store = {
  read(key: string): string {
    try {
      return own.get(key) ?? localStorage.getItem(key) ?? '';
    } catch {
      // Where cookies are blocked there is nothing, and nobody may even look.
      return '';
    }
  },
  /** From now on these keys hold in this window what they hold now. */
  keep(keys: string[]) {
    for (const key of keys) own.set(key, store.read(key));
  },
  write(values: Record<string, string | number>) {
    try {
      put(values);
    } catch (error) {
      throw new Error((error as Error).name === 'SecurityError' ? BLOCKED : FULL);
    }
  },
  /** Notes what helps and nobody waits for: without room it is left out. */
  note(values: Record<string, string | number>) {
    try {
      put(values);
    } catch (error) {
      console.warn(error);
    }
  },
  forget(...keys: string[]) {
    for (const key of keys) {
      localStorage.removeItem(key);
      own.delete(key);
    }
  },
  clear() {
    localStorage.clear();
    own.clear();
  },
};
