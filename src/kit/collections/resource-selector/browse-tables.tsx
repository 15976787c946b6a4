// The three levels of the storage, each with its own columns.
import { type ReactNode, type RefObject, useMemo } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import type { ColumnDefinition } from '../table/columns.ts';
import { BrowseTable } from './BrowseTable.tsx';
import { formatBinarySize } from './binary-size.ts';
import { type ResourceSelectorStrings, useSelectionLabels } from './resource-selector-strings.ts';
import { joinPathSegments } from './resource-uri.ts';
import type {
  StorageBrowsing,
  StoredBucket,
  StoredObject,
  StoredVersion,
} from './Zq9ResourceSelector.tsx';

/**
 * Each table spreads these props into BrowseTable first and sets its own after them. So filterRef
 * is passed on without being read here, while a table's own onSelect, which takes a record,
 * replaces the one below, which takes a name.
 */
interface LevelProps extends StorageBrowsing {
  filterRef: RefObject<FocusHandle | null>;
  texts: ResourceSelectorStrings;
  breadcrumbs: readonly string[];
  /** An empty text when the selection is gone. */
  onSelect: (name: string) => void;
}

/**
 * Lists the buckets. A row can be barred from selection and still be opened: with only 'objects'
 * selectable, each bucket is disabled by default, yet its name is a link that leads to its
 * objects.
 */
export function BucketsTable({
  onOpen,
  ...props
}: LevelProps & { onOpen: (name: string) => void }) {
  const { texts, selectableItemsTypes = [] } = props;
  // A bucket is worth opening only if something inside it may be selected; with ['buckets'] alone
  // the names stay plain text. The cast concerns types only, the comparison is on the plain
  // strings.
  const isLinked = ['objects', 'versions'].some((it) => selectableItemsTypes.includes(it as never));
  // The columns depend on this wrapper and not on onOpen, which would rebuild them whenever the
  // parent passes a new function.
  const open = useLatestCallback(onOpen);
  const columns = useMemo(
    (): ColumnDefinition<StoredBucket>[] => [
      {
        ...describeColumn('Name', texts.columnBucketName, texts),
        sortingField: 'Name',
        minWidth: '250px',
        cell: ({ Name }) => (isLinked ? <OpeningLink name={Name} onOpen={open} /> : Name),
      },
      {
        ...describeColumn('CreationDate', texts.columnBucketCreationDate, texts),
        sortingComparator: (one, other) => compareDates(one.CreationDate, other.CreationDate),
        cell: ({ CreationDate }) => CreationDate || '-',
      },
      {
        ...describeColumn('Region', texts.columnBucketRegion, texts),
        sortingField: 'Region',
        minWidth: '150px',
        cell: ({ Region }) => Region || '-',
      },
    ],
    [texts, isLinked, open],
  );
  // useSelectionLabels is a hook called among the props, so this return has to be reached on every
  // render. Leaving earlier on some renders would change the order of hooks.
  return (
    <BrowseTable
      {...props}
      trackBy="Name"
      fetchData={() => props.fetchBuckets?.()}
      columnDefinitions={columns}
      visibleColumns={props.bucketsVisibleColumns ?? ['Name', 'CreationDate']}
      isItemDisabled={
        props.bucketsIsItemDisabled ?? (() => !selectableItemsTypes.includes('buckets'))
      }
      onSelect={(bucket) => props.onSelect(bucket?.Name ?? '')}
      header={texts.selectionBuckets}
      loadingText={texts.selectionBucketsLoading}
      filteringPlaceholder={texts.selectionBucketsSearchPlaceholder}
      empty={texts.selectionBucketsNoItems}
      selectionLabels={useSelectionLabels(
        'labelsBucketsSelection',
        texts.labelsBucketsSelection,
        'Name',
      )}
    />
  );
}

interface ObjectsTableProps extends LevelProps {
  onOpenFolder: (key: string) => void;
  onOpenObject: (key: string) => void;
}

/**
 * Lists one folder of a bucket. The first breadcrumb is the bucket and the rest make the path, so
 * ['logs', '2024/'] fetches ('logs', '2024/') and ['logs'] fetches ('logs', ''). The open
 * callbacks receive the key of the row alone, without the folders above it.
 */
export function ObjectsTable({ onOpenFolder, onOpenObject, ...props }: ObjectsTableProps) {
  const { texts, selectableItemsTypes = [], breadcrumbs } = props;
  const [bucket = '', ...folders] = breadcrumbs;
  const hasVersions = selectableItemsTypes.includes('versions');
  const openFolder = useLatestCallback(onOpenFolder);
  const openObject = useLatestCallback(onOpenObject);
  const columns = useMemo(
    (): ColumnDefinition<StoredObject>[] => [
      {
        ...describeColumn('Key', texts.columnObjectKey, texts),
        sortingField: 'Key',
        minWidth: '250px',
        cell: ({ Key, IsFolder }) => {
          const icon = <IconCore name={IsFolder ? 'folder' : 'file'} />;
          // Opening a file serves only to choose among its versions, so without 'versions' it is
          // plain text. A folder stays a link in either case.
          if (!IsFolder && !hasVersions) {
            return (
              <>
                {icon} {Key}
              </>
            );
          }
          return <OpeningLink icon={icon} name={Key} onOpen={IsFolder ? openFolder : openObject} />;
        },
      },
      ...describeFileColumns<StoredObject>(
        texts.columnObjectLastModified,
        texts.columnObjectSize,
        texts,
      ),
    ],
    [texts, hasVersions, openFolder, openObject],
  );
  return (
    <BrowseTable
      {...props}
      trackBy="Key"
      fetchData={() => props.fetchObjects?.(bucket, joinPathSegments(folders))}
      columnDefinitions={columns}
      visibleColumns={props.objectsVisibleColumns ?? ['Key', 'LastModified', 'Size']}
      isItemDisabled={
        props.objectsIsItemDisabled ?? (() => !selectableItemsTypes.includes('objects'))
      }
      onSelect={(object) => props.onSelect(object?.Key ?? '')}
      header={texts.selectionObjects}
      loadingText={texts.selectionObjectsLoading}
      filteringPlaceholder={texts.selectionObjectsSearchPlaceholder}
      empty={texts.selectionObjectsNoItems}
      selectionLabels={useSelectionLabels(
        'labelsObjectsSelection',
        texts.labelsObjectsSelection,
        'Key',
      )}
    />
  );
}

