/** How an operation on a device ends; a value only comes with success. */
export type Done<Value = undefined> = (isOk: boolean, value?: Value) => void;

/** What is asked of one device, one after the other: phones lose what is asked at the same time. */
export class OperationQueue {
  #hasEnded = false;
  readonly #operations: { start: () => void; fail: () => void }[] = [];

  add<Value>(operate: (done: Done<Value>) => void, done: Done<Value>): void {
    const operation = {
      start: () => operate(settle),
      fail: () => settle(false),
    };
    const settle: Done<Value> = (isOk, value) => {
      const place = this.#operations.indexOf(operation);
      // A second answer, or one that nobody waits for any more.
      if (place < 0) return;
      this.#operations.splice(place, 1);
      if (!this.#hasEnded) this.#operations[0]?.start();
      done(isOk, value);
    };
    this.#operations.push(operation);
    if (this.#operations.length === 1) operation.start();
  }

  /** The connection is gone: nothing that was asked will be answered. */
  end(): void {
    this.#hasEnded = true;
    for (const { fail } of [...this.#operations]) fail();
  }
}
