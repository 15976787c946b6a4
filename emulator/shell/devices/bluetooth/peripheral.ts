/** A device that can be reached over Bluetooth LE while it is in range. */
export interface Peripheral {
  readonly address: string;
  /** Some don't tell one. */
  readonly name?: string;
  /** In dBm, at the phone. */
  readonly rssi: number;
  readonly service: string;
  readonly characteristics: readonly string[];
  readonly isAdvertising: boolean;
  /** Never answers a phone that wants to connect. */
  readonly isSilent?: boolean;
  /** Nothing when it refuses. */
  read(characteristic: string): Uint8Array | undefined;
  /** False when it refuses. */
  write(characteristic: string, value: Uint8Array): boolean;
}
