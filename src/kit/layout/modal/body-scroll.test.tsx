import { expect, test } from 'vitest';
import { disableBodyScroll, getScrollbarSize, restoreBodyScroll } from './body-scroll.ts';

test('the page keeps its width when its scrollbar goes', () => {
  // Tests run without scrollbars. A border takes room from the content just the same.
  const bars = document.createElement('style');
  bars.textContent = 'body > div { border: solid; border-width: 0 12px 9px 0 }';
  document.head.append(bars);
  const { style } = document.body;
  style.paddingRight = '5px';

  // No scrollbar: nothing to make up for.
  disableBodyScroll();
  expect(style.paddingRight).toBe('5px');
  restoreBodyScroll();

  style.width = 'calc(100% - 12px)';
  disableBodyScroll();
  expect(style.paddingRight).toBe('17px');
  restoreBodyScroll();
  expect(style.paddingRight).toBe('5px');
  expect(getScrollbarSize()).toEqual({ width: 12, height: 9 });
});
