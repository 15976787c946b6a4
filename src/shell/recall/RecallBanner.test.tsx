import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { setProject } from '../../core/store/slices/project.ts';
import { setViewport } from '../../core/store/slices/view.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { RecallBanner } from './RecallBanner.tsx';

initTranslations();

const desktop = { width: 1400, height: 900 };
const phone = { width: 390, height: 844 };

test.each([
  ['/a/@assets/pump/@details', desktop, true, true],
  ['/a/@assets/pump/motor/@details', desktop, true, false],
  ['/a/@assets', phone, true, true],
  ['/a/@assets/pump/@details', phone, true, false],
  ['/a/@gateways', desktop, true, false],
  ['/a/@assets/pump/@details', desktop, false, false],
])(
  'on %s, %j, with a recall: %s, it shows: %s',
  async (path, viewport, HasRecallEvent, isShown) => {
    const store = await getStore();
    store.dispatch(setProject({ Name: 'p', HasRecallEvent }));
    store.dispatch(setViewport(viewport));
    window.history.pushState(null, '', `#${path}`);
    const { container } = await renderInApp(<RecallBanner />);
    expect(container.textContent !== '').toBe(isShown);
    expect(page.getByRole('link').elements()).toHaveLength(isShown ? 1 : 0);
  },
);
