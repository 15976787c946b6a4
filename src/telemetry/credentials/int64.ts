/** A whole number of 64 bits, the highest byte first. */
export class Int64 {
  constructor(readonly bytes: Uint8Array<ArrayBuffer>) {
    if (bytes.length !== 8) throw new Error('Int64 buffers must be exactly 8 bytes');
  }

  static fromNumber(number: number): Int64 {
    // There is no positive 2 ** 63: its bytes are those of the lowest negative number.
    if (number >= 2 ** 63 || number < -(2 ** 63)) {
      throw new Error(
        `${number} is too large (or, if negative, too small) to represent as an Int64`,
      );
    }
    const magnitude = BigInt(Math.round(Math.abs(number)));
    const bytes = new Uint8Array(8);
    new DataView(bytes.buffer).setBigInt64(0, number < 0 ? -magnitude : magnitude);
    return new Int64(bytes);
  }

  valueOf(): number {
    const { buffer, byteOffset } = this.bytes;
    return Number(new DataView(buffer, byteOffset).getBigInt64(0));
  }

  toString(): string {
    return String(this.valueOf());
  }
}
