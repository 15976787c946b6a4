import type { Clock } from '../../../src/core/platform/clock.ts';

/** Time that only passes when it is told to, and then at once. */
export class TestClock implements Clock {
  #now = Date.UTC(2024, 4, 14, 9);
  readonly #timers = new Set<{ time: number; run: () => void }>();

  now(): number {
    return this.#now;
  }

  after(ms: number, run: () => void): () => void {
    const timer = { time: this.#now + ms, run };
    this.#timers.add(timer);
    return () => {
      this.#timers.delete(timer);
    };
  }

  /** Lets so many ms pass, or fewer if something happens before. `settle` waits for what needs no time. */
  async pass(
    ms: number,
    { until = () => false, settle = async () => {} }: PassOptions = {},
  ): Promise<void> {
    const end = this.#now + ms;
    await settle();
    while (!until()) {
      const next = [...this.#timers].reduce<{ time: number; run: () => void } | undefined>(
        (first, timer) => (first && first.time <= timer.time ? first : timer),
        undefined,
      );
      if (!next || next.time > end) {
        this.#now = end;
        return;
      }
      this.#timers.delete(next);
      this.#now = next.time;
      next.run();
      await settle();
    }
  }
}

interface PassOptions {
  until?: () => boolean;
  settle?: () => Promise<void>;
}
