/*
 * Checks the two states of a help panel, its content with links and its loading text, and holds a
 * drawer to the same loading rule.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { byKey, expectAccessible } from '../../testing.ts';
import { Drawer } from '../drawer/Drawer.tsx';
import { HelpPanel } from './HelpPanel.tsx';

test('its links stand out from the text', async () => {
  const screen = await render(
    <HelpPanel header={<h2>Gateways</h2>} footer="Learn more">
      Mount it <LinkCore href="#high">high</LinkCore>.
    </HelpPanel>,
  );
  // The link is given no variant of its own, so the primary one has to come from the panel.
  expect(byKey(screen.container, 'variant-primary')).toHaveTextContent('high');
  expect(screen.container).toHaveTextContent('GatewaysMount it high.Learn more');
  await expectAccessible(screen.container);
});

test.each([
  [
    'a help panel',
    <HelpPanel key="" loading loadingText="Loading" header="Gateways" footer="Learn more" />,
  ],
  ['a drawer', <Drawer key="" loading i18nStrings={{ loadingText: 'Loading' }} header="Pump 4" />],
])('%s that loads says so, and nothing else', async (_name, panel) => {
  const screen = await render(panel);
  const announced = screen.container.querySelector('[aria-live="polite"]');
  await expect.poll(() => announced?.textContent).toBe('Loading');
  // The text is there twice, once to be seen and once in the live region, which the poll above has
  // waited for. The exact match also proves that the header and footer are left out.
  expect(screen.container.textContent).toBe('LoadingLoading');
  await expectAccessible(screen.container);
});
