import { expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { useIsMounted, useStableHandler } from './hooks.ts';

test('a stable handler stays the same and does what the latest render wants', async () => {
  const { result, rerender } = await renderHook((name) => useStableHandler(() => name), {
    initialProps: 'first',
  });
  const handler = result.current;
  await rerender('second');
  expect(result.current).toBe(handler);
  expect(handler()).toBe('second');
});

test('a stable handler refuses to be called while the screen is still drawn', async () => {
  let failure: unknown;
  await renderHook(() => {
    const handler = useStableHandler(() => {});
    try {
      handler();
    } catch (error) {
      failure ??= error;
    }
  });
  expect(failure).toEqual(new Error('Cannot call an event handler while rendering.'));
});

test('a component knows when it has gone', async () => {
  const { result, unmount } = await renderHook(() => useIsMounted());
  const isMounted = result.current;
  expect(isMounted.current).toBe(true);
  await unmount();
  expect(isMounted.current).toBe(false);
});
