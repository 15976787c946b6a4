import styles from './screen.css?inline';

/** The phone's screen: holds what a phone draws over the app, and tells how the phone is set. */
export const screen = document.createElement('simulated-phone');

const layer = screen.attachShadow({ mode: 'open' });
const sheet = new CSSStyleSheet();
sheet.replaceSync(styles);
layer.adoptedStyleSheets = [sheet];
document.body.append(screen);

// What happens in the phone's own windows does not reach the page below them.
for (const type of ['pointerdown', 'mousedown', 'mouseup', 'click', 'keydown', 'focusin']) {
  screen.addEventListener(type, (event) => event.stopPropagation());
}

/** A window over the app, which can only be left by what is in it. */
export function openWindow(
  properties: Partial<HTMLDialogElement>,
  ...children: HTMLElement[]
): HTMLDialogElement {
  const window = createElement('dialog', properties, ...children);
  window.addEventListener('keydown', (event) => {
    if (event.key === 'Escape') event.preventDefault();
  });
  layer.append(window);
  window.showModal();
  return window;
}

/** A note over the app, which stays in use below it. */
export function openNote(...children: HTMLElement[]): HTMLElement {
  const note = createElement('section', { className: 'note', popover: 'manual' }, ...children);
  layer.append(note);
  note.showPopover();
  return note;
}

/** A surface behind the page, for where the page is transparent. */
export function showBehindPage(className: string): HTMLElement {
  const surface = createElement('div', { className });
  layer.append(surface);
  return surface;
}

export function createElement<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
  ...children: HTMLElement[]
): HTMLElementTagNameMap[Tag] {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}
