/** Hands on what arrives to one listener. What comes before anyone listens waits for the first. */
export class Inbox<Item> {
  #waiting: Item[] = [];
  #listener = (item: Item) => {
    this.#waiting.push(item);
  };

  deliver(item: Item): void {
    this.#listener(item);
  }

  /** The newest listener replaces the one before. */
  listen(listener: (item: Item) => void): void {
    this.#listener = listener;
    for (const item of this.#waiting.splice(0)) listener(item);
  }
}
