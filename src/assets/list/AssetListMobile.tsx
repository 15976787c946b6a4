/*
 * Turns the loaded assets into a searchable phone list. Text is matched against the names right
 * here, unless the service does the searching: then its finds replace the assets and the local
 * filter lets every row pass. The row and filter functions keep their identity between renders, so
 * typing a letter doesn't hand the list new ones before the deferred text changes.
 */
import { type ReactNode, useCallback, useDeferredValue } from 'react';
import { useTranslation } from 'react-i18next';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { MobileList } from '../../widgets/phone-lists/MobileList.tsx';
import { NfcSensorSearchButton } from '../../widgets/sensor-buttons/NfcSensorSearchButton.tsx';
import { AssetListItem } from './AssetListItem.tsx';
import { useOpenedAssetId } from './opened-asset.ts';
import type { useAssetList } from './use-asset-list.ts';

/**
 * Takes over whatever `useAssetList` returns, so the screen can spread that result into the props.
 */
interface AssetListMobileProps extends ReturnType<typeof useAssetList> {
  empty: ReactNode;
  actions: ReactNode;
  disallowAssetCreationPopover?: boolean;
}

/** A list of assets to search, by name or by holding the phone to a sensor. */
export function AssetListMobile({
  assets,
  search,
  listLoader,
  coverage,
  empty,
  actions,
  disallowAssetCreationPopover = false,
}: AssetListMobileProps) {
  const { t } = useTranslation();
  const { searchText, setSearchText, isServiceSearch, found } = search;
  // Only a missing result falls back to the assets. An empty one stays empty, as the search then
  // found nothing.
  const items = found ?? assets;
  // The letter shows at once, however many rows change.
  const text = useDeferredValue(isServiceSearch ? '' : searchText.toLowerCase());
  // "UMP" becomes "ump" and matches "pump" but not "mill". An empty text matches every name.
  const isShown = useCallback(
    ({ DisplayName }: AssetItem) => DisplayName.toLowerCase().includes(text),
    [text],
  );
  // Matches the `key` given to the rows below, which is the asset's id, so both have to change
  // together.
  const openedId = useOpenedAssetId();
  const toRow = useCallback(
    (asset: AssetItem) => <AssetListItem key={asset.Id} asset={asset} />,
    [],
  );
  return (
    <MobileList
      titleText={t('asset.name', { count: PluralTitleCount })}
      items={items}
      mapCallback={toRow}
      filterCallback={isShown}
      searchText={searchText}
      setSearchText={setSearchText}
      searchDataCy="search-assets"
      searchPlaceholder={t('asset.find_assets')}
      additionalSearchAction={<NfcSensorSearchButton isDisabled={items.length === 0} />}
      actions={actions}
      disallowAssetCreationPopover={disallowAssetCreationPopover}
      empty={empty}
      couldNotLoadAll={coverage === 'part'}
      startKey={openedId}
      listLoader={listLoader}
    />
  );
}
