/*
 * Drives the scan button through ScannableInput against a fake phone, from the click to the text
 * that reaches the field. The fake records its calls in one list, so the tests can check their
 * order as well as their number. The scanner answers only when a test calls answerWith, which lets
 * an answer come after the user has left. Each test that needs a phone must call holdPhone before
 * it renders, because the button looks for the scanner while rendering.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import type { QrScanner } from '../../core/platform/native-shell.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { ScannableInput } from './ScannableInput.tsx';

initTranslations();

afterEach(() => {
  // Without this the fake phone would still be there for the last test, which expects no button.
  globalThis.qrScanner = undefined;
  globalThis.nativeDialogs = undefined;
});

/** A phone whose camera answers when the test says so. */
function holdPhone(permission = { authorized: true, denied: false }) {
  const calls: string[] = [];
  // Does nothing until scan has stored the callback of the scan that is running.
  let answer: Parameters<QrScanner['scan']>[0] = () => {};
  const note = (call: string) => () => {
    calls.push(call);
  };
  globalThis.qrScanner = {
    // Answers at once and without an error, so the permission alone decides whether the camera
    // opens.
    prepare: (done) => done(null, permission),
    show: note('show'),
    scan: (done) => {
      answer = done;
    },
    destroy: note('destroy'),
    openSettings: note('openSettings'),
  };
  globalThis.nativeDialogs = {
    alert: (message) => calls.push(message),
    confirm: (message, answered) => {
      calls.push(message);
      // Presses the first button, on which the hook opens the settings.
      answered(1);
    },
  };
  // The scanner reports the error first, while the tests name the text first, so the two change
  // places here.
  return { calls, answerWith: (text?: string, error?: object) => answer(error, text) };
}

const scanButton = page.getByRole('button', { name: 'Scan QR code' });
const cancelButton = page.getByRole('button', { name: 'Cancel' });

test('the code replaces the text of the field', async () => {
  const { calls, answerWith } = holdPhone();
  const vibrate = vi.spyOn(navigator, 'vibrate').mockReturnValue(true);
  const onChange = vi.fn();
  await renderInApp(<ScannableInput ariaLabel="Name" value="P" onChange={onChange} />);
  await userEvent.type(page.getByRole('textbox', { name: 'Name' }), 'u');
  expect(onChange.mock.lastCall).toEqual(['Pu']);

  await scanButton.click();
  await expect.element(page.getByRole('heading', { name: 'Scan QR code' })).toBeVisible();
  answerWith('Pump 7');
  expect(onChange.mock.lastCall).toEqual(['Pump 7']);
  expect(vibrate).toHaveBeenCalledWith(500);
  await expect.element(cancelButton).not.toBeInTheDocument();
  await expect.element(scanButton).toHaveFocus();
  // The first destroy comes from mounting and the last from the scan that ended.
  expect(calls).toEqual(['destroy', 'show', 'destroy']);
});

test('whoever has left the camera, or the page, gets no result from it any more', async () => {
  const { calls, answerWith } = holdPhone();
  const onChange = vi.fn();
  const screen = await renderInApp(<ScannableInput onChange={onChange} />);
  await scanButton.click();
  await cancelButton.click();
  // The cancelled scan is no longer the current one, so its answer is dropped.
  answerWith('Pump 7');

  await scanButton.click();
  await screen.unmount();
  answerWith('Pump 7');
  // One destroy for mounting, then a show and a destroy for each of the two scans, ended by Cancel
  // and by unmounting.
  expect(calls).toEqual(['destroy', 'show', 'destroy', 'show', 'destroy']);
  expect(onChange).not.toHaveBeenCalled();
});

test("the phone's Back button leaves the camera, and not the form", async () => {
  holdPhone();
  await renderInApp(<ScannableInput onChange={() => {}} />);
  window.location.hash = '#/assets#addAsset';
  await scanButton.click();
  await expect.element(cancelButton).toBeVisible();
  window.history.back();
  await expect.element(cancelButton).not.toBeInTheDocument();
  // Going back takes effect later, hence the poll.
  await expect.poll(() => window.location.hash).toBe('#/assets#addAsset');
});

test('a failed scan is logged and ends', async () => {
  const { answerWith } = holdPhone();
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const onChange = vi.fn();
  await renderInApp(<ScannableInput onChange={onChange} />);
  await scanButton.click();
  answerWith(undefined, { code: 4 });
  await expect.element(cancelButton).not.toBeInTheDocument();
  expect(log).toHaveBeenCalledWith('QR scanner error: {"code":4}');
  expect(onChange).not.toHaveBeenCalled();
});

test.each([
  ['denied', true, [/open the settings/, 'openSettings']],
  ['forbidden for the app', false, [/not allowed to use the camera/]],
])('a camera that is %s opens no view', async (_, denied, answers) => {
  const { calls } = holdPhone({ authorized: false, denied });
  await renderInApp(<ScannableInput onChange={() => {}} />);
  await scanButton.click();
  // The first call is the destroy of mounting, which says nothing about the refusal.
  expect(calls.slice(1)).toEqual(answers.map((answer) => expect.stringMatching(answer)));
  expect(cancelButton.elements()).toEqual([]);
});

test('without a scanner there is only the field', async () => {
  await renderInApp(<ScannableInput onChange={() => {}} />);
  expect(page.getByRole('button').elements()).toEqual([]);
});
