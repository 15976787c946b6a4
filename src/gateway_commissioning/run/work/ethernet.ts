/*
 * Brings the gateway online by cable, with either a dynamic or a static address. Both ways send
 * run.context.ethernetConfig and then share one polling routine, which differs only in where it
 * retries and where it gives up. An address obtained leads to COMMISSION; a lost connection is
 * tried again a few times before the user has to choose anew. The retry count lives in run.context
 * because a retry leaves the polling state, whereas the count of CONNECTING answers starts over
 * with each polling.
 */
import {
  logGatewayCommissioningType,
  logGatewayCommissioningWarning,
} from '../../../core/log/gateway-events.ts';
import { ethernetStateCodes } from '../../protocol/gateway-tables.ts';
import type { CommissioningRun, Work } from '../commissioning-run.ts';
import { readGatewayErrorReport } from '../error-report.ts';
import { GatewayCommissioningState } from '../states.ts';
import { MaxNetworkRetries, pollCode, StatePollIntervalMs } from './poll-code.ts';

const {
  CONNECT_ETHERNET,
  POLL_ETHERNET,
  SELECT_ETHERNET_CONFIG,
  CONNECT_ETHERNET_STATIC,
  POLL_ETHERNET_STATIC,
  CONFIGURE_ETHERNET,
  COMMISSION,
} = GatewayCommissioningState;

/**
 * At 1000 ms a poll this is 10: ten CONNECTING answers are put up with, the eleventh gives up.
 */
const MaxConnectingPolls = Math.ceil(10_000 / StatePollIntervalMs);

export const connectAutomatically: Work = (run) => {
  console.log('Connecting to ethernet (dynamic ip)...');
  void logGatewayCommissioningType({ ...run.getLogKeys(), type: 'ETHERNET_DYNAMIC' });
  connect(run, run.continueWithAction(POLL_ETHERNET, 'CONNECT_TO_ETHERNET_DYNAMIC'));
};

export const connectByAddress: Work = (run) => {
  console.log('Connecting to ethernet (static ip)...');
  void logGatewayCommissioningType({ ...run.getLogKeys(), type: 'ETHERNET_STATIC' });
  connect(run, run.continueWithAction(POLL_ETHERNET_STATIC, 'CONNECT_TO_ETHERNET_STATIC'));
};

function connect(run: CommissioningRun, done: (isOk: boolean) => void) {
  const address = run.getAddress();
  if (address === undefined) return;
  void run.client.connectToEthernet(address, run.context.ethernetConfig, done);
}

export const pollAutomatic: Work = (run) =>
  poll(run, { retryIn: CONNECT_ETHERNET, giveUpIn: SELECT_ETHERNET_CONFIG });

export const pollByAddress: Work = (run) =>
  poll(run, { retryIn: CONNECT_ETHERNET_STATIC, giveUpIn: CONFIGURE_ETHERNET });

interface PollTargets {
  retryIn: GatewayCommissioningState;
  /** Where the user chooses anew. */
  giveUpIn: GatewayCommissioningState;
}

function poll(run: CommissioningRun, { retryIn, giveUpIn }: PollTargets) {
  // Gives a new connection attempt its full wait, whatever the previous one used up.
  run.update({ connectingAttempts: 0 });
  const endPolling = pollCode(run, {
    read: (address, done) =>
      run.client.readEthernetStatus(address, (isOk, code) => {
        console.log(`Read ethernet status: status=${isOk}, value=${code}`);
        done(isOk, code);
      }),
    evaluate,
    lateText:
      'Aborting network polling since POLL_ETHERNET/POLL_ETHERNET_STATIC state has been left.',
  });

  function evaluate(code?: number) {
    switch (code) {
      case undefined:
        return run.fail('READ_ETHERNET_STATUS');
      case ethernetStateCodes.DISCONNECTED:
        return retry();
      case ethernetStateCodes.CONNECTING:
        return waitOnce();
      case ethernetStateCodes.CONNECTED:
        // Connected but still without an address, so polling goes on until GOT_IP.
        return;
      case ethernetStateCodes.GOT_IP:
        return run.setState(COMMISSION);
      default:
        console.error('Unexpected ethernet state', code);
        run.fail('UNEXPECTED_ETHERNET_STATUS', `Code ${code}`);
    }
  }

  function retry() {
    // Counted from 0, the first three DISCONNECTED answers connect again and the fourth gives up.
    const networkRetries = run.context.networkRetries + 1;
    run.update({ networkRetries });
    if (networkRetries <= MaxNetworkRetries) {
      console.log('Retrying Ethernet connection: ', networkRetries);
      return run.setState(retryIn);
    }
    // The state is not left until the report has been read, so polling must be stopped by hand or
    // it would go on asking meanwhile.
    endPolling();
    reportFailure();
    const giveUp = run.during(() => run.setState(giveUpIn));
    readGatewayErrorReport(run, { asConnectStatus: true }, giveUp);
  }

  function waitOnce() {
    const connectingAttempts = run.context.connectingAttempts + 1;
    run.update({ connectingAttempts });
    if (connectingAttempts <= MaxConnectingPolls) return;
    reportFailure();
    // Gives up without a retry or an error report. Leaving the state also ends the polling, so
    // endPolling is not needed here.
    run.setState(giveUpIn);
  }

  function reportFailure() {
    run.update({ errorCode: 'connection_failed' });
    void logGatewayCommissioningWarning({ ...run.getLogKeys(), reason: 'CONNECTION_FAILED' });
  }
}
