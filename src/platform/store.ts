/** The phone's key-value store: the session and the working keys, all texts. */
export const store = {
  read: (key: string): string => localStorage.getItem(key) ?? '',
  write(values: Record<string, string | number>) {
    for (const [key, value] of Object.entries(values)) localStorage.setItem(key, String(value));
  },
  forget(...keys: string[]) {
    for (const key of keys) localStorage.removeItem(key);
  },
  clear: () => localStorage.clear(),
};
