/*
 * Decides whether a gateway can be added here and offers the button for it. The button only pushes
 * an address for the current location; the page reads that address and shows the dialog.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';

/** Gateways are set up from a phone beside them. */
export function useCanAddGateway(): boolean {
  // The hook has to come first: behind isNativeApp() it would be skipped whenever that is false,
  // and React needs it in each render.
  return useOffersChanges('GATEWAY') && isNativeApp();
}

/** Opens the dialog that the page shows. */
export function AddGatewayButton({ variant }: { variant?: 'primary' }) {
  const { t } = useTranslation();
  // Being offline disables the button, while lacking the right or the native app removes it.
  const { online } = useAppContext();
  const history = useHistory();
  const LocationId = useCurrentLocation()?.Id ?? '';
  const { text, path } = ModalActionRegistry.addGateway;
  if (!useCanAddGateway()) return null;
  return (
    <AppButton
      variant={variant}
      disabled={!online}
      onClick={() => history.push(path({ LocationId }))}
    >
      {t(text)}
    </AppButton>
  );
}
