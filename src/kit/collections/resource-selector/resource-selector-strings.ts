/*
 * Settles the texts that the selector shows, from those its owner gave and those provided under
 * one namespace. Most go through useResourceSelectorStrings, guided by a table that says for each
 * text whether it is plain or takes a value. The labels of the selectable rows go through
 * useSelectionLabels, since they also need to know which field names a record.
 */
import {
  type ProvidedTexts,
  useComponentStrings,
  useProvidedTexts,
} from '../../foundation/base/strings.ts';
import type { PaginationProps } from '../pagination/Pagination.tsx';
import type { SelectionLabels } from '../selection/use-selection.ts';
import type { UriViolation } from './resource-uri.ts';
import type { StoredBucket, StoredObject, StoredVersion } from './Zq9ResourceSelector.tsx';

/**
 * Including the UriViolation names means that the name of a broken rule is also the key of its
 * error text. Every text is optional, so whoever uses one needs a fallback, as the sorting labels
 * of the tables have.
 */
export interface ResourceSelectorStrings extends Partial<Record<UriViolation, string>> {
  inContextUriLabel?: string;
  inContextVersionSelectLabel?: string;
  inContextSelectPlaceholder?: string;
  inContextViewButton?: string;
  inContextViewButtonAriaLabel?: string;
  inContextBrowseButton?: string;
  inContextLoadingText?: string;
  inContextInputPlaceholder?: string;
  inContextInputClearAriaLabel?: string;

  modalTitle?: string;
  modalCancelButton?: string;
  modalSubmitButton?: string;
  modalBreadcrumbRootItem?: string;
  labelBreadcrumbs?: string;
  labelExpandBreadcrumbs?: string;
  labelModalDismiss?: string;

  filteringCounterText?: (count: number) => string;
  filteringNoMatches?: string;
  filteringCantFindMatch?: string;
  clearFilterButtonText?: string;
  labelRefresh?: string;
  labelFiltering?: (itemsType: string) => string;
  labelClearFilter?: string;
  labelSortedDescending?: (columnName: string) => string;
  labelSortedAscending?: (columnName: string) => string;
  labelNotSorted?: (columnName: string) => string;
  labelsPagination?: PaginationProps['ariaLabels'];

  selectionBuckets?: string;
  selectionBucketsLoading?: string;
  selectionBucketsSearchPlaceholder?: string;
  selectionBucketsNoItems?: string;
  labelsBucketsSelection?: SelectionLabels<StoredBucket>;
  selectionObjects?: string;
  selectionObjectsLoading?: string;
  selectionObjectsSearchPlaceholder?: string;
  selectionObjectsNoItems?: string;
  labelsObjectsSelection?: SelectionLabels<StoredObject>;
  selectionVersions?: string;
  selectionVersionsLoading?: string;
  selectionVersionsSearchPlaceholder?: string;
  selectionVersionsNoItems?: string;
  labelsVersionsSelection?: SelectionLabels<StoredVersion>;

  columnBucketName?: string;
  columnBucketCreationDate?: string;
  columnBucketRegion?: string;
  columnObjectKey?: string;
  columnObjectLastModified?: string;
  columnObjectSize?: string;
  columnVersionID?: string;
  columnVersionLastModified?: string;
  columnVersionSize?: string;
}

/**
 * Shared by all calls without strings; a literal in the signature would be a new object on every
 * render.
 */
const noStrings: ResourceSelectorStrings = {};

/**
 * Null marks a plain text; a function turns a format with named values into the function that the
 * interface promises. The labels of the row selection are not listed because useSelectionLabels
 * handles them.
 */
const provided: ProvidedTexts<ResourceSelectorStrings> = {
  inContextUriLabel: null,
  inContextVersionSelectLabel: null,
  inContextSelectPlaceholder: null,
  inContextViewButton: null,
  inContextViewButtonAriaLabel: null,
  inContextBrowseButton: null,
  inContextLoadingText: null,
  validationPathMustBegin: null,
  validationBucketLowerCase: null,
  validationBucketMustNotContain: null,
  validationBucketLength: null,
  validationBucketMustComplyDns: null,
  modalTitle: null,
  modalCancelButton: null,
  modalSubmitButton: null,
  modalBreadcrumbRootItem: null,
  labelBreadcrumbs: null,
  // Callers pass a bare number and the format wants it by name: a count of 2 becomes format({
  // count: 2 }).
  filteringCounterText: (format) => (count) => format({ count }),
  filteringNoMatches: null,
  filteringCantFindMatch: null,
  clearFilterButtonText: null,
  labelRefresh: null,
  // The property name is the one under which the format receives the value, so renaming the
  // parameter changes more than this line.
  labelFiltering: (format) => (itemsType) => format({ itemsType }),
  labelSortedDescending: (format) => (columnName) => format({ columnName }),
  labelSortedAscending: (format) => (columnName) => format({ columnName }),
  labelNotSorted: (format) => (columnName) => format({ columnName }),
  selectionBuckets: null,
  selectionBucketsLoading: null,
  selectionBucketsSearchPlaceholder: null,
  selectionBucketsNoItems: null,
  selectionObjects: null,
  selectionObjectsLoading: null,
  selectionObjectsSearchPlaceholder: null,
  selectionObjectsNoItems: null,
  selectionVersions: null,
  selectionVersionsLoading: null,
  selectionVersionsSearchPlaceholder: null,
  selectionVersionsNoItems: null,
  columnBucketName: null,
  columnBucketCreationDate: null,
  columnBucketRegion: null,
  columnObjectKey: null,
  columnObjectLastModified: null,
  columnObjectSize: null,
  columnVersionID: null,
  columnVersionLastModified: null,
  columnVersionSize: null,
};

/**
 * Both hooks look up under this name, so changing it moves all the texts at once.
 */
const namespace = 'zq9-resource-selector';

export function useResourceSelectorStrings(given = noStrings): ResourceSelectorStrings {
  return useProvidedTexts(namespace, given, provided);
}

/** What the radio buttons of a table are called, each by the field that names its record. */
export function useSelectionLabels<Item>(
  key: `labels${'Buckets' | 'Objects' | 'Versions'}Selection`,
  given: SelectionLabels<Item> | undefined,
  idField: keyof Item & string,
): SelectionLabels<Item> {
  const strings = useComponentStrings(namespace);
  // Prepends the path of the label group, so 'selectionGroupLabel' for the buckets is looked up as
  // 'i18nStrings.labelsBucketsSelection.selectionGroupLabel'.
  const provide: typeof strings = (name, ...text) => strings(`i18nStrings.${key}.${name}`, ...text);
  // The spread comes first, so other given labels are kept while these two are replaced by what
  // was looked up. With idField 'Name', the bucket logs is passed to the format as { item__Name:
  // 'logs' }, and a record without that field as an empty text.
  return {
    ...given,
    selectionGroupLabel: provide('selectionGroupLabel', given?.selectionGroupLabel),
    itemSelectionLabel: provide(
      'itemSelectionLabel',
      given?.itemSelectionLabel,
      (format) => (_, item) => format({ [`item__${idField}`]: String(item[idField] ?? '') }),
    ),
  };
}
