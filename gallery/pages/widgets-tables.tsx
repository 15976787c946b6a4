/*
 * Shows one table of gateways in many states: with thousands of rows, fifty, one or none, while
 * loading, after a failure, and loaded page by page. GatewayTable sets up columns, selection,
 * search and header, and each use passes in only what differs. All rows are cut from one list made
 * as the module loads, and LoadedTable plays a slow service by cutting a longer piece each time.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ListLoader } from '../../src/core/context/app-context.tsx';
import { Link, StatusIndicator } from '../../src/kit/index.ts';
import { AppButton } from '../../src/widgets/buttons/AppButton.tsx';
import { AppTable, type AppTableProps } from '../../src/widgets/tables/AppTable.tsx';
import { type AppColumnDefinition, columnSortLabel } from '../../src/widgets/tables/columns.tsx';
import { EmptyState } from '../../src/widgets/tables/EmptyState.tsx';
import { LoadFailure } from '../../src/widgets/tables/LoadFailure.tsx';
import { TableHeader } from '../../src/widgets/tables/TableHeader.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './states.module.css';

interface Gateway {
  id: string;
  name: string;
  site: string;
  isOnline: boolean;
}

const sites = ['Augsburg, Halle 2', 'São Paulo', 'Osaka 大阪', 'Kraków', 'Lyon'];

/**
 * Index 3 gives the id "KG-1021", the name "Gateway 0004", the site Kraków and offline, as every
 * fourth gateway is. The zeros in front make the names sort as text in the same order as their
 * numbers.
 */
const makeGateways = (count: number): Gateway[] =>
  Array.from({ length: count }, (_, index) => ({
    id: `KG-${1000 + index * 7}`,
    name: `Gateway ${String(index + 1).padStart(4, '0')}`,
    site: sites[index % sites.length] ?? '',
    isOnline: index % 4 !== 3,
  }));

/**
 * Made once, outside the components, so that the rows stay the same objects from one render to the
 * next.
 */
const thousands = makeGateways(4000);

export function Page() {
  return (
    <WidgetPage>
      <div className={styles.column}>
        <GatewayTable title="Thousands" items={thousands} />
        <LoadedTable />
        <GatewayTable title="Fifty" items={thousands.slice(0, 50)} />
        <GatewayTable title="One" items={thousands.slice(0, 1)} />
        <GatewayTable title="None" items={[]} />
        <GatewayTable title="Loading" items={[]} loading loadingText="Loading gateways" />
        <GatewayTable title="Failed" items={[]} empty={<LoadFailure onRetry={() => {}} />} />
      </div>
    </WidgetPage>
  );
}

/**
 * The order of the props decides who wins: a caller may replace the empty state, which stands
 * before the spread, as the failed table does. What stands after the spread is the same for all
 * tables.
 */
function GatewayTable({
  title,
  ...props
}: { title: string } & Omit<AppTableProps<Gateway>, 'columnDefinitions'>) {
  const { t } = useTranslation();
  const [selectedItems, setSelectedItems] = useState<readonly Gateway[]>([]);
  // The columns stay the same array until the translation function changes, so a render caused by
  // a selection does not hand the table new ones.
  const columnDefinitions = useMemo<AppColumnDefinition<Gateway>[]>(
    () => [
      {
        id: 'name',
        header: t('common.name'),
        sortingField: 'name',
        isDefaultSort: true,
        ariaLabel: ({ sorted, descending }) =>
          columnSortLabel(t('common.name'), sorted, descending, t),
        cell: ({ name }) => <Link href="#widgets-tables">{name}</Link>,
      },
      { id: 'id', header: t('common.id'), cell: ({ id }) => id },
      { id: 'site', header: t('common.location'), sortingField: 'site', cell: ({ site }) => site },
      {
        id: 'status',
        header: t('common.status'),
        cell: ({ isOnline }) => (
          <StatusIndicator type={isOnline ? 'success' : 'error'}>
            {isOnline ? t('common.online') : t('common.offline')}
          </StatusIndicator>
        ),
      },
    ],
    [t],
  );
  // Counts the rows passed in, not those that a search leaves. With two of fifty selected the
  // header shows "2/50", with none selected just 50.
  const { length } = props.items;
  return (
    <AppTable
      empty={
        <EmptyState
          title="No gateways"
          description="Gateways transfer the data of your sensors."
          maxWidth="57.3rem"
        >
          <AppButton>Add gateway</AppButton>
        </EmptyState>
      }
      {...props}
      columnDefinitions={columnDefinitions}
      trackBy="id"
      hasPagination
      hasSelection
      selectionType="multi"
      selectedItems={selectedItems}
      setSelectedItems={setSelectedItems}
      ariaLabels={{
        tableLabel: title,
        allItemsSelectionLabel: () => t('table.select_all'),
        itemSelectionLabel: (_, { name }) => `${t('table.select')} ${name}`,
      }}
      header={
        <TableHeader
          title={title}
          count={selectedItems.length > 0 ? `${selectedItems.length}/${length}` : length}
        >
          <AppButton disabled={selectedItems.length === 0}>Delete</AppButton>
          <AppButton variant="primary">Add gateway</AppButton>
        </TableHeader>
      }
      tableFiltering={{
        filteringPlaceholder: 'Find gateways by name',
        filteringAriaLabel: 'Find gateways by name',
        filteringFields: ['name'],
        filteringCountTextFunction: (count) => t('projects.filtering.match_text', { count }),
      }}
      noMatch={
        <EmptyState
          title={t('common.no_match_title')}
          description={t('common.no_match_description')}
        />
      }
    />
  );
}

/** A service that takes a second for each page of 100. */
function LoadedTable() {
  const [count, setCount] = useState(100);
  const [isLoading, setIsLoading] = useState(false);
  // False once the count reaches 4000, which ends the loading after 39 further pages.
  const hasMore = count < thousands.length;
  const listLoader: ListLoader = {
    // Each call adds to the count of the render that made it. Two calls from the same render would
    // both go from 100 to 200, which is why canFetchMore is false while a page is loading.
    fetchMore: async () => {
      setIsLoading(true);
      await new Promise((resolve) => setTimeout(resolve, 1000));
      setCount(count + 100);
      setIsLoading(false);
    },
    canFetchMore: hasMore && !isLoading,
    isLoading,
    hasMore,
    isHighVolume: true,
  };
  // The slice is remembered by count, so the renders that only switch the loading state pass the
  // same array on.
  return (
    <GatewayTable
      title="Page by page"
      items={useMemo(() => thousands.slice(0, count), [count])}
      listLoader={listLoader}
      loadingText="Loading gateways"
    />
  );
}
