import type { ReactNode } from 'react';
import type { ClosureCode } from '../../core/domain/asset-state-transitions.ts';
import {
  type AssetStateTransitionOffer,
  getAssetStateInfo,
} from '../../core/domain/asset-states.ts';
import { type AssetState, fromPositionItem, type PositionItem } from '../../core/domain/assets.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { toPath } from '../../core/router/hash-history.ts';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { requestCreateAssetStateTransition } from '../../core/service/asset-state-transitions.ts';
import { useAssetChanges } from '../use-asset-changes.ts';
import { useSubmission } from '../use-submission.ts';
import { ClosureCodeModal } from './ClosureCodeModal.tsx';
import { ReportIssueConfirmModal } from './ReportIssueConfirmModal.tsx';

export interface StateTransitionActions {
  /** What people may make of the position's state now. */
  transitions: AssetStateTransitionOffer[];
  /** Changes the state, or asks first where there is something to ask. */
  performTransitionAction: (state: AssetState) => void;
  /** The dialog while it is open. Put it anywhere into the page. */
  transitionModal: ReactNode;
  loading: boolean;
}

/** The ways out of a position's state, with what each of them asks and does. */
export function useStateTransitionActions(position: PositionItem): StateTransitionActions {
  const history = useHistory();
  const { hash } = useLocation();
  const isMounted = useIsMounted();
  const { showUpdated } = useAssetChanges();
  const { transitions } = getAssetStateInfo(position.State);

  // Who leaves the page before the answer has still said what is to become of the machine.
  const { loading, submit: send } = useSubmission(
    async (State: AssetState, ClosureCode?: ClosureCode) => {
      const asset = fromPositionItem(position);
      const { data } = await requestCreateAssetStateTransition({
        asset,
        State,
        ClosureCode,
      }).doRequest();
      showUpdated({ ...asset, State: data.State }, position.AssetId);
    },
  );

  function goTo(dialogHash: string) {
    if (isMounted.current) history.push(toPath({ ...history.location, hash: dialogHash }));
  }

  function performTransitionAction(state: AssetState) {
    const offer = transitions.find((transition) => transition.state === state);
    if (!offer) return;
    const dialogHash = getDialogHash(offer);
    if (dialogHash) goTo(dialogHash);
    // The user has been told of a failure.
    else send(state).catch(() => {});
  }

  const open = transitions.find((offer) => hash !== '' && getDialogHash(offer) === hash);
  const close = () => {
    if (history.location.hash === hash) goTo('');
  };
  // With the new state the dialog goes by itself. The address must not go on naming it.
  const sendAndClose = (state: AssetState, closureCode?: ClosureCode) =>
    send(state, closureCode).finally(close);

  return {
    transitions,
    performTransitionAction,
    loading,
    transitionModal: open && (
      <TransitionModal
        offer={open}
        position={position}
        onSubmit={(closureCode) => sendAndClose(open.state, closureCode)}
        onDismiss={close}
      />
    ),
  };
}

const DialogNames = { closureCode: 'resolve', confirmation: 'transitionConfirmation' };

/** Empty for a transition that asks nothing. */
function getDialogHash({ state, action }: AssetStateTransitionOffer): string {
  return action.transitionModal ? `#${DialogNames[action.transitionModal]}@${state}` : '';
}

interface TransitionModalProps {
  offer: AssetStateTransitionOffer;
  position: PositionItem;
  onSubmit: (closureCode?: ClosureCode) => Promise<void>;
  onDismiss: () => void;
}

function TransitionModal({ offer, position, onSubmit, onDismiss }: TransitionModalProps) {
  return offer.action.transitionModal === 'closureCode' ? (
    <ClosureCodeModal position={position} onSubmitClosureCode={onSubmit} onDismiss={onDismiss} />
  ) : (
    <ReportIssueConfirmModal onConfirm={onSubmit} onDismiss={onDismiss} />
  );
}
