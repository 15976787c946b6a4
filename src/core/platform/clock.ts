/** Time for flows that depend on it: handed another one, hours of them run in a moment. */
export interface Clock {
  /** In ms. */
  now(): number;
  /** Runs something once after so many ms, unless the function that it returns is called before. */
  after(ms: number, run: () => void): () => void;
}

export const systemClock: Clock = {
  now: () => Date.now(),
  after(ms, run) {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
};
