/*
 * Drives the upload in a real browser and compares three views of the same files: the value its
 * owner holds, the tokens on screen, and the files the native input would send with a form. Where
 * the owner should accept changes, the tests render OwnedUpload, which feeds each reported list
 * back as the new value; the refusal test passes a fixed value instead. Drags are built by hand in
 * drag(). The last table checks the size formatter by itself.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, byKey, expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { FileUpload, type FileUploadProps } from './FileUpload.tsx';
import { formatFileSize } from './format-file-size.ts';

/**
 * Months count from 0, so 4 is May. The time is local, which lets the test below expect 08:30:00
 * whatever the time zone. The three bytes come to 0.003 KB and so show as "0.00 KB".
 */
const file = (name: string, type = 'text/plain') =>
  new File(['abc'], name, { type, lastModified: new Date(2026, 4, 12, 8, 30).getTime() });

/** An owner who takes every list. */
function OwnedUpload({ value = [], onChange, ...props }: Partial<FileUploadProps>) {
  // The given value only seeds the state; from then on the list changes through onChange alone.
  const [files, setFiles] = useState(value);
  return (
    <FormField label="Files">
      <FileUpload
        i18nStrings={{
          uploadButtonText: () => 'Choose',
          dropzoneText: () => 'Drop here',
          removeFileAriaLabel: (index) => `Remove ${index}`,
        }}
        {...props}
        value={files}
        onChange={(event) => {
          setFiles(event.detail.value);
          onChange?.(event);
        }}
      />
    </FormField>
  );
}

const input = () => page.getByLabelText('Files', { exact: true });
const tokens = () => allByKey(document.body, 'file-option').map((it) => it.textContent);
/**
 * A FileList is iterable but has no map, hence the spread. An input without files gives an empty
 * list.
 */
const namesOf = (files: Iterable<File> | null | undefined) =>
  [...(files ?? [])].map((it) => it.name);
const nativeNames = () => namesOf((input().element() as HTMLInputElement).files);

test.each([
  [false, ['b.txt'], ['b.txt']],
  [true, ['b.txt', 'c.txt'], ['a.txt', 'b.txt', 'c.txt']],
])(
  'with multiple=%s, choosing %j leaves %j, in the form too',
  async (multiple, chosen, expected) => {
    await render(<OwnedUpload value={[file('a.txt')]} multiple={multiple} />);
    // The native input holds the owner's file before anything is chosen, so the value is written
    // into it and not just read from it.
    expect(nativeNames()).toEqual(['a.txt']);
    await userEvent.upload(
      input(),
      chosen.map((name) => file(name)),
    );
    expect(tokens()).toEqual(expected);
    expect(nativeNames()).toEqual(expected);
    await expectAccessible();
  },
);

test('a chooser that is left without a choice, or an owner who refuses, changes nothing', async () => {
  const onChange = vi.fn();
  const texts = {
    uploadButtonText: () => 'Choose',
    dropzoneText: () => '',
    removeFileAriaLabel: () => 'Remove',
  };
  await render(
    <FormField label="Files">
      <FileUpload value={[file('a.txt')]} i18nStrings={texts} onChange={onChange} />
    </FormField>,
  );
  const element = input().element() as HTMLInputElement;
  // Emptying the value by script drops the native files but fires no event, so the change event is
  // sent by hand. The report must still carry a.txt, and the input must be filled with it again.
  element.value = '';
  element.dispatchEvent(new Event('change', { bubbles: true }));
  expect(namesOf(onChange.mock.lastCall?.[0].detail.value)).toEqual(['a.txt']);
  expect(nativeNames()).toEqual(['a.txt']);
  // The spy never hands back a new value. The browser has put b.txt into the input, yet it must
  // return to a.txt, or the form would send a file its owner did not take.
  await userEvent.upload(input(), file('b.txt'));
  expect(nativeNames()).toEqual(['a.txt']);
});

