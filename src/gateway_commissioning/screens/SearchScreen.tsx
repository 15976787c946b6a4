/*
 * Lists the gateways found so far and lets the user pick one, which starts the connection. While
 * the list is empty, help and pictures take its place; once it has entries, a small spinner below
 * it tells that the scan goes on. The list comes from the commissioning object, so rows appear as
 * the run reports them.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { Spinner } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { GatewayCommissioningState } from '../run/states.ts';
import styles from './add-gateway.module.css';
import { Choice, ChoiceList } from './ChoiceList.tsx';
import { CommissioningProgress } from './CommissioningProgress.tsx';
import type { ScreenProps } from './CommissioningScreens.tsx';
import { ScreenContainer } from './ScreenContainer.tsx';

/** The gateways near the phone. */
export function SearchScreen({ commissioning, moveTo }: ScreenProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const { gateways, setSelectedGateway } = commissioning;
  const hasGateways = gateways.length > 0;
  // An empty list gives gateway.commissioning.gateway_selection_help, a filled one the same key
  // without _help. The const assertion keeps the literal type, so that t can check both keys.
  const textKey = `gateway.commissioning.gateway_selection${hasGateways ? '' : '_help'}` as const;
  return (
    <ScreenContainer title="gateway.commissioning.searching">
      <p>
        <span role="status">{t(textKey, { product: t(brandConfig.brandGatewayNameTrl) })}</span>{' '}
        <ExternalLink href={t(brandConfig.helpLinks.searchForGatewayTrl)} />
      </p>
      {hasGateways ? (
        <>
          <ChoiceList label={t('gateway.commissioning.searching')}>
            {gateways.map((gateway) => (
              <Choice
                key={gateway.address}
                onClick={() => {
                  // Stored before the state moves on: CommissioningScreens renders nothing for the
                  // connecting screen while selectedGateway is missing.
                  setSelectedGateway(gateway);
                  moveTo(GatewayCommissioningState.CONNECT);
                }}
              >
                {gateway.name}
              </Choice>
            ))}
          </ChoiceList>
          <p className={styles.searching}>
            <Spinner /> {t('gateway.commissioning.scanning')}
          </p>
        </>
      ) : (
        <CommissioningProgress
          trlKey="gateway.commissioning.scanning"
          pulsate={false}
          largeMarginTop={false}
        >
          <img
            src={brandConfig.gatewayScanWifiImg}
            alt={t('gateway.wifi_gateway_commissioning')}
            style={{ width: '60%' }}
          />
          <img
            src={brandConfig.gatewayScanEthernetImg}
            alt={t('gateway.ethernet_gateway_commissioning')}
            style={{ width: '60%' }}
          />
        </CommissioningProgress>
      )}
    </ScreenContainer>
  );
}