/**
 * Lists the versions of one object, which is the last breadcrumb: ['logs', '2024/', 'app.log']
 * fetches ('logs', '2024/app.log'). Unlike the other two tables it does not consult the selectable
 * kinds, so by default its rows are all enabled.
 */
export function VersionsTable(props: LevelProps) {
  const { texts, breadcrumbs } = props;
  const [bucket = '', ...path] = breadcrumbs;
  // The first column goes by the id 'ID', as in the default visible columns, but sorts and reads
  // by the field 'VersionId'.
  const columns = useMemo(
    (): ColumnDefinition<StoredVersion>[] => [
      {
        ...describeColumn('ID', texts.columnVersionID, texts),
        sortingField: 'VersionId',
        minWidth: '250px',
        cell: ({ VersionId }) => VersionId,
      },
      ...describeFileColumns<StoredVersion>(
        texts.columnVersionLastModified,
        texts.columnVersionSize,
        texts,
      ),
    ],
    [texts],
  );
  return (
    <BrowseTable
      {...props}
      trackBy="VersionId"
      fetchData={() => props.fetchVersions?.(bucket, joinPathSegments(path))}
      columnDefinitions={columns}
      visibleColumns={props.versionsVisibleColumns ?? ['ID', 'LastModified', 'Size']}
      isItemDisabled={props.versionsIsItemDisabled ?? (() => false)}
      onSelect={(version) => props.onSelect(version?.VersionId ?? '')}
      header={texts.selectionVersions}
      loadingText={texts.selectionVersionsLoading}
      filteringPlaceholder={texts.selectionVersionsSearchPlaceholder}
      empty={texts.selectionVersionsNoItems}
      selectionLabels={useSelectionLabels(
        'labelsVersionsSelection',
        texts.labelsVersionsSelection,
        'VersionId',
      )}
    />
  );
}

interface OpeningLinkProps {
  name: string | undefined;
  icon?: ReactNode;
  onOpen: (name: string) => void;
}

/**
 * A record without a name, or with an empty one, still gets a link, but following it does nothing,
 * so onOpen is never called with an empty text.
 */
function OpeningLink({ name, icon, onOpen }: OpeningLinkProps) {
  return (
    <LinkCore variant="link" onFollow={() => name && onOpen(name)}>
      {icon} {name}
    </LinkCore>
  );
}

/**
 * Gives what the columns have in common. It is spread first in each definition, and the header
 * also becomes the name in the sorting label.
 */
function describeColumn(id: string, header: string | undefined, texts: ResourceSelectorStrings) {
  return { id, header, ariaLabel: getColumnSortingAriaLabel(header, texts) };
}

/** When it was changed, and how large it is. */
function describeFileColumns<Item extends Pick<StoredObject, 'LastModified' | 'Size'>>(
  dateHeader: string | undefined,
  sizeHeader: string | undefined,
  texts: ResourceSelectorStrings,
): ColumnDefinition<Item>[] {
  // Objects and versions both carry these two fields, so both tables append the same pair of
  // columns and differ only in their headers.
  return [
    {
      ...describeColumn('LastModified', dateHeader, texts),
      sortingComparator: (one, other) => compareDates(one.LastModified, other.LastModified),
      cell: ({ LastModified }) => LastModified || '-',
    },
    {
      ...describeColumn('Size', sizeHeader, texts),
      sortingField: 'Size',
      // A record without a size, as a folder may be, shows "-", while a size of 0 shows "0 Bytes".
      cell: ({ Size }) => formatBinarySize(Size),
    },
  ];
}

/**
 * The first call fixes the column and its texts, the second gets the sorting state. As a constant
 * it exists only once the module has run down to here, which is early enough because
 * describeColumn is called while rendering.
 */
const getColumnSortingAriaLabel =
  (
    columnName = '',
    texts: ResourceSelectorStrings,
  ): NonNullable<ColumnDefinition<unknown>['ariaLabel']> =>
  ({ sorted, descending }) => {
    // The direction counts only for a sorted column, so this is checked first. A text that was not
    // given leads to an empty label.
    if (!sorted) return texts.labelNotSorted?.(columnName) ?? '';
    const describe = descending ? texts.labelSortedDescending : texts.labelSortedAscending;
    return describe?.(columnName) ?? '';
  };

/** What has no date is older than all else. */
function compareDates(one: string | undefined, other: string | undefined): number {
  // Date.parse gives NaN for an empty or unreadable text, and a comparison that returns NaN gives
  // no usable order. Such dates become 0, so undefined against '1970-01-02' yields -86400000 and
  // comes first.
  const timeOf = (date = '') => Date.parse(date) || 0;
  return timeOf(one) - timeOf(other);
}
