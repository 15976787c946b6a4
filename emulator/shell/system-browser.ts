import { createElement, openNote } from './screen.ts';

/** The browser around the simulated phone is the phone's own as well. */
export function openInSystemBrowser(address: string): void {
  const { protocol, href } = new URL(address, document.baseURI);
  if (protocol === 'mailto:') location.assign(href);
  if (!/^https?:$/.test(protocol)) return;
  const tab = window.open(href);
  if (tab) tab.opener = null;
  else offerLink(href);
}

/** For browsers that open a tab only when the user presses something. */
function offerLink(href: string): void {
  const text = createElement('p', { textContent: "The app opens a page in the phone's browser." });
  const link = createElement('a', {
    textContent: 'Open it',
    href,
    target: '_blank',
    rel: 'noopener',
  });
  const note = openNote(text, link);
  link.addEventListener('click', () => setTimeout(() => note.remove()));
}
