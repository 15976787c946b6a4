/*
 * Checks in a real browser what a button does to the page around it: submitting a form, holding
 * the focus, following a link and telling an observer about clicks. The tests render the public
 * Button and act through the mouse, the keyboard or the element itself, then look at the handlers
 * called, the attributes and the address. Several also run the accessibility check on the result.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { ButtonClickObserverContext } from '../base/button-click-observer.ts';
import type { ComponentEvent } from '../base/events.ts';
import { Button, type ButtonFollowDetail } from './Button.tsx';

test('a form is submitted, except by buttons without form action and by prevented clicks', async () => {
  // Preventing the submit keeps the browser from leaving the test page.
  const onSubmit = vi.fn((event: React.FormEvent) => event.preventDefault());
  const screen = await render(
    <form onSubmit={onSubmit}>
      <Button formAction="none">Back</Button>
      <Button onClick={(event) => event.preventDefault()}>Check</Button>
      <Button variant="primary">Save</Button>
    </form>,
  );
  await screen.getByRole('button', { name: 'Back' }).click();
  // This button would submit by default; preventing the kit's event has to cancel the native click
  // too.
  await screen.getByRole('button', { name: 'Check' }).click();
  expect(onSubmit).not.toHaveBeenCalled();
  await screen.getByRole('button', { name: 'Save' }).click();
  expect(onSubmit).toHaveBeenCalledOnce();
  await expectAccessible(screen.container);
});

// The number 0 is falsy but must show, so a plain truth check on the children would fail the first
// row.
test.each([
  [0, '0'],
  ['', ''],
  [false, ''],
])('the label %j shows as "%s"', async (label, text) => {
  const { container } = await render(<Button iconName="close">{label}</Button>);
  expect(container).toHaveTextContent(text);
  // An empty label must leave out the content span altogether, not just its text.
  expect(Boolean(byKey(container, 'content'))).toBe(text !== '');
});

test('a loading button keeps the focus, says so and takes no clicks', async () => {
  const onClick = vi.fn();
  // Both renders give the same component in the same place, so the DOM element and its focus
  // survive the change to loading.
  const pair = (loading: boolean) => (
    <Button {...{ loading, onClick }} loadingText="Saving">
      Save
    </Button>
  );
  const screen = await render(pair(false));
  await userEvent.keyboard('{Tab}{Enter}');
  expect(onClick).toHaveBeenCalledOnce();
  await screen.rerender(pair(true));
  const button = screen.getByRole('button', { name: 'Save' });
  await expect.element(button).toHaveFocus();
  await expect.element(button).toHaveAttribute('aria-disabled', 'true');
  await expect.element(screen.getByText('Saving').last()).toHaveAttribute('aria-live', 'polite');
  // The focused button still receives the key, as it isn't natively disabled; the count stays at
  // one because handleClick returns before onClick.
  await userEvent.keyboard('{Enter}');
  expect(onClick).toHaveBeenCalledOnce();
});

test('a link follows plain clicks only, and its owner may keep the page', async () => {
  const events: string[] = [];
  const onFollow = (event: ComponentEvent<ButtonFollowDetail>) => {
    events.push(`follow ${event.detail?.href}`);
    // Preventing the follow event must stop the navigation, but not the onClick after it.
    event.preventDefault();
  };
  const screen = await render(
    <Button href="#/gateways" onFollow={onFollow} onClick={() => events.push('click')}>
      Gateways
    </Button>,
  );
  const link = screen.getByRole('link', { name: 'Gateways' });
  const address = location.href;
  await link.click();
  expect(events).toEqual(['follow #/gateways', 'click']);
  expect(location.href).toBe(address);
  // Keeps the browser from opening a window for the Shift click below; the component's own handler
  // still runs.
  link.element().addEventListener('click', (event) => event.preventDefault());
  await link.click({ modifiers: ['Shift'] });
  // The second click adds "click" without a "follow", as it wasn't a plain one.
  expect(events).toEqual(['follow #/gateways', 'click', 'click']);
});

test('a disabled link can be neither reached nor followed', async () => {
  const onClick = vi.fn();
  const screen = await render(
    <Button href="#/gateways" disabled onClick={onClick}>
      Gateways
    </Button>,
  );
  const link = screen.getByRole('link');
  const address = location.href;
  // Called on the element itself, so that the click arrives wherever a pointer would land.
  (link.element() as HTMLElement).click();
  expect(onClick).not.toHaveBeenCalled();
  expect(location.href).toBe(address);
  await expect.element(link).toHaveAttribute('tabindex', '-1');
  await expect.element(link).toHaveAttribute('aria-disabled', 'true');
});

// A null means that the attribute is absent. The second row shows that a given rel replaces the
// default as a whole and isn't joined to it.
test.each([
  ['_blank', undefined, 'noopener noreferrer'],
  ['_blank', 'help', 'help'],
  [undefined, undefined, null],
])('with target %s and rel %s the relation is %s', async (target, rel, expected) => {
  const screen = await render(
    <Button href="/manual" target={target} rel={rel}>
      Manual
    </Button>,
  );
  expect(screen.getByRole('link').element().getAttribute('rel')).toBe(expected);
});

test('an icon button is named by its label and draws no text', async () => {
  // The right alignment and the child are given on purpose: this variant must ignore both, so the
  // icon keeps its left class and no character is drawn.
  const screen = await render(
    <Button variant="icon" iconName="close" iconAlign="right" ariaLabel="Close">
      hidden
    </Button>,
  );
  await expect.element(screen.getByRole('button', { name: 'Close' })).not.toHaveTextContent(/./);
  expect(byKey(screen.container, 'icon-left')).not.toBeNull();
  await expectAccessible(screen.container);
});

test('the form around hears which button was clicked', async () => {
  const onClick = vi.fn();
  const screen = await render(
    <ButtonClickObserverContext value={{ onClick }}>
      <Button variant="primary">Save</Button>
    </ButtonClickObserverContext>,
  );
  await screen.getByRole('button').click();
  // The observer gets the variant alone, not the event.
  expect(onClick).toHaveBeenCalledWith({ variant: 'primary' });
});
