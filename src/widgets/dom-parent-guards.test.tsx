/*
 * Imitates a browser translator that moves a text out of its place, then lets React update around
 * it. The guards must log both failed DOM calls and keep the screen alive.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { installDomParentGuards } from './dom-parent-guards.ts';

test('a screen outlives a translator that wraps its texts', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  installDomParentGuards();
  const state = (isOffline: boolean, hint?: string) => (
    <p>
      {hint}
      {isOffline ? 'Sensor offline' : <b>Sensor online</b>}
    </p>
  );
  const screen = await render(state(true));
  const text = screen.container.querySelector('p')?.firstChild as Text;
  const wrapper = document.createElement('font');
  // React still takes the paragraph for the parent of this text, which now sits in the wrapper.
  text.replaceWith(wrapper);
  wrapper.append(text);

  await screen.rerender(state(true, 'Since today: '));
  expect(log.mock.lastCall?.[0]).toBe(
    'Cannot insert before a reference node from a different parent',
  );
  // React now removes the moved text, then adds the new element, which must still appear.
  await screen.rerender(state(false));
  expect(log.mock.lastCall?.[0]).toBe('Cannot remove a child from a different parent');
  expect(screen.container).toHaveTextContent('Sensor online');
});
