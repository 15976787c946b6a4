import { type ReactNode, useEffect, useRef } from 'react';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { ClosureCode } from '../../core/domain/asset-state-transitions.ts';
import {
  type AssetStateTransitionOffer,
  getAssetStateInfo,
} from '../../core/domain/asset-states.ts';
import { type AssetState, fromPositionItem, type PositionItem } from '../../core/domain/assets.ts';
import type { AssetPaths } from '../../core/domain/ids.ts';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { requestCreateAssetStateTransition } from '../../core/service/asset-state-transitions.ts';
import { requestGetAsset } from '../../core/service/assets.ts';
import { isRefusal } from '../../core/service/errors.ts';
import { useSubmission } from '../../core/service/use-submission.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import { changeAsset } from '../../core/store/slices/asset-lists.ts';
import { ClosureCodeModal } from './ClosureCodeModal.tsx';
import { ReportIssueConfirmModal } from './ReportIssueConfirmModal.tsx';

export interface StateTransitionActions {
  /** What people may make of the position's state now. */
  transitions: AssetStateTransitionOffer[];
  /** This user may take them. */
  isAllowed: boolean;
  /** Nobody could take them now, or this user never. */
  disabled: boolean;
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
  const dispatch = useStoreDispatch();
  const isAllowed = useHasAccess('WRITE', 'ASSET_STATE_TRANSITION');
  const disabled = !useAppContext().online || !isAllowed;
  const { transitions } = getAssetStateInfo(position.State);

  // Who leaves the page before the answer has still said what is to become of the machine.
  const { loading, submit: send } = useSubmission(
    async (State: AssetState, ClosureCode?: ClosureCode) => {
      const asset = fromPositionItem(position);
      try {
        const request = requestCreateAssetStateTransition({ asset, State, ClosureCode });
        const { data } = await request.doRequest();
        dispatch(changeAsset({ asset, change: { State: data.State } }));
      } catch (error) {
        if (isRefusal(error)) showPresentState(asset);
        throw error;
      }
    },
  );

  const close = () => {
    if (history.location.hash === hash) history.showHash('');
  };

  function performTransitionAction(state: AssetState) {
    const offer = transitions.find((transition) => transition.state === state);
    if (!offer) return;
    const dialogHash = getDialogHash(offer);
    if (dialogHash) history.showHash(dialogHash);
    // The user has been told of a failure.
    else send(state).catch(() => {});
  }

  const open = transitions.find((offer) => hash !== '' && getDialogHash(offer) === hash);
  const openHash = open && hash;
  const lastOpenHash = useRef(openHash);
  useEffect(() => {
    // The step was taken, perhaps by a colleague: left in the address, its dialog would open again some day.
    if (!openHash && lastOpenHash.current === hash) history.dropHash();
    lastOpenHash.current = openHash;
  });

  return {
    transitions,
    isAllowed,
    disabled,
    performTransitionAction,
    loading,
    transitionModal: open && (
      <TransitionModal
        offer={open}
        position={position}
        disabled={disabled}
        onSubmit={(closureCode) => send(open.state, closureCode)}
        onDismiss={close}
      />
    ),
  };
}

/** A colleague may have taken the step before. */
function showPresentState({ SitePath, AssetPath }: AssetPaths): void {
  requestGetAsset({ SitePath, AssetPath })
    .doRequest()
    .catch(() => {});
}

const DialogNames = { closureCode: 'resolve', confirmation: 'transitionConfirmation' };

/** Empty for a transition that asks nothing. */
function getDialogHash({ state, action }: AssetStateTransitionOffer): string {
  return action.transitionModal ? `#${DialogNames[action.transitionModal]}@${state}` : '';
}

interface TransitionModalProps {
  offer: AssetStateTransitionOffer;
  position: PositionItem;
  disabled: boolean;
  onSubmit: (closureCode?: ClosureCode) => Promise<void>;
  onDismiss: () => void;
}

function TransitionModal({ offer, position, onSubmit, ...shared }: TransitionModalProps) {
  return offer.action.transitionModal === 'closureCode' ? (
    <ClosureCodeModal position={position} onSubmitClosureCode={onSubmit} {...shared} />
  ) : (
    <ReportIssueConfirmModal onConfirm={() => onSubmit()} {...shared} />
  );
}
