import type { NfcTagInfo } from '../../core/platform/nfc-plugin.ts';
import { takeTag } from '../tag/tag-use.ts';
import { createCommissioningLog } from './commissioning-log.ts';
import {
  createCommissioningAttempt,
  createCommissioningSession,
  type SensorCommissioningSession,
} from './records.ts';
import { type CommissioningScreen, runCommissioningSession } from './run-session.ts';

/** All sessions of one screen: every tag begins one, unless another is still in use. */
export class SensorPairing {
  readonly #attempt = createCommissioningAttempt();
  readonly #cleanups = new Set<() => void>();
  #latestSession?: SensorCommissioningSession;

  handleTag(tag: NfcTagInfo, screen: Omit<CommissioningScreen, 'cleanups'>): void {
    const session = createCommissioningSession(screen.position);
    const isTaken = takeTag(() => {
      this.#latestSession = session;
      return runCommissioningSession(tag, session, this.#attempt, {
        ...screen,
        cleanups: this.#cleanups,
      });
    });
    if (isTaken) return;
    createCommissioningLog(this.#latestSession ?? session, this.#attempt).doLogError({
      type: 'SENSOR_COMMISSIONING_INFO',
      reason: 'IGNORE_ANOTHER_NFC_TAG',
    });
  }

  /** Ends the session under way at its next step, unless the sensor is the position's by then. */
  cancel(): void {
    if (this.#latestSession) this.#latestSession.active = false;
  }

  /** Calls off as well what the session waits for. */
  close(): void {
    this.cancel();
    for (const cleanUp of this.#cleanups) cleanUp();
  }
}
