/*
 * Lays the bar out in a real browser at a width of 390 px and reads from the positions whether the
 * title stands between the buttons or above them. The German labels differ in length, so both
 * layouts occur.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { initTranslations } from '../../i18n/translations.ts';
import { showOn } from '../testing.tsx';
import { FullscreenHeaderBar } from './FullscreenHeaderBar.tsx';

initTranslations();

test.each([
  ['Zurück', undefined, 'Standort', 'between'],
  ['Abbrechen', undefined, 'Gateway hinzufügen', 'between'],
  ['Abbrechen', 'Hinzufügen', 'Anomaliebehebung abschließen', 'above'],
])(
  'between "%s" and "%s" the title "%s" stands %s the buttons, and is whole',
  async (cancel, confirm, title, place) => {
    showOn('phone');
    const screen = await renderInApp(
      <div style={{ width: 390 }}>
        <FullscreenHeaderBar
          title={title}
          cancelButton={{ children: cancel }}
          confirmButton={confirm ? { children: confirm } : undefined}
        />
      </div>,
    );
    const heading = page.getByRole('heading', { name: title }).element();
    const button = screen.getByRole('button', { name: cancel }).element();
    // Side by side, the title and the button overlap in height, so the title's bottom edge lies
    // below the button's top.
    const isAbove = heading.getBoundingClientRect().bottom <= button.getBoundingClientRect().top;
    expect(isAbove ? 'above' : 'between').toBe(place);
    // A text that is cut off would make the scroll width larger than the client width.
    expect(heading.scrollWidth).toBeLessThanOrEqual(heading.clientWidth);
    showOn('desktop');
  },
);
