// The rules of a text made of numbers, such as 2024/05/31: which texts fit, and what a key makes of one.
// A position is where the caret stands: the number of characters before it.
import { padLeftZeros } from './iso-dates.ts';

interface MaskSegment {
  min: number;
  /** May depend on the whole text: one month ends later than another. */
  max: number | ((text: string) => number);
  /** Completes the segment in place of `min`. */
  default?: number;
  /** In digits. */
  length: number;
}

export interface MaskDefinition {
  separator: string;
  /** What may be typed in the separator's place. */
  inputSeparators: readonly string[];
  segments: readonly MaskSegment[];
}

/** A text and where the caret stands in it. */
export interface MaskedText {
  value: string;
  position: number;
}

interface PlacedSegment extends MaskSegment {
  max: (text: string) => number;
  start: number;
  end: number;
}

export class MaskFormat {
  readonly separator: string;
  readonly inputSeparators: readonly string[];
  readonly segments: readonly PlacedSegment[];
  /** The segment of each position at which a digit stands. */
  readonly positionFormats: ReadonlyMap<number, PlacedSegment>;

  constructor({ separator, inputSeparators, segments }: MaskDefinition) {
    this.separator = separator;
    this.inputSeparators = [...inputSeparators, separator];
    this.segments = this.enrichSegmentDefinitions(segments);
    this.positionFormats = new Map(
      this.segments.flatMap((segment) =>
        Array.from({ length: segment.length }, (_, index) => [segment.start + index, segment]),
      ),
    );
  }

  tryAppendSeparator(text: string): string {
    const longer = text + this.separator;
    return this.isValid(longer) ? longer : text;
  }

  isSeparator(character: string): boolean {
    return this.inputSeparators.includes(character);
  }

  /** Whether a text fits as far as it goes: its last number may lack digits. */
  isValid(text: string): boolean {
    const parts = text.split(this.separator);
    return parts.every((part, index) => {
      const segment = this.segments[index];
      if (!segment || part.length > segment.length || /\D/.test(part)) return false;
      if (part.length < segment.length) return index === parts.length - 1;
      return Number(part) >= segment.min && Number(part) <= segment.max(text);
    });
  }

  /** The longest beginning that fits. */
  getValidValue(text: string): string {
    let valid = text;
    while (!this.isValid(valid)) valid = valid.slice(0, -1);
    return this.tryAppendSeparator(valid);
  }

  /** Fills in what is missing: 2024/5 becomes 2024/05/01. */
  autoComplete(text: string): string {
    const parts = text.split(this.separator);
    const last = parts.length - 1;
    const completed = this.segments.map((segment, index) =>
      index < last ? parts[index] : this.padWithDefaultValue(parts[index] ?? '', segment),
    );
    return this.correctMinMaxValues(completed.join(this.separator));
  }

  /** The number that a segment holds once the character stands at this position. */
  getSegmentValueWithAddition(position: number, text: string, character: string): number {
    const { start, end } = this.segmentAt(position);
    return Number(overwrite(text, position, character).slice(start, end));
  }

  replaceDigitsWithZeroes(text: string, selectionStart: number, selectionEnd: number): MaskedText {
    const position = this.skipSeparator(selectionStart);
    const zeroes = text.slice(position, selectionEnd).replace(/\d/g, '0');
    return { value: this.correctMinMaxValues(overwrite(text, position, zeroes)), position };
  }

  /** A separator ends a number before it has all its digits. */
  handleSeparatorInput(text: string, position: number): MaskedText | undefined {
    const segment = this.positionFormats.get(position);
    if (!segment || position === segment.start || position !== text.length) return undefined;
    const number = this.padWithDefaultValue(text.slice(segment.start), segment);
    const value = this.correctMinMaxValues(overwrite(text, segment.start, number));
    return { value, position: value.length };
  }

  isCursorAtSeparator(position: number): boolean {
    return position > 0 && position < this.getMaxLength() && !this.positionFormats.has(position);
  }

  isSegmentStart(position: number): boolean {
    return position === 0 || this.isCursorAtSeparator(position - 1);
  }

  getSegmentMaxValue(text: string, position: number): number {
    return this.segmentAt(position).max(text);
  }

  getSegmentMinValue(position: number): number {
    return this.segmentAt(position).min;
  }

  getMaxLength(): number {
    return this.segments.at(-1)?.end ?? 0;
  }

