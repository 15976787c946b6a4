import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import styles from './gateway-guide.module.css';

/** Four steps from the app to a gateway that works. */
export function GatewaySetupGuide() {
  const { t } = useTranslation();
  const { helpLinks, appLinks, ...brand } = useAppContext().brandConfig;
  const ethernetText = t('gateway.ethernet_gateway');
  const wifiText = t('gateway.wifi_gateway');
  return (
    <ol className={styles.steps}>
      <Step
        picture={brand.gatewayGuideGetAppImg}
        pictureText={t('gateway.gateway_guide.get_app.image_alt')}
        text={t(brand.gatewayGuideGetAppTrl)}
      >
        <ExternalLink href={appLinks.android} text={t('common.android_app')} />
        <ExternalLink href={appLinks.ios} text={t('common.ios_app')} />
      </Step>
      <Step
        picture={brand.gatewayGuideLocationImg}
        pictureText={t('gateway.gateway_guide.location.image_alt')}
        text={t('gateway.gateway_guide.location.p')}
      >
        <ExternalLink href={t(helpLinks.placementGatewayGuideTrl)} />
      </Step>
      <Step
        picture={brand.gatewayGuidePowerOnImg}
        pictureText={t('gateway.gateway_guide.power_on.image_alt')}
        text={t('gateway.gateway_guide.power_on.p')}
      >
        <ExternalLink href={t(helpLinks.powerOnEthernetGatewayGuideTrl)} text={ethernetText} />
        <ExternalLink href={t(helpLinks.powerOnWifiGatewayGuideTrl)} text={wifiText} />
      </Step>
      <Step
        picture={brand.gatewayGuideAddImg}
        pictureText={t(brand.gatewayGuideAddTrl)}
        text={t(brand.gatewayGuideAddTrl)}
      >
        <ExternalLink href={t(helpLinks.addEthernetGatewayGuideTrl)} text={ethernetText} />
        <ExternalLink href={t(helpLinks.addWifiGatewayGuideTrl)} text={wifiText} />
      </Step>
    </ol>
  );
}

interface StepProps {
  picture: string;
  pictureText: string;
  text: string;
  /** Where to read more. */
  children: ReactNode;
}

function Step({ picture, pictureText, text, children }: StepProps) {
  return (
    <li className={styles.step}>
      <img className={styles.picture} src={picture} alt={pictureText} />
      <p>{text}</p>
      {children}
    </li>
  );
}
