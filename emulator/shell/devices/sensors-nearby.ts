/*
 * Gives the phone a simulated NFC reader and puts controls for it on the device panel. Holding the
 * phone to a sensor looks up the tag for the typed id, hooks the chosen fault to it and hands it
 * to the reader; taking it away ends the contact. The id field, the partner switch and the tag map
 * live in one closure, so tags last as long as the page. The plugin that the program talks to is
 * returned at the end.
 */
import { systemClock } from '../../../src/core/platform/clock.ts';
import type { NativeShell } from '../../../src/core/platform/native-shell.ts';
import type { NfcPlugin } from '../../../src/core/platform/nfc-plugin.ts';
import { createElement, openNote } from '../screen.ts';
import { type NfcScreen, SimulatedNfc } from './nfc-plugin.ts';
import { addDeviceControls, closePanel, createFaultChoice, createSwitch } from './panel.ts';
import { visitSettings } from './phone-settings.ts';
import { MailboxTag, type SensorFault } from './sensor/mailbox-tag.ts';
import { SimulatedSensor } from './sensor/simulated-sensor.ts';

/** What can be made to go wrong with the next command that a sensor gets. */
const faults: Record<string, SensorFault> = {
  'The phone moves': 'lost',
  'No answer in time': 'late',
  'The sensor refuses': Uint8Array.of(5),
};

/** Puts a new sensor beside the phone, or any other whose id one types, and gives the phone NFC. */
export function placeSensorsNearby(platformId: NativeShell['platformId']): NfcPlugin {
  // The callbacks name `nfc` and `switchNfc` before either has a value. That works because they
  // run only after this function has set both up; calling one during construction would throw.
  const nfc = new SimulatedNfc({
    clock: systemClock,
    platformId,
    screen: {
      showSheet: createSheet(() => nfc.closeSheet()),
      showSettings: () => visitSettings('NFC', (isOn) => switchNfc(isOn)),
    },
  });
  // Keyed by id and partner switch, so holding the phone to the same id again meets the same
  // sensor object with whatever state it has. "A1B2C3D4E5F6 false" and "A1B2C3D4E5F6 true" are two
  // different sensors.
  const tags = new Map<string, MailboxTag>();
  let isPartners = false;
  const findTag = (physicalId: string) => {
    const key = `${physicalId} ${isPartners}`;
    const tag = tags.get(key) ?? createTag(physicalId, isPartners ? 'VQ7B011' : undefined);
    tags.set(key, tag);
    return tag;
  };

  const id = createElement('input', {
    ariaLabel: 'Sensor id',
    value: createId(),
    maxLength: 12,
    autocomplete: 'off',
  });
  const fault = createFaultChoice('Next fault', faults);
  const hold = () => {
    // A short id is filled up with zeros: "a1b2" becomes "A1B200000000", and an empty field gives
    // twelve zeros. Together with the field's `maxLength`, differently typed forms of one id lead
    // to one key.
    const tag = findTag(id.value.toUpperCase().padEnd(12, '0'));
    // Set before the contact starts, so that its first command can already meet the fault. The tag
    // gets the function itself, not a fault picked now.
    tag.disturb = fault.take;
    nfc.holdTo(tag);
    closePanel();
  };
  const takeAway = () => {
    nfc.takeAway();
    closePanel();
  };
  const nfcSwitch = createElement('input', {
    type: 'checkbox',
    checked: true,
    onchange: () => switchNfc(nfcSwitch.checked),
  });
  // The one way to turn NFC on or off, shared by the checkbox and the settings, so both agree.
  // Setting `checked` from code fires no change event, so this does not call itself again.
  const switchNfc = (isOn: boolean) => {
    nfc.isOn = isOn;
    nfcSwitch.checked = isOn;
  };
  addDeviceControls(
    'Sensor',
    createElement('label', {}, nfcSwitch, createElement('span', { textContent: 'NFC' })),
    id,
    createSwitch("Partner's sensor", isPartners, (isOn) => {
      isPartners = isOn;
    }),
    fault.element,
    createElement('button', { textContent: 'Hold the phone to it', onclick: hold }),
    createElement('button', { textContent: 'Take it away', onclick: takeAway }),
  );
  return nfc.plugin;
}

const random = (length: number) => crypto.getRandomValues(new Uint8Array(length));

const createTag = (physicalId: string, model?: string) =>
  new MailboxTag(new SimulatedSensor({ physicalId, model, random }), systemClock);

/**
 * Six bytes of two hex digits each fill the twelve characters of an id. Without the padding a byte
 * of 5 would give "5" instead of "05" and the id would come out short.
 */
const createId = () =>
  Array.from(random(6), (byte) => byte.toString(16).padStart(2, '0'))
    .join('')
    .toUpperCase();

/** What iOS shows while an app looks for tags. */
function createSheet(cancel: () => void): NfcScreen['showSheet'] {
  // Undefined while no sheet is open; this decides between opening one and changing its text.
  let sheet: HTMLElement | undefined;
  const message = createElement('p', {});
  const cancelButton = createElement('button', { textContent: 'Cancel', onclick: cancel });
  return (text) => {
    // No text means that the sheet goes away. Asking for that when none is open does nothing.
    if (text === undefined) {
      sheet?.remove();
      sheet = undefined;
      return;
    }
    message.textContent = text;
    // Only the first text opens a sheet; later ones change the paragraph in the open one. After a
    // removal the same paragraph and button move into the next sheet.
    sheet ??= openNote(
      createElement('h1', { textContent: 'Ready to scan' }),
      message,
      createElement('div', { className: 'answers' }, cancelButton),
    );
  };
}
