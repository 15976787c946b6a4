/*
 * Checks the DOM helpers against real elements and computed styles: the ways up the tree, across
 * layers and past clipping or transformed ancestors, and the parsing of CSS fallbacks. Elements
 * are rendered with ids and looked up by them, so expected results can be compared by id or
 * identity.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import {
  containsAcrossPortals,
  findAncestor,
  findFixedContainingBlock,
  listClippingAncestors,
  resolveCssVarFallback,
} from './elements.ts';

// Brings back the real CSS.supports, which the last test replaces.
afterEach(() => vi.restoreAllMocks());

const byId = (id: string) => document.getElementById(id);

test('a layer at the end of the page belongs to the element that it names', async () => {
  await render(
    <>
      <div id="form">
        <div id="section">
          <button id="trigger" type="button" />
        </div>
      </div>
      <div id="dialog" data-qorui-referrer-id="trigger">
        <button id="menu-trigger" type="button" />
      </div>
      <div data-qorui-referrer-id="menu-trigger">
        <i id="menu-item" />
      </div>
      <div data-qorui-referrer-id="gone">
        <i id="orphan" />
      </div>
    </>,
  );
  // From menu-item the way leads to its layer's referrer, menu-trigger, which is inside dialog.
  // The dialog names trigger, which is inside section, so both contain menu-item. The layer of
  // orphan names an element that doesn't exist, and the search ends there.
  const answers = ['trigger', 'menu-trigger', 'menu-item', 'orphan'].map((id) => [
    id,
    containsAcrossPortals(byId('section'), byId(id)),
    containsAcrossPortals(byId('dialog'), byId(id)),
  ]);
  expect(answers).toEqual([
    ['trigger', true, false],
    ['menu-trigger', true, true],
    ['menu-item', true, true],
    ['orphan', false, false],
  ]);
  expect(containsAcrossPortals(byId('section'), window)).toBe(false);
});

test('the way up passes over drawings', async () => {
  await render(
    <div id="row">
      <svg aria-hidden="true" data-mark>
        <path id="line" />
      </svg>
    </div>,
  );
  const line = byId('line');
  // The test accepts anything, yet path and svg are skipped because they aren't HTMLElements.
  expect(line && findAncestor(line, () => true)).toBe(byId('row'));
});

test('ancestors that cut off or hold fixed elements are found, nearest first', async () => {
  await render(
    <div id="scroller" style={{ overflow: 'auto' }}>
      <div id="moved" style={{ transform: 'translateX(1px)' }}>
        <div id="clip" style={{ overflowX: 'hidden' }}>
          <i id="inner" />
        </div>
      </div>
    </div>,
  );
  const inner = byId('inner') ?? document.body;
  // An overflow set on one axis is enough: the computed shorthand of clip is no longer "visible".
  // The list leaves out moved, which is transformed but cuts nothing off.
  expect(listClippingAncestors(inner).map((it) => it.id)).toEqual(['clip', 'scroller']);
  expect(findFixedContainingBlock(inner)).toBe(byId('moved'));
  expect(findFixedContainingBlock(byId('scroller') ?? inner)).toBeUndefined();
});

// Parentheses are counted from the last "var(", so the one closing rgb doesn't end the fallback.
// In the nested case the last "var(" is the inner one, which gives 12px. Without a comma or a
// closing parenthesis the value comes back whole.
test.each([
  ['var(--a, #fff)', '#fff'],
  ['var(--a, rgb(0, 28, 36))', 'rgb(0, 28, 36)'],
  ['var(--a, var(--b, 12px))', '12px'],
  ['var(--a)', 'var(--a)'],
  ['calc(1px, 2px)', 'calc(1px, 2px)'],
  ['var(--a, 1px', 'var(--a, 1px'],
])('without custom properties %s means %s', (value, fallback) => {
  expect(resolveCssVarFallback(value)).toBe(value);
  vi.spyOn(CSS, 'supports').mockReturnValue(false);
  expect(resolveCssVarFallback(value)).toBe(fallback);
});
