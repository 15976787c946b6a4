// Finds tags. Android reports every tag while the signed-in app is open; iOS only while the phone's own
// sheet is, which each screen that wants a tag opens.
import type { NfcTagEvent, NfcTagInfo } from '../../core/platform/nfc-plugin.ts';
import { isIos } from '../../core/platform/platform.ts';
import { TagListenerRegistry } from './listeners.ts';

export type NfcAvailability = 'NFC_ENABLED' | 'NFC_DISABLED' | 'NO_NFC';

export function getNfcStatus(): Promise<NfcAvailability> {
  return new Promise((resolve) => {
    if (!globalThis.nfc) return resolve('NO_NFC');
    globalThis.nfc.enabled(
      () => resolve('NFC_ENABLED'),
      (reason) => resolve(reason === 'NFC_DISABLED' ? 'NFC_DISABLED' : 'NO_NFC'),
    );
  });
}

export function showNfcSettings(): void {
  globalThis.nfc?.showSettings();
}

const tagListeners = new TagListenerRegistry<[NfcTagEvent]>();

export const addTagListener = (listener: (event: NfcTagEvent) => void) =>
  tagListeners.add(listener);
export const removeTagListener = (id: number) => tagListeners.remove(id);
/** Every open screen hears of every tag and leaves those alone that it can't use. */
export const dispatchTag = (event: NfcTagEvent) => tagListeners.call(event);

/** Calls back when Android refuses; nothing is read then, and it can be tried again. */
export function startNfcListening(onReaderError: (error: unknown) => void): void {
  const { nfc } = globalThis;
  if (!nfc) return;
  if (isIos()) {
    nfc.addNdefListener(dispatchTag);
    return;
  }
  nfc.readerMode(
    nfc.FLAG_READER_NFC_V | nfc.FLAG_READER_NO_PLATFORM_SOUNDS | nfc.FLAG_READER_SKIP_NDEF_CHECK,
    (tag) => dispatchTag({ tag }),
    (error) => {
      console.error('NFC reader mode failed', error);
      onReaderError(error);
    },
  );
}

export function stopNfcListening(): Promise<void> {
  return new Promise((resolve, reject) => {
    const { nfc } = globalThis;
    if (!nfc) resolve();
    else if (isIos()) nfc.removeNdefListener(dispatchTag, resolve, reject);
    else nfc.disableReaderMode(resolve, reject);
  });
}

const TagTechnologies = ['android.nfc.tech.NfcV', 'ISO-15693'];

/** The highest bytes of a sensor's tag: the product, its maker, and the mark of the standard. */
const TagProductCode = 0x25;
const TagUidMarker = [0x02, 0xe0];

export function isSupportedTag({ techTypes, id }: NfcTagInfo): boolean {
  if (!techTypes?.some((type) => TagTechnologies.includes(type)) || id?.length !== 8) return false;
  // Plugins deliver signed bytes.
  const [product, ...marker] = id.slice(5).map((byte) => byte & 0xff);
  return product === TagProductCode && marker.every((byte, index) => byte === TagUidMarker[index]);
}
