/*
 * Drives mouse and keyboard through the browser and counts the callbacks that come of it. Small
 * components join the functions under test to elements: a row with a portal in it, a layer that
 * reports clicks outside, and a button that turns into a form. The steps of a test build on one
 * another, since the selection, the focus and the spies' counts carry over from step to step.
 */
import { type MouseEvent, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ButtonCore } from '../button/ButtonCore.tsx';
import { endsTextMarking, isPressInside, useClickOutside } from './presses.ts';
import { useFocusVisibleTracking } from './public-component.ts';

test('an element counts the presses that land on it, and no marking of its text', async () => {
  const onOpen = vi.fn();
  const handleClick = (click: MouseEvent) =>
    isPressInside(click) && !endsTextMarking(click) && onOpen();
  await render(
    // biome-ignore lint/a11y: stands for a row
    <div onClick={handleClick}>
      <p>Serial number VQ7B0112</p>
      <p style={{ userSelect: 'none' }}>Open</p>
      {createPortal(<p>Delete?</p>, document.body)}
    </div>,
  );
  // React bubbles this click from the portal to the row, but in the DOM its target lies outside
  // the row, so `isPressInside` rejects it.
  await page.getByText('Delete?').click();
  const number = page.getByText('Serial number');
  await userEvent.dragAndDrop(number, number, {
    sourcePosition: { x: 2, y: 5 },
    targetPosition: { x: 80, y: 5 },
  });
  expect(String(getSelection())).toContain('Serial');
  expect(onOpen).not.toHaveBeenCalled();

  // Text may still be marked when this click arrives; the `userSelect` of "none" on its target
  // makes it count all the same.
  await page.getByText('Open').click();
  expect(onOpen).toHaveBeenCalledOnce();
});

function Layer({ onLeave }: { onLeave: () => void }) {
  const root = useRef<HTMLDivElement>(null);
  useClickOutside(root, true, onLeave);
  return <div ref={root}>Inside</div>;
}

test('a press that began inside is none outside', async () => {
  const onLeave = vi.fn();
  await render(
    <>
      <Layer onLeave={onLeave} />
      <button type="button">Outside</button>
    </>,
  );
  const outside = page.getByRole('button');
  // The mouse goes down inside and up outside, so the click lands on a common ancestor outside the
  // layer. Only the remembered mousedown keeps it from being reported.
  await userEvent.dragAndDrop(page.getByText('Inside'), outside);
  await page.getByText('Inside').click();
  expect(onLeave).not.toHaveBeenCalled();

  // By keyboard it is pressed without a mouse that went down before.
  await userEvent.keyboard('{Tab}{Enter}');
  // The last mousedown was inside, but a click by keyboard has a `detail` of 0, which skips that
  // check.
  expect(onLeave).toHaveBeenCalledOnce();
  await outside.click();
  expect(onLeave).toHaveBeenCalledTimes(2);
});

function Question({ onAnswer }: { onAnswer: () => void }) {
  useFocusVisibleTracking();
  const [isAsked, setIsAsked] = useState(false);
  return isAsked ? (
    <form action={onAnswer}>
      {/* biome-ignore lint/a11y/noAutofocus: as a dialog's first field has it */}
      <input aria-label="Name" autoFocus />
      <textarea aria-label="Remark" />
      <ButtonCore>Save</ButtonCore>
    </form>
  ) : (
    <ButtonCore onClick={() => setIsAsked(true)}>Ask</ButtonCore>
  );
}

test('a held key presses once, and types as long as it is held', async () => {
  const onAnswer = vi.fn();
  await render(<Question onAnswer={onAnswer} />);
  // The first Enter opens the form and the focus moves to the Name field. The repeats arrive there
  // and would submit the form if `ignoreHeldKey` let them through.
  await userEvent.keyboard('{Tab}{Enter>4/}');
  await userEvent.keyboard('{a>2/}{ >3/}b');
  await expect.element(page.getByRole('textbox', { name: 'Name' })).toHaveValue('aa   b');
  // A textarea is a line editor, so the repeat passes and two Enters make two line breaks.
  await userEvent.keyboard('{Tab}{Enter>2/}');
  await expect.element(page.getByRole('textbox', { name: 'Remark' })).toHaveValue('\n\n');
  expect(onAnswer).not.toHaveBeenCalled();
  await userEvent.keyboard('{Tab}{Enter>3/}');
  expect(onAnswer).toHaveBeenCalledOnce();
});
