import type { Done } from '../../bluetooth/operation-queue.ts';
import type { CommissioningRun } from '../commissioning-run.ts';

export const StatePollIntervalMs = 1000;

/** So often is a connection tried again by itself. */
export const MaxNetworkRetries = 3;

interface CodePoll {
  read: (address: string, done: Done<number>) => void;
  /** Two failed reads in a row bring no code. A single one says nothing of the gateway. */
  evaluate: (code?: number) => void;
  /** For the console, when an answer comes after the end. */
  lateText: string;
}

/**
 * Asks the gateway for one of its state codes, every second for as long as the state lasts, and never
 * anew before it has answered. Returns what ends it earlier.
 */
export function pollCode(
  run: CommissioningRun,
  { read, evaluate, lateText }: CodePoll,
): () => void {
  const address = run.getAddress();
  if (address === undefined) return () => {};
  let isReading = false;
  let hasFailed = false;
  let hasEnded = false;
  let cancel = run.clock.after(StatePollIntervalMs, function ask() {
    cancel = run.clock.after(StatePollIntervalMs, ask);
    if (isReading) return;
    isReading = true;
    read(address, (isOk, code) => {
      isReading = false;
      if (hasEnded) return console.log(lateText);
      if (isOk || hasFailed) evaluate(isOk ? code : undefined);
      hasFailed = !isOk;
    });
  });
  const end = () => {
    hasEnded = true;
    cancel();
  };
  run.onLeave(end);
  return end;
}
