/*
 * Drives links in a browser by mouse and keyboard and checks what the owner hears, where the page
 * goes and what assistive technology is told. Addresses, targets and labels are passed as props,
 * while the heading of an info link and the running form come from contexts wrapped around it.
 * Spies stand in for the console and the funnel's reporter, so the reports can be counted without
 * being sent on by the test itself.
 */
import { type ReactNode, useContext } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { FunnelContext } from '../analytics/funnel-contexts.ts';
import { FunnelReporter } from '../analytics/funnel-reporter.ts';
import type { ComponentEvent } from '../base/events.ts';
import { InfoLinkLabelContext } from '../base/links.ts';
import { Link, type LinkFollowDetail, type LinkProps } from './Link.tsx';

// The spies sit on objects shared by the tests, so their calls and silenced output would otherwise
// carry over.
afterEach(() => vi.restoreAllMocks());

test('a plain click follows, and the owner may keep the page', async () => {
  // Preventing the link's own event has to reach the browser's click too, which is why the address
  // is compared afterwards.
  const onFollow = vi.fn((event: ComponentEvent<LinkFollowDetail>) => event.preventDefault());
  const screen = await render(
    <Link href="#/gateways" onFollow={onFollow}>
      Gateways
    </Link>,
  );
  const link = screen.getByRole('link', { name: 'Gateways' });
  const address = location.href;
  await link.click();
  expect(onFollow.mock.lastCall?.[0].detail).toEqual({
    href: '#/gateways',
    external: false,
    target: undefined,
  });
  expect(location.href).toBe(address);

  // A click with a key held is the browser's: it opens a tab, or saves the page.
  link.element().addEventListener('click', (event) => event.preventDefault());
  // The listener above keeps the browser from opening a tab during the test. The count stays at
  // the one call of the plain click.
  await link.click({ modifiers: ['Control'] });
  expect(onFollow).toHaveBeenCalledOnce();
  await expectAccessible(screen.container);
});

test('without an address it is a button, for the keyboard too', async () => {
  const onFollow = vi.fn();
  const screen = await render(<Link onFollow={onFollow}>Retry</Link>);
  // Shift makes no difference here: without an address there is no other window to open.
  await screen.getByRole('button', { name: 'Retry' }).click({ modifiers: ['Shift'] });
  // Held, a key repeats itself.
  await userEvent.keyboard('{Enter}[Space>5/]a');
  expect(onFollow).toHaveBeenCalledTimes(3);
  await expectAccessible(screen.container);
});

// Null means that the attribute is absent. The target of the owner wins over "_blank", and as the
// default relation belongs to "_blank", the third case has none. In the last case the owner's
// relation replaces the default.
test.each<[LinkProps, string | null, string | null]>([
  [{}, null, null],
  [{ external: true }, '_blank', 'noopener noreferrer'],
  [{ external: true, target: 'manual' }, 'manual', null],
  [{ target: '_blank', rel: 'help' }, '_blank', 'help'],
])('with %j the target is %s and the relation %s', async (props, target, rel) => {
  const screen = await render(<Link {...props} href="/manual" />);
  const link = screen.getByRole('link').element();
  expect(link.getAttribute('target')).toBe(target);
  expect(link.getAttribute('rel')).toBe(rel);
});

test('the icon of an external link is read out when it has a name', async () => {
  const screen = await render(
    <Link href="/manual" external externalIconAriaLabel="opens a new window">
      Manual
    </Link>,
  );
  await expect
    .element(screen.getByRole('link', { name: 'Manual opens a new window' }))
    .toBeInTheDocument();
  await expectAccessible(screen.container);
  await screen.rerender(<Link href="/manual" external />);
  await expect.element(screen.getByRole('img')).not.toBeInTheDocument();
});

test('an info link names what it informs about, and always looks the same', async () => {
  const screen = await render(
    <InfoLinkLabelContext value="heading">
      <h2 id="heading">Gateways</h2>
      <Link variant="info" fontSize="heading-l" color="inverted">
        Info
      </Link>
      <Link variant="info" ariaLabel="Info about users">
        Info
      </Link>
    </InfoLinkLabelContext>,
  );
  const link = screen.getByRole('button').first();
  // The pattern leaves open what stands between the two texts, where the link puts its hidden
  // colon.
  await expect.element(link).toHaveAccessibleName(/^Info\b.+\bGateways$/);
  // The size asked for was "heading-l"; an info link keeps its own, and drops the inverted colour
  // as well.
  await expect.element(link).toHaveStyle({ fontSize: '12px' });
  expect(byKey(screen.container, 'color-inverted')).toBeNull();
  await expect
    .element(screen.getByRole('button', { name: 'Info about users' }))
    .toBeInTheDocument();
  await expectAccessible(screen.container);
});

test('an address that runs a script is refused, one that does nothing does nothing', async () => {
  const [harmful, empty] = ['javascript:alert(1)', 'javascript:void(0)'];
  // React logs an error that is thrown while rendering, which would clutter the output of a test
  // that expects it.
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  await expect(render(<Link href={harmful} />)).rejects.toThrow(
    'A javascript: URL was blocked as a security precaution.',
  );

  const onFollow = vi.fn();
  const screen = await render(
    <Link href={empty} onFollow={onFollow}>
      Retry
    </Link>,
  );
  const address = location.href;
  // Found as a link and not as a button, since the anchor still has an address, "#". The owner
  // hears of the click, but its default is prevented and the page stays.
  await screen.getByRole('link').click();
  expect(onFollow).toHaveBeenCalledOnce();
  expect(location.href).toBe(address);
});

/**
 * Replaces just the id in the funnel around it. Undefined stands for a form that is not running.
 */
function RunningForm({ id, children }: { id: string | undefined; children: ReactNode }) {
  const funnel = useContext(FunnelContext);
  return <FunnelContext value={{ ...funnel, funnelInteractionId: id }}>{children}</FunnelContext>;
}

test('only a running form hears of help and of ways out', async () => {
  const help = vi.spyOn(FunnelReporter, 'helpPanelInteracted');
  const exit = vi.spyOn(FunnelReporter, 'externalLinkInteracted');
  // The first link is both info and external, to show that it is reported once, as help. The third
  // is neither and must not be reported. None has an address, so clicking opens nothing.
  const links = (id: string | undefined) => (
    <RunningForm id={id}>
      <Link variant="info" external>
        Info
      </Link>
      <Link external>Manual</Link>
      <Link>Retry</Link>
    </RunningForm>
  );
  const screen = await render(links(undefined));
  const clickAll = async () => {
    for (const link of screen.getByRole('button').all()) await link.click();
  };
  await clickAll();
  expect(help).not.toHaveBeenCalled();
  expect(exit).not.toHaveBeenCalled();

  await screen.rerender(links('form-1'));
  await clickAll();
  // A report holds a selector instead of the element. Looking it up while the links are still on
  // the page proves that it leads to the link that was clicked. The calls also cover the first
  // round, which added none.
  const reported = [help, exit].map(({ mock }) =>
    mock.calls.map(([input]) => document.querySelector(input.elementSelector)?.textContent),
  );
  expect(reported).toEqual([
    [expect.stringContaining('Info')],
    [expect.stringContaining('Manual')],
  ]);
});
