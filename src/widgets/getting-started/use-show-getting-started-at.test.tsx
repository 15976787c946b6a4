/*
 * Checks that closing a dialog brings the checklist back only while the store still names that
 * dialog's step.
 */
import { expect, test } from 'vitest';
import { renderInApp } from '../../core/context/testing.tsx';
import {
  type GettingStartedState,
  setGettingStartedState,
} from '../../core/store/slices/user-settings.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { useShowGettingStartedAt } from './use-show-getting-started-at.ts';

initTranslations();
const store = await getStore();

let close: () => void;

function Dialog() {
  // Hands the callback to the test, which can then close without a real dialog.
  close = useShowGettingStartedAt('EXECUTE_STEP1');
  return null;
}

test.each<[GettingStartedState, GettingStartedState]>([
  ['EXECUTE_STEP1', 'SHOW'],
  ['EXECUTE_STEP2', 'EXECUTE_STEP2'],
])('a dialog of the first step that closes at %s leaves the checklist at %s', async (at, after) => {
  await renderInApp(<Dialog />);
  // Changes the state after rendering, so close has to read the store when it is called.
  store.dispatch(setGettingStartedState(at));
  close();
  expect(store.getState().userSettings.gettingStartedState).toBe(after);
});
