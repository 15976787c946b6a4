/*
 * Lets the user choose between automatic and manual addresses for a gateway on Ethernet. The
 * automatic choice stores a ready config and connects at once; the manual one first opens a dialog
 * over this screen, whose confirmed config is stored before connecting. The run's state alone
 * decides whether that dialog is open, so closing it means moving back to the selection.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import { automaticEthernetConfig } from '../../protocol/ethernet-config.ts';
import { GatewayCommissioningState } from '../../run/states.ts';
import { Choice, ChoiceList } from '../ChoiceList.tsx';
import type { ScreenProps } from '../CommissioningScreens.tsx';
import { ConnectionFailedAlert } from '../ConnectionFailedAlert.tsx';
import { ScreenContainer } from '../ScreenContainer.tsx';
import { StaticIpConfigModal } from './StaticIpConfigModal.tsx';

const {
  SELECT_ETHERNET_CONFIG,
  CONFIGURE_ETHERNET,
  CONNECT_ETHERNET,
  CONNECT_ETHERNET_STATIC,
  POLL_ETHERNET_STATIC,
} = GatewayCommissioningState;

/** How the gateway gets its address: by itself, or from the user. */
export function EthernetScreen({ commissioning, moveTo }: ScreenProps) {
  const { t } = useTranslation();
  const { brandGatewayNameTrl } = useAppContext().brandConfig;
  const { state, errorCode, setEthernetConfig } = commissioning;
  // Covers both phases of a manual attempt. The dialog stays mounted through them, locked and
  // loading, so if the state returns to CONFIGURE_ETHERNET the typed addresses are still there.
  // CONNECT_ETHERNET is left out, as the automatic way has no dialog.
  const isConnecting = state === CONNECT_ETHERNET_STATIC || state === POLL_ETHERNET_STATIC;
  return (
    <ScreenContainer title="gateway.commissioning.ip_config.select_config_header">
      <p>
        {t('gateway.commissioning.ip_config.select_config_description', {
          productGateway: t(brandGatewayNameTrl),
        })}
      </p>
      <ConnectionFailedAlert
        errorCode={errorCode}
        header="gateway.commissioning.error.connection_failed_header_internet"
      />
      <ChoiceList label={t('gateway.commissioning.ip_config.select_config_header')}>
        <Choice
          onClick={() => {
            // The config is stored before the state changes, so that the connecting step finds the
            // automatic one and not addresses from an earlier manual attempt.
            setEthernetConfig(automaticEthernetConfig);
            moveTo(CONNECT_ETHERNET);
          }}
        >
          {t('gateway.commissioning.ip_config.automatic')}
        </Choice>
        <Choice onClick={() => moveTo(CONFIGURE_ETHERNET)}>
          {t('gateway.commissioning.ip_config.manual')}
        </Choice>
      </ChoiceList>
      {(state === CONFIGURE_ETHERNET || isConnecting) && (
        <StaticIpConfigModal
          errorCode={errorCode}
          confirmLoading={isConnecting}
          onConfirm={(config) => {
            setEthernetConfig(config);
            moveTo(CONNECT_ETHERNET_STATIC);
          }}
          onDismiss={() => moveTo(SELECT_ETHERNET_CONFIG)}
        />
      )}
    </ScreenContainer>
  );
}
