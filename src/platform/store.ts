const put = (values: Record<string, string | number>) => {
  for (const [key, value] of Object.entries(values)) localStorage.setItem(key, String(value));
};

/** The phone's key-value store: the session and the working keys, all texts. */
export const store = {
  read: (key: string): string => localStorage.getItem(key) ?? '',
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
    for (const key of keys) localStorage.removeItem(key);
  },
  clear: () => localStorage.clear(),
};
