/** The phone's key-value store: the session and the working keys, all texts. */
export const store = {
  read: (key: string): string => localStorage.getItem(key) ?? '',
  write(values: Record<string, string | number>) {
    try {
      for (const [key, value] of Object.entries(values)) localStorage.setItem(key, String(value));
    } catch {
      throw new Error('No queda espacio en el teléfono para guardar estos datos.');
    }
  },
  forget(...keys: string[]) {
    for (const key of keys) localStorage.removeItem(key);
  },
  clear: () => localStorage.clear(),
};
