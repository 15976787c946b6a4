// What tests of screens share: the plant that they stand in, and how to find things on them.
import type { ReactNode } from 'react';
import { page } from 'vitest/browser';
import type { ListLoader } from '../core/context/app-context.tsx';
import { renderInApp } from '../core/context/testing.tsx';
import type { Answer, TestService } from '../core/service/testing.ts';
import { removeAlert } from '../core/store/slices/alerts.ts';
import { setProject } from '../core/store/slices/project.ts';
import { setViewport } from '../core/store/slices/view.ts';
import { getStore } from '../core/store/store.ts';
import { initTranslations } from '../i18n/translations.ts';
import { AlertFlashbar } from './dialogs/AlertFlashbar.tsx';
import { type HashDialogs, HashDialogsContext } from './hash-dialogs/registered-dialogs.tsx';

initTranslations();
const store = await getStore();

const viewports = { desktop: { width: 1400, height: 900 }, phone: { width: 390, height: 844 } };
export type Device = keyof typeof viewports;
export const devices: Device[] = ['desktop', 'phone'];

export const showOn = (device: Device) => store.dispatch(setViewport(viewports[device]));

export const plant = { Path: '/plant', DisplayName: 'Plant' };
export const hallA = { Path: '/plant/a', DisplayName: 'Hall A' };

/** Signs in to the project "Plant". Nothing is left of the test before. */
export function enterPlant(service: TestService, answer: Answer) {
  localStorage.clear();
  for (const { key } of store.getState().alerts) store.dispatch(removeAlert(key));
  service.answerWith(answer);
  service.signIn();
  store.dispatch(setProject({ Name: 'p', DisplayName: 'Plant', RootSitePath: '/plant' }));
}

interface PageOptions {
  address: string;
  device?: Device;
  /** Those that the page opens. */
  dialogs?: HashDialogs;
}

/** Shows a page below the messages of the program. */
export function renderPage(
  screen: ReactNode,
  { address, device = 'desktop', dialogs = {} }: PageOptions,
) {
  showOn(device);
  window.history.pushState(null, '', `#${address}`);
  return renderInApp(
    <HashDialogsContext value={dialogs}>
      <AlertFlashbar />
      {screen}
    </HashDialogsContext>,
  );
}

/** A list that has come to its end. */
export const idle: ListLoader = {
  fetchMore: async () => {},
  canFetchMore: false,
  isLoading: false,
  hasMore: false,
  isHighVolume: false,
};

export const dialog = page.getByRole('dialog');
export const button = (name: string) => page.getByRole('button', { name, exact: true });
/** It is also read out. */
export const message = (text: string | RegExp) => page.getByText(text).first();