  /** With the caret right after a separator, the digit before that separator goes. */
  deleteSeparator(text: string, position: number): MaskedText {
    const value = this.correctMinMaxValues(overwrite(text, position - 2, '0'));
    return { value, position: position - 2 };
  }

  /**
   * A digit inside the text becomes a zero, so that the others keep their places. The last one of a
   * time goes, and the separator that had come by itself with it.
   */
  deleteDigit(text: string, position: number): MaskedText {
    const isLastOfTime = text.endsWith(':') && position === text.length - 1;
    const value = isLastOfTime ? text.slice(0, -2) : overwrite(text, position - 1, '0');
    return { value: this.correctMinMaxValues(value), position: position - 1 };
  }

  /** Brings each whole number into its limits, in order: the later ones depend on the earlier. */
  correctMinMaxValues(text: string): string {
    let corrected = text;
    for (const { start, end, length, min, max } of this.segments) {
      if (corrected.length < end) break;
      const value = Number(corrected.slice(start, end));
      const limit = value < min ? min : max(corrected);
      if (value < min || value > limit) {
        corrected = overwrite(corrected, start, padLeftZeros(`${limit}`, length));
      }
    }
    return corrected.slice(0, this.getMaxLength());
  }

  /** Types the pasted characters one by one, until the text is full. What can't be typed changes nothing. */
  formatPastedText(
    pastedText: string,
    text: string,
    selectionStart: number,
    selectionEnd: number,
  ): MaskedText {
    const position = this.skipSeparator(selectionStart);
    const isEndSelected = selectionStart < selectionEnd && selectionEnd === text.length;
    let typed: MaskedText = { value: isEndSelected ? text.slice(0, position) : text, position };
    for (const character of pastedText.trim()) {
      if (typed.position >= this.getMaxLength()) break;
      const isTypable = /\d/.test(character) || this.isSeparator(character);
      if (!isTypable) return { value: text, position: selectionStart };
      typed = this.processKey(typed.value, character, typed.position);
    }
    return { value: this.tryAppendSeparator(typed.value), position: typed.position };
  }

  /** Types one character. A number that would pass a limit becomes the limit. */
  processKey(text: string, character: string, position: number): MaskedText {
    const typed = this.isSeparator(character)
      ? this.handleSeparatorInput(text, position)
      : this.typeDigit(text, character, position);
    if (!typed) return { value: text, position };
    return {
      value: this.tryAppendSeparator(typed.value),
      position: this.skipSeparator(typed.position),
    };
  }

  padWithDefaultValue(text: string, segment: MaskSegment): string {
    const whole = padLeftZeros(`${segment.default ?? segment.min}`, segment.length);
    return whole.slice(0, segment.length - text.length) + text;
  }

  enrichSegmentDefinitions(definitions: readonly MaskSegment[]): PlacedSegment[] {
    let start = 0;
    return definitions.map((definition) => {
      const { max, length } = definition;
      const end = start + length;
      const segment = {
        ...definition,
        max: typeof max === 'function' ? max : () => max,
        start,
        end,
      };
      start = end + 1;
      return segment;
    });
  }

  private typeDigit(text: string, digit: string, position: number): MaskedText {
    const max = `${this.getSegmentMaxValue(text, position)}`;
    const min = this.getSegmentMinValue(position);
    const candidate = this.getSegmentValueWithAddition(position, text, digit);
    const isStart = this.isSegmentStart(position);

    const isShort = position === text.length || candidate < 10;
    if (isStart && isShort && digit > max.charAt(0)) {
      return { value: overwrite(text, position, `0${digit}`), position: position + 2 };
    }
    if (candidate > Number(max)) {
      return isStart
        ? { value: overwrite(text, position, max), position: position + max.length }
        : { value: overwrite(text, position - 1, max), position: position + 1 };
    }
    const written = candidate < min && !isStart ? `${min}` : digit;
    return { value: overwrite(text, position, written), position: position + 1 };
  }

  private skipSeparator(position: number): number {
    return this.isCursorAtSeparator(position) ? position + 1 : position;
  }

  private segmentAt(position: number): PlacedSegment {
    const segment = this.positionFormats.get(position);
    if (!segment) throw new RangeError(`No digit stands at ${position}.`);
    return segment;
  }
}

function overwrite(text: string, position: number, characters: string): string {
  return text.slice(0, position) + characters + text.slice(position + characters.length);
}
