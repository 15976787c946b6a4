/** Who wants to hear of something, by ids that are never given twice. */
export class TagListenerRegistry<Event extends unknown[]> {
  readonly #listeners = new Map<number, (...event: Event) => void>();
  #indexCounter = 0;

  add(listener: (...event: Event) => void): number {
    this.#indexCounter += 1;
    this.#listeners.set(this.#indexCounter, listener);
    return this.#indexCounter;
  }

  remove(id: number): void {
    this.#listeners.delete(id);
  }

  /** In the order in which they came; none waits for another. */
  call(...event: Event): void {
    for (const listener of [...this.#listeners.values()]) listener(...event);
  }
}
