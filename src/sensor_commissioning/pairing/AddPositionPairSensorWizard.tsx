import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { showSuccessAlert } from '../../core/alerts.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { isNativeApp, replaceUrlHash } from '../../core/platform/platform.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import type {
  HashDialogFrameProps,
  HashDialogProps,
} from '../../widgets/hash-dialogs/dialog-props.ts';
import { RegisteredDialog } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { ignoreOverlay } from '../gate/ignore-overlay.ts';
import { PairSensorNfcGate } from './PairSensorNfcGate.tsx';

/**
 * Adds a position to an asset, or pairs a sensor with one. On a phone the first leads to the second:
 * the new position's page opens the dialog again.
 */
export function AddPositionPairSensorWizard({
  parentAsset,
  initialPairingPosition,
  initialStep,
  onDismiss,
}: HashDialogProps['addPosition'] & HashDialogFrameProps) {
  const { t } = useTranslation();
  const history = useHistory();
  const isMounted = useIsMounted();
  const dismiss = useMemo(() => ignoreOverlay(onDismiss), [onDismiss]);

  const goOn = useCallback(
    (position: PositionItem) => {
      const { id } = ModalActionRegistry.addPositionPairSensor_pairSensorStep;
      // Who has closed the form meanwhile stays where he is.
      if (!isNativeApp()) onDismiss();
      else if (isMounted.current) {
        // Back doesn't lead to the form again.
        history.replace(replaceUrlHash(PagePaths.positionDetails(position), id));
      }
      void showSuccessAlert('position.add_success', {
        positionDisplayName: position.DisplayName,
        assetDisplayName: parentAsset?.DisplayName ?? '',
      });
    },
    [history, isMounted, onDismiss, parentAsset],
  );

  if (initialStep === 'PAIR_SENSOR') {
    return <PairSensorNfcGate pairingPosition={initialPairingPosition} onDismiss={dismiss} />;
  }
  if (initialStep !== 'ADD_POSITION') return null;
  return (
    <RegisteredDialog
      dialogId="addPositionForm"
      props={{
        parentAsset,
        confirmText: t(isNativeApp() ? 'common.next' : 'common.save'),
        onPositionCreateSuccess: goOn,
      }}
      onDismiss={dismiss}
    />
  );
}
