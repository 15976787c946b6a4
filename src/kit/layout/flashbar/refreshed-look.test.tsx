/*
 * Checks how messages appear and disappear in the refreshed look, by the computed opacity of the
 * message and by whether its text is still on the page.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { Flashbar } from './Flashbar.tsx';

// A page has one look for good: this file's has the refreshed one.
document.body.classList.add('qorui-visual-refresh');

test('a message comes and goes in its own time, and at once in a list that nobody can follow', async () => {
  const list = (...items: string[]) => (
    <Flashbar items={items.map((id) => (id ? { id, content: id } : { content: 'Plain' }))} />
  );
  const screen = await render(list('Saved'));
  const opacity = (text: string) =>
    getComputedStyle(screen.getByText(text).element().closest('[data-itemid]') ?? document.body)
      .opacity;
  expect(opacity('Saved')).toBe('1');

  await screen.rerender(list('Offline', 'Saved'));
  // Read right after the render, before the message has begun to fade in.
  expect(opacity('Offline')).toBe('0');
  await expect.poll(() => opacity('Offline')).toBe('1');
  await screen.rerender(list('Offline'));
  // No longer among the items, but still mounted until its exit has ended.
  expect(screen.getByText('Saved').query()).not.toBeNull();
  await expect.poll(() => screen.getByText('Saved').query()).toBeNull();

  await screen.rerender(list('Offline', ''));
  // The "Plain" message has no id property, which turns the transitions off, so "Offline" goes
  // without an exit.
  await screen.rerender(list(''));
  expect(screen.getByText('Offline').query()).toBeNull();
});
