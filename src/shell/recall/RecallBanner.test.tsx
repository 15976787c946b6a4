import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { setProject } from '../../core/store/slices/project.ts';
import { getStore } from '../../core/store/store.ts';
import { type Device, showOn } from '../../widgets/testing.tsx';
import { RecallBanner } from './RecallBanner.tsx';

test.each<[string, Device, boolean, boolean]>([
  ['/a/@assets/pump/@details', 'desktop', true, true],
  ['/a/@assets/pump/motor/@details', 'desktop', true, false],
  ['/a/@assets', 'phone', true, true],
  ['/a/@assets/pump/@details', 'phone', true, false],
  ['/a/@gateways', 'desktop', true, false],
  ['/a/@assets/pump/@details', 'desktop', false, false],
])(
  'on %s, on a %s, with a recall: %s, it shows: %s',
  async (path, device, HasRecallEvent, isShown) => {
    const store = await getStore();
    store.dispatch(setProject({ Name: 'p', HasRecallEvent }));
    showOn(device);
    window.history.pushState(null, '', `#${path}`);
    const { container } = await renderInApp(<RecallBanner />);
    expect(container.textContent !== '').toBe(isShown);
    expect(page.getByRole('link').elements()).toHaveLength(isShown ? 1 : 0);
  },
);
