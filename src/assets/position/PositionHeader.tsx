import { useRef } from 'react';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { focusElement } from '../../core/platform/platform.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import type { AppButtonProps } from '../../widgets/buttons/AppButton.tsx';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { OfferedTransitions } from '../states/OfferedTransitions.tsx';
import { PositionStateBadge } from '../states/PositionStateBadge.tsx';
import { useStateTransitionActions } from '../states/use-state-transition-actions.tsx';
import { PairSensorButton } from './PairSensorButton.tsx';
import styles from './position-header.module.css';

interface PositionHeaderProps {
  /** The machine. */
  asset: AssetItem;
  position: PositionItem;
  /** There is no sensor whose findings could be acted on. */
  isSensorMissing: boolean;
  /** A sensor can be paired. */
  isFree: boolean;
}

/** Names a position on a phone, with its state and the next step. */
export function PositionHeader({ asset, position, isSensorMissing, isFree }: PositionHeaderProps) {
  const actions = useStateTransitionActions(position);
  const canChangeState = actions.isAllowed && !isSensorMissing;
  const canPair = useOffersChanges('SENSOR');
  const takeFirstFocus = useFirstFocus();

  const hasSecondRow = (canChangeState && actions.transitions.length > 0) || canPair;
  const badge = <PositionStateBadge position={position} />;
  return (
    <AppContainer noMargin data-cy="position-header">
      <div className={styles.rows}>
        <div className={styles.row}>
          <div>
            <a className={styles.asset} href={`#${PagePaths.assetDetails(asset)}`}>
              {asset.DisplayName}
            </a>
            <h1 className={styles.name}>{position.DisplayName}</h1>
          </div>
          {!hasSecondRow && badge}
        </div>
        {hasSecondRow && (
          <div className={styles.row}>
            {badge}
            <div className={styles.buttons}>
              {canChangeState && (
                <OfferedTransitions actions={actions} buttonRef={takeFirstFocus} />
              )}
              <PairSensorButton position={position} isFree={isFree} buttonRef={takeFirstFocus} />
            </div>
          </div>
        )}
      </div>
      {actions.transitionModal}
    </AppContainer>
  );
}

/** Gives the focus to the first button that appears, unless the user has it elsewhere by then. */
function useFirstFocus(): NonNullable<AppButtonProps['ref']> {
  const hadFocus = useRef(false);
  return (button) => {
    if (!button || hadFocus.current) return;
    hadFocus.current = true;
    // The title gets it when a page is opened.
    if (document.activeElement?.matches('body, h1')) focusElement(button as HTMLElement);
  };
}
