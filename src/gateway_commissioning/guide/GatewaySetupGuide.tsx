/*
 * Lays out the setup guide as pictures, texts and links, nearly all of them chosen by the brand
 * configuration. Pictures are used as they are, whereas names that end in Trl are translation keys
 * and go through t first.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { GuideStep, GuideSteps } from '../../widgets/devices/GuideSteps.tsx';

/** Four steps from the app to a gateway that works. */
export function GatewaySetupGuide() {
  const { t } = useTranslation();
  // The help links are translation keys too, so each language can lead to a page of its own; the
  // app links are plain addresses and skip t. What remains of the configuration is gathered in
  // brand.
  const { helpLinks, appLinks, ...brand } = useAppContext().brandConfig;
  // Both labels serve twice, for powering on and for adding, where the two kinds of gateway have
  // separate instructions.
  const ethernetText = t('gateway.ethernet_gateway');
  const wifiText = t('gateway.wifi_gateway');
  return (
    <GuideSteps>
      <GuideStep
        picture={brand.gatewayGuideGetAppImg}
        pictureText={t('gateway.gateway_guide.get_app.image_alt')}
        text={t(brand.gatewayGuideGetAppTrl)}
      >
        <ExternalLink href={appLinks.android} text={t('common.android_app')} />
        <ExternalLink href={appLinks.ios} text={t('common.ios_app')} />
      </GuideStep>
      <GuideStep
        picture={brand.gatewayGuideLocationImg}
        pictureText={t('gateway.gateway_guide.location.image_alt')}
        text={t('gateway.gateway_guide.location.p')}
      >
        <ExternalLink href={t(helpLinks.placementGatewayGuideTrl)} />
      </GuideStep>
      <GuideStep
        picture={brand.gatewayGuidePowerOnImg}
        pictureText={t('gateway.gateway_guide.power_on.image_alt')}
        text={t('gateway.gateway_guide.power_on.p')}
      >
        <ExternalLink href={t(helpLinks.powerOnEthernetGatewayGuideTrl)} text={ethernetText} />
        <ExternalLink href={t(helpLinks.powerOnWifiGatewayGuideTrl)} text={wifiText} />
      </GuideStep>
      <GuideStep picture={brand.gatewayGuideAddImg} text={t(brand.gatewayGuideAddTrl)}>
        <ExternalLink href={t(helpLinks.addEthernetGatewayGuideTrl)} text={ethernetText} />
        <ExternalLink href={t(helpLinks.addWifiGatewayGuideTrl)} text={wifiText} />
      </GuideStep>
    </GuideSteps>
  );
}
