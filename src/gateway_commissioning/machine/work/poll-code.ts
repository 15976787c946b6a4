import type { CommissioningRun } from '../commissioning-run.ts';

export const StatePollIntervalMs = 1000;

/** So often is a connection tried again by itself. */
export const MaxNetworkRetries = 3;

/**
 * Asks the gateway for one of its state codes, every second for as long as the state lasts, and never
 * anew before it has answered. A failed read brings no code. Returns what ends it earlier.
 */
export function pollCode(
  run: CommissioningRun,
  read: 'readWiFiStatus' | 'readEthernetStatus' | 'readCommissionStatus',
  evaluate: (code?: number) => void,
): () => void {
  const address = run.getAddress();
  if (address === undefined) return () => {};
  let isReading = false;
  let hasEnded = false;
  let cancel = run.clock.after(StatePollIntervalMs, function ask() {
    cancel = run.clock.after(StatePollIntervalMs, ask);
    if (isReading) return;
    isReading = true;
    run.client[read](
      address,
      run.during((isOk, code) => {
        isReading = false;
        if (!hasEnded) evaluate(isOk ? code : undefined);
      }),
    );
  });
  const end = () => {
    hasEnded = true;
    cancel();
  };
  run.onLeave(end);
  return end;
}
