import { BleConnectResult } from '../bluetooth/ble-central.ts';
import { once } from '../bluetooth/plugin-calls.ts';
import type { CommissioningRun } from './commissioning-run.ts';
import { AnswerLimitMs } from './error-report.ts';

/** Opening a connection takes some seconds, and for ever where the gateway is gone. */
const ReconnectLimitMs = 15_000;

/** Without an answer there is no code. */
type Answer = (code?: number) => void;

/** Asks a gateway that was told to begin how far it is. */
export function askForState({ client, clock, context }: CommissioningRun, done: Answer): void {
  const address = context.selectedGateway?.address;
  if (address === undefined) {
    done();
    return;
  }
  const answer = once((code?: number) => {
    cancelLimit();
    done(code);
  });
  const cancelLimit = clock.after(AnswerLimitMs, answer);
  client.readCommissionStatus(address, (_, code) => answer(code));
}

/** The same over a new connection. A gateway that doesn't answer is given up. */
export function askForStateAnew(run: CommissioningRun, done: Answer): void {
  const { client, clock } = run;
  const address = run.getAddress();
  if (address === undefined) return;
  const giveUp = run.during(() => {
    run.central.disconnect(address);
    run.update({ selectedGateway: undefined });
    done();
  });
  const evaluate = run.during((code?: number) => (code === undefined ? giveUp() : done(code)));
  const connect = run.during(() =>
    client.connectToGateway(address, (result) => {
      cancelLimit();
      if (result === BleConnectResult.OK) return askForState(run, evaluate);
      giveUp();
      // Comes again when the link is lost later.
      run.loseConnection();
    }),
  );
  const cancelLimit = clock.after(ReconnectLimitMs, giveUp);
  client.disconnectFromGateway(address, connect);
}
