interface Throttled<Args extends unknown[]> {
  (...args: Args): void;
  /** Drops what waits; the next call runs at once again. */
  cancel(): void;
}

/**
 * Runs the first call at once, and from then on the latest call on a frame, at most once in
 * `interval` ms. Without `trailing`, a call whose frame comes too early waits for another call.
 */
export function throttleByAnimationFrame<Args extends unknown[]>(
  callback: (...args: Args) => void,
  interval: number,
  { trailing = true } = {},
): Throttled<Args> {
  let pending: (() => void) | undefined;
  let lastRun: number | undefined;
  let frame = 0;

  const runPending = () => {
    if (!pending || lastRun === undefined) return;
    if (Date.now() - lastRun >= interval) {
      const run = pending;
      pending = undefined;
      lastRun = Date.now();
      run();
    } else if (trailing) {
      frame = requestAnimationFrame(runPending);
    }
  };

  function throttled(this: unknown, ...args: Args) {
    if (lastRun === undefined) {
      lastRun = Date.now();
      callback.apply(this, args);
      return;
    }
    pending = () => callback.apply(this, args);
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(runPending);
  }
  throttled.cancel = () => {
    cancelAnimationFrame(frame);
    pending = undefined;
    lastRun = undefined;
  };
  return throttled;
}
