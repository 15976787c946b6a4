/*
 * Lists the networks found by the gateway, with an entry for a hidden network at the end, and
 * moves the run on when one is chosen. An open network goes straight to connecting; the others go
 * to the credentials dialog, which is part of this screen and decides from the run's state whether
 * it shows.
 */
import { useTranslation } from 'react-i18next';
import { WifiSignalIcon } from '../../../widgets/devices/WifiSignalIcon.tsx';
import type { WifiNetwork } from '../../protocol/networks.ts';
import { GatewayCommissioningState } from '../../run/states.ts';
import { Choice, ChoiceList } from '../ChoiceList.tsx';
import type { ScreenProps } from '../CommissioningScreens.tsx';
import { ConnectionFailedAlert } from '../ConnectionFailedAlert.tsx';
import { ScreenContainer } from '../ScreenContainer.tsx';
import { WifiCredentialsModal } from './WifiCredentialsModal.tsx';

const { AUTH_NETWORK, CONNECT_NETWORK } = GatewayCommissioningState;

/** Stands for a network that hides its name. */
const otherNetwork: WifiNetwork = { ssid: '', rssi: Number.NaN };

/** The networks that the gateway can reach. */
export function WifiScreen({ commissioning, moveTo }: ScreenProps) {
  const { t } = useTranslation();
  const { networks, errorCode, setSelectedNetwork } = commissioning;

  function choose(network: WifiNetwork) {
    // The dialog renders nothing without a selected network, so the choice is stored before the
    // state moves.
    setSelectedNetwork(network);
    // The entry for hidden networks has no mode, and undefined is not 0, so it leads to
    // AUTH_NETWORK, where its name can be typed.
    const isOpen = network.authenticationMode === 0;
    moveTo(isOpen ? CONNECT_NETWORK : AUTH_NETWORK);
  }

  // The network name serves as the React key, so the names in the list have to differ.
  return (
    <ScreenContainer title="gateway.commissioning.select_wifi">
      <p aria-live="polite">{t('gateway.commissioning.wifi_selection')}</p>
      <ConnectionFailedAlert
        errorCode={errorCode}
        header="gateway.commissioning.error.connection_failed_header_wifi"
      />
      <ChoiceList label={t('gateway.commissioning.select_wifi')}>
        {[...networks, otherNetwork].map((network) => (
          <Choice
            key={network.ssid}
            icon={<WifiSignalIcon {...network} />}
            onClick={() => choose(network)}
          >
            {network.ssid || t('gateway.other_network')}
          </Choice>
        ))}
      </ChoiceList>
      <WifiCredentialsModal commissioning={commissioning} moveTo={moveTo} />
    </ScreenContainer>
  );
}
