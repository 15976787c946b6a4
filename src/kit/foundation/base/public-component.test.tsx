/*
 * Checks what a component gains from `usePublicComponent`: metadata on its root element, and a
 * mark on the body while the keyboard is in use. The two property filters and the list of loaded
 * versions are checked apart from it. Listeners for the mark are shared through a count of mounted
 * components, so the tests of it depend on what is mounted at each step.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { omitInternalProps, pickRootAttributes, usePublicComponent } from './public-component.ts';
import { KitVersion } from './version.ts';

test('the root element tells which component it is, as it is now', async () => {
  const screen = await render(<Switch variant="round" />);
  // The button stays the same element, so the effect defines the property on it a second time.
  // Without `configurable: true` that would throw.
  await screen.rerender(<Switch variant="flat" />);
  const root = screen.getByRole('switch').element();
  expect(root).toHaveProperty('__qoruiMetadata__', {
    name: 'Switch',
    version: KitVersion,
    componentConfiguration: { variant: 'flat' },
  });
  // `defineProperty` makes it non-enumerable unless told otherwise.
  expect(Object.keys(root)).not.toContain('__qoruiMetadata__');
});

test('the page marks the use of the keyboard while any component is there', async () => {
  const mark = () => document.body.dataset.qoruiFocusVisible;
  const one = await render(<Switch />);
  const other = await render(<Switch />);
  // The count falls from 2 to 1, so the listeners have to stay for the other component.
  await one.unmount();

  await userEvent.click(document.body);
  // A modifier key alone does not set the mark.
  await userEvent.keyboard('{Shift}');
  expect(mark()).toBeUndefined();
  await userEvent.keyboard('{Tab}');
  expect(mark()).toBe('true');
  await userEvent.click(document.body);
  expect(mark()).toBeUndefined();

  await other.unmount();
  // The count is now 0 and the listeners are gone, so Tab leaves the body unmarked.
  await userEvent.keyboard('{Tab}');
  expect(mark()).toBeUndefined();
});

test('that mark also heeds keys and presses that a component keeps to itself', async () => {
  // These handlers stop events as they bubble. The mark's listeners sit on the document in the
  // capture phase and have run by then.
  await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for an open menu
    <div onKeyDown={(it) => it.stopPropagation()} onMouseDown={(it) => it.stopPropagation()}>
      <Switch />
    </div>,
  );
  const mark = () => document.body.dataset.qoruiFocusVisible;
  await userEvent.keyboard('{Tab}{Escape}');
  await userEvent.click(document.querySelector('[role=switch]') as Element);
  expect(mark()).toBeUndefined();
  await userEvent.keyboard('{Escape}');
  expect(mark()).toBe('true');
});

test('only the named properties reach the root element', () => {
  const props = { id: 'a', className: 'b', 'data-cy': 'c', 'aria-label': 'd', onClick: () => {} };
  expect(pickRootAttributes(props)).toEqual({ id: 'a', className: 'b', 'data-cy': 'c' });
  expect(omitInternalProps({ size: 's', __size: 'l' })).toEqual({ size: 's' });
});

test('a page lists every copy of the kit that it loads', async () => {
  const versions = window.qoruiVersions?.components ?? [];
  const before = versions.length;
  // @ts-expect-error: the query makes it another module
  await import('./version.ts?another');
  // The slice begins with the last entry from before the import, so it holds that one and the one
  // just added.
  expect(versions.slice(before - 1)).toEqual([KitVersion, KitVersion]);
});

function Switch({ variant }: { variant?: string }) {
  const { __internalRootRef } = usePublicComponent('Switch', { variant });
  return <button type="button" role="switch" aria-checked="false" ref={__internalRootRef} />;
}
