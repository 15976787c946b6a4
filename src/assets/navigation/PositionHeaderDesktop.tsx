/*
 * Fills the header strip for the open position with its name, its actions and a line of details: a
 * link to its asset, the component type, the class and the location. Asset and position come from
 * the app context, and both must be known before anything is named. The class is plain text or
 * opens a popover, depending on whether there is something to explain.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetParentLocationId } from '../../core/domain/asset-location.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { componentTypeLabelKey } from '../../core/domain/component-types.ts';
import { getIsoClassDescriptionKey } from '../../core/domain/iso-classes.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { getClassLabel } from '../classes/asset-class-choice.ts';
import { PositionActionsMenu } from '../details/PositionActionsMenu.tsx';
import { ClassPopover, CustomClassDescription } from '../details/PositionClass.tsx';
import { useCustomAssetClass } from '../position/use-custom-asset-class.ts';
import { HeaderStrip } from './HeaderStrip.tsx';

/** Names the open position, and what can be done with it. */
export function PositionHeaderDesktop() {
  const { t } = useTranslation();
  const { asset, position } = useAppContext().currentVirtualAsset;
  const canWrite = useOffersChanges('ASSET');
  const locationName = useStoreSelector(
    ({ locations }) =>
      asset && locations.locationsById[getAssetParentLocationId(asset) ?? '']?.DisplayName,
  );
  // Without a name the strip renders empty but keeps its fixed height, so the page below doesn't
  // jump when the position arrives. The hooks have to stay above this return.
  if (!asset || !position) return <HeaderStrip data-cy="position-header" />;
  return (
    <HeaderStrip
      data-cy="position-header"
      name={position.DisplayName}
      actions={canWrite && <PositionActionsMenu asset={asset} position={position} />}
      details={
        <>
          <a href={`#${PagePaths.assetDetails(asset)}`}>{asset.DisplayName}</a>
          {' | '}
          {t(componentTypeLabelKey(position.Type))}
          {' | '}
          <ClassOfPosition position={position} />
          {' | '}
          {locationName}
        </>
      }
    />
  );
}

/** The class by its name, which opens to say what it means. */
function ClassOfPosition({ position }: { position: PositionItem }) {
  const { t } = useTranslation();
  const customClass = useCustomAssetClass(position);
  const name = getClassLabel(t, position);
  const description = getIsoClassDescriptionKey(position.IsoClass);
  // With neither a custom class nor a description for the ISO class, a popover would open empty,
  // so the bare name is returned.
  if (!customClass && !description) return name;
  // A custom class wins over the ISO description when a position has both.
  return (
    <ClassPopover name={name} position="bottom" size="medium">
      {customClass ? (
        <CustomClassDescription assetClass={customClass} />
      ) : (
        description && t(description)
      )}
    </ClassPopover>
  );
}
