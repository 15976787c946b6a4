/*
 * Attaches an object ref, a plain callback and a callback with its own cleanup to one input
 * through `combineRefs`, then checks what each receives on mount and unmount. A second test
 * focuses an inner input through the handle that a component exposes.
 */
import { createRef, type Ref, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { combineRefs, type FocusHandle, useFocusForwarding } from './refs.ts';

test('every handle gets the element once, and loses it when it goes', async () => {
  const object = createRef<HTMLInputElement>();
  const plain = vi.fn((_: HTMLInputElement | null) => {});
  const cleanUp = vi.fn();
  const withCleanUp = vi.fn((_: HTMLInputElement | null) => cleanUp);
  const field = <Field one={object} other={plain} third={withCleanUp} />;
  const screen = await render(field);
  await screen.rerender(field);
  const input = screen.getByRole('textbox').element();
  expect(object.current).toBe(input);
  expect(plain.mock.calls).toEqual([[input]]);

  await screen.unmount();
  expect(object.current).toBeNull();
  // The plain callback returns no function, so `attach` calls it with null to detach. The one that
  // returned a cleanup has that called instead and never sees null.
  expect(plain.mock.calls).toEqual([[input], [null]]);
  expect(withCleanUp.mock.calls).toEqual([[input]]);
  expect(cleanUp).toHaveBeenCalledOnce();
});

test("a component's handle focuses the element inside", async () => {
  const handle = createRef<FocusHandle>();
  const screen = await render(<Search ref={handle} />);
  // The handle offers only `focus`, and looks up the inner input at the time of the call.
  handle.current?.focus();
  await expect.element(screen.getByRole('searchbox')).toHaveFocus();
});

type InputRef = Ref<HTMLInputElement>;

function Field({ one, other, third }: { one: InputRef; other: InputRef; third: InputRef }) {
  return <input aria-label="Name" ref={combineRefs(one, other, third)} />;
}

function Search({ ref }: { ref: Ref<FocusHandle> }) {
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  return <input type="search" aria-label="Search" ref={input} />;
}
