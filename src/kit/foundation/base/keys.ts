/** The keys that components know, by the `keyCode` of a key press. */
export enum KeyboardKeyCodes {
  backspace = 8,
  tab = 9,
  enter = 13,
  shift = 16,
  control = 17,
  alt = 18,
  escape = 27,
  space = 32,
  pageUp = 33,
  pageDown = 34,
  end = 35,
  home = 36,
  left = 37,
  up = 38,
  right = 39,
  down = 40,
  meta = 91,
}

export function isModifierKeyCode(keyCode: number): boolean {
  return (
    keyCode === KeyboardKeyCodes.shift ||
    keyCode === KeyboardKeyCodes.alt ||
    keyCode === KeyboardKeyCodes.control ||
    keyCode === KeyboardKeyCodes.meta
  );
}
