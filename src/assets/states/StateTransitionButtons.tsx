import { useTranslation } from 'react-i18next';
import { AssetStateTable } from '../../core/domain/asset-states.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import styles from './state-transition-buttons.module.css';
import { useStateTransitionActions } from './use-state-transition-actions.tsx';

/** What can be done about the state of a position, on wide screens. */
export function StateTransitionButtons({ asset: position }: { asset?: PositionItem }) {
  const hasKnownState = position?.State && position.State in AssetStateTable;
  return (
    <div className={styles.buttons}>
      {hasKnownState && <OfferedButtons key={position.Id} position={position} />}
    </div>
  );
}

function OfferedButtons({ position }: { position: PositionItem }) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET_STATE_TRANSITION');
  const { transitions, performTransitionAction, transitionModal, loading } =
    useStateTransitionActions(position);
  return (
    <>
      {transitions.map(({ state, action }) => (
        <AppButton
          key={state}
          data-cy={`transition-${state}`}
          variant={action.primary ? 'primary' : 'normal'}
          disabled={isWriteDisabled}
          loading={loading}
          onClick={() => performTransitionAction(state)}
        >
          {t(action.label)}
        </AppButton>
      ))}
      {transitionModal}
    </>
  );
}
