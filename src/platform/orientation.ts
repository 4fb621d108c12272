type Orientation = 'portrait' | 'landscape';

/** In the browsers that can do it; the type library leaves it out. */
type Lockable = ScreenOrientation & { lock?(orientation: Orientation): Promise<void> };

/** Turns the screen and holds it so until the signal. Most phones do that in full screen only; some leave it to the worker. */
export async function holdScreen(orientation: Orientation, released: AbortSignal) {
  const turn = async () => (screen.orientation as Lockable).lock!(orientation);
  const filling = () => document.documentElement.requestFullscreen().then(turn);
  const isHeld = await turn()
    .catch(filling)
    .then(
      () => true,
      () => false,
    );
  if (!isHeld) return;
  released.addEventListener('abort', () => {
    screen.orientation.unlock();
    if (document.fullscreenElement) document.exitFullscreen().catch(() => {});
  });
}
