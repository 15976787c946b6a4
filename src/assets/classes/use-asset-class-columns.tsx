/*
 * Defines the columns for the table of classes: name, last change and thresholds, each with its
 * own comparator. Standard and custom classes share the columns, so cells and comparators have to
 * cope with both kinds. NameLink hands the clicked class back to the caller through onOpen.
 * Thresholds is a component because useClassThresholds is a hook and needs one to run in.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import {
  getAssetClassName,
  isIsoAssetClass,
  type ListedAssetClass,
} from '../../core/domain/asset-classes.ts';
import { compareDisplayNames } from '../../core/domain/asset-order.ts';
import { formatDateTime, toDate } from '../../core/domain/dates.ts';
import { IsoClassLimitsByUnit } from '../../core/domain/iso-classes.ts';
import { metresToMillimetres } from '../../core/domain/thresholds.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { Link } from '../../kit/index.ts';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { type AppColumnDefinition, columnSortLabel } from '../../widgets/tables/columns.tsx';
import { useClassThresholds } from './use-class-thresholds.ts';

type Column = AppColumnDefinition<ListedAssetClass>;

export function useAssetClassColumns(onOpen: (assetClass: ListedAssetClass) => void) {
  const { t } = useTranslation();
  // The columns depend on this and not on onOpen itself, so a caller may pass a new function on
  // each render without having them built again.
  const open = useLatestCallback(onOpen);
  return useMemo(() => {
    const withHeader = (key: TranslationKey): Pick<Column, 'header' | 'ariaLabel'> => ({
      header: t(key),
      ariaLabel: ({ sorted, descending }) => columnSortLabel(t(key), sorted, descending, t),
    });
    const columns: Column[] = [
      {
        id: 'assetClassName',
        ...withHeader('common.name'),
        width: '40%',
        isRowHeader: true,
        isDefaultSort: true,
        sortingComparator: compareNames,
        cell: (assetClass) => <NameLink assetClass={assetClass} onOpen={open} />,
      },
      {
        id: 'lastModified',
        ...withHeader('asset_class.last_modified'),
        width: '25%',
        sortingComparator: compareTimes,
        // A class without a time gets an empty cell.
        cell: ({ ThresholdsLastUpdatedTimestamp: time }) =>
          time ? formatDateTime(toDate(time)) : undefined,
      },
      {
        id: 'measurement',
        ...withHeader('asset_class.measurement'),
        width: '35%',
        sortingComparator: compareAlarms,
        cell: (assetClass) => <Thresholds assetClass={assetClass} />,
      },
    ];
    return columns;
  }, [t, open]);
}

// The table knows by its comparator which column it is sorted by: so these never change, not even with
// the user's unit.

function compareNames(a: ListedAssetClass, b: ListedAssetClass): number {
  // Compares the names as NameLink shows them, so the order fits what the user reads for standard
  // classes too.
  return compareDisplayNames(
    { DisplayName: getAssetClassName(a) },
    { DisplayName: getAssetClassName(b) },
  );
}

function compareTimes(a: ListedAssetClass, b: ListedAssetClass): number {
  // A missing time counts as 0: against a class changed at 1700 the result is -1700, so in
  // ascending order classes without a time come first.
  return (a.ThresholdsLastUpdatedTimestamp ?? 0) - (b.ThresholdsLastUpdatedTimestamp ?? 0);
}

/**
 * The warning plays no part in the order: classes with the same alarm are equal here.
 */
function compareAlarms(a: ListedAssetClass, b: ListedAssetClass): number {
  return getAlarmInMillimetres(a) - getAlarmInMillimetres(b);
}

/**
 * Brings both kinds to millimetres, whatever unit the user has chosen, so they can be compared. A
 * custom alarm is stored in metres, so 0.02 becomes 20, while a standard one is looked up in the
 * table for mm. A standard class without an alarm limit counts as 0.
 */
function getAlarmInMillimetres(assetClass: ListedAssetClass): number {
  return isIsoAssetClass(assetClass)
    ? (IsoClassLimitsByUnit.mm[assetClass.AssetClassName].alarmThreshold ?? 0)
    : metresToMillimetres(assetClass.AssetClassThresholds.AlarmThreshold);
}

interface NameLinkProps {
  assetClass: ListedAssetClass;
  onOpen: (assetClass: ListedAssetClass) => void;
}

function NameLink({ assetClass, onOpen }: NameLinkProps) {
  return (
    <Link
      variant="primary"
      fontSize="inherit"
      href={`#${ModalActionRegistry.assetClassDetails.id}/${assetClass.AssetClassId}`}
      onFollow={(event) => {
        // Keeps the link from going to its href by itself, so that onOpen alone decides what a
        // click does.
        event.preventDefault();
        onOpen(assetClass);
      }}
    >
      {getAssetClassName(assetClass)}
    </Link>
  );
}

function Thresholds({ assetClass }: { assetClass: ListedAssetClass }) {
  const { t } = useTranslation();
  return t('asset_class.thresholds', useClassThresholds(assetClass));
}
