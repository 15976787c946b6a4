import type { KeyboardEvent } from 'react';

/** For a panel that has fields of its own: Enter in one of them doesn't send the form around the panel. */
export function keepFormUnsent(press: KeyboardEvent) {
  const { key, target, currentTarget } = press;
  const isFormAround = target instanceof HTMLInputElement && target.form?.contains(currentTarget);
  if (key === 'Enter' && isFormAround) press.preventDefault();
}
