/*
 * Shows the resource selector against made-up storage whose answers are constants that arrive
 * after 400 ms, so no service has to run. Page mounts three independent wrappers: one without an
 * address, one with an address already set, and one that offers buckets and carries an alert. The
 * wrapper passes the texts and the three fetch functions down and takes the resource and the error
 * text back through onChange. The resource then returns to the selector, while the error text goes
 * to the form field around it.
 */
import { useState } from 'react';
import {
  Zq9ResourceSelector,
  type Zq9ResourceSelectorProps,
} from '../../src/kit/collections/resource-selector/Zq9ResourceSelector.tsx';
import { Alert } from '../../src/kit/foundation/alert/Alert.tsx';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import styles from './states.module.css';

const i18nStrings: Zq9ResourceSelectorProps['i18nStrings'] = {
  inContextUriLabel: 'Address',
  inContextVersionSelectLabel: 'Version',
  inContextSelectPlaceholder: 'Choose a version',
  inContextViewButton: 'View',
  inContextViewButtonAriaLabel: 'View (opens in a new tab)',
  inContextBrowseButton: 'Browse',
  inContextLoadingText: 'Looking for versions',
  inContextInputPlaceholder: 'zq9://bucket/path/to/object',
  inContextInputClearAriaLabel: 'Clear',
  validationPathMustBegin: 'The address must begin with zq9://.',
  validationBucketLowerCase: 'The name of the bucket must begin with a small letter or a digit.',
  validationBucketMustNotContain: 'The name of the bucket must not have capitals.',
  validationBucketLength: 'The name of the bucket must have 3 to 63 letters.',
  validationBucketMustComplyDns: 'The name of the bucket has signs that it must not have.',
  modalTitle: 'Choose measurements',
  modalCancelButton: 'Cancel',
  modalSubmitButton: 'Choose',
  modalBreadcrumbRootItem: 'Buckets',
  labelBreadcrumbs: 'Path',
  labelModalDismiss: 'Close',
  labelRefresh: 'Refresh',
  labelFiltering: (items) => `Find in ${items}`,
  labelClearFilter: 'Clear',
  labelSortedAscending: (column) => `${column}, ascending`,
  labelSortedDescending: (column) => `${column}, descending`,
  labelNotSorted: (column) => `${column}, not sorted`,
  labelsPagination: { nextPageLabel: 'Next page', previousPageLabel: 'Previous page' },
  filteringCounterText: (count) => `${count} matches`,
  filteringNoMatches: 'No matches',
  filteringCantFindMatch: 'Nothing here has this text.',
  clearFilterButtonText: 'Clear the filter',
  selectionBuckets: 'Buckets',
  selectionBucketsSearchPlaceholder: 'Find a bucket',
  selectionBucketsLoading: 'Loading the buckets',
  selectionBucketsNoItems: 'There are no buckets.',
  labelsBucketsSelection: {
    selectionGroupLabel: 'Choice',
    // Name here, and Key and VersionId in the two selection labels further down, are fields of the
    // records that fetchBuckets, fetchObjects and fetchVersions build. Renaming a field there
    // without changing it here would put undefined into the label.
    itemSelectionLabel: (_, { Name }) => `Choose ${Name}`,
  },
  selectionObjects: 'Objects',
  selectionObjectsSearchPlaceholder: 'Find an object',
  selectionObjectsLoading: 'Loading the objects',
  selectionObjectsNoItems: 'The folder is empty.',
  labelsObjectsSelection: {
    selectionGroupLabel: 'Choice',
    itemSelectionLabel: (_, { Key }) => `Choose ${Key}`,
  },
  selectionVersions: 'Versions',
  selectionVersionsSearchPlaceholder: 'Find a version',
  selectionVersionsLoading: 'Loading the versions',
  selectionVersionsNoItems: 'There are no versions.',
  labelsVersionsSelection: {
    selectionGroupLabel: 'Choice',
    itemSelectionLabel: (_, { VersionId }) => `Choose ${VersionId}`,
  },
  columnBucketName: 'Name',
  columnBucketCreationDate: 'Created',
  columnBucketRegion: 'Region',
  columnObjectKey: 'Key',
  columnObjectLastModified: 'Changed',
  columnObjectSize: 'Size',
  columnVersionID: 'Version',
  columnVersionLastModified: 'Changed',
  columnVersionSize: 'Size',
};

/** As slow as a service. */
const answer = <Value,>(value: Value) =>
  new Promise<Value>((resolve) => setTimeout(() => resolve(value), 400));

/**
 * The month is taken from the position, which gives 2026-01-12, 2026-02-12 and 2026-03-12. The
 * leading zero is fixed text, so the pattern yields valid months for nine names at most.
 */
const fetchBuckets = () =>
  answer(
    ['measurements-hall-1', 'measurements-hall-2', 'reports'].map((Name, index) => ({
      Name,
      CreationDate: `2026-0${index + 1}-12`,
      Region: 'eu-central-1',
    })),
  );
/**
 * The bucket is ignored, so the same objects turn up in whichever one is opened. The folder 2026/
 * is added just when path is falsy, which keeps the tree one level deep. Sizes grow by a factor of
 * 35 and so cover different magnitudes: 4000, 140000 and 4900000 for the indexes 0, 1 and 2.
 */
const fetchObjects = (_: string, path: string) =>
  answer([
    ...(path ? [] : [{ Key: '2026/', IsFolder: true }]),
    ...['pump-1.csv', 'pump-2.csv', 'motor-7.csv'].map((Key, index) => ({
      Key,
      LastModified: `2026-05-1${index}`,
      Size: 4000 * 35 ** index,
    })),
  ]);
/**
 * Takes no arguments, so the same two versions are returned whatever object was chosen, the newer
 * one first.
 */
const fetchVersions = () =>
  answer([
    { VersionId: 'v2', LastModified: '2026-05-12', Size: 5120 },
    { VersionId: 'v1', LastModified: '2026-05-10', Size: 4990 },
  ]);

/** An owner who takes every address. */
function OwnedSelector({
  uri = '',
  ...props
}: Partial<Zq9ResourceSelectorProps> & { uri?: string }) {
  // The uri is read on the first render alone; passing another one later would not change this
  // state.
  const [resource, setResource] = useState<Zq9ResourceSelectorProps['resource']>({ uri });
  const [errorText, setErrorText] = useState<string>();
  // The order of the attributes matters. Those before the spread are defaults that a caller may
  // replace, as the third sample does with selectableItemsTypes. Those after it, resource and
  // onChange, stay with this wrapper, because a caller's own pair would cut the selector off from
  // the state kept here.
  return (
    <FormField label="Measurements" errorText={errorText} stretch>
      <Zq9ResourceSelector
        {...{ i18nStrings, fetchBuckets, fetchObjects, fetchVersions }}
        selectableItemsTypes={['objects', 'versions']}
        viewHref={resource.uri && '#resource-selector'}
        {...props}
        resource={resource}
        onChange={({ detail }) => {
          // Both values come from one event and are stored together, so an undefined errorText
          // clears the earlier message. The resource is stored even when an error comes with it.
          setResource(detail.resource);
          setErrorText(detail.errorText);
        }}
      />
    </FormField>
  );
}

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <OwnedSelector />
      <OwnedSelector uri="zq9://measurements-hall-1/2026/pump-1.csv" />
      <OwnedSelector
        selectableItemsTypes={['buckets']}
        alert={<Alert type="warning">The bucket must lie in your own region.</Alert>}
      />
    </main>
  );
}