test('removing leaves the focus near, and with the last file at the button', async () => {
  await render(<OwnedUpload value={[file('a.txt'), file('b.txt')]} multiple />);
  // The labels count from 0 by position. Once a.txt is gone, b.txt moves up and its button becomes
  // "Remove 0", so the same name now finds another file's button. Enter then removes that last
  // file, and the focus has only the input left to go to.
  await page.getByRole('button', { name: 'Remove 0' }).click();
  expect(tokens()).toEqual(['b.txt']);
  await expect.element(page.getByRole('button', { name: 'Remove 0' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(input()).toHaveFocus();
  await userEvent.upload(input(), file('c.txt'));
  await expect.element(input()).toHaveFocus();
});

/** As the browser tells a drag of so many files over the page. */
function drag(type: string, target: EventTarget, count: number) {
  const dataTransfer = new DataTransfer();
  for (let index = 0; index < count; index++) dataTransfer.items.add(file(`${index}.txt`));
  // The listeners sit on the document, so the event has to bubble. Without cancelable,
  // preventDefault would do nothing and defaultPrevented would stay false.
  const event = new DragEvent(type, { bubbles: true, cancelable: true, dataTransfer });
  target.dispatchEvent(event);
  return event;
}

// Two files are too many for a single upload, and a drag without files, such as one of text, opens
// nothing even where many are allowed.
test.each([
  [false, 1, true],
  [false, 2, false],
  [true, 2, true],
  [true, 0, false],
])(
  'with multiple=%s, a drag of %i files opens the drop zone: %s',
  async (multiple, count, opens) => {
    await render(<OwnedUpload multiple={multiple} />);
    // This holds for the refused drags too, because the default is prevented before the files are
    // counted.
    expect(drag('dragover', document.body, count).defaultPrevented).toBe(true);
    await expect.poll(() => !!byKey(document.body, 'dropzone')).toBe(opens);
    const zone = byKey(document.body, 'dropzone');
    if (!zone) return;
    drag('drop', zone, count);
    await expect.poll(tokens).toHaveLength(count);
    // The zone closes on a short timer after the drop, not at once, so its absence is polled for.
    await expect.poll(() => byKey(document.body, 'dropzone')).toBeNull();
  },
);

test('errors mark the field, and what is known of a file is shown', async () => {
  // Set before rendering, so that a release at any point up to the unmount is recorded.
  const revoke = vi.spyOn(URL, 'revokeObjectURL');
  const { unmount } = await render(
    <OwnedUpload
      value={[file('a.png', 'image/png'), file('b.txt')]}
      fileErrors={[null, 'Too old']}
      constraintText="At most 1 MB"
      multiple
      showFileSize
      showFileLastModified
      showFileThumbnail
    />,
  );
  expect(tokens()).toEqual(['a.png0.00 KB2026-05-12T08:30:00', 'b.txt0.00 KB2026-05-12T08:30:00']);
  await expect.element(input()).toHaveAttribute('aria-invalid', 'true');
  await expect.element(input()).toHaveAccessibleDescription('At most 1 MB');
  // Read while the image still stands, since unmounting takes it away. The same address must then
  // be released, or the browser would keep the file's data for as long as the page lives.
  const address = document.querySelector('img')?.src;
  expect(address).toMatch(/^blob:/);
  await unmount();
  expect(revoke).toHaveBeenCalledWith(address);
});

// 999 bytes are below the smallest unit's limit and are divided by 1000: 0.999 rounds to 1.00 KB.
// 1,500,000 is past 1000² but below 1000³, so it is divided by 1000². The last row lies beyond the
// largest unit and stays in TB, with a number over 1000.
test.each([
  [999, '1.00 KB'],
  [1_500_000, '1.50 MB'],
  [2e9, '2.00 GB'],
  [3.2e15, '3200.00 TB'],
])('%i bytes show as %s', (bytes, text) => {
  expect(formatFileSize(bytes)).toBe(text);
});
