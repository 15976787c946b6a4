/*
 * Feeds parseUserAgent the user agent texts of common browsers and devices and compares browser,
 * system and device type with one readable line per case. The last case shows what remains when
 * nothing is recognised: no names, no versions, and a desktop.
 */
import { expect, test } from 'vitest';
import { parseUserAgent } from './user-agent.ts';

const webKit = 'AppleWebKit/605.1.15 (KHTML, like Gecko)';
const blink = 'AppleWebKit/537.36 (KHTML, like Gecko)';
/**
 * Windows is expected under its product name: NT 10.0 as 10, NT 6.1 as 7.
 */
const windows = 'Windows NT 10.0; Win64; x64';
/**
 * The underscores of the version are expected back as dots, 17_5_1 as 17.5.1.
 */
const iphone = 'iPhone; CPU iPhone OS 17_5_1 like Mac OS X';

// Many texts name several browsers. Edge, Opera and Samsung Internet also carry a Chrome token,
// and Chrome on iOS carries Safari's, so the more specific token has to win. On Android, "Mobile"
// separates phones from tablets in the Chrome-like cases: the SM-X710 text lacks it and counts as
// a tablet. A web view on iOS has no Version token, so its version is that of AppleWebKit,
// 605.1.15.
test.each([
  [`(${windows}) ${blink} Chrome/126.0.0.0 Safari/537.36`, 'Chrome 126.0.0.0, Windows 10, desktop'],
  [
    `(${windows}) ${blink} Chrome/126.0.0.0 Safari/537.36 Edg/126.0.2592.68`,
    'Edge 126.0.2592.68, Windows 10, desktop',
  ],
  [
    `(${windows}) ${blink} Chrome/125.0.0.0 Safari/537.36 OPR/111.0.0.0`,
    'Opera 111.0.0.0, Windows 10, desktop',
  ],
  [
    '(Windows NT 6.1; Win64; x64; rv:115.0) Gecko/20100101 Firefox/115.0',
    'Firefox 115.0, Windows 7, desktop',
  ],
  [
    `(Macintosh; Intel Mac OS X 10_15_7) ${webKit} Version/17.5 Safari/605.1.15`,
    'Safari 17.5, macOS 10.15.7, desktop',
  ],
  [
    `(X11; Linux x86_64) ${blink} HeadlessChrome/126.0.0.0 Safari/537.36`,
    'Chrome 126.0.0.0, Linux undefined, desktop',
  ],
  [
    `(X11; CrOS x86_64 14541.0.0) ${blink} Chrome/126.0.0.0 Safari/537.36`,
    'Chrome 126.0.0.0, Chrome OS 14541.0.0, desktop',
  ],
  [
    `(Linux; Android 10; K) ${blink} Chrome/126.0.0.0 Mobile Safari/537.36`,
    'Chrome 126.0.0.0, Android 10, mobile',
  ],
  [
    `(Linux; Android 14; SM-X710) ${blink} SamsungBrowser/25.0 Chrome/121.0.0.0 Safari/537.36`,
    'Samsung Internet 25.0, Android 14, tablet',
  ],
  [
    `(Linux; Android 13; Pixel 6 Build/TQ3A.230901.001; wv) ${blink} Version/4.0 Chrome/126.0.6478.71 Mobile Safari/537.36`,
    'Android WebView 126.0.6478.71, Android 13, mobile',
  ],
  ['(Android 14; Tablet; rv:127.0) Gecko/127.0 Firefox/127.0', 'Firefox 127.0, Android 14, tablet'],
  [
    `(${iphone}) ${webKit} Version/17.5 Mobile/15E148 Safari/604.1`,
    'Safari 17.5, iOS 17.5.1, mobile',
  ],
  [
    `(${iphone}) ${webKit} CriOS/126.0.6478.54 Mobile/15E148 Safari/604.1`,
    'Chrome 126.0.6478.54, iOS 17.5.1, mobile',
  ],
  [`(${iphone}) ${webKit} Mobile/15E148`, 'iOS WebView 605.1.15, iOS 17.5.1, mobile'],
  [
    `(iPad; CPU OS 16_6 like Mac OS X) ${webKit} Version/16.6 Mobile/15E148 Safari/604.1`,
    'Safari 16.6, iOS 16.6, tablet',
  ],
  ['probe', 'undefined undefined, undefined undefined, desktop'],
])('%s is %s', (text, known) => {
  const { browserName, browserVersion, osName, osVersion, deviceType } = parseUserAgent(
    `Mozilla/5.0 ${text}`,
  );
  // A part that wasn't found prints as "undefined", so the table can expect a gap too, as with the
  // version of Linux.
  expect(`${browserName} ${browserVersion}, ${osName} ${osVersion}, ${deviceType}`).toBe(known);
});
