export const online = (): boolean => navigator.onLine;

export const whenOffline = (then: () => void, signal: AbortSignal) => addEventListener('offline', then, { signal });
