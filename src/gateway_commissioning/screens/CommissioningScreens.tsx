/*
 * Maps the current point of the set-up to what the user sees, and hands the screens that offer
 * choices one shared way to move on. The commissioning object carries all state; nothing is kept
 * here, so a new state or error code shows up by rendering again. Screens that can do without a
 * chosen gateway are settled first, then those that need one. The two waiting screens that follow
 * the connection to the gateway share one layout, and differ in their texts.
 */
import { useAppContext } from '../../core/context/app-context.tsx';
import type { TranslationKey } from '../../i18n/keys.ts';
import { Spinner } from '../../kit/index.ts';
import { CommissioningScreen, GatewayCommissioningState } from '../run/states.ts';
import type { useGatewayCommissioning } from '../run/use-gateway-commissioning.ts';
import styles from './add-gateway.module.css';
import { BluetoothUnavailable } from './BluetoothUnavailable.tsx';
import { CommissioningProgress } from './CommissioningProgress.tsx';
import { EthernetScreen } from './ethernet/EthernetScreen.tsx';
import gatewayConnectImg from './images/gateway-connect.svg';
import { ScreenContainer } from './ScreenContainer.tsx';
import { SearchScreen } from './SearchScreen.tsx';
import { WifiScreen } from './wifi/WifiScreen.tsx';

/**
 * Taken from the hook's return value, so the screens' props follow it without a second list of
 * members.
 */
export type Commissioning = ReturnType<typeof useGatewayCommissioning>;

export interface ScreenProps {
  commissioning: Commissioning;
  /** Goes on as the user has chosen. What the last attempt failed of is forgotten. */
  moveTo: (state: GatewayCommissioningState) => void;
}

interface CommissioningScreensProps {
  screen: CommissioningScreen;
  commissioning: Commissioning;
}

/** What belongs to the point at which the set-up is. */
export function CommissioningScreens({ screen, commissioning }: CommissioningScreensProps) {
  const { state, setState, resetErrorCode, selectedGateway } = commissioning;
  function moveTo(next: GatewayCommissioningState) {
    // A tap on a screen that is about to be replaced must not carry the run out of UNAVAILABLE.
    // Only the retry button leaves that state, which is why it calls setState directly.
    if (state === GatewayCommissioningState.UNAVAILABLE) return;
    setState(next);
    // Clears the failure of the last attempt, so that its alert does not follow the user to the
    // next step.
    resetErrorCode();
  }
  const props = { commissioning, moveTo };

  switch (screen) {
    case CommissioningScreen.INIT:
      return (
        <div className={styles.waiting}>
          <Spinner size="large" />
        </div>
      );
    case CommissioningScreen.UNAVAILABLE:
      return <BluetoothUnavailable onRetry={() => setState(GatewayCommissioningState.INIT)} />;
    case CommissioningScreen.SCAN:
      return <SearchScreen {...props} />;
    case CommissioningScreen.SELECT_WIFI:
      return <WifiScreen {...props} />;
  }
  // From here on a gateway is needed. Without one nothing is rendered, and the cases below can
  // pass selectedGateway on without a check of their own. A new screen that works without a
  // gateway belongs in the switch above.
  if (!selectedGateway) return null;
  switch (screen) {
    case CommissioningScreen.SELECT_ETHERNET_CONFIG:
      return <EthernetScreen {...props} />;
    case CommissioningScreen.CONNECT_TO_GATEWAY:
      return (
        <ScreenContainer title="gateway.commissioning.connecting_to_gw">
          <CommissioningProgress
            trlKey="gateway.commissioning.connecting_to_gw"
            gateway={selectedGateway}
          >
            <img src={gatewayConnectImg} alt="" style={{ width: '55%' }} />
          </CommissioningProgress>
        </ScreenContainer>
      );
    case CommissioningScreen.CONNECT_ETHERNET:
      return (
        <ConnectionProgress
          title="gateway.commissioning.connecting_to_internet"
          trlKey="gateway.commissioning.connecting_to_internet_description"
          commissioning={commissioning}
        />
      );
    case CommissioningScreen.COMMISSION:
      return (
        <ConnectionProgress
          title="gateway.commissioning.commissioning"
          trlKey="gateway.commissioning.progress_wait"
          commissioning={commissioning}
        />
      );
  }
}

interface ConnectionProgressProps {
  title: TranslationKey;
  trlKey: TranslationKey;
  commissioning: Commissioning;
}

/** The gateway works by itself, over the connection that it was given. */
function ConnectionProgress({ title, trlKey, commissioning }: ConnectionProgressProps) {
  const { brandConfig } = useAppContext();
  // The flow, not the screen, decides the picture: COMMISSION is reached over either kind of
  // connection, so its picture cannot be fixed in the switch.
  const { isEthernetFlow, selectedGateway } = commissioning;
  const { gatewayCommissioningEthernetImg, gatewayCommissioningWifiImg } = brandConfig;
  return (
    <ScreenContainer title={title}>
      <CommissioningProgress trlKey={trlKey} gateway={selectedGateway}>
        <img
          src={isEthernetFlow ? gatewayCommissioningEthernetImg : gatewayCommissioningWifiImg}
          alt=""
          style={{ width: '40%' }}
        />
      </CommissioningProgress>
    </ScreenContainer>
  );
}
