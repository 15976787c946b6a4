/*
 * Drives the hash history, the router and `useLayer` together in a real browser, with its own
 * history and address. `openPage` puts a route in the address and renders a small page that prints
 * the route and publishes its history object for the tests to steer. Browser steps finish later
 * than the call that starts them, so the tests wait for the address or the text to settle before
 * they go on.
 */
import { useEffect } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { type HashHistory, type RouteLocation, toPath } from './hash-history.ts';
import { HashRouter, useHistory, useLocation } from './router.tsx';
import { useLayer } from './use-layer.ts';

/**
 * Set by `Page` whenever it renders, so it is usable only after `openPage`. It hides the browser's
 * own object, which is reached here as `window.history`.
 */
let history: HashHistory;

/** What the user sees of the route. */
function Page() {
  history = useHistory();
  const { pathname, search, hash } = useLocation();
  return (
    <>
      <output>{[pathname, search, hash].join(' ')}</output>
      <a href="#/linked?a=1#dialog">Open the plant</a>
      <button type="button" onClick={() => history.push('/pushed')}>
        Push
      </button>
    </>
  );
}

/**
 * Stands in for a dialog or menu over the page, and draws nothing. It stays mounted after `close`,
 * so a second call would show.
 */
function Layer({ close }: { close: () => void }) {
  useLayer(close);
  return null;
}

function Redirect({ to }: { to: string }) {
  const { replace } = useHistory();
  useEffect(() => replace(to), [to, replace]);
  return null;
}

async function openPage(path: string, closeLayer?: () => void) {
  // The address must be set before rendering, because the history reads it when it is created. The
  // null state carries no index, so each test starts counting at 0.
  window.history.pushState(null, '', `#${path}`);
  const screen = await render(
    <HashRouter>
      <Page />
      {closeLayer && <Layer close={closeLayer} />}
    </HashRouter>,
  );
  return {
    ...screen,
    // An `output` element has the role "status".
    shows: (text: string) => expect.element(screen.getByRole('status')).toHaveTextContent(text),
  };
}

beforeEach(() => window.history.pushState(null, '', '#/'));

// Only escapes that browsers add are undone: in `50%25%20%C3%BC` the blank and the letter come
// back, but `%25` stays. `%FF` is no valid UTF-8 and stays as well.
test.each([
  ['/plant/@assets', '/plant/@assets'],
  ['/assets?location-id=%2F%2Fplant#addAsset', '/assets ?location-id=%2F%2Fplant #addAsset'],
  ['/a#editGateway,1,Süd "3" <x>,//a', '/a #editGateway,1,Süd "3" <x>,//a'],
  ['/a#edit@L3BsYW50Ly9oYWxsMQ%3D%3D', '/a #edit@L3BsYW50Ly9oYWxsMQ%3D%3D'],
  ['/assets/50%25%20%C3%BC', '/assets/50%25 ü'],
  ['/broken%FFend', '/broken%FFend'],
  ['', '/'],
])('the address "#%s" opens the route %s', async (path, expected) => {
  const { shows } = await openPage(path);
  await shows(expected);
  if (path) {
    // Pushing the current route does nothing, so the detour is needed to have `path` written to
    // the address and read back.
    history.push('/elsewhere');
    history.push(path);
    await shows(expected);
  }
});

test('links, pushes, Back and typed addresses lead where they say', async () => {
  const { shows, getByRole } = await openPage('/start');
  await userEvent.click(getByRole('link'));
  await shows('/linked ?a=1 #dialog');
  await userEvent.click(getByRole('button'));
  await shows('/pushed');
  history.goBack();
  await shows('/linked ?a=1 #dialog');
  // A typed address makes an entry without an index, which is taken as one further on. Here Back
  // has led from 2 to 1, the typed entry becomes 2, the replacement keeps 2, and the last Back
  // arrives at 1.
  location.hash = '/typed';
  await shows('/typed');
  history.replace('/replaced');
  await shows('/replaced');
  history.goBack();
  await shows('/linked ?a=1 #dialog');
});

test('whoever follows the user hears where he was, and which way he took', async () => {
  const { shows } = await openPage('/start');
  const departures: string[] = [];
  const stop = history.subscribe(({ left, way }) => departures.push(`${way} ${toPath(left)}`));
  history.push('/plant#dialog');
  history.replace('/plant/first#dialog');
  history.goBack();
  await shows('/start');
  window.history.forward();
  await shows('/plant/first #dialog');
  stop();
  // Comes after `stop`, so it must be missing from the list below.
  history.push('/elsewhere');
  expect(departures).toEqual([
    'push /start',
    'redirect /plant#dialog',
    'back /plant/first#dialog',
    'browser /start',
  ]);
});

test('Back first closes what lies over the page, the newest first', async () => {
  const { shows } = await openPage('/first');
  history.push('/start');
  history.push('/page');
  const closed: string[] = [];
  const open = (name: string) => {
    const remove = history.addLayer(() => {
      closed.push(name);
      remove();
    });
  };
  open('dialog');
  open('options');
  for (const expected of [['options'], ['options', 'dialog']]) {
    history.goBack();
    await vi.waitFor(() => expect(closed).toEqual(expected));
    // The refused Back has already moved the address to `/start`. The next one must wait until the
    // history has stepped forward again, or it would fall into that return.
    await vi.waitFor(() => expect(location.hash).toBe('#/page'));
  }
  history.goBack();
  await shows('/start');
  // An open layer holds up Back only; Forward passes it.
  open('dialog');
  window.history.forward();
  await shows('/page');
});

