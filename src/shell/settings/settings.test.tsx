/*
 * Tests the settings in a browser, with the app's store and translations, first as a page and then
 * as a dialog on a phone. Store, i18next and address are shared by the tests, so each one starts
 * by putting them back. Steps go through roles and labels as a user would find them; what was
 * saved is then read from the store.
 */
import i18next from 'i18next';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { useAppContext } from '../../core/context/app-context.tsx';
import { renderInApp } from '../../core/context/testing.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { setBulkUserSettings } from '../../core/store/slices/user-settings.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { AlertFlashbar } from '../../widgets/dialogs/AlertFlashbar.tsx';
import { renderPage, showOn } from '../../widgets/testing.tsx';
import { SettingsModal } from './SettingsModal.tsx';
import { SettingsPage } from './SettingsPage.tsx';

initTranslations();

const store = await getStore();

const button = (name: string) => page.getByRole('button', { name, exact: true });
const click = (name: string) => userEvent.click(button(name));
/**
 * Its title keeps the question apart from the settings dialog, as both can be open at once.
 */
const prompt = page.getByRole('dialog', { name: 'Save changes?' });

/** Also reads out what is chosen. */
const field = (name: string) => page.getByRole('button', { name });

/**
 * For larger screens, where the choices have the role option. On a phone they are buttons, which
 * chooseInSheet looks for.
 */
async function choose(setting: string, option: string) {
  await userEvent.click(field(setting));
  await userEvent.click(page.getByRole('option', { name: option }));
}

/**
 * The order is language, length, temperature; the expected arrays below rely on it.
 */
const savedSettings = () => {
  const { language, lengthUnit, temperatureUnit } = store.getState().userSettings;
  return [language, lengthUnit, temperatureUnit];
};

beforeEach(async () => {
  // A test may leave German or French behind, while the next one looks for its buttons by their
  // English names.
  await i18next.changeLanguage('en-US');
  store.dispatch(
    setBulkUserSettings({ language: 'en-US', lengthUnit: 'mm', temperatureUnit: 'celsius' }),
  );
  showOn('desktop');
  // The exit prompt compares a link's path with the current one, so the tests need to start at the
  // address of the settings.
  window.history.pushState(null, '', '#/plant/@settings');
});

describe('on the page', () => {
  // The links cover three kinds of target: another page, a dialog of this page, and signing out.
  beforeEach(async () => {
    await renderInApp(
      <>
        <AlertFlashbar />
        <SettingsPage />
        <a href="#/plant/@gateways?site=1#addGateway">Gateways</a>
        <a href="#/plant/@settings#addAssetClass">Add class</a>
        <a href="#/signout">Sign out</a>
      </>,
    );
  });

  test('only a real change can be saved, and Cancel takes it back', async () => {
    await expect.element(button('Save')).toBeDisabled();
    await choose('Vibration unit', 'Inches');
    await expect.element(button('Save')).toBeEnabled();
    // Choosing the saved value again is no change: omitEqual drops the entry, and hasNewSettings
    // is false.
    await choose('Vibration unit', 'Millimeters');
    await expect.element(button('Save')).toBeDisabled();

    await choose('Vibration unit', 'Inches');
    await click('Cancel');
    await expect.element(field('Vibration unit')).toHaveTextContent('Millimeters');
    await expect.element(button('Cancel')).toBeDisabled();

    await choose('Vibration unit', 'Inches');
    // As by another tab.
    store.dispatch(setBulkUserSettings({ lengthUnit: 'inch' }));
    // The edited and the saved unit are both 'inch' now, so nothing is left to save.
    await expect.element(button('Save')).toBeDisabled();
  });

  // Each row has the choices to make, the settings saved by them and the message. After a change
  // of language the message is expected in the new one. In the last row the language was chosen
  // last, yet is named first, because the message follows the order of the page.
  test.each([
    [
      [['Temperature unit', 'Fahrenheit']],
      ['en-US', 'mm', 'fahrenheit'],
      'Temperature unit was successfully changed from Celsius (°C) to Fahrenheit (°F).',
    ],
    [
      [['Language', 'Deutsch']],
      ['de', 'mm', 'celsius'],
      'Sprache von English (US) auf Deutsch geändert.',
    ],
    [
      [
        ['Temperature unit', 'Fahrenheit'],
        ['Vibration unit', 'Inches'],
        ['Language', 'Français'],
      ],
      ['fr', 'inch', 'fahrenheit'],
      /langue, .+ et .+/,
    ],
  ])('%j is saved and told', async (choices, saved, message) => {
    for (const [setting = '', option = ''] of choices) await choose(setting, option);
    await click('Save');
    await expect.element(page.getByText(message).first()).toBeVisible();
    expect(savedSettings()).toEqual(saved);
  });

  test('a language that does not load gives way to the old one', async () => {
    // Only the first call fails. Later ones reach i18next as usual, so the way back to English is
    // not blocked as well.
    const change = vi
      .spyOn(i18next, 'changeLanguage')
      .mockRejectedValueOnce(new Error('No connection'));
    await choose('Language', 'Deutsch');
    await click('Save');
    await expect.element(page.getByText('check the language selected').first()).toBeVisible();
    await expect.element(field('Language')).toHaveTextContent('English');
    expect(savedSettings()).toEqual(['en-US', 'mm', 'celsius']);
    // beforeEach calls changeLanguage too and needs the real one.
    change.mockRestore();
  });

  // Both answers let the held navigation go on, but only Save keeps the edit.
  test.each([
    ['Save', 'inch'],
    ["Don't save", 'mm'],
  ])('who leaves is asked first; after "%s" he arrives with the unit %s', async (answer, unit) => {
    await choose('Vibration unit', 'Inches');
    await userEvent.click(page.getByRole('link', { name: 'Gateways' }));
    await userEvent.click(prompt.getByRole('button', { name: answer, exact: true }));
    // The whole address has to survive being held, with its query and fragment, and not just the
    // path.
    expect(window.location.hash).toBe('#/plant/@gateways?site=1#addGateway');
    expect(store.getState().userSettings.lengthUnit).toBe(unit);
  });

  test('who closes the question stays, and is asked again', async () => {
    await choose('Vibration unit', 'Inches');
    // Done twice, since closing the question must leave the block in place for the next link.
    for (const _ of [1, 2]) {
      await userEvent.click(page.getByRole('link', { name: 'Gateways' }));
      await click('Close dialog');
      await expect.element(prompt).not.toBeInTheDocument();
      expect(window.location.hash).toBe('#/plant/@settings');
    }
    await expect.element(field('Vibration unit')).toHaveTextContent('Inches');
  });

  // The first link keeps the pathname and the second goes to '/signout'; mayLeave lets both
  // through without asking.
  test.each([
    ['Add class', '#/plant/@settings#addAssetClass'],
    ['Sign out', '#/signout'],
  ])('unsaved changes do not stand in the way of "%s"', async (name, hash) => {
    await choose('Vibration unit', 'Inches');
    await userEvent.click(page.getByRole('link', { name }));
    expect(window.location.hash).toBe(hash);
    expect(prompt.elements()).toHaveLength(0);
  });

  // The buttons depend on whether onChange was passed and not on the window, so an edit made on a
  // large screen can still be saved.
  test('a window that becomes as small as a phone keeps the buttons', async () => {
    await choose('Vibration unit', 'Inches');
    showOn('phone');
    await click('Save');
    expect(savedSettings()).toEqual(['en-US', 'inch', 'celsius']);
  });

  test('the browser asks before a reload that would lose changes', async () => {
    // dispatchEvent returns false once a listener has called preventDefault, which is how a page
    // asks the browser to hold a reload.
    const isHeld = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
    expect(isHeld()).toBe(false);
    await choose('Vibration unit', 'Inches');
    expect(isHeld()).toBe(true);
    // Without changes the beforeunload listener is taken off again.
    await click('Cancel');
    expect(isHeld()).toBe(false);
  });
});

