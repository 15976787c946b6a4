import type { Clock } from '../../../../src/core/platform/clock.ts';
import type { SimulatedSensor } from './simulated-sensor.ts';

/** What can go wrong with the answer to a command. */
export type SensorFault =
  /** The phone is moved away right then. */
  | 'lost'
  /** The answer comes when nobody waits for it any more. */
  | 'late'
  | 'twice'
  /** The sensor does as it was told, and answers with these bytes. */
  | Uint8Array;

const wakeUpTime = 150;
const takingTime = 20;
const workTime = 60;
const lateness = 2500;

const failed = Uint8Array.of(1);

/**
 * The tag of a sensor. Phone and sensor leave each other messages in its mailbox, which holds one at a
 * time.
 */
export class MailboxTag {
  /** Its unique id, the lowest byte first. */
  readonly id: Uint8Array;
  readonly techTypes = ['android.nfc.tech.NfcV'];
  readonly sensor: SimulatedSensor;
  /** Says what goes wrong with a command, by its code. */
  disturb: (command: number) => SensorFault | undefined = () => undefined;
  isNear = false;

  readonly #clock: Clock;
  #isOpen = false;
  #message?: { sender: 'phone' | 'sensor'; bytes: Uint8Array };
  #afterReading?: Uint8Array;

  constructor(sensor: SimulatedSensor, clock: Clock) {
    this.sensor = sensor;
    this.#clock = clock;
    const serialNumber = new TextEncoder().encode(sensor.physicalId).slice(0, 5);
    this.id = Uint8Array.of(...serialNumber, 0x25, 0x02, 0xe0);
  }

  /** The sensor notices the phone and opens the mailbox. */
  approach(): void {
    this.isNear = true;
    this.#clock.after(wakeUpTime, () => {
      this.#isOpen = this.isNear;
    });
  }

  /** What is in the mailbox stays there. */
  leave(): void {
    this.isNear = false;
    this.#isOpen = false;
  }

  /** Answers one frame of the phone. */
  answer([, command, , ...data]: Uint8Array): Uint8Array {
    if (command === 0xad) return Uint8Array.of(0, this.#describe());
    if (command === 0xaa) return this.#take(data);
    const { bytes, sender } = this.#message ?? {};
    if (!bytes) return failed;
    if (command === 0xab) return Uint8Array.of(0, bytes.length - 1);
    if (command !== 0xac) return failed;
    if (sender === 'sensor') {
      const next = this.#afterReading;
      this.#message = next && { sender, bytes: next };
      this.#afterReading = undefined;
    }
    return Uint8Array.of(0, ...bytes);
  }

  /** The mailbox's register: open, who has put a message, whose message it is. */
  #describe(): number {
    if (!this.#isOpen) return 0x00;
    if (!this.#message) return 0x01;
    return this.#message.sender === 'phone' ? 0x85 : 0x43;
  }

  #take([lastIndex, ...bytes]: number[]): Uint8Array {
    if (!this.#isOpen || this.#message || lastIndex !== bytes.length - 1) return failed;
    const message = Uint8Array.from(bytes);
    this.#message = { sender: 'phone', bytes: message };
    this.#clock.after(takingTime, () => {
      this.#message = undefined;
      this.#work(message);
    });
    return Uint8Array.of(0);
  }

  #work(message: Uint8Array): void {
    const fault = this.disturb(message[1] ?? 0);
    if (fault === 'lost') this.leave();
    const answer = this.sensor.answer(message);
    const reply = fault instanceof Uint8Array ? fault : answer;
    this.#clock.after(fault === 'late' ? lateness : workTime, () => {
      this.#message = { sender: 'sensor', bytes: reply };
      if (fault === 'twice') this.#afterReading = reply;
    });
  }
}