test('Back from the first page closes what lies over it, and only then leaves the program', async () => {
  // This entry lies before the program's first one, to show when Back really leaves.
  window.history.pushState(null, '', '#/another-program');
  const { shows } = await openPage('/first');
  const close = vi.fn(() => remove());
  // At index 0 this pushes a copy of `/first` as index 1, so that Back has a step to take inside
  // the program.
  const remove = history.addLayer(close);
  history.goBack();
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce());
  history.push('/second');
  history.goBack();
  await shows('/first');
  // The user stands on the copy at index 1. Back reaches index 0, which shows the same page, and
  // the history at once takes a second step out.
  history.goBack();
  await shows('/another-program');
});

test('what lies over a page goes with it, but stays when the page only leads on', async () => {
  const close = vi.fn();
  const { shows } = await openPage('/plant', close);
  history.replace('/plant/first');
  await shows('/plant/first');
  history.push('/plant/first#dialog');
  await shows('/plant/first #dialog');
  expect(close).not.toHaveBeenCalled();
  // The push changes the page below, and the redirect follows before React has drawn it. Both
  // together may close the layer only once.
  history.push('/notified');
  history.replace('/notified/first');
  await shows('/notified/first');
  expect(close).toHaveBeenCalledOnce();
});

test('what opens while a page leads on stays over it', async () => {
  const close = vi.fn();
  const { rerender, shows } = await openPage('/plant');
  // `Redirect` stands before `Layer` because effects of siblings run in order: the page has
  // already led on when the layer starts to listen. The layer must therefore take the page below
  // from the history, not from the path it was drawn with.
  await rerender(
    <HashRouter>
      <Page />
      <Redirect to="/plant/first" />
      <Layer close={close} />
    </HashRouter>,
  );
  await shows('/plant/first');
  expect(close).not.toHaveBeenCalled();
});

test('quick steps back close a dialog, and leave address and page together', async () => {
  const { shows } = await openPage('/start');
  history.push('/middle');
  history.push('/page');
  const remove = history.addLayer(() => remove());
  history.goBack();
  await Promise.resolve();
  // Comes while the first Back is still being undone.
  history.goBack();
  // Leaves ample time for the return, which may be tried again after 100 ms.
  await new Promise((resolve) => setTimeout(resolve, 500));
  // Which page the steps end on is left open; address and page only have to agree.
  await shows(location.hash.slice(1));
  const before = location.hash;
  // Shows that the history is not stuck waiting for its own return.
  history.goBack();
  await vi.waitFor(() => expect(location.hash).not.toBe(before));
  await shows(location.hash.slice(1));
});

test('going where one is adds no step back', async () => {
  const { shows, getByRole } = await openPage('/start');
  await userEvent.click(getByRole('button'));
  await userEvent.click(getByRole('button'));
  history.push('/pushed#dialog');
  // Leaves two entries in a row that show `/pushed`, at 1 and 2. Back from 2 finds the same route
  // at 1 and goes on to `/start` by itself.
  history.dropHash();
  await shows('/pushed');
  history.goBack();
  await shows('/start');
});

test('a block holds every way out, and tells where it led', async () => {
  const { shows, getByRole } = await openPage('/before');
  // Entries on both sides of `/settings` give Back and Forward somewhere to lead.
  history.push('/settings');
  history.push('/after');
  history.goBack();
  await shows('/settings');

  const mayLeave = vi.fn(({ pathname }: RouteLocation) => pathname === '/settings');
  const lift = history.block(mayLeave);
  const ways: [() => unknown, string][] = [
    [() => userEvent.click(getByRole('link')), '/linked?a=1#dialog'],
    [() => userEvent.click(getByRole('button')), '/pushed'],
    [() => history.replace('/replaced'), '/replaced'],
    [() => history.goBack(), '/before'],
    [() => window.history.forward(), '/after'],
    [
      () => {
        // Has to be the last way: a typed address makes a new entry and drops `/after`, which
        // Forward needs.
        location.hash = '/typed';
      },
      '/typed',
    ],
  ];
  for (const [leave, target] of ways) {
    mayLeave.mockClear();
    await leave();
    await vi.waitFor(() => expect(mayLeave).toHaveBeenCalled());
    // Exactly one question for each way: the step that undoes a refused one must not ask the guard
    // again.
    expect(mayLeave.mock.calls.map(([location]) => toPath(location))).toEqual([target]);
    await vi.waitFor(() => expect(location.hash).toBe('#/settings'));
    await shows('/settings');
  }

  // The guard judges by pathname, so a dialog over the same page may open despite the block.
  history.push('/settings#dialog');
  await shows('/settings #dialog');
  lift();
  history.replace('/typed');
  await shows('/typed');
});
