import type { Clock } from '../../../../src/core/platform/clock.ts';

/** A code that tells how far something has come, and changes with time. */
export class StateCode {
  value = 0;
  readonly #clock: Clock;
  #cancel = () => {};

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  /** Goes through the codes, each after so many ms. Whatever was under way ends. */
  follow(
    [step, ...others]: readonly (readonly [ms: number, code: number])[],
    then = () => {},
  ): void {
    this.#cancel();
    if (!step) {
      then();
      return;
    }
    const [ms, code] = step;
    this.#cancel = this.#clock.after(ms, () => {
      this.value = code;
      this.follow(others, then);
    });
  }
}
