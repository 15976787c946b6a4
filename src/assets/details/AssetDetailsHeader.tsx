/*
 * Shows the name and state of an asset on a phone, with a button that adds a position for those
 * who may write. The state and the look of the button both depend on whether the positions have
 * arrived. The dialog behind the button comes from a hook and is rendered apart from it.
 */
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetStateInfo } from '../../core/domain/asset-states.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { useAddPositionPairSensorModal } from '../../widgets/sensor-buttons/use-add-position-pair-sensor-modal.ts';
import { AssetStateIcon } from '../states/AssetStateIcon.tsx';
import { useAssetDisplayState } from '../states/use-asset-display-state.ts';
import styles from './asset-details.module.css';
import { useAwaitsPositions } from './use-awaits-positions.ts';

interface AssetDetailsHeaderProps {
  asset: AssetItem;
  positions: PositionItem[];
  addPositionDisabled?: boolean;
}

/** Names an asset on a phone, and lets those who may add positions to it. */
export function AssetDetailsHeader({
  asset,
  positions,
  addPositionDisabled = false,
}: AssetDetailsHeaderProps) {
  const { t } = useTranslation();
  const canWrite = useHasAccess('WRITE', 'ASSET');
  const { addPositionPairSensorModal, showAddPositionPairSensorModal } =
    useAddPositionPairSensorModal({ parentAsset: asset, initialStep: 'ADD_POSITION' });
  // Without this check, a list that has not arrived would count as calm, since every() is true for
  // an empty array. An asset that really has no position does count as calm and gets the primary
  // button.
  const awaitsPositions = useAwaitsPositions(asset);
  const displayState = useAssetDisplayState(asset);
  // A state that follows from the positions would be "No sensor" before they come.
  const isStateKnown = useAppContext().isFeatureFlagEnabled('listAssetsRework') || !awaitsPositions;
  // An empty span takes the place of the icon, so the button stays the second child of its row
  // when the state arrives.
  const state = isStateKnown ? <AssetStateIcon {...displayState} /> : <span />;
  // While something is wrong with the machine, that comes first.
  const isCalm =
    !awaitsPositions && positions.every(({ State }) => getAssetStateInfo(State).canDeleteSensor);
  // The state appears once: beside the name for viewers, beside the button for those who may
  // write. The dialog stands outside that condition, so losing the right does not take it off the
  // page.
  return (
    <AppContainer
      data-cy="asset-header"
      title={
        <span className={styles.name}>
          {asset.DisplayName}
          {!canWrite && state}
        </span>
      }
    >
      {canWrite && (
        <div className={styles.name}>
          {state}
          <AppButton
            variant={isCalm ? 'primary' : 'normal'}
            disabled={addPositionDisabled}
            data-cy="add-position"
            onClick={showAddPositionPairSensorModal}
          >
            {t('position.add')}
          </AppButton>
        </div>
      )}
      {addPositionPairSensorModal}
    </AppContainer>
  );
}
