/*
 * Follows sessions and users through the client: how long a session lasts, what the cookies carry
 * over to the next page load, and what happens to a cookie that can't be read. A second
 * startBuffer in the same test plays the next load, with the cookies as the only link between the
 * two. The cookies are therefore deleted before and after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startBuffer } from '../testing.ts';

const NIL = '00000000-0000-0000-0000-000000000000';
/**
 * A random UUID of version 4: the third group begins with 4, the fourth with 8, 9, a or b.
 */
const UUID = /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/;

function forgetCookies() {
  for (const name of ['jyd_s', 'jyd_s_monitor', 'jyd_u']) {
    // biome-ignore lint/suspicious/noDocumentCookie: as the client writes them
    document.cookie = `${name}=; Path=/; Domain=${location.hostname}; Max-Age=0`;
  }
}
beforeEach(forgetCookies);
afterEach(() => {
  forgetCookies();
  vi.useRealTimers();
});

/** A new load of the page by a user who allows cookies. */
const loadPage = (settings = {}) => startBuffer({ allowCookies: true, ...settings });

const cookieNames = () => document.cookie.split('; ').map((pair) => pair.split('=')[0]);

test('a session lasts while events keep coming, and the next one begins after a pause', () => {
  vi.useFakeTimers();
  const { buffer, events } = startBuffer({ sessionLengthSeconds: 60 });
  const first = buffer.getSession()?.sessionId;
  expect(first).toMatch(UUID);
  vi.advanceTimersByTime(50_000);
  buffer.recordEvent('a', {});
  // The event at 50 s moved the expiry to 110 s, so at 100 s the session is still the first.
  vi.advanceTimersByTime(50_000);
  expect(buffer.getSession()?.sessionId).toBe(first);

  // Now 110.001 s have passed, one millisecond too many. The new session counts its own start
  // event and "b", which makes 2.
  vi.advanceTimersByTime(10_001);
  buffer.recordEvent('b', {});
  expect(buffer.getSession()).toMatchObject({ eventCount: 2 });
  expect(buffer.getSession()?.sessionId).not.toBe(first);
  const start = 'com.hexmar.rum.session_start_event';
  expect(events.map(({ type }) => type)).toEqual([start, 'a', start, 'b']);
});

test('without cookies nothing is written, and the user stays unknown', () => {
  const { buffer } = startBuffer();
  buffer.recordPageView('/pumps');
  expect(buffer.getUserDetails().userId).toBe(NIL);
  expect(cookieNames()).not.toContain('jyd_u');
  expect(cookieNames()).not.toContain('jyd_s');
});

test('with cookies the next load goes on with user, session and page', () => {
  const before = loadPage().buffer;
  // Page ids outside Latin-1 would make btoa throw if encodeSession didn't escape them.
  before.recordPageView('/Kühlung/泵 1');
  const { buffer, events } = loadPage();
  expect(buffer.getUserDetails()).toEqual(before.getUserDetails());
  expect(buffer.getUserDetails().userId).toMatch(UUID);

  buffer.recordPageView('/Kühlung/泵 1');
  // The resumed page is the current one already, and the session goes on without a new start
  // event.
  expect(events).toEqual([]);
  buffer.recordPageView('/next');
  expect(events[0]?.details).toMatchObject({
    pageInteractionId: '/next-1',
    parentPageInteractionId: '/Kühlung/泵 1-0',
  });
  // The session start and the first page view come from the earlier load, "/next" from this one.
  expect(buffer.getSession()?.eventCount).toBe(3);
});

test('cookies keep to the settings of name and user', () => {
  const cookieAttributes = {
    unique: true,
    domain: location.hostname,
    path: '/',
    sameSite: 'Strict',
    secure: true,
  };
  const { buffer } = loadPage({ cookieAttributes, userIdRetentionDays: 0 });
  buffer.recordEvent('a', {});
  // With unique set, the id of the app monitor is part of the cookie's name.
  expect(cookieNames()).toContain('jyd_s_monitor');
  expect(cookieNames()).not.toContain('jyd_u');
  expect(buffer.getUserDetails().userId).toBe(NIL);
});

// In order: no base64, no JSON, no object, a missing count, a count that is text, and a page whose
// id is a number.
test.each([
  'no base64!',
  btoa('no JSON'),
  btoa('null'),
  btoa('{"sessionId":"a","record":true}'),
  btoa('{"sessionId":"a","record":true,"eventCount":"1"}'),
  btoa('{"sessionId":"a","record":true,"eventCount":1,"page":{"pageId":7}}'),
])('a session cookie "%s" that no client has written is ignored', (value) => {
  // biome-ignore lint/suspicious/noDocumentCookie: as somebody may write it by hand
  document.cookie = `jyd_s=${value}; Path=/; Domain=${location.hostname}`;
  // Makes sure that the cookie was really set, or the test would pass without trying anything.
  expect(cookieNames()).toContain('jyd_s');
  const { buffer } = loadPage();
  buffer.recordPageView('/pumps');
  expect(buffer.getSession()).toMatchObject({
    sessionId: expect.stringMatching(UUID),
    eventCount: 2,
  });
});
