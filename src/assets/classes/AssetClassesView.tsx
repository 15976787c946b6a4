/*
 * Loads the custom classes, joins them with the ISO ones and shows them as a list on mobile or as
 * a table. It also owns the selection and four dialogs, which are opened through hash modals. The
 * dialogs are rendered inside ListChangedContext, so they can reach onListChanged after a change.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import {
  type AssetClass,
  getIsoAssetClasses,
  type ListedAssetClass,
} from '../../core/domain/asset-classes.ts';
import { requestListAssetClasses } from '../../core/service/asset-classes.ts';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { ListChangedContext, useCurrentList } from '../../widgets/list-loader/use-current-list.ts';
import { AssetClassesTable } from './AssetClassesTable.tsx';
import { AssetClassMobileList } from './AssetClassMobileList.tsx';

interface AssetClassesViewProps {
  /** Closes the settings on phones, where they lie over the page. */
  closeModal?: () => void;
}

/**
 * A constant, so that the list keeps its identity until the first load is done.
 */
const noClasses: ListedAssetClass[] = [];

/** The classes that positions of the project can have. */
export function AssetClassesView({ closeModal }: AssetClassesViewProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const { isoClasses } = useAppContext();
  const customClasses = useStoreSelector((state) => state.assetClasses);
  const [selectedId, setSelectedId] = useState<string>();
  // Searched among the custom classes only: the id of an ISO class would find nothing, and editing
  // or deleting would then do nothing.
  const selected = customClasses.find(({ AssetClassId }) => AssetClassId === selectedId);
  const details = useClassDialog<ListedAssetClass>('assetClassDetails');
  const edit = useClassDialog<AssetClass>('editAssetClass');
  const deletion = useClassDialog<AssetClass>('deleteAssetClass');
  const creation = useHashModal({ modalDefinition: ModalActionRegistry.addAssetClass, props: {} });
  // Automatic refresh pauses while a class is being created, edited or deleted. The details only
  // read, so they do not stop it.
  const { isReady, listLoader, onListChanged } = useCurrentList({
    api: requestListAssetClasses,
    body: {},
    autoRefreshActive: !creation.modal && !edit.modal && !deletion.modal,
  });

  // ISO classes come first. They are held back until the list is ready, or the table would look
  // complete without the custom ones.
  const classes = useMemo(
    () => (isReady ? [...getIsoAssetClasses(isoClasses, t), ...customClasses] : noClasses),
    [isReady, isoClasses, t, customClasses],
  );
  return (
    <ListChangedContext value={onListChanged}>
      {isMobile ? (
        <AssetClassMobileList {...{ classes, listLoader, closeModal }} />
      ) : (
        <AssetClassesTable
          {...{ classes, listLoader, selectedId, setSelectedId }}
          customCount={customClasses.length}
          onOpen={details.openFor}
          onCreate={creation.showModal}
          onEdit={() => selected && edit.openFor(selected)}
          onDelete={() => selected && deletion.openFor(selected)}
        />
      )}
      {details.modal}
      {creation.modal}
      {edit.modal}
      {deletion.modal}
    </ListChangedContext>
  );
}

/** A dialog about the class for which it was opened, whatever becomes of that in the list. */
function useClassDialog<Class extends AssetClass>(
  name: 'assetClassDetails' | 'editAssetClass' | 'deleteAssetClass',
) {
  // Kept apart from the selection and the list, so a refresh that drops the class does not empty
  // an open dialog.
  const [assetClass, setAssetClass] = useState<Class>();
  const { modal, showModal } = useHashModal<typeof name>({
    modalDefinition: ModalActionRegistry[name],
    props: { assetClass },
    isStray: !assetClass,
    // Forgets the class on closing. If the hash then returns without openFor, isStray is true and
    // no old class is shown.
    onVisibilityChange: (isVisible) => {
      if (!isVisible) setAssetClass(undefined);
    },
  });
  return {
    modal,
    openFor: (opened: Class) => {
      // The class is set along with the showing, since a dialog without one counts as stray.
      setAssetClass(opened);
      showModal();
    },
  };
}
