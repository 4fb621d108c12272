import { store } from '../../platform/store';

/** Sends whatever waits for a server. Fails when some of it still waits then. */
export type Owed = () => Promise<void>;

/**
 * What waits until its server has it: what names each thing that does, and what sends one. A company that declares it has it tried
 * with the reports. Each goes by itself: one that is refused holds up no other.
 */
export function owed<One>(waiting: () => Promise<One[]>, send: (one: One) => Promise<unknown>): Owed {
  async function sendAll() {
    const failures: unknown[] = [];
    for (const one of await waiting()) await send(one).catch((error) => failures.push(error));
    if (failures.length) throw failures[0];
  }
  let running: Promise<unknown> = Promise.resolve();
  let next: Promise<void> | undefined;
  /** Who asks while some are on their way waits for them, and then finds what is left: nothing goes twice. */
  return () => {
    next ??= running.then(() => {
      next = undefined;
      const sent = sendAll();
      running = sent.catch(() => {});
      return sent;
    });
    return next;
  };
}

/** The same of work that falls due again and again, as after each report. It is due until it has succeeded. */
export function duty(key: string, work: () => Promise<unknown>): Owed & { due(): void } {
  const all = owed(
    async () => [store.read(key)].filter(Boolean),
    async (since) => {
      await work();
      if (store.read(key) === since) store.forget(key);
    },
  );
  return Object.assign(all, { due: () => store.note({ [key]: Date.now() }) });
}
