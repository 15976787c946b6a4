/*
 * Exercises a store whose listeners name the part of the state they follow by a selector, first
 * directly and then through the hook that renders such a part. The tests share `initial`, so each
 * update returns a new object and leaves that one as it was.
 */
import { useLayoutEffect } from 'react';
import { expect, test, vi } from 'vitest';
import { render, renderHook } from 'vitest-browser-react';
import { SubscribableStore, useReactiveStoreSelector } from './store.ts';

const initial = { x: 1, pinned: false };
const selectX = (state: typeof initial) => state.x;

test('a listener hears only of the part it asked for', () => {
  const store = new SubscribableStore(initial);
  const onX = vi.fn();
  const onPinned = vi.fn();
  const leave = store.subscribe(selectX, onX);
  store.subscribe((state) => state.pinned, onPinned);
  // The state is a new object, but both selected values are the same, so neither listener may be
  // called.
  store.set((state) => ({ ...state }));
  store.set((state) => ({ ...state, x: 2 }));
  expect(onX.mock.calls).toEqual([[{ x: 2, pinned: false }, initial]]);
  expect(onPinned).not.toHaveBeenCalled();

  leave();
  // Leaving twice must do no harm.
  leave();
  store.set(() => ({ x: 3, pinned: true }));
  expect(onX).toHaveBeenCalledOnce();
  expect(onPinned).toHaveBeenCalledOnce();
});

test('a component shows its part of the store, and of another store once it gets one', async () => {
  const store = new SubscribableStore(initial);
  const { result, rerender, act } = await renderHook(
    (given) => useReactiveStoreSelector(given ?? store, selectX),
    { initialProps: store },
  );
  await act(() => store.set((state) => ({ ...state, x: 2 })));
  expect(result.current).toBe(2);

  const other = new SubscribableStore({ x: 10, pinned: false });
  await rerender(other);
  await rerender(other);
  expect(result.current).toBe(10);
  // The hook now follows `other`, so a change to the former store must not replace the 10.
  await act(() => store.set((state) => ({ ...state, x: 3 })));
  expect(result.current).toBe(10);
});

test('a change by the effect of a child is not missed', async () => {
  const store = new SubscribableStore(initial);
  const screen = await render(<Plot store={store} />);
  // `Plot` first renders x as 1. React runs a child's layout effects before its parent's, so
  // `Cursor` writes 5 before an effect of `Plot` could subscribe, and the hook has to notice the
  // change afterwards.
  await expect.element(screen.getByText('x = 5')).toBeVisible();
});

function Plot({ store }: { store: SubscribableStore<typeof initial> }) {
  return (
    <p>
      x = {useReactiveStoreSelector(store, selectX)}
      <Cursor store={store} />
    </p>
  );
}

function Cursor({ store }: { store: SubscribableStore<typeof initial> }) {
  useLayoutEffect(() => store.set((state) => ({ ...state, x: 5 })), [store]);
  return null;
}
