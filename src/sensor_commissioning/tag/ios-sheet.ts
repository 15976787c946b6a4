// The phone's own sheet on iOS, without which no tag is read there. The screen that wants a tag opens it.
import { isIos } from '../../core/platform/platform.ts';
import { TagListenerRegistry } from './listeners.ts';

const closedListeners = new TagListenerRegistry<[]>();

/** The sheet that is open. */
let sheet: object | undefined;

export const isIosSheetOpen = () => sheet !== undefined;

/** Called when the sheet was closed, unless that was a success. */
export const addIosSessionClosedListener = (listener: () => void) => closedListeners.add(listener);
export const removeIosSessionClosedListener = (id: number) => closedListeners.remove(id);

export async function startNFCSessionForIOS(alertMessage: string): Promise<void> {
  if (!isIos()) return console.log('startNFCSessionForIOS() should only be called for iOS');
  const opened = {};
  sheet = opened;
  try {
    await globalThis.nfc?.scanTag({ alertMessage });
  } catch {
    // The program may have closed it, and opened another since.
    if (sheet === opened) noteIosSheetClosed(false);
  }
}

export function noteIosSheetClosed(isSuccess: boolean): void {
  if (!sheet) return;
  sheet = undefined;
  if (!isSuccess) closedListeners.call();
}

/** The sheet reads one tag, and would wait in vain for the next. */
export async function restartPollingForIOS(): Promise<void> {
  if (!isIos()) return console.log('restartPollingForIOS() should only be called for iOS');
  await globalThis.nfc?.restartPolling();
}

/** Changes what the sheet says, where there is one. Never fails: the user may have closed it. */
export async function showOnIosSheet(text: string): Promise<void> {
  if (!isIos()) return;
  try {
    await globalThis.nfc?.changeAlertMessage(text);
  } catch (error) {
    console.log('Failed to change the text of the NFC sheet:', error);
  }
}
