/**
 * Reads a browser's name and version, its system and the kind of device out of a user agent
 * string. Two ordered tables of patterns go through one search, which stops at the first match, so
 * the order of their rows decides where several would fit. The device is told by tests of its own.
 * System versions are then put in one form: Windows NT numbers become release names, and
 * underscores elsewhere become dots.
 */
interface UserAgent {
  browserName?: string;
  browserVersion?: string;
  osName?: string;
  osVersion?: string;
  deviceType: 'mobile' | 'tablet' | 'desktop';
}

/** What a browser's own text says of it. What the text leaves open is missing. */
export function parseUserAgent(text: string): UserAgent {
  const [browserName, browserVersion] = findFirst(browsers, text);
  const [osName, osVersion] = findFirst(systems, text);
  return {
    browserName,
    browserVersion,
    osName,
    osVersion: osName === 'Windows' ? windowsVersion(osVersion) : osVersion?.replaceAll('_', '.'),
    deviceType: deviceType(text),
  };
}

type Names = [name: string, pattern: RegExp][];

// Each pattern captures the version. The order counts: most browsers also name those that they are like.
const browsers: Names = [
  ['Edge', /\b(?:Edg|EdgA|EdgiOS|Edge)\/([\d.]+)/],
  ['Opera', /\b(?:OPR|OPT|OPiOS)\/([\d.]+)/],
  ['Samsung Internet', /\bSamsungBrowser\/([\d.]+)/],
  ['Firefox', /\b(?:Firefox|FxiOS)\/([\d.]+)/],
  ['Android WebView', /; wv\).* Chrome\/([\d.]+)/],
  ['Chrome', /(?:\b|Headless)(?:Chrome|CriOS)\/([\d.]+)/],
  ['Safari', /\bVersion\/([\d.]+).* Safari\//],
  ['iOS WebView', /\b(?:iPhone|iPad|iPod)\b.* AppleWebKit\/([\d.]+)/],
];

/**
 * Android has to come before Linux, as its text usually names both. The Linux pattern captures
 * nothing, so that system has no version.
 */
const systems: Names = [
  ['Windows', /\bWindows NT ([\d.]+)/],
  ['iOS', /\b(?:iPhone|iPad|iPod)\b.*? OS ([\d_]+)/],
  ['macOS', /\bMac OS X ([\d_.]+)/],
  ['Android', /\bAndroid(?: ([\d.]+))?/],
  ['Chrome OS', /\bCrOS \S+ ([\d.]+)/],
  ['Linux', /\bLinux\b/],
];

function findFirst(names: Names, text: string): [name?: string, version?: string] {
  for (const [name, pattern] of names) {
    const match = pattern.exec(text);
    if (match) return [name, match[1]];
  }
  return [];
}

/**
 * "6.3" becomes "8.1"; a number outside the table, such as "6.0", is passed on as it is.
 */
const windowsVersion = (kernel = '') =>
  ({ '6.1': '7', '6.2': '8', '6.3': '8.1', '10.0': '10' })[kernel] ?? kernel;

function deviceType(text: string): UserAgent['deviceType'] {
  // Tablets are asked for first, since an iPad's text can say "Mobile" too.
  if (/\biPad\b|\bTablet\b/.test(text)) return 'tablet';
  if (/\bMobile\b|\biPhone\b|\biPod\b/.test(text)) return 'mobile';
  // Android without "Mobile" in its text counts as a tablet.
  return /\bAndroid\b/.test(text) ? 'tablet' : 'desktop';
}
