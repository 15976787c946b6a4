import { useState } from 'react';
import { warnControlledWithoutHandler } from './warnings.ts';

/** The names of the properties concerned, for developers to read. */
interface PropertyNames {
  componentName: string;
  controlledProp: string;
  changeHandler: string;
}

/**
 * The owner's value when one is given at the first render; the component's own state otherwise. That
 * choice holds for the component's life. The component fires its change event itself.
 */
export function usePropOrLocalState<T>(
  value: T | undefined,
  handler: unknown,
  defaultValue: T,
  { componentName, controlledProp, changeHandler }: PropertyNames,
): [T, (value: T) => void] {
  warnControlledWithoutHandler(componentName, controlledProp, value, changeHandler, handler);
  const [isControlled] = useState(value !== undefined);
  const [local, setLocal] = useState<{ value: T }>();
  const [setValue] = useState(() => (next: T) => setLocal({ value: next }));
  if (isControlled) return [value as T, noopSetter];
  return [local ? local.value : defaultValue, setValue];
}

function noopSetter() {}
