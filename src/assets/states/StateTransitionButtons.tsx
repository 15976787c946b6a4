/*
 * Shows the buttons that lead out of a position's state, together with the dialog that one of them
 * may need. Without a position, or with a state that `AssetStateTable` doesn't list, the container
 * stays empty.
 */
import { AssetStateTable } from '../../core/domain/asset-states.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { OfferedTransitions } from './OfferedTransitions.tsx';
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

/**
 * A component of its own, since its hook needs a position. Its key is the position's Id, so
 * another position starts with fresh hook state.
 */
function OfferedButtons({ position }: { position: PositionItem }) {
  const actions = useStateTransitionActions(position);
  return (
    <>
      <OfferedTransitions actions={actions} />
      {actions.transitionModal}
    </>
  );
}
