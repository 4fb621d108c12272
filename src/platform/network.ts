export const online = (): boolean => navigator.onLine;

export const whenOffline = (then: () => void, signal?: AbortSignal) => addEventListener('offline', then, { signal });

export const whenOnline = (then: () => void, signal?: AbortSignal) => addEventListener('online', then, { signal });
