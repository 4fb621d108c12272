export const online = (): boolean => navigator.onLine;

/** Whether the network is one of the slowest. Some browsers do not tell. */
export const isSlow = (): boolean =>
  /2g/.test((navigator as { connection?: { effectiveType: string } }).connection?.effectiveType ?? '');

export const whenOffline = (then: () => void, signal?: AbortSignal) => addEventListener('offline', then, { signal });

export const whenOnline = (then: () => void, signal?: AbortSignal) => addEventListener('online', then, { signal });
