import { store } from '../../platform/store';

/** Sends whatever waits for a server. Fails when some of it still waits then. */
export type Owed = () => Promise<void>;

/**
 * What waits until its server has it: what names each thing that does, and what sends one. A company that declares it has it tried
 * with the reports. Each goes by itself: one that is refused holds up no other, and none goes twice.
 */
export function owed<One extends string | number>(
  waiting: () => Promise<One[]>,
  send: (one: One) => Promise<unknown>,
): Owed {
  const underWay = new Map<One, Promise<unknown>>();
  function deliver(one: One) {
    const going = underWay.get(one) ?? send(one).finally(() => underWay.delete(one));
    underWay.set(one, going);
    return going;
  }
  return async () => {
    const failures: unknown[] = [];
    for (const one of await waiting()) await deliver(one).catch((error) => failures.push(error));
    if (failures.length) throw failures[0];
  };
}

/** The same of work that falls due again and again, as after each report. It is due until it has succeeded. */
export function duty(key: string, work: () => Promise<unknown>): Owed & { due(): void } {
  const all = owed(
    async () => (store.read(key) ? [key] : []),
    async () => {
      for (let since = ''; since !== store.read(key); ) {
        since = store.read(key);
        await work();
      }
      store.forget(key);
    },
  );
  return Object.assign(all, { due: () => store.note({ [key]: Date.now() }) });
}
