/*
 * Runs the update hooks inside a rendered app, against a test service whose answer names the
 * mandatory and the recommended version. A page component calls the hooks on each render and
 * copies their results into module variables, which the tests read and act upon. These variables
 * change only with a render, so a test waits for the value it expects after each step. The answer
 * has to be published before the app is rendered.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { initTranslations } from '../../i18n/translations.ts';
import { type AppContext, useAppContext } from '../context/app-context.tsx';
import { UpdatePromptContext, useOpenDialog } from '../context/open-dialogs.ts';
import { renderInApp } from '../context/testing.tsx';
import { createTestService } from '../service/testing.ts';
import { useAllowInAppUpdate } from './use-allow-in-app-update.ts';
import { useSkippableUpdate } from './use-skippable-update.ts';
import { type UpdatePrompt, useMandatoryReminder, useUpdatePrompt } from './use-update-prompt.ts';

initTranslations();
const service = await createTestService();

let context: AppContext;
let prompt: UpdatePrompt | undefined;
let skippable: ReturnType<typeof useSkippableUpdate>;
let reminder: ReturnType<typeof useMandatoryReminder>;

function Page() {
  context = useAppContext();
  useAllowInAppUpdate();
  prompt = useUpdatePrompt();
  skippable = useSkippableUpdate(context.inAppUpdateContext.newVersion);
  reminder = useMandatoryReminder();
  return null;
}

/**
 * A version of 0.0.0 lies below the running one and so asks for nothing.
 */
const publish = (mandatory: string, recommended: string) =>
  service.answerWith(() => ({ body: { updates: { browser: { mandatory, recommended } } } }));

beforeEach(() => {
  localStorage.clear();
  // A dialog in the address would hold the prompts back, so each test starts from the plain
  // address.
  location.hash = '#/';
  // The published versions are chosen around this one: 1.0.3757 is already reached, 1.0.6000 is
  // not.
  globalThis.kelvaron = { overriddenAppVersion: '1.0.5380.0' };
});

test('a recommended version is offered until it is declined, and a newer one again', async () => {
  publish('1.0.3757', '1.0.6000');
  const screen = await renderInApp(<Page />);
  await vi.waitFor(() => expect(prompt).toBe('recommended'));
  expect(skippable.shouldAskToUpdate).toBe(true);
  skippable.skipVersion();
  await vi.waitFor(() => expect(skippable.shouldAskToUpdate).toBe(false));
  await screen.unmount();

  // The version declined above was 1.0.6000; 1.0.6001 compares as newer, so the offer returns.
  publish('1.0.3757', '1.0.6001');
  await renderInApp(<Page />);
  await vi.waitFor(() => expect(skippable.shouldAskToUpdate).toBe(true));
});

test('a mandatory version comes back an hour after it was put off', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  publish('1.0.6000', '0.0.0');
  try {
    await renderInApp(<Page />);
    await vi.waitFor(() => expect(prompt).toBe('mandatory'));
    reminder.hide();
    await vi.waitFor(() => expect(reminder.isVisible).toBe(false));
    // The reminder is due 3,600,000 ms after it was hidden: 3,500,000 fall short of that, and the
    // 100,000 below complete the hour.
    await vi.advanceTimersByTimeAsync(3_500_000);
    expect(reminder.isVisible).toBe(false);
    await vi.advanceTimersByTimeAsync(100_000);
    await vi.waitFor(() => expect(reminder.isVisible).toBe(true));
  } finally {
    // Runs after a failure as well, so that later tests do not inherit the fake timers.
    vi.useRealTimers();
  }
});

test('the version that was installed is celebrated before anything else', async () => {
  publish('1.0.6000', '0.0.0');
  await renderInApp(<Page />);
  // The running 1.0.5380.0 has reached this target, so success goes before the mandatory 1.0.6000,
  // which shows once the target is cleared.
  context.savePreference({ inAppUpdateTargetVersion: '1.0.5380' });
  await vi.waitFor(() => expect(prompt).toBe('success'));
  context.savePreference({ inAppUpdateTargetVersion: undefined });
  await vi.waitFor(() => expect(prompt).toBe('mandatory'));
});

function Dialog() {
  useOpenDialog(true);
  return null;
}

test('a dialog without an address holds the prompts back, too, unless it is one of them', async () => {
  publish('0.0.0', '0.0.0');
  // Hides the module variable of the same name within this test.
  const prompt = (
    <UpdatePromptContext key="prompt" value>
      <Dialog />
    </UpdatePromptContext>
  );
  const screen = await renderInApp([<Page key="page" />, prompt]);
  await vi.waitFor(() => expect(context.allowToShowInAppUpdate).toBe(true));
  // The key of the page stays the same, so it remains mounted, while the different keys of the
  // other two make React remove the prompt and mount the dialog afresh.
  await screen.rerender([<Page key="page" />, <Dialog key="dialog" />]);
  await vi.waitFor(() => expect(context.allowToShowInAppUpdate).toBe(false));
  await screen.rerender([<Page key="page" />]);
  await vi.waitFor(() => expect(context.allowToShowInAppUpdate).toBe(true));
});

test('a dialog in the address holds the prompts back', async () => {
  publish('0.0.0', '0.0.0');
  await renderInApp(<Page />);
  await vi.waitFor(() => expect(context.allowToShowInAppUpdate).toBe(true));
  // The route stands behind the first hash sign; the second one begins the hash that the router
  // reports, and any such hash holds the prompts back.
  location.hash = '#/#addGateway';
  await vi.waitFor(() => expect(context.allowToShowInAppUpdate).toBe(false));
});
