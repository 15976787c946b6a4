import type { NfcTagInfo } from '../../core/platform/nfc-plugin.ts';
import { createCommissioningLog } from './commissioning-log.ts';
import {
  createCommissioningAttempt,
  createCommissioningSession,
  type SensorCommissioningSession,
} from './records.ts';
import { type CommissioningScreen, runCommissioningSession } from './run-session.ts';

/** All sessions of one screen. */
export class SensorPairing {
  readonly #attempt = createCommissioningAttempt();
  readonly #cleanups = new Set<() => void>();
  #latestSession?: SensorCommissioningSession;

  /** Never fails; false means that another contact may do better. */
  pair(tag: NfcTagInfo, screen: Omit<CommissioningScreen, 'cleanups'>): Promise<boolean> {
    const session = createCommissioningSession(screen.position);
    this.#latestSession = session;
    const cleanups = this.#cleanups;
    return runCommissioningSession(tag, session, this.#attempt, { ...screen, cleanups });
  }

  noteIgnoredTag(): void {
    if (!this.#latestSession) return;
    createCommissioningLog(this.#latestSession, this.#attempt).doLogError({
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
