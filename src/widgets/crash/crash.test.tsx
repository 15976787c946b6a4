/*
 * Makes components throw beneath an `ErrorBoundary` and checks what is shown in their place and
 * what reaches the log. The clock stands still, so the interval between two logs can be tested to
 * the millisecond. What was logged is read from the requests that the test service has recorded.
 */
import { type ReactNode, useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { browserPage } from '../../core/context/page.ts';
import { createTestService } from '../../core/service/testing.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { ErrorBoundary } from './ErrorBoundary.tsx';

initTranslations();
const service = await createTestService();

/**
 * Without a stamp the last log counts as sent at 0, and 0 + 900,000 is far below this time, so a
 * first crash is logged.
 */
const now = 1_700_000_000_000;
/**
 * Has to equal the key in `CrashReporter`, which is not exported.
 */
const stamp = 'sendCrashLogsTimestamp';

beforeEach(() => {
  vi.spyOn(Date, 'now').mockReturnValue(now);
  // React reports each failure of its own accord.
  vi.spyOn(console, 'error').mockReturnValue();
  // As the clock stands still, a stamp left by an earlier test would be `now` itself and keep the
  // next crash out of the log.
  localStorage.removeItem(stamp);
  service.signIn();
  service.answerWith(() => ({}));
});

/**
 * Throws while rendering, which is what an error boundary catches. A throw in an event handler
 * would pass it by, so the button in `Panel` only changes state.
 */
function Failing({ failure }: { failure: unknown }): ReactNode {
  throw failure;
}

/** What the log got to know. */
const logged = () =>
  service.requests.map(({ body }) => {
    // The payload is JSON inside the JSON of the body, so it is parsed separately. One event is
    // read from each request.
    const [event] = (body as { LogEventList: { EventPayload: string }[] }).LogEventList;
    return JSON.parse(event?.EventPayload ?? '');
  });

/**
 * A locator searches anew at each use, so it can be made before anything is rendered.
 */
const reading = page.getByText('Temperature');

test('a crash shows the crash page, which starts the app anew', async () => {
  // No store, no router: the root has only the texts.
  const screen = await render(
    <ErrorBoundary showErrorPage bootstrapErrorPage>
      <Failing failure={new TypeError('No sensor')} />
    </ErrorBoundary>,
  );
  await expect.element(page.getByRole('heading', { name: "Can't load the page" })).toBeVisible();
  await expectAccessible(screen.container);
  await userEvent.click(page.getByRole('button', { name: 'Reload page' }));
  // The path alone is opened, so a route in the hash that led to the crash is left behind.
  expect(browserPage.open).toHaveBeenCalledWith(location.pathname);

  // The stamp is written after the log call has settled, so once it is there the request can be
  // read without further waiting.
  await vi.waitFor(() => expect(localStorage.getItem(stamp)).toBe(String(now)));
  // In the pattern `.` does not match a line break: the line right after the heading has to name
  // this test, which fails if the heading is put before a stack that already begins with it.
  expect(logged()).toMatchObject([
    {
      occasion: 'APP_CRASH',
      severity: 'ERROR',
      message: expect.stringMatching(/^TypeError: No sensor\n.*crash\.test/),
      parameters: {
        errorName: 'TypeError',
        errorMessage: 'No sensor',
        componentStack: expect.stringContaining('Failing'),
      },
    },
  ]);
});

function Panel() {
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setHasFailed(!hasFailed)}>
        Refresh
      </button>
      <ErrorBoundary>{hasFailed ? <Failing failure="gone" /> : 'Temperature'}</ErrorBoundary>
    </>
  );
}

test('a part without a crash page only goes, and the rest works on', async () => {
  await render(<Panel />);
  await expect.element(reading).toBeVisible();
  await userEvent.click(page.getByRole('button'));
  await expect.element(reading).not.toBeInTheDocument();
  await userEvent.click(page.getByRole('button'));
  // The second click brings back children that would render, but `retryOn` is undefined before and
  // after, so the boundary keeps its failure and shows nothing.
  expect(reading.elements()).toEqual([]);
});

const circular: { self?: object } = {};
// `JSON.stringify` throws on a circle, which leads `toJson` to `String`. For undefined it returns
// undefined, with the same outcome.
circular.self = circular;

const PageOf = ({ pump }: { pump: string }) => (
  <ErrorBoundary showErrorPage retryOn={pump}>
    {pump === 'odd' ? <Failing failure="odd" /> : `Pump ${pump}`}
  </ErrorBoundary>
);

test('what failed on one page is tried again on the next', async () => {
  const screen = await render(<PageOf pump="odd" />);
  const failure = page.getByRole('heading', { name: "Can't load the page" });
  // The same `retryOn` does not clear the failure; the change to "2" below does.
  await screen.rerender(<PageOf pump="odd" />);
  await expect.element(failure).toBeVisible();
  await screen.rerender(<PageOf pump="2" />);
  await expect.element(page.getByText('Pump 2')).toBeVisible();
  await screen.rerender(<PageOf pump="odd" />);
  await expect.element(failure).toBeVisible();
});

test.each([
  ['gone', '"gone"'],
  [{ code: 4 }, '{"code":4}'],
  [undefined, 'undefined'],
  [circular, '[object Object]'],
])('the thrown value %o is logged as %s', async (failure, otherError) => {
  await render(
    <ErrorBoundary>
      <Failing failure={failure} />
    </ErrorBoundary>,
  );
  await vi.waitFor(() => expect(logged()).toHaveLength(1));
  const [{ message, parameters }] = logged();
  expect(message).toBe('');
  expect(parameters).toMatchObject({ otherError });
  expect(parameters).not.toHaveProperty('errorName');
});

// The limit itself is still too early: now - 900,000 + 900,000 is not less than now, while one
// millisecond more is enough. An unreadable stamp counts as 0 and lets the crash through.
test.each([
  ['a minute ago', false, now - 60_000],
  ['15 minutes ago', false, now - 900_000],
  ['more than 15 minutes ago', true, now - 900_001],
  ['at a time that nobody can read', true, 'abc'],
])('a crash is logged when the last one was logged %s: %s', async (_, isLogged, last) => {
  localStorage.setItem(stamp, String(last));
  await render(
    <ErrorBoundary>
      <Failing failure="gone" />
    </ErrorBoundary>,
  );
  // A log that must not come cannot be waited for, so it gets 50 real milliseconds to show up;
  // only `Date.now` is frozen, not the timers.
  if (isLogged) await vi.waitFor(() => expect(localStorage.getItem(stamp)).toBe(String(now)));
  else await new Promise((resolve) => setTimeout(resolve, 50));
  expect(logged()).toHaveLength(isLogged ? 1 : 0);
});

test('a crash is logged also where nothing can be stored', async () => {
  const refuse = () => {
    throw new DOMException('No storage');
  };
  // The methods of `localStorage` live on the prototype, so they are replaced there.
  vi.spyOn(Storage.prototype, 'getItem').mockImplementation(refuse);
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(refuse);
  vi.spyOn(console, 'warn').mockReturnValue();
  await render(
    <ErrorBoundary>
      <Failing failure="gone" />
    </ErrorBoundary>,
  );
  // Reading fails before the log is sent and saving fails after it, so once both texts are there
  // the request has been made. React's own reports may stand among them.
  await vi.waitFor(() =>
    expect(vi.mocked(console.error).mock.calls.map(([text]) => text)).toEqual(
      expect.arrayContaining([
        'Error while reading send logs timestamps: ',
        'Error while saving send logs timestamps: ',
      ]),
    ),
  );
  expect(logged()).toHaveLength(1);
});
