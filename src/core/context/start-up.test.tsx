import { expect, test, vi } from 'vitest';
import { initTranslations } from '../../i18n/translations.ts';
import { PartnerBrandId } from '../../settings.ts';
import { createTestService } from '../service/testing.ts';
import { updateProjectConfig } from '../store/slices/project-config.ts';
import { type AppContext, useAppContext } from './app-context.tsx';
import { useBrandMemory, useInstallationId, usePageTitle, useViewport } from './start-up.ts';
import { renderInApp } from './testing.tsx';

initTranslations();

let context: AppContext;

function Root() {
  context = useAppContext();
  useInstallationId();
  useBrandMemory();
  useViewport();
  usePageTitle();
  return null;
}

test('the page follows its installation, window and brand', async () => {
  const { store, answerWith } = await createTestService();
  answerWith(() => ({ body: { updates: {} } }));
  store.dispatch(updateProjectConfig({ projectStyle: { id: PartnerBrandId } }));
  localStorage.clear();
  const icon = document.createElement('link');
  icon.id = 'faviconLinkTag';
  document.head.append(icon);
  await renderInApp(<Root />);

  expect(store.getState().view).toMatchObject({ width: innerWidth, height: innerHeight });
  const { appInstallationId, lastBrand } = JSON.parse(localStorage.preferences);
  expect(appInstallationId).toMatch(
    /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
  );
  expect(lastBrand).toBe(PartnerBrandId);

  const { title } = document;
  context.setBrand(PartnerBrandId);
  await vi.waitFor(() => expect(document.title).not.toBe(title));
  expect(icon.href).toContain('partner');
  icon.remove();
});
