/*
 * Mounts the start-up hooks in a real browser page and checks what they leave in the store,
 * localStorage and the document. Root runs the hooks and Dialog holds the layout back, while the
 * last two tests resize the window and read view.mobile.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { initTranslations } from '../../i18n/translations.ts';
import { PartnerBrandId } from '../../settings.ts';
import { createTestService } from '../service/testing.ts';
import { updateProjectConfig } from '../store/slices/project-config.ts';
import { type AppContext, useAppContext } from './app-context.tsx';
import { useOpenDialog } from './open-dialogs.ts';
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

function Dialog({ isOpen }: { isOpen: boolean }) {
  useOpenDialog(isOpen);
  return null;
}

test('the page follows its installation, window and brand', async () => {
  const { store, answerWith } = await createTestService();
  answerWith(() => ({ body: { updates: {} } }));
  store.dispatch(updateProjectConfig({ projectStyle: { id: PartnerBrandId } }));
  localStorage.clear();
  // usePageTitle skips a missing link, so this one has to be in the document before the effect
  // runs.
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

test('the keyboard of a tablet leaves the page as it is', async () => {
  const { store, answerWith } = await createTestService();
  answerWith(() => ({ body: { updates: {} } }));
  await page.viewport(800, 1180);
  const screen = await renderInApp(
    <>
      <Root />
      <input />
    </>,
  );
  const resizeTo = async (width: number, height: number) => {
    // Listens before the size changes, so the event can't be missed. The listener of useViewport
    // was added earlier and so has run by the time this one resolves.
    const resized = new Promise((resolve) => addEventListener('resize', resolve, { once: true }));
    await page.viewport(width, height);
    await resized;
  };
  await page.getByRole('textbox').click();
  // The input has the focus, the width is still 800 and 700 is below the stored 1180, so this
  // passes for the keyboard and the store keeps 1180.
  await resizeTo(800, 700);
  expect(store.getState().view.mobile).toBe(false);
  // A changed width, 700 after the stored 800, is no keyboard, even while the input has the focus.
  await resizeTo(700, 800);
  expect(store.getState().view.mobile).toBe(true);
  await resizeTo(1400, 900);
  expect(store.getState().view.mobile).toBe(false);
  await screen.unmount();
});

test('a window that gets narrow changes the screen only after the dialog over it is closed', async () => {
  const { store, answerWith } = await createTestService();
  answerWith(() => ({ body: { updates: {} } }));
  const screen = await renderInApp(<Root />);
  // A second React root will do, as the set of open dialogs belongs to the module.
  const dialog = await renderInApp(<Dialog isOpen />);
  const resized = new Promise((resolve) => addEventListener('resize', resolve, { once: true }));
  await page.viewport(390, 844);
  await resized;
  expect(store.getState().view.mobile).toBe(false);
  // Closing calls the update of useViewport, which reads the 390 by 844 window without another
  // resize event.
  await dialog.rerender(<Dialog isOpen={false} />);
  expect(store.getState().view.mobile).toBe(true);
  await page.viewport(1400, 900);
  await screen.unmount();
});
