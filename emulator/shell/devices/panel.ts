// What surrounds the phone: whoever plays with the program here is also the one who carries devices
// about and flips their switches.
import { createElement, openNote } from '../screen.ts';

const content = createElement('div', { className: 'device-controls', hidden: true });

const handle = createElement('button', {
  className: 'device-handle',
  textContent: 'Devices',
  ariaExpanded: 'false',
  onclick: () => showPanel(content.hidden === true),
});

function showPanel(isShown: boolean): void {
  content.hidden = !isShown;
  handle.ariaExpanded = String(isShown);
  // What the phone has shown since lies on top of it.
  panel.hidePopover();
  panel.showPopover();
}

/** Gives the view of the app back. */
export const closePanel = () => showPanel(false);

const panel = openNote(handle, content);
panel.className = 'devices';
panel.ariaLabel = 'Devices around this phone';

/** Adds a part of its own to the panel. */
export function addDeviceControls(title: string, ...controls: HTMLElement[]): void {
  const heading = createElement('h2', { textContent: title });
  content.append(createElement('section', {}, heading, ...controls));
}

export function createSwitch(
  label: string,
  isOn: boolean,
  onChange: (isOn: boolean) => void,
): HTMLElement {
  const box = createElement('input', {
    type: 'checkbox',
    checked: isOn,
    onchange: () => onChange(box.checked),
  });
  const text = createElement('span', { textContent: label });
  return createElement('label', {}, box, text);
}

/** What goes wrong next; after that, nothing does. */
export function createFaultChoice<Fault>(
  ariaLabel: string,
  faults: Record<string, Fault>,
  noFault = 'No fault',
) {
  const options = [noFault, ...Object.keys(faults)].map((name) => new Option(name));
  const element = createElement('select', { ariaLabel }, ...options);
  const take = (): Fault | undefined => {
    const fault = faults[element.value];
    element.selectedIndex = 0;
    return fault;
  };
  return { element, take };
}

export function createNote(text: string): HTMLElement {
  return createElement('p', { textContent: text });
}