/**
 * The dialog has no button of its own to open it; it follows the flag in the app context.
 */
function Menu() {
  const { setShowSettingsModal } = useAppContext();
  return (
    <button type="button" onClick={() => setShowSettingsModal(true)}>
      Open settings
    </button>
  );
}

describe('in the dialog on a phone', () => {
  const dialog = page.getByRole('dialog', { name: 'Settings' });

  // click compares the whole name, so the option has to be given with its unit, as in 'Inches
  // (inch/s)'.
  async function chooseInSheet(setting: string, option: string) {
    await userEvent.click(field(setting));
    await click(option);
  }

  beforeEach(async () => {
    showOn('phone');
    await renderInApp(
      <>
        <Menu />
        <SettingsModal />
      </>,
    );
    await click('Open settings');
  });

  test('Back closes it, and Save leaves it open', async () => {
    await expect.element(button('Save')).toBeDisabled();
    await chooseInSheet('Vibration unit', 'Inches (inch/s)');
    await click('Save');
    // Waits until the dialog has heard that nothing is left to save. Otherwise Back could still
    // bring up the question.
    await expect.element(button('Save')).toBeDisabled();
    expect(store.getState().userSettings.lengthUnit).toBe('inch');
    await click('Back');
    await expect.element(dialog).not.toBeInTheDocument();
  });

  // The last value tells whether the settings are still open afterwards. Closing the question only
  // returns to them, while either answer closes them too.
  test.each([
    ['Save', 'inch', false],
    ["Don't save", 'mm', false],
    ['Close dialog', 'mm', true],
  ])('Back asks about changes; "%s" leaves the unit %s', async (answer, unit, isOpen) => {
    await chooseInSheet('Vibration unit', 'Inches (inch/s)');
    await click('Back');
    await userEvent.click(prompt.getByRole('button', { name: answer, exact: true }));
    await expect.element(prompt).not.toBeInTheDocument();
    expect(dialog.elements()).toHaveLength(isOpen ? 1 : 0);
    expect(store.getState().userSettings.lengthUnit).toBe(unit);
  });

  test('it makes way when another page comes below it, and still asks about changes', async () => {
    await chooseInSheet('Vibration unit', 'Inches (inch/s)');
    // With an unsaved edit the new page brings up the question, and closing that leaves the dialog
    // open above the new page. Once the edit is saved, the next change of page closes the dialog
    // without asking.
    window.location.hash = '#/plant/@gateways';
    await userEvent.click(prompt.getByRole('button', { name: 'Close dialog' }));
    await expect.element(dialog).toBeVisible();
    await click('Save');
    window.location.hash = '#/plant/@users';
    await expect.element(dialog).not.toBeInTheDocument();
  });
});

// The loss of the right must not unmount the form, or the text typed so far would be gone.
test('a class that is being made outlasts the right to make it', async () => {
  const permit = (right: AccessLevel) =>
    store.dispatch(
      setAccessRights({ currentSitePath: toSitePath(''), accessRights: { ASSET_CLASS: right } }),
    );
  permit('WRITE');
  const dialogs = { addAssetClass: () => <input aria-label="Class" /> };
  await renderPage(<SettingsPage />, { address: '/plant/@settings#addAssetClass', dialogs });
  const name = page.getByLabelText('Class', { exact: true });
  await name.fill('Fans');
  permit('READ');
  // Gives the page a frame to render after the dispatch. Without it the check could pass on what
  // was there before the right was lost.
  await new Promise(requestAnimationFrame);
  await expect.element(name).toHaveValue('Fans');
});
