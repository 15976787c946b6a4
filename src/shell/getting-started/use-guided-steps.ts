/*
 * Offers a function for each guided step, which first records the step in the store and then
 * changes the address to the dialog or page where it is done. The recorded state lets other code
 * recognise later that the step was finished as part of the guide.
 */
import type { AssetItem } from '../../core/domain/assets.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useCurrentLocation, useStoreDispatch } from '../../core/store/hooks.ts';
import {
  type GettingStartedState,
  setGettingStartedState,
} from '../../core/store/slices/user-settings.ts';
import {
  addAssetModalDefinition,
  ModalActionRegistry,
} from '../../widgets/hash-dialogs/definitions.ts';
import { buildDialogHash } from '../../widgets/hash-dialogs/dialog-hashes.ts';

/**
 * It depends on no asset, so it is built once and appended to the path of whichever asset is
 * given.
 */
const addPositionHash = buildDialogHash(
  ModalActionRegistry.addPositionPairSensor_addPositionStep.id,
);

/** Each takes the user to where the step is done. */
export function useGuidedSteps() {
  const dispatch = useStoreDispatch();
  const history = useHistory();
  // Without a current location the paths are built with an empty id.
  const LocationId = useCurrentLocation()?.Id ?? '';

  function begin(state: GettingStartedState, path: string) {
    // The state comes first, so that whatever reacts to the new address already finds the step
    // recorded.
    dispatch(setGettingStartedState(state));
    history.push(path);
  }

  return {
    addGateway: () => begin('EXECUTE_STEP1', ModalActionRegistry.addGateway.path({ LocationId })),
    addAsset: () => begin('EXECUTE_STEP2', addAssetModalDefinition.path({ LocationId })),
    chooseAssetForSensor: () => begin('EXECUTE_STEP3', PagePaths.assetList({ Id: LocationId })),
    addPosition: (asset: AssetItem) =>
      begin('ADD_SENSOR_CLICKED', PagePaths.assetDetails(asset) + addPositionHash),
  };
}

export type GuidedSteps = ReturnType<typeof useGuidedSteps>;
