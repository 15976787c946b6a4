import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { useHistory } from '../../core/router/router.tsx';
import { setGettingStartedState } from '../../core/store/slices/user-settings.ts';
import type { StoreState } from '../../core/store/state.ts';
import {
  addAssetModalDefinition,
  ModalActionRegistry,
} from '../../widgets/hash-dialogs/definitions.ts';
import { buildDialogHash } from '../../widgets/hash-dialogs/dialog-hashes.ts';

const dialogHashes: Partial<Record<string, string>> = {
  EXECUTE_STEP1: buildDialogHash(ModalActionRegistry.addGateway.id),
  EXECUTE_STEP2: buildDialogHash(addAssetModalDefinition.id),
};

/**
 * The dialogs of the first steps bring the checklist back when they are closed, but a phone's Back
 * button takes them away without asking them.
 */
export function useReturnByBack(): void {
  const history = useHistory();
  const { getState, dispatch } = useStore<StoreState>();
  useEffect(
    () =>
      history.subscribe(({ left, way }) => {
        const hash = dialogHashes[getState().userSettings.gettingStartedState ?? ''];
        if (way === 'back' && hash && left.hash === hash) dispatch(setGettingStartedState('SHOW'));
      }),
    [history, getState, dispatch],
  );
}
