/*
 * Drives the selector in a browser, finding its parts by role and accessible name. OwnedSelector
 * plays the owner: it keeps the resource in state and hands every change back, without which the
 * field would not follow what is typed. The storage functions are mocks made anew for each test,
 * so that counted calls do not carry over. Many steps wait for an element's state before the next
 * one, because loading and the change of focus happen after the click that causes them.
 */
import { type ContextType, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { KitI18nContext } from '../../foundation/base/strings.ts';
import { byKey, expectAccessible } from '../../testing.ts';
import { Zq9ResourceSelector, type Zq9ResourceSelectorProps } from './Zq9ResourceSelector.tsx';

/**
 * The tests look parts up by these texts, so changing one here means changing the lookups too.
 */
const i18nStrings: Zq9ResourceSelectorProps['i18nStrings'] = {
  inContextUriLabel: 'Address',
  inContextVersionSelectLabel: 'Version',
  inContextSelectPlaceholder: 'Choose',
  inContextInputClearAriaLabel: 'Clear',
  inContextViewButton: 'View',
  inContextBrowseButton: 'Browse',
  validationPathMustBegin: 'No scheme',
  modalTitle: 'Storage',
  modalSubmitButton: 'Submit',
  modalCancelButton: 'Cancel',
  modalBreadcrumbRootItem: 'Buckets',
  labelBreadcrumbs: 'Path',
  labelModalDismiss: 'Close',
  labelRefresh: 'Refresh',
  labelFiltering: (items) => `Find ${items}`,
  labelNotSorted: (column) => `${column}, not sorted`,
  labelsPagination: { nextPageLabel: 'Next', previousPageLabel: 'Previous' },
  selectionBuckets: 'buckets',
  selectionObjects: 'objects',
  selectionVersions: 'versions',
  clearFilterButtonText: 'Clear the filter',
  labelsBucketsSelection: {
    selectionGroupLabel: 'Choice',
    itemSelectionLabel: (_, { Name }) => `Select ${Name}`,
  },
  labelsObjectsSelection: {
    selectionGroupLabel: 'Choice',
    itemSelectionLabel: (_, { Key }) => `Select ${Key}`,
  },
  labelsVersionsSelection: {
    selectionGroupLabel: 'Choice',
    itemSelectionLabel: (_, { VersionId }) => `Select ${VersionId}`,
  },
  columnBucketName: 'Name',
  columnBucketCreationDate: 'Created',
  columnObjectKey: 'Key',
  columnObjectLastModified: 'Changed',
  columnObjectSize: 'Size',
  columnVersionID: 'Version',
  columnVersionLastModified: 'Changed',
  columnVersionSize: 'Size',
};

/**
 * An empty path is the top of a bucket and holds a folder and a file; any other path holds app.log
 * alone. The date 'Monday' is a mere text, by which a test later finds the version's option.
 */
const storage = () => ({
  fetchBuckets: vi.fn(async () => [{ Name: 'logs' }, { Name: 'plans' }]),
  fetchObjects: vi.fn(async (_: string, path: string) =>
    path ? [{ Key: 'app.log', Size: 1536 }] : [{ Key: '2024/', IsFolder: true }, { Key: 'a.txt' }],
  ),
  fetchVersions: vi.fn(async () => [{ VersionId: 'v1', LastModified: 'Monday' }]),
});

/** An owner who takes every address. */
function OwnedSelector({
  uri = '',
  onChange,
  ...props
}: Partial<Zq9ResourceSelectorProps> & { uri?: string }) {
  // The uri only sets the starting value; after that the state follows onChange.
  const [resource, setResource] = useState<Zq9ResourceSelectorProps['resource']>({ uri });
  return (
    <Zq9ResourceSelector
      ariaLabel="Resource"
      {...{ i18nStrings, ...props }}
      resource={resource}
      onChange={(event) => {
        // The owner accepts the change before the test's own handler hears of it.
        setResource(event.detail.resource);
        onChange?.(event);
      }}
    />
  );
}

const address = () => page.getByRole('searchbox', { name: 'Address' });
/**
 * The exact match keeps a short name such as 'logs' from also finding buttons that merely contain
 * it.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
/**
 * Only the beginning of the name is asked for, so what follows the label does not matter.
 */
const version = () => page.getByRole('button', { name: /^Version/ });

test('an address is only called wrong once it has been left', async () => {
  const onChange = vi.fn();
  await render(<OwnedSelector onChange={onChange} />);
  const lastError = () => onChange.mock.lastCall?.[0].detail.errorText;
  await address().fill('logs');
  expect(lastError()).toBeUndefined();
  // Leaving the field reports the error although the text has not changed since the last event.
  await userEvent.keyboard('{Tab}');
  expect(lastError()).toBe('No scheme');
  await address().fill('zq9://logs');
  expect(lastError()).toBeUndefined();
  // Once the field has been left, a wrong address is reported while typing, where the same text
  // passed silently at first.
  await address().fill('logs');
  expect(lastError()).toBe('No scheme');
  await expectAccessible();
});

test('versions are asked for once an address, and again after it was changed', async () => {
  const { fetchVersions } = storage();
  const onChange = vi.fn();
  await render(
    <OwnedSelector
      uri="zq9://logs/app.log"
      selectableItemsTypes={['versions']}
      {...{ fetchVersions, onChange }}
    />,
  );
  // The versions of the initial address load without the field being touched.
  await expect.element(version()).toBeEnabled();
  expect(fetchVersions.mock.calls).toEqual([['logs', 'app.log']]);
  // Entering and leaving without an edit must not ask again, hence still one call.
  await address().click();
  await userEvent.keyboard('{Tab}');
  expect(fetchVersions).toHaveBeenCalledOnce();

  // The same address as before, yet its versions are gone.
  await address().click();
  // Typing a letter and deleting it restores the text, but each edit discards the loaded versions,
  // so leaving the field makes the second request.
  await userEvent.keyboard('{End}x{Backspace}');
  await expect.element(version()).toBeDisabled();
  await userEvent.keyboard('{Tab}');
  await expect.element(version()).toBeEnabled();
  await version().click();
  await page.getByRole('option', { name: 'Monday' }).click();
  expect(onChange.mock.lastCall?.[0].detail.resource).toEqual({
    uri: 'zq9://logs/app.log',
    versionId: 'v1',
  });

  // An address that ends in a slash names a folder, which has no versions: the count stays at two
  // and the choice stays disabled.
  await address().fill('zq9://logs/2024/');
  await userEvent.keyboard('{Tab}');
  expect(fetchVersions).toHaveBeenCalledTimes(2);
  await expect.element(version()).toBeDisabled();
});

test('versions that could not be loaded are asked for again', async () => {
  const { fetchVersions } = storage();
  // Only the first request fails; later ones use the normal mock again.
  fetchVersions.mockRejectedValueOnce(new Error('Offline'));
  await render(
    <OwnedSelector
      uri="zq9://logs/app.log"
      selectableItemsTypes={['versions']}
      fetchVersions={fetchVersions}
    />,
  );
  await expect.element(button('Browse')).toBeEnabled();
  await expect.element(version()).toBeDisabled();
  // Here leaving the unchanged address does ask again, unlike after a successful load.
  await address().click();
  await userEvent.keyboard('{Tab}');
  await expect.element(version()).toBeEnabled();
});

test('an object is found folder by folder, and its address takes the focus', async () => {
  const onChange = vi.fn();
  const { fetchObjects, ...others } = storage();
  await render(
    <OwnedSelector selectableItemsTypes={['objects']} {...{ ...others, fetchObjects, onChange }} />,
  );
  await button('Browse').click();
  // Only objects may be selected, so the bucket's radio is disabled while its name still opens it.
  await expect.element(page.getByRole('radio', { name: 'Select logs' })).toBeDisabled();
  await expect.element(page.getByRole('heading', { name: 'buckets (2)' })).toBeVisible();
  await expectAccessible();
  await button('logs').click();
  // Opening a level moves the focus to the filter of the new table.
  await expect.element(page.getByRole('searchbox', { name: 'Find objects' })).toHaveFocus();
  await page.getByRole('radio', { name: 'Select a.txt' }).click();
  // The counter now reads one selected of two, where it gave only the total before a choice.
  await expect.element(page.getByRole('heading', { name: 'objects (1/2)' })).toBeVisible();
  await expect.element(button('Submit')).toBeEnabled();
  // Without versions to choose, an object leads nowhere.
  expect(button('a.txt').elements()).toEqual([]);
  // Opening a folder drops the selection of a.txt, so there is nothing to submit until app.log is
  // chosen.
  await button('2024/').click();
  await expect.element(button('Submit')).toBeDisabled();
  await page.getByRole('radio', { name: 'Select app.log' }).click();
  expect(fetchObjects.mock.calls).toEqual([
    ['logs', ''],
    ['logs', '2024/'],
  ]);
  // The submitted address joins the bucket, the opened folder and the key of the row: logs, 2024/
  // and app.log.
  await button('Submit').click();
  expect(onChange.mock.lastCall?.[0].detail).toEqual({
    resource: { uri: 'zq9://logs/2024/app.log' },
  });
  // The focus is set by an effect that runs after the dialog has closed, so its removal is awaited
  // first.
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  await expect.element(address()).toHaveFocus();
});

test('a version is chosen below its object, and the path leads back', async () => {
  const onChange = vi.fn();
  await render(
    <OwnedSelector selectableItemsTypes={['versions']} {...storage()} onChange={onChange} />,
  );
  await button('Browse').click();
  await button('logs').click();
  // With versions selectable, the file that was plain text in the previous test is a button that
  // opens its versions.
  await button('a.txt').click();
  await page.getByRole('radio', { name: 'Select v1' }).click();
  await button('Submit').click();
  expect(onChange.mock.lastCall?.[0].detail.resource).toEqual({
    uri: 'zq9://logs/a.txt',
    versionId: 'v1',
  });
  // The dialog starts at the buckets again, not at the versions where it was submitted.
  await button('Browse').click();
  await button('plans').click();
  await page.getByRole('link', { name: 'Buckets' }).click();
  await expect.element(button('logs')).toBeVisible();
  await expect.element(page.getByRole('searchbox', { name: 'Find buckets' })).toHaveFocus();
  // This types into whatever has the focus, so it relies on the check just before it. No bucket
  // matches, which brings up the button that clears the filter.
  await userEvent.keyboard('zzz');
  await button('Clear the filter').click();
  await expect.element(button('logs')).toBeVisible();
  await expect.element(page.getByRole('searchbox', { name: 'Find buckets' })).toHaveFocus();
  // After cancelling, the focus goes back to the button that opened the dialog; the address takes
  // it only after a submission.
  await button('Cancel').click();
  await expect.element(button('Browse')).toHaveFocus();
});

test('a page may provide the names of the choices', async () => {
  // The fourth argument is the text that was given and the fifth builds a text from a format.
  // Printing the values as JSON reveals what a format receives; texts without a formatter stay as
  // given.
  const format: ContextType<typeof KitI18nContext>['format'] = (...[, , , provided, formatter]) =>
    formatter?.((values) => JSON.stringify(values)) ?? provided;
  await render(
    <KitI18nContext value={{ locale: null, format }}>
      <OwnedSelector {...storage()} />
    </KitI18nContext>,
  );
  // The radio's name joins the unchanged group label 'Choice' with the printed values of its item.
  await button('Browse').click();
  await expect
    .element(page.getByRole('radio', { name: 'Choice {"item__Name":"logs"}' }))
    .toBeInTheDocument();
});

test('a failed refresh leaves what was there', async () => {
  const { fetchBuckets, ...others } = storage();
  await render(
    <OwnedSelector selectableItemsTypes={['buckets']} {...{ ...others, fetchBuckets }} />,
  );
  await button('Browse').click();
  await page.getByRole('radio', { name: 'Select logs' }).click();
  // Set only after the list has loaded, so that the refresh is the request that fails.
  fetchBuckets.mockRejectedValueOnce(new Error('Offline'));
  await button('Refresh').click();
  expect(fetchBuckets).toHaveBeenCalledTimes(2);
  await expect.element(page.getByRole('radio', { name: 'Select plans' })).toBeVisible();
});

test('an alert stands by the field, and in the dialog while that is open', async () => {
  await render(<OwnedSelector alert="Take care" />);
  expect(byKey(document.body, 'alert')?.textContent).toBe('Take care');
  await button('Browse').click();
  // The alert below the field is taken away while browsing, so it does not appear twice.
  expect(byKey(document.body, 'alert')).toBeNull();
  await expect.element(page.getByRole('dialog').getByText('Take care')).toBeVisible();
});
