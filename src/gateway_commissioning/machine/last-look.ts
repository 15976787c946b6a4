import { once } from '../bluetooth/plugin-calls.ts';
import { commStateCodes } from '../protocol/gateway-tables.ts';
import type { CommissioningRun } from './commissioning-run.ts';
import { AnswerLimitMs } from './error-report.ts';
import { GatewayCommissioningState } from './states.ts';

const { COMMISSION, POLL_COMMISSION } = GatewayCommissioningState;

/**
 * Whether the gateway works although the user has given up. It goes on by itself once it was told to
 * begin, and may have finished since it was last asked.
 */
export function findOutWhetherItWorks(
  { client, clock, context, state }: CommissioningRun,
  done: (isWorking: boolean) => void,
): void {
  const address = context.selectedGateway?.address;
  const hasBegun = state === COMMISSION || state === POLL_COMMISSION;
  if (!hasBegun || address === undefined) {
    done(false);
    return;
  }
  const answer = once((code?: number) => {
    cancelLimit();
    done(code === commStateCodes.DONE);
  });
  const cancelLimit = clock.after(AnswerLimitMs, answer);
  client.readCommissionStatus(address, (_, code) => answer(code));
}
