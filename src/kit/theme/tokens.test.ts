/*
 * Reads the stylesheets as text and checks the tokens without a browser. `tokensOf` picks a
 * selector's declarations, `contrast` turns two colours into a ratio, and `weakPairs` names the
 * pairs that fall short. Modes and contexts are laid over the light tokens, as the cascade would
 * do. The later tests compare names and look for colours written outside the theme.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { describe, expect, test } from 'vitest';
import { colorPairs } from './color-pairs.ts';

/**
 * Ends in a slash, so file names can be put right behind it.
 */
const source = fileURLToPath(new URL('../..', import.meta.url));
/**
 * Comments are cut out first, since braces or token names in them would be taken for code.
 */
const read = (file: string) =>
  readFileSync(`${source}${file}`, 'utf8').replace(/\/\*.*?\*\//gs, '');

type Tokens = Record<string, string>;

/** The tokens that the rules for one selector set. */
function tokensOf(css: string, selector: string): Tokens {
  const rules = [...css.matchAll(/([^{}]+)\{([^{}]*)\}/g)].filter(([, selectors = '']) =>
    selectors.split(',').some((it) => it.trim() === selector),
  );
  const declarations = rules.flatMap(([, , body = '']) => [
    ...body.matchAll(/(--[\w-]+):([^;]+);/g),
  ]);
  // For a name set twice the last value stays, as in the cascade.
  return Object.fromEntries(declarations.map(([, name = '', value = '']) => [name, value.trim()]));
}

const modes = read('kit/theme/modes.css');
const light = tokensOf(read('kit/theme/tokens.css'), ':root');
const dark = { ...light, ...tokensOf(modes, '.qorui-dark-mode') };

/**
 * Relative luminance as WCAG defines it, from 0 for black to 1 for white. The offsets 1, 3 and 5
 * skip the "#" and take two digits for each channel.
 */
function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const share = Number.parseInt(color.slice(at, at + 2), 16) / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/**
 * Sorting makes the order of the two colours irrelevant. Black and white give 1.05 / 0.05 = 21,
 * equal colours give 1.
 */
function contrast(tokens: Tokens, front: string, surface: string): number {
  const [darker = 0, lighter = 0] = [front, surface]
    .map((name) => {
      const color = tokens[`--qorui-color-${name}`] ?? '';
      // Without this a missing or non-hex value would become NaN, and as NaN is never less than
      // the limit, the pair would count as strong enough.
      if (!/^#[0-9a-f]{6}$/.test(color)) throw new Error(`${name} is no plain colour: "${color}"`);
      return luminance(color);
    })
    .sort((a, b) => a - b);
  return (lighter + 0.05) / (darker + 0.05);
}

const weakPairs = (tokens: Tokens, pairs = colorPairs) =>
  pairs
    .filter((pair) => contrast(tokens, pair.front, pair.surface) < pair.contrast)
    .map(({ front, surface }) => `${front} on ${surface}`);

describe('what stands on a surface can be told from it', () => {
  test('in light colours, but for the published border colours of fields', () => {
    // The list is exact: another weak pair fails the test, and so does one of these once it is
    // strong enough.
    expect(weakPairs(light)).toEqual([
      'border-input-default on background-input-default',
      'border-control-default on background-input-default',
      'border-input-default on background-container-content',
      'border-control-default on background-container-content',
    ]);
  });

  test('in dark colours', () => {
    expect(weakPairs(dark)).toEqual([]);
  });

  test.each([
    ['flashbar', ['red', 'green', 'blue'].map((color) => `notification-${color}`)],
    ['flashbar-warning', ['notification-yellow']],
    ['top-navigation', ['home-header']],
    ['content-header', ['home-header']],
  ])('in the context "%s", and on what opens from there', (context, surfaces) => {
    const tokens = { ...light, ...tokensOf(modes, `.qorui-context-${context}`) };
    // All fronts are held to 4.5 here, even the focus border, which `colorPairs` asks only 3 of.
    const weak = surfaces.flatMap((surface) =>
      [
        'text-body-default',
        'text-body-secondary',
        'text-heading-default',
        'text-link-default',
        'text-link-hover',
        'text-interactive-default',
        'text-interactive-hover',
        'text-button-normal-default',
        'border-focus',
      ].filter((front) => contrast(tokens, front, `background-${surface}`) < 4.5),
    );
    expect(weak).toEqual([]);
    // What opens inside a context is checked with that context's tokens too.
    const opened = colorPairs.filter(({ surface }) => /floating|dropdown/.test(surface));
    expect(weakPairs(tokens, opened)).toEqual([]);
  });
});

test('dark colours leave none of the light ones behind', () => {
  const own = tokensOf(modes, '.qorui-dark-mode');
  // Compared both ways: a dark token that the light ones lack fails as well.
  const colors = Object.keys(light).filter((name) => /^--qorui-(color|shadow)-/.test(name));
  expect(Object.keys(own).sort()).toEqual(colors.sort());
});

test.each([
  ['the marker', '.qorui-motion-disabled'],
  ["the system's setting", ':root'],
])('by %s nothing moves but the spinner', (_, selector) => {
  // The lookahead leaves out durations that start with "spinner". The selector has to set all the
  // others to 0ms, and no further token.
  const durations = Object.keys(light).filter((name) => /^--qorui-duration-(?!spinner)/.test(name));
  expect(tokensOf(modes, selector)).toEqual(
    Object.fromEntries(durations.map((name) => [name, '0ms'])),
  );
});

/**
 * Backslashes in paths become slashes, so the `kit/theme/` filter below works on Windows too.
 */
const styles = readdirSync(source, { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.css'))
  .map((file) => [file.replaceAll('\\', '/'), read(file)] as const);

test.each(styles)('%s uses only tokens that exist', (_, css) => {
  const used = [
    ...css.matchAll(
      /var\(\s*(--qorui-(?:color|shadow|font|line|space|size|border|radius|layer|duration)-[\w-]+)/g,
    ),
  ];
  // Looked up among the light tokens alone, so a token set only by a mode or context counts as
  // missing.
  expect(used.map(([, name = '']) => name).filter((name) => !(name in light))).toEqual([]);
});

// The theme's own files are left out, as the colours are defined there.
test.each(styles.filter(([file]) => !file.startsWith('kit/theme/')))(
  '%s takes its colours from the tokens',
  (_, css) => {
    expect(css.match(/#[0-9a-f]{3,8}\b|\b(?:rgb|hsl)a?\(/gi) ?? []).toEqual([]);
  },
);
