/*
 * Takes a gateway from the order to begin up to the end of the run, good or bad. The order carries
 * the certificate data from run.context; polling then turns the gateway's codes into FINALIZE or a
 * failure, and finalizing lets go of the link before DONE dismisses the run. Two flags in
 * run.context steer the failures: isOrderConfirmed says that the gateway has shown it got the
 * order, and hasBegun makes a failure ask the gateway once more before the run is given up.
 */
import { showErrorAlert, showWarningAlert } from '../../../core/alerts.ts';
import {
  logGatewayCommissioningStage,
  logGatewayCommissioningWarning,
} from '../../../core/log/gateway-events.ts';
import { commStateCodes } from '../../protocol/gateway-tables.ts';
import { askForStateAnew } from '../ask-for-state.ts';
import type { CommissioningRun, Work } from '../commissioning-run.ts';
import { readGatewayErrorReport } from '../error-report.ts';
import { GatewayCommissioningState } from '../states.ts';
import { pollCode, StatePollIntervalMs } from './poll-code.ts';

const { POLL_COMMISSION, FINALIZE, DONE } = GatewayCommissioningState;

export const commission: Work = (run) => {
  const address = run.getAddress();
  if (address === undefined) return;
  const { commissioningData } = run.context;
  if (!commissioningData) return run.fail('FSM_ERROR');
  // Nothing waits for this report, hence the empty callback: the order goes out whatever comes of
  // it.
  readGatewayErrorReport(run, { withStackTrace: false, asConnectStatus: true }, () => {});
  const { Certificate, Endpoint, ThingName, DeviceGroupId } = commissioningData;
  const { cancel } = run.client.commission(
    address,
    Certificate,
    Endpoint,
    ThingName,
    DeviceGroupId,
    run.during((isOk) => {
      // The order may have arrived all the same, which only the gateway knows.
      if (!isOk) return run.fail('INITIATE_COMMISSION');
      // From here on UNKNOWN answers no longer count towards the limit in pollCommission.
      run.context.isOrderConfirmed = true;
      run.setState(POLL_COMMISSION);
    }),
    () => run.update({ hasBegun: true }),
  );
  run.onLeave(cancel);
};

/** So often a gateway that never confirmed its order may say that it knows of none. */
const MaxUnknownAnswers = Math.ceil(10_000 / StatePollIntervalMs);

export const pollCommission: Work = (run) => {
  // Starts at 0 on each entry into the state. With a poll every 1000 ms the limit is 10: nine
  // unconfirmed UNKNOWN answers are just logged, the tenth fails the run. They need not come in a
  // row.
  let unknownAnswers = 0;
  pollCode(run, {
    read: (address, done) => run.client.readCommissionStatus(address, done),
    evaluate: (code) => {
      if (code === commStateCodes.UNKNOWN && !run.context.isOrderConfirmed) unknownAnswers++;
      if (unknownAnswers < MaxUnknownAnswers) return evaluateState(run, code);
      console.error('The order to begin has not reached the gateway');
      // Must come before the failure: with hasBegun still set, failRun would ask the gateway
      // again, and endInFailure would hold back the alert.
      run.update({ hasBegun: false });
      run.fail('INITIATE_COMMISSION');
    },
    lateText: 'Aborting commissioning polling since POLL_COMMISSION state has been left.',
  });
};

function evaluateState(run: CommissioningRun, code?: number) {
  switch (code) {
    case undefined:
      console.error('Failed to read commissioning state!');
      return run.fail('READ_COMMISSIONING_STATE');
    case commStateCodes.UNKNOWN:
      return console.log('Commissioning state', code);
    case commStateCodes.DISCONNECTED:
    case commStateCodes.CONNECTING:
    case commStateCodes.CONNECTED:
    case commStateCodes.WAITING:
      // These codes prove that the order arrived, even if its own answer was lost.
      run.context.isOrderConfirmed = true;
      return console.log('Commissioning state', code);
    case commStateCodes.DONE:
      run.completeCommissioning();
      return run.setState(FINALIZE);
    case commStateCodes.FAILED:
      console.error('Commissioning failed on the gateway side');
      run.update({ hasBegun: false });
      return run.fail('GATEWAY_FAILED_TO_COMMISSION');
    default:
      console.error('Unexpected commissioning state', code);
      run.fail('UNEXPECTED_COMMISSIONING_STATE', `Code ${code}`);
  }
}

export const finalize: Work = (run) => {
  const address = run.getAddress();
  if (address === undefined) return;
  // Both outcomes lead to DONE. The gateway is commissioned by now, so a failed disconnect is
  // worth a warning in the log but does not fail the run.
  const finish = run.during((isDisconnected: boolean) => {
    if (isDisconnected) {
      run.update({ selectedGateway: undefined });
    } else {
      console.error('Failed to disconnect from gateway!');
      const reason = 'DISCONNECT_FROM_GATEWAY';
      void logGatewayCommissioningWarning({ ...run.getLogKeys(), reason });
    }
    run.setState(DONE);
  });
  const disconnect = run.during(() => run.client.disconnectFromGateway(address, finish));
  // The report is read over the link, so disconnecting has to wait until it calls back.
  readGatewayErrorReport(run, {}, disconnect);
};

export const succeed: Work = (run) => {
  void logGatewayCommissioningStage({ ...run.getLogKeys(), stage: 'GW_COMMISSIONING_SUCCEEDED' });
  // The screen tells of the success before it closes.
  run.clock.after(0, run.dismiss);
};

/** Where Bluetooth is switched off, the phone tells of the lost link first. Then the run begins anew. */
const AdapterReportMs = 500;

/** A gateway that was told to begin goes on without the phone: only its own word ends the run. */
export const failRun: Work = (run) => {
  // Leaving the state within the 500 ms cancels the ending, so a run that Bluetooth has sent back
  // to SCAN or UNAVAILABLE is not dismissed.
  if (!run.context.hasBegun) {
    run.onLeave(run.clock.after(AdapterReportMs, () => endInFailure(run)));
    return;
  }
  askForStateAnew(run, (code) => {
    // No answer, or a code outside the table, ends the run. Otherwise POLL_COMMISSION is entered
    // first and the code evaluated after it, so that the code's own transition comes last: DONE
    // goes straight on to FINALIZE, while WAITING stays and is polled further.
    if (!isKnownState(code)) return endInFailure(run);
    run.setState(POLL_COMMISSION);
    evaluateState(run, code);
  });
};

const isKnownState = (code?: number) => Object.values<unknown>(commStateCodes).includes(code);

function endInFailure(run: CommissioningRun) {
  void logGatewayCommissioningStage({ ...run.getLogKeys(), stage: 'GW_COMMISSIONING_FAILED' });
  const { failureAlert, hasBegun, selectedGateway } = run.context;
  // What has begun may still succeed, and the user is told so in the end.
  if (failureAlert && !hasBegun) {
    const showAlert = failureAlert.type === 'error' ? showErrorAlert : showWarningAlert;
    void showAlert(failureAlert.text, { gatewayName: selectedGateway?.name ?? '' });
  }
  run.dismiss();
}
