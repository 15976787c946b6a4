import { key, number, oneOf, optional, record } from './service/input.ts';

/** What is to go wrong with the next call of an operation. */
export interface Fault {
  /** For instance "ListSites" or "GET locations": see `getOperationName`. */
  operation: string;
  /** A late or held call is carried out at once and only its answer waits; the others never are. */
  kind: 'late' | 'held' | 'failing' | 'cut-off';
  /** How the call fails. */
  status?: number;
  type?: string;
  code?: string;
  message?: string;
}

export const readFault: (sent: unknown, name: string) => Fault = record({
  operation: key,
  kind: oneOf('late', 'held', 'failing', 'cut-off'),
  status: optional(number),
  type: optional(key),
  code: optional(key),
  message: optional(key),
});

/** A fault from when it is arranged until its call has ended. */
export class ArrangedFault {
  readonly id: string;
  readonly fault: Fault;
  isMet = false;
  readonly release = new Signal();
  readonly end = new Signal();

  constructor(id: string, fault: Fault) {
    this.id = id;
    this.fault = fault;
  }
}

export class Faults {
  #arranged: ArrangedFault[] = [];
  #count = 0;

  get all(): readonly ArrangedFault[] {
    return this.#arranged;
  }

  arrange(fault: Fault): string {
    this.#count += 1;
    const id = String(this.#count);
    this.#arranged.push(new ArrangedFault(id, fault));
    return id;
  }

  /** What a call of this operation runs into now. */
  meet(operation: string): ArrangedFault | undefined {
    const met = this.#arranged.find((it) => !it.isMet && it.fault.operation === operation);
    if (met) met.isMet = true;
    return met;
  }

  end(arranged: ArrangedFault): void {
    this.#arranged = this.#arranged.filter((it) => it !== arranged);
    arranged.release.give();
    arranged.end.give();
  }

  /** Lets a held answer go and waits until it is gone; calls off a fault that no call has met. */
  async release(id: string): Promise<void> {
    const arranged = this.#arranged.find((it) => it.id === id);
    if (!arranged) return;
    if (!arranged.isMet) this.end(arranged);
    arranged.release.give();
    await arranged.end.given;
  }

  clear(): void {
    for (const arranged of this.#arranged) this.end(arranged);
  }
}

class Signal {
  give = () => {};
  readonly given = new Promise<void>((resolve) => {
    this.give = resolve;
  });
}
