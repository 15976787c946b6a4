/*
 * Lets the user pick a new site for an asset and hands the choice to useMoveAsset, which supplies
 * the move action, its loading state and whether it may run. The outer component only guards
 * against missing props. The inner one keeps the chosen id as its sole local state and derives the
 * site, the options and the state of the confirm button on each render.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { sortByDisplayName } from '../../core/domain/asset-order.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import type { Location } from '../../core/domain/locations.ts';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import { Alert, SpaceBetween } from '../../kit/index.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { ResponsiveSelect } from '../../widgets/selects/ResponsiveSelect.tsx';
import { useMoveAsset } from './use-move-asset.ts';

interface MoveAssetModalProps {
  asset: AssetItem;
  onDismiss: () => void;
}

/** Gives an asset, with all its positions, to another site. */
export function MoveAssetModal({ asset, onDismiss }: Partial<MoveAssetModalProps>) {
  // The key ties the inner state to the asset: when another asset comes in, React mounts a fresh
  // SiteChoice, and the site chosen for the former one is forgotten. Without the key that choice
  // would carry over.
  return asset && <SiteChoice key={asset.Id} asset={asset} onDismiss={onDismiss ?? (() => {})} />;
}

function SiteChoice({ asset, onDismiss }: MoveAssetModalProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const [siteId, setSiteId] = useState<string>();
  const sites = useOpenSites();
  // Looked up anew on each render, so the site is undefined before a choice and again if the
  // chosen one drops out of the open sites, for example by becoming restricted.
  const site = sites.find(({ Id }) => Id === siteId);
  const { canMove, loading, move } = useMoveAsset(asset, site, onDismiss);

  const assetName = asset.DisplayName;
  const options = sites
    .map(({ Id, DisplayName }) => ({
      value: Id,
      label: DisplayName,
      description: `${t('common.id')}: ${Id}`,
      disabled: Id === asset.ParentId,
    }))
    // The sheet of phones has no disabled options.
    .filter(({ disabled }) => !(isMobile && disabled));
  return (
    <ResponsiveModal
      data-cy="move-asset-modal"
      header={isMobile ? assetName : t('asset.move.header', { assetName })}
      cancelText={t('common.cancel')}
      confirmText={t('common.move')}
      confirmDisabled={isWriteDisabled || !canMove}
      confirmLoading={loading}
      onConfirm={move}
      onDismiss={() => onDismiss()}
    >
      <SpaceBetween size="l">
        <div>
          <RichTranslation
            i18nKey="asset.move.description"
            values={{ assetName }}
            components={{ b: <b /> }}
          />
        </div>
        <Alert statusIconAriaLabel={t('common.info')}>{t('asset.move.position_info')}</Alert>
        <AppFormField
          label={t('asset.move.new_parent.label')}
          description={t('asset.move.new_parent.description')}
        >
          <ResponsiveSelect
            data-cy="new-site-select"
            filteringType="auto"
            filteringPlaceholder={t('site.filtering.placeholder')}
            filteringAriaLabel={t('site.filtering.placeholder')}
            placeholder={t('site.label')}
            options={options}
            selectedOption={options.find(({ value }) => value === siteId) ?? null}
            onChange={({ detail }) => setSiteId(detail.selectedOption.value)}
          />
        </AppFormField>
      </SpaceBetween>
    </ResponsiveModal>
  );
}

/** Those below the top of the project that the user may enter, on whatever level. */
function useOpenSites(): Location[] {
  // If no root is known, the id is undefined and the filter below drops no location on that
  // account.
  const rootId = useProjectRootLocation()?.Id;
  const locationsById = useStoreSelector(({ locations }) => locations.locationsById);
  // Restricted is tested for being falsy, so a location without that field counts as open.
  return sortByDisplayName(
    Object.values(locationsById).filter(({ Id, Restricted }) => !Restricted && Id !== rootId),
  );
}
