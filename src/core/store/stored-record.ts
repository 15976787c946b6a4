import type { PersistedState } from './persisted-slices.ts';

/** One key of the local storage. Other tabs write it as well. */
export class StoredRecord {
  readonly #key: string;
  #text: string | null = null;
  #record: PersistedState = {};

  constructor(key: 'state' | 'cache') {
    this.#key = key;
  }

  /** Text that holds no record counts as an empty one. */
  readPersistedJson(): PersistedState {
    const text = localStorage.getItem(this.#key);
    if (text !== this.#text) {
      this.#record = parseRecord(text);
      this.#text = text;
    }
    return this.#record;
  }

  writeStorageJson(record: PersistedState): void {
    const text = JSON.stringify(record);
    if (text !== this.#text) localStorage.setItem(this.#key, text);
    this.#text = text;
    this.#record = record;
  }
}

function parseRecord(text: string | null): PersistedState {
  try {
    const value: unknown = JSON.parse(text ?? '{}');
    return typeof value === 'object' && value !== null ? value : {};
  } catch (error) {
    console.error(error);
    return {};
  }
}
