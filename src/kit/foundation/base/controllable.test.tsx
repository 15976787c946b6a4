/*
 * Checks who owns a value, the component or its owner, and that the first render settles this. The
 * hook is rendered alone; result.current holds the pair of value and setter.
 */
import { expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { usePropOrLocalState } from './controllable.ts';

const names = { componentName: 'Tabs', controlledProp: 'activeTab', changeHandler: 'onChange' };
const handler = () => {};

const render = (props: { value?: string; fallback: string }) =>
  renderHook((given) => usePropOrLocalState(given?.value, handler, given?.fallback ?? '', names), {
    initialProps: props,
  });

test('a component given a value shows what its owner says, for life', async () => {
  const { result, rerender, act } = await render({ value: 'alarms', fallback: 'all' });
  // The setter of a controlled component does nothing; the owner would have to pass the new value.
  await act(() => result.current[1]('warnings'));
  expect(result.current[0]).toBe('alarms');
  await rerender({ value: undefined, fallback: 'all' });
  expect(result.current[0]).toBeUndefined();
});

test('a component given none keeps its own, from the first change on', async () => {
  const { result, rerender, act } = await render({ fallback: 'all' });
  // Until the setter is first called, a changed fallback still shows through.
  await rerender({ fallback: 'alarms' });
  expect(result.current[0]).toBe('alarms');
  await act(() => result.current[1]('warnings'));
  await rerender({ value: 'late', fallback: 'all' });
  expect(result.current[0]).toBe('warnings');
});
