import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { focusElement, isNativeApp } from '../../core/platform/platform.ts';
import { AssetStateBadge } from '../../widgets/asset-state/AssetStateBadge.tsx';
import { AppButton, type AppButtonProps } from '../../widgets/buttons/AppButton.tsx';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { useAddPositionPairSensorModal } from '../../widgets/sensor-buttons/use-add-position-pair-sensor-modal.ts';
import { OfferedTransitions } from '../states/OfferedTransitions.tsx';
import { useStateTransitionActions } from '../states/use-state-transition-actions.tsx';
import styles from './position-header.module.css';

interface PositionHeaderProps {
  position: PositionItem;
  sensor?: Sensor;
  pairSensorDisabled: boolean;
}

/** Names a position on a phone, with its state and the next step. */
export function PositionHeader({ position, sensor, pairSensorDisabled }: PositionHeaderProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const canChangeState = useHasAccess('WRITE', 'ASSET_STATE_TRANSITION') && sensor !== undefined;
  const canPair = useHasAccess('WRITE', 'SENSOR');
  const transitionActions = useStateTransitionActions(position);
  const { addPositionPairSensorModal, showAddPositionPairSensorModal } =
    useAddPositionPairSensorModal({
      initialPairingPosition: position,
      initialStep: 'PAIR_SENSOR',
    });
  const takeFirstFocus = useFirstFocus();

  const { State = 'UNKNOWN', ConnectivityState, DisplayName } = position;
  const showsPairing = !canChangeState && canPair && State === 'UNKNOWN' && isNativeApp();
  const hasSecondRow = (canChangeState && transitionActions.transitions.length > 0) || canPair;
  const badge = (
    <AssetStateBadge assetState={position.State} connectivityState={ConnectivityState} />
  );
  return (
    <AppContainer noMargin data-cy="position-header">
      <div className={styles.rows}>
        <div className={styles.row}>
          <h1 className={styles.name}>{DisplayName}</h1>
          {!hasSecondRow && badge}
        </div>
        {hasSecondRow && (
          <div className={styles.row}>
            {badge}
            <div className={styles.buttons}>
              {canChangeState && (
                <OfferedTransitions
                  actions={transitionActions}
                  disabled={!online}
                  buttonRef={takeFirstFocus}
                />
              )}
              {showsPairing && (
                <AppButton
                  ref={takeFirstFocus}
                  data-cy="pair-sensor"
                  variant="primary"
                  disabled={pairSensorDisabled}
                  onClick={showAddPositionPairSensorModal}
                >
                  {t('sensor.add_sensor')}
                </AppButton>
              )}
            </div>
          </div>
        )}
      </div>
      {addPositionPairSensorModal}
      {transitionActions.transitionModal}
    </AppContainer>
  );
}

/** Gives the focus to the first button that appears, and to none after it. */
function useFirstFocus(): NonNullable<AppButtonProps['ref']> {
  const hadFocus = useRef(false);
  return (button) => {
    if (!button || hadFocus.current) return;
    hadFocus.current = true;
    focusElement(button as HTMLElement);
  };
}
