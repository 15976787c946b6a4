/*
 * Moves one portal from the body to a given host and back, then unmounts it. The count of the
 * body's children, taken while the portal has its own div, shows whether that div is removed and
 * made again.
 */
import { StrictMode } from 'react';
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { BodyPortal } from './portal.tsx';

test('content stands at the end of the page and leaves nothing behind', async () => {
  const elements = () => document.body.childElementCount;
  const host = document.createElement('section');
  const portal = (container?: Element) => (
    <StrictMode>
      <BodyPortal container={container}>
        <p>Choose a site</p>
      </BodyPortal>
    </StrictMode>
  );
  const screen = await render(portal());
  const before = elements();
  const text = () => screen.baseElement.querySelector('body > div:last-child > p');
  expect(text()).toHaveTextContent('Choose a site');

  await screen.rerender(portal(host));
  expect(host).toHaveTextContent('Choose a site');
  // The host itself is never put in the page, so the body only loses the portal's div.
  expect(elements()).toBe(before - 1);

  await screen.rerender(portal());
  expect(text()).toHaveTextContent('Choose a site');
  await screen.rerender(<i />);
  expect(elements()).toBe(before - 1);
});
