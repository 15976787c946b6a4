// The short code that opens the emulated project from the welcome page.

/** Without letters and digits that are easily taken for one another. */
const Alphabet = '23456789ABCDEFGHJKMNPQRSTUVWXYZ';
const CodeLength = 10;

/** The last character checks the others, so that a slip of the finger opens nothing. */
export function isDemoProjectCode(text: string): boolean {
  const values = Array.from(text, (character) => Alphabet.indexOf(character));
  if (values.length !== CodeLength || values.includes(-1)) return false;
  return values.pop() === getCheckValue(values);
}

/** The length of the alphabet is prime: one wrong or two swapped characters always change the sum. */
function getCheckValue(values: number[]): number {
  return values.reduce((sum, value, index) => sum + value * (index + 1), 0) % Alphabet.length;
}
