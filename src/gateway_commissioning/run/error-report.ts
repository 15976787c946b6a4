import { showContentAlert } from '../../core/alerts.ts';
import { toHex } from '../../core/domain/bytes.ts';
import { isFeatureFlagEnabled } from '../../core/domain/flags.ts';
import { logGatewayCommissioningDetails } from '../../core/log/gateway-events.ts';
import type { CommissioningRun } from './commissioning-run.ts';

const ErrorReportFlashMs = 60_000;

/** A gateway that has stopped answering must not hold up the end of the run. */
export const AnswerLimitMs = 3000;
const StackTraceLimitMs = 15_000;

interface ReportOptions {
  withStackTrace?: boolean;
  /** It is about the connection, not about the end of the run. */
  asConnectStatus?: boolean;
}

/** Logs what the gateway says of its last error. Always comes to its end, whatever fails. */
export function readGatewayErrorReport(
  run: CommissioningRun,
  { withStackTrace = true, asConnectStatus = false }: ReportOptions,
  done: () => void,
): void {
  const { client, clock, context } = run;
  const gateway = context.selectedGateway;
  if (!gateway || !context.canProvideLogs) {
    if (gateway) flash('0x02 char not set');
    done();
    return;
  }

  let hasEnded = false;
  const finish = () => {
    if (hasEnded) return;
    hasEnded = true;
    cancelLimit();
    done();
  };
  let cancelLimit = clock.after(AnswerLimitMs, finish);

  client.readExtendedErrorCode(gateway.address, (_, bytes) => {
    if (bytes) {
      const hex = toHex(bytes);
      const reason = asConnectStatus ? 'GW_CONNECT_STATUS' : 'GW_ERROR_REPORT';
      void logGatewayCommissioningDetails({ ...run.getLogKeys(), reason, context: hex });
      flash(hex);
    }
    if (hasEnded || !withStackTrace || !run.context.selectedGateway) return finish();
    cancelLimit();
    cancelLimit = clock.after(StackTraceLimitMs, finish);
    client.readStackTrace(gateway.address, (_, trace) => {
      if (trace?.length) {
        const reason = 'GW_TRACER_CONTENT';
        void logGatewayCommissioningDetails({ ...run.getLogKeys(), reason, context: toHex(trace) });
      }
      finish();
    });
  });
}

/** For whoever looks for the fault beside the gateway. */
function flash(text: string): void {
  if (isFeatureFlagEnabled('gwErrorLogs')) {
    void showContentAlert([text], 'warning', ErrorReportFlashMs, true);
  }
}
