import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { usePropOrLocalState } from '../../foundation/base/controllable.ts';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';

type PropertyNames = Parameters<typeof usePropOrLocalState>[3];

/** A state that the owner may keep in place of the chart, and that hears of every change. */
export function useReportedState<Value, Detail>(
  value: Value | undefined,
  handler: ComponentEventHandler<Detail> | undefined,
  defaultValue: Value,
  toDetail: (value: Value) => Detail,
  names: PropertyNames,
): [Value, (value: Value) => void] {
  const [state, setState] = usePropOrLocalState(value, handler, defaultValue, names);
  const change = useLatestCallback((next: Value) => {
    setState(next);
    emitEvent(handler, toDetail(next));
  });
  return [state ?? defaultValue, change];
}
