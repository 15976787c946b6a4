/*
 * Checks in a real browser how messages at the lower edge share the window with the page and with
 * a dialog. Positions are measured on the laid out elements, so the style sheets are tested along
 * with the components.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AdapterFlashbar } from './AdapterFlashbar.tsx';
import { AdapterModal } from './AdapterModal.tsx';

test('a page can end above the messages at the lower edge', async () => {
  const content = <main key="page" style={{ height: 'var(--messages-height)' }} />;
  const flashbar = (texts: string[]) => (
    <AdapterFlashbar
      key="messages"
      position="bottom"
      items={texts.map((text) => ({ content: text }))}
    />
  );
  const screen = await render([content, flashbar(['Gateway added.'])]);
  const room = () => screen.container.querySelector('main')?.offsetHeight ?? 0;
  const taken = () => {
    const messages = document.querySelector('[class*="flashbar-bottom"]');
    return innerHeight - (messages?.getBoundingClientRect().top ?? 0);
  };
  // Polls, because the height is set by a ResizeObserver, which reports only after layout.
  await expect.poll(room).toBeGreaterThan(taken());
  await screen.rerender([content, flashbar([])]);
  // Without messages the area has no height, and the variable becomes 0px rather than the bare
  // 2rem of spacing.
  await expect.poll(room).toBe(0);
});

test('messages at the lower edge keep clear of it, and lie under a dialog', async () => {
  const flashbar = (
    <AdapterFlashbar key="messages" position="bottom" items={[{ content: 'Gateway added.' }]} />
  );
  const screen = await render([flashbar]);
  const message = page.getByText('Gateway added.');
  const { left, right, bottom } = (
    message.element().closest('[class*="flashbar-bottom"]') as Element
  ).getBoundingClientRect();
  expect([left, innerWidth - right, innerHeight - bottom]).toEqual([20, 20, 10]);

  await screen.rerender([flashbar, <AdapterModal key="dialog" visible header="Rename" />]);
  // The point lies one pixel above the lower edge of the message area, so the messages would be
  // found there if the dialog did not cover them.
  expect(document.elementFromPoint(left, bottom - 1)).toBe(page.getByRole('dialog').element());
});
