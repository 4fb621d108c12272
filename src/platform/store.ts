/** What this window holds on to, whatever others write. */
const own = new Map<string, string>();

const put = (values: Record<string, string | number>) => {
  for (const [key, value] of Object.entries(values)) {
    localStorage.setItem(key, String(value));
    if (own.has(key)) own.set(key, String(value));
  }
};

/** The phone's key-value store: the session and the working keys, all texts. */
export const store = {
  read: (key: string): string => own.get(key) ?? localStorage.getItem(key) ?? '',
  /** From now on these keys hold in this window what they hold now. */
  keep(keys: string[]) {
    for (const key of keys) own.set(key, store.read(key));
  },
  write(values: Record<string, string | number>) {
    try {
      put(values);
    } catch {
      throw new Error('No queda espacio en el teléfono para guardar estos datos.');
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
