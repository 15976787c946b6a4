import { waitMs } from '../platform/platform.ts';
import { isCancelled, isRefusal } from './errors.ts';

interface Patience {
  /** Between a failure and the next try. */
  retryMs: number;
  /** Whether anybody still waits for the answer. */
  isWanted: () => boolean;
}

/** Makes a call that gets lost again, until the service answers or refuses. Fails as the last try did. */
export async function askUntilAnswered<Answer>(
  ask: (lastFailure?: unknown) => Promise<Answer>,
  { retryMs, isWanted }: Patience,
): Promise<Answer> {
  let lastFailure: unknown;
  for (;;) {
    try {
      return await ask(lastFailure);
    } catch (error) {
      if (isCancelled(error) || isRefusal(error)) throw error;
      lastFailure = error;
      await waitMs(retryMs);
      if (!isWanted()) throw error;
    }
  }
}
