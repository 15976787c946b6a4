/*
 * Shows a searchable list of assets that can be folded into a narrow strip. The panel holds the
 * list and the rules for creating assets, and hands both to the tree, which narrows the list by
 * the search, tracks the row that the keys have reached and renders the rows. When there are no
 * rows, the empty state takes their place. The current location and the open asset come from the
 * store and decide where the list starts.
 */
import { type ReactElement, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import { getParentAssetId } from '../../core/domain/ids.ts';
import { focusElement } from '../../core/platform/platform.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { Icon } from '../../kit/index.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { UnstyledButton } from '../../widgets/buttons/UnstyledButton.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { addAssetModalDefinition } from '../../widgets/hash-dialogs/definitions.ts';
import { ModalButton } from '../../widgets/hash-dialogs/ModalButton.tsx';
import { AutoCreateSiteInfo } from '../../widgets/phone-lists/AutoCreateSiteInfo.tsx';
import { InfiniteScrollList } from '../../widgets/phone-lists/InfiniteScrollList.tsx';
import { TableCounter } from '../../widgets/tables/TableCounter.tsx';
import { useAssetCreation, useAssetList } from '../list/use-asset-list.ts';
import { AssetTreeItem } from './AssetTreeItem.tsx';
import styles from './asset-navigation-panel.module.css';
import { EmptyTree } from './EmptyTree.tsx';
import { useFirstAssetOpening } from './use-first-asset-opening.ts';
import { useKeyboardSelection } from './use-keyboard-selection.ts';
import { useShownAssets } from './use-shown-assets.ts';

/** Lists the assets of the current location beside the page of one of them. */
export function AssetNavigationPanel() {
  const { t } = useTranslation();
  const { sideNavigationHeight } = useAppContext();
  const [isShown, setIsShown] = useState(true);
  // Read here and not in the tree, because hiding unmounts the tree while this hook stays mounted.
  const list = useAssetList();
  const creation = useAssetCreation();
  const canWrite = useOffersChanges('ASSET');
  // Has to stand above the early return: hooks must run in the same order whether the panel is
  // shown or hidden.
  useFirstAssetOpening(list.assets);

  // Hiding removes the button that had the focus along with the tree. The strip takes the focus as
  // it mounts, so keyboard users don't fall back to the start of the document.
  if (!isShown) {
    return (
      <UnstyledButton
        ref={focusElement}
        className={styles.strip}
        style={{ height: sideNavigationHeight }}
        aria-label={t('asset.name', { count: PluralTitleCount })}
        aria-expanded={false}
        data-cy="show-asset-navigation"
        onClick={() => setIsShown(true)}
      >
        <Icon name="angle-right" />
      </UnstyledButton>
    );
  }
  // Applies to both buttons that add an asset, the one above the search and the one in the empty
  // list.
  const disabled = creation.disallowAssetCreation;
  return (
    <nav
      className={styles.panel}
      style={{ height: sideNavigationHeight }}
      aria-label={t('asset.name', { count: PluralTitleCount })}
      data-cy="asset-navigation"
    >
      <Tree
        list={list}
        onHide={() => setIsShown(false)}
        addAsset={
          canWrite && (
            <div className={styles.actions}>
              {creation.isSiteMissing && <AutoCreateSiteInfo />}
              <ModalButton
                modalDefinition={addAssetModalDefinition}
                modalProps={creation.dialogProps}
                buttonProps={{ variant: 'primary', disabled, 'data-cy': 'add-asset' }}
              />
            </div>
          )
        }
        addFirstAsset={
          canWrite && (
            <ModalButton
              modalDefinition={addAssetModalDefinition}
              modalProps={creation.dialogProps}
              buttonProps={{ disabled }}
              noModal
            />
          )
        }
      />
    </nav>
  );
}

interface TreeProps {
  list: ReturnType<typeof useAssetList>;
  onHide: () => void;
  /**
   * False for users who may not change assets; React renders nothing for it.
   */
  addAsset: ReactElement | false;
  addFirstAsset: ReactElement | false;
}

function Tree({ list, onHide, addAsset, addFirstAsset }: TreeProps) {
  const { t } = useTranslation();
  const { search, listLoader } = list;
  // The start key below compares the shown array with the list's own by identity. An unfiltered
  // result therefore has to be the very same array; a copy would count as a search, and the list
  // would no longer start at the open asset.
  const { shown, counter } = useShownAssets(list);
  const { focused, selectPrevious, selectNext } = useKeyboardSelection(shown);
  const scrollParent = useRef<HTMLDivElement>(null);
  const { searchText } = search;
  // Runs for each new search text but not when it is cleared: going from "pump" to "pump1" scrolls
  // to the top, while going from "pump1" to nothing leaves the place to the start key.
  useEffect(() => {
    // The machines in the worst state come first.
    if (searchText) scrollParent.current?.scrollTo({ top: 0 });
  }, [searchText]);
  // Serves as the key of the scrolling element. Another location thus gets a new element and a
  // newly mounted list, with no scroll position left over from the one before.
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId);
  // On a position's page the path may hold only the position's id, so the asset is derived from
  // that. The list starts at assets, not at positions.
  const openId = useStoreSelector(
    ({ pathContext }) => pathContext.AssetId ?? getParentAssetId(pathContext.PositionId),
  );

  // Typing in the search or loading more renders the tree again. The memo keeps the row elements
  // as they are until the assets, the mark or the callbacks change, so the callbacks need a stable
  // identity for it to help.
  const rows = useMemo(
    () =>
      shown.map((asset) => (
        <AssetTreeItem
          key={asset.Id}
          asset={asset}
          currentFocusedVirtualAsset={focused}
          onSelectPreviousAsset={selectPrevious}
          onSelectNextAsset={selectNext}
        />
      )),
    [shown, focused, selectPrevious, selectNext],
  );
  const title = t('asset.name', { count: PluralTitleCount });
  return (
    <>
      <div className={styles.header}>
        <h2 className={styles.title}>
          {title}
          {counter && (
            <>
              {' '}
              <TableCounter ariaLabel={`${title} ${counter}`}>({counter})</TableCounter>
            </>
          )}
        </h2>
        <AppButton variant="link" iconName="angle-left" data-cy="hide" onClick={onHide}>
          {t('common.hide')}
        </AppButton>
      </div>
      {addAsset}
      <AppInput
        className={styles.search}
        type="search"
        data-cy="search-assets"
        placeholder={t('asset.find_assets')}
        ariaLabel={t('asset.find_assets')}
        clearAriaLabel={t('common.clear_search')}
        value={search.searchText}
        onChange={({ detail }) => search.setSearchText(detail.value)}
      />
      {/* Each location's list begins where its open asset stands. */}
      <div key={locationId} ref={scrollParent} className={styles.list}>
        {rows.length > 0 ? (
          <InfiniteScrollList
            items={rows}
            listLoader={listLoader}
            scrollParentRef={scrollParent}
            // After a search the list shows once more where it stands.
            startKey={shown === list.assets ? openId : undefined}
          />
        ) : (
          <EmptyTree list={list} addAsset={addFirstAsset} />
        )}
      </div>
    </>
  );
}
