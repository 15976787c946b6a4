import type { InAppBrowser, InAppWindow } from '../../src/core/platform/native-shell.ts';
import { createElement, openWindow } from './screen.ts';
import { openInSystemBrowser } from './system-browser.ts';

export const inAppBrowser = {
  open: (address: string, target: '_blank' | '_system') =>
    target === '_system' ? openInSystemBrowser(address) : openInApp(address),
} as InAppBrowser;

type Listener = (event: { url: string }) => void;

/** A frame over the app. Its pages run no scripts, so that the app cannot start within itself. */
function openInApp(address: string): InAppWindow {
  const listeners: [type: string, listener: Listener][] = [];
  const emit = (type: string, url = '') => {
    for (const [wanted, listener] of listeners) if (wanted === type) listener({ url });
  };

  const close = () => {
    if (!view.isConnected) return;
    view.remove();
    setTimeout(() => emit('exit'));
  };
  const shownAddress = createElement('span', {});
  const frame = createElement('iframe', { title: 'In-app browser' });
  frame.sandbox.add('allow-forms', 'allow-same-origin');
  const bar = createElement(
    'header',
    {},
    createElement('button', { textContent: 'Close', onclick: close }),
    shownAddress,
  );
  const view = openWindow({ className: 'browser', ariaLabel: 'In-app browser' }, bar, frame);

  const show = (url: string) => {
    if (url === shownAddress.textContent) return;
    shownAddress.textContent = url;
    emit('loadstart', url);
  };
  frame.addEventListener('load', () => {
    const url = readAddress(frame);
    if (url) show(url);
    else emit('loaderror');
  });
  // Whoever opens a window listens to it right after.
  setTimeout(() => {
    frame.src = new URL(address, document.baseURI).href;
    show(frame.src);
  });

  return {
    addEventListener: (type: string, listener: Listener) => listeners.push([type, listener]),
    close,
  };
}

/** Nothing for the browser's own page in the place of one that did not load. */
function readAddress(frame: HTMLIFrameElement): string | undefined {
  try {
    return frame.contentWindow?.location.href;
  } catch {
    return undefined;
  }
}
