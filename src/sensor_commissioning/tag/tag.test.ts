import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { NfcPlugin } from '../../core/platform/nfc-plugin.ts';
import { closeTagConnection, transceive } from './connection.ts';
import {
  addTagListener,
  dispatchTag,
  getNfcStatus,
  isSupportedTag,
  removeTagListener,
  startNfcListening,
} from './discovery.ts';
import { HumanErrorMemo, recordHumanError } from './human-errors.ts';
import { addIosSessionClosedListener, startNFCSessionForIOS } from './ios-sheet.ts';
import { takeTag, waitForTag } from './tag-use.ts';

const placePlugin = (plugin: Partial<NfcPlugin>) => vi.stubGlobal('nfc', plugin);

function holdPhone(platformId: 'android' | 'ios') {
  vi.stubGlobal('nativeShell', { platformId });
}

beforeEach(() => holdPhone('android'));
afterEach(() => {
  vi.unstubAllGlobals();
});

test.each([
  [undefined, 'NFC_ENABLED'],
  ['NFC_DISABLED', 'NFC_DISABLED'],
  ['NO_NFC', 'NO_NFC'],
  [{}, 'NO_NFC'],
])('a phone that fails with %o has %s', async (reason, status) => {
  placePlugin({ enabled: (success, failure) => (reason ? failure(reason) : success()) });
  expect(await getNfcStatus()).toBe(status);
});

test('a browser has no NFC, and nothing goes wrong there', async () => {
  expect(await getNfcStatus()).toBe('NO_NFC');
  const onError = vi.fn();
  startNfcListening(onError);
  expect(onError).not.toHaveBeenCalled();
  expect(await closeTagConnection('', true)).toBe(true);
});

const id = [1, 2, 3, 4, 5, 0x25, 0x02, -32];
const techTypes = ['android.nfc.tech.NfcV'];

test.each([
  [{ id, techTypes }, true],
  [{ id, techTypes: ['ISO-15693'] }, true],
  [{ id: id.with(7, 0xe0), techTypes }, true],
  [{ id: id.with(5, 0x24), techTypes }, false],
  [{ id: id.slice(1), techTypes }, false],
  [{ id: [...id, 0], techTypes }, false],
  [{ id, techTypes: ['android.nfc.tech.NfcA'] }, false],
  [{ id }, false],
])('%o is the tag of a sensor: %s', (tag, isSensor) => {
  expect(isSupportedTag(tag)).toBe(isSensor);
});

test('who listens to tags hears of each, in the order of coming', () => {
  const heard: string[] = [];
  const listen = (name: string) => addTagListener(() => heard.push(name));
  const first = listen('a');
  listen('b');
  dispatchTag({ tag: {} });
  removeTagListener(first);
  expect(listen('c')).toBe(first + 2);
  dispatchTag({ tag: {} });
  expect(heard).toEqual(['a', 'b', 'b', 'c']);
});

test('on iOS an answer may be an error of the phone, and a closed sheet is told', async () => {
  const closed = vi.fn();
  addIosSessionClosedListener(closed);
  placePlugin({
    transceive: async () => Uint8Array.of(100).buffer,
    scanTag: () => Promise.reject('closed'),
  });
  expect(await transceive('02')).toEqual(Uint8Array.of(100));
  await startNFCSessionForIOS('');
  expect(closed).not.toHaveBeenCalled();

  holdPhone('ios');
  await expect(transceive('02')).rejects.toThrow('100');
  await startNFCSessionForIOS('');
  expect(closed).toHaveBeenCalledOnce();
});

test('no answer is an empty one', async () => {
  placePlugin({ transceive: async () => undefined });
  expect(await transceive('02')).toEqual(new Uint8Array());
});

test('only a lost tag speaks of a moved phone', () => {
  HumanErrorMemo.humanError = undefined;
  for (const error of [new Error('Timeout waiting for message'), undefined, {}, '101']) {
    recordHumanError(error);
  }
  expect(HumanErrorMemo.humanError).toBeUndefined();
  recordHumanError(new Error('102'));
  expect(HumanErrorMemo.humanError).toBe('102');
});

test('one works with a tag at a time', async () => {
  let end = () => {};
  const work = () =>
    new Promise<void>((resolve) => {
      end = resolve;
    });
  expect([takeTag(work), takeTag(work)]).toEqual([true, false]);
  end();
  await waitForTag();
  expect(takeTag(work)).toBe(true);
});
