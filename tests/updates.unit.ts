import { afterEach, expect, test, vi } from 'vitest';
import { applyWaitingUpdate } from '../src/platform/updates';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test('a newer version that takes over late still loads the page anew', async () => {
  vi.useFakeTimers();
  const reload = vi.fn();
  const waiting = { postMessage: vi.fn() };
  const serviceWorker = Object.assign(new EventTarget(), { getRegistration: async () => ({ waiting }) });
  vi.stubGlobal('navigator', { serviceWorker });
  vi.stubGlobal('location', { reload });

  const loadsAnew = applyWaitingUpdate();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await loadsAnew).toBe(false);
  expect(waiting.postMessage).toHaveBeenCalledWith({ type: 'SKIP_WAITING' });

  serviceWorker.dispatchEvent(new Event('controllerchange'));
  expect(reload).toHaveBeenCalledOnce();
});
