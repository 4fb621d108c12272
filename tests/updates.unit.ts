/*
 * Plays three starts of the application against applyWaitingUpdate. phone() stubs navigator and
 * location, fakes the clock and hands back the spies; each test then moves the clock by hand and
 * looks at whether the waiting version was told to take over. Globals and timers are put back
 * after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { applyWaitingUpdate } from '../src/platform/updates';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

/** A phone with a newer version, and the windows in which the application is open already. */
function phone(...windows: string[]) {
  vi.useFakeTimers();
  const reload = vi.fn();
  const waiting = { postMessage: vi.fn() };
  // A real EventTarget lets a test fire controllerchange itself, at a moment it chooses.
  const serviceWorker = Object.assign(new EventTarget(), { getRegistration: async () => ({ waiting }) });
  const locks = { query: async () => ({ held: windows.map((name) => ({ name })) }), request: vi.fn() };
  vi.stubGlobal('navigator', { serviceWorker, locks });
  vi.stubGlobal('location', { reload });
  return { reload, waiting, serviceWorker };
}

test('a newer version that takes over late still loads the page anew', async () => {
  const { reload, waiting, serviceWorker } = phone();

  const loadsAnew = applyWaitingUpdate();
  // A minute passes without controllerchange, so the start gives up with false. The listener must
  // outlive that answer, since the late event still has to reload once.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await loadsAnew).toBe(false);
  expect(waiting.postMessage).toHaveBeenCalledWith({ type: 'SKIP_WAITING' });

  serviceWorker.dispatchEvent(new Event('controllerchange'));
  expect(reload).toHaveBeenCalledOnce();
});

test('a second window leaves the first one its files', async () => {
  const { waiting } = phone('ventana');
  expect(await applyWaitingUpdate()).toBe(false);
  await vi.runAllTimersAsync();
  expect(waiting.postMessage).not.toHaveBeenCalled();
});

test('a browser that gives no word holds up no start', async () => {
  const { serviceWorker, waiting } = phone();
  // This promise never settles, so the start needs a time limit of its own, at most 1000 ms.
  serviceWorker.getRegistration = () => new Promise(() => {});
  const loadsAnew = applyWaitingUpdate();
  await vi.advanceTimersByTimeAsync(1000);
  expect(await loadsAnew).toBe(false);
  expect(waiting.postMessage).not.toHaveBeenCalled();
});
