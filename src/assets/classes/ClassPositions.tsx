/*
 * Shows the positions of a class in a table, fed by useAssetClassAssociations. Reading and showing
 * are split: a caller that needs the list for a decision of its own, as the delete dialog does,
 * runs the hook once and hands its result to AssociationsTable.
 */
import type { ListedAssetClass } from '../../core/domain/asset-classes.ts';
import { AssetClassPositionsTable } from './AssetClassPositionsTable.tsx';
import { useAssetClassAssociations } from './use-asset-class-associations.ts';

interface ClassPositionsProps {
  assetClass: ListedAssetClass;
  closeModal?: () => void;
}

/** The positions of a class, kept fresh. */
export function ClassPositions({ assetClass, closeModal }: ClassPositionsProps) {
  return (
    <AssociationsTable
      associations={useAssetClassAssociations(assetClass)}
      closeModal={closeModal}
    />
  );
}

interface AssociationsTableProps {
  associations: ReturnType<typeof useAssetClassAssociations>;
  closeModal?: () => void;
}

export function AssociationsTable({ associations, closeModal }: AssociationsTableProps) {
  // displayItems turns true once a read has ended, even by failing, so hasFailed is needed to tell
  // a failure from an empty list.
  const { assetClassAssociationsList, displayItems, listLoader, hasFailed, reload } = associations;
  return (
    <AssetClassPositionsTable
      {...{ assetClassAssociationsList, listLoader, hasFailed, closeModal }}
      loading={!displayItems}
      onRetry={reload}
    />
  );
}
