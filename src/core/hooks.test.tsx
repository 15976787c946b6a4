/*
 * Checks that the ref given by `useIsMounted` turns false on unmount.
 */
import { expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { useIsMounted } from './hooks.ts';

test('a component knows when it has gone', async () => {
  const { result, unmount } = await renderHook(() => useIsMounted());
  // The ref object itself is kept, so the later read sees what the effect's cleanup wrote.
  const isMounted = result.current;
  expect(isMounted.current).toBe(true);
  await unmount();
  expect(isMounted.current).toBe(false);
});
