import { links } from './phone.ts';
import { createElement, openWindow } from './screen.ts';

/** Reaches all tabs in which the phone app is open. */
const tabs = new BroadcastChannel('phone-app');
const answerTimeMs = 300;

/**
 * A query in the page's address means that somebody opened a link, and the link is for the app. A
 * phone has one app: if it runs in another tab already, it gets the link there. Returns whether the
 * app starts in this tab.
 */
export async function takeLaunchLink(): Promise<boolean> {
  const { origin, pathname, search, hash } = location;
  if (search) {
    history.replaceState(null, '', pathname);
    const link = `${origin}/${search}${hash}`;
    if (await isTakenElsewhere(link)) {
      leave();
      return false;
    }
    links.deliver(link);
  }
  tabs.onmessage = ({ data: { link } }) => {
    if (!link) return;
    tabs.postMessage({ taken: link });
    links.deliver(link);
  };
  return true;
}

function isTakenElsewhere(link: string): Promise<boolean> {
  return new Promise((resolve) => {
    tabs.onmessage = ({ data: { taken } }) => {
      if (taken === link) resolve(true);
    };
    tabs.postMessage({ link });
    setTimeout(() => resolve(false), answerTimeMs);
  });
}

/** A browser only closes tabs that a page has opened. */
function leave(): void {
  window.close();
  const title = createElement('h1', { textContent: 'The app has opened the link' });
  const text = createElement('p', {
    textContent: 'It runs in another tab. This one can be closed.',
  });
  openWindow({ className: 'question', ariaLabel: 'The app has opened the link' }, title, text);
}
