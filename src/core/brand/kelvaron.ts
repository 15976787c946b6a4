/*
 * Describes the default brand as plain data, put together once when the module loads.
 * chooseBrandConfig hands this object out for the brand's own id and for ids it doesn't know, and
 * spreads it into the fallback that stands in while no id is given, so a change here shows in all
 * three cases. The pictures are imported, which gives their addresses as strings; store links,
 * recall documents and the domain come from the settings, and the help link keys from
 * getHelpLinks. The object is shared by everyone who asks for the brand, so nobody may change it
 * in place.
 */
import { appAddress, appStoreLinks, recallDocuments } from '../../settings.ts';
import type { BrandConfig } from './brand-config.ts';
import { getHelpLinks } from './help-links.ts';
import desktopOnboardingImg from './images/kelvaron/desktop-onboarding.svg';
import desktopOnboardingAccountImg from './images/kelvaron/desktop-onboarding-account.svg';
import desktopOnboardingAssetsImg from './images/kelvaron/desktop-onboarding-assets.svg';
import desktopOnboardingGatewaysImg from './images/kelvaron/desktop-onboarding-gateways.svg';
import desktopOnboardingNotificationsImg from './images/kelvaron/desktop-onboarding-notifications.svg';
import desktopOnboardingSitesImg from './images/kelvaron/desktop-onboarding-sites.svg';
import desktopOnboardingSupport1Img from './images/kelvaron/desktop-onboarding-support-1.svg';
import desktopOnboardingSupport2Img from './images/kelvaron/desktop-onboarding-support-2.svg';
import desktopOnboardingSupport3Img from './images/kelvaron/desktop-onboarding-support-3.svg';
import desktopOnboardingUsersImg from './images/kelvaron/desktop-onboarding-users.svg';
import favicon from './images/kelvaron/favicon.svg';
import gatewayCommissioningEthernetImg from './images/kelvaron/gateway-commissioning-ethernet.svg';
import gatewayCommissioningWifiImg from './images/kelvaron/gateway-commissioning-wifi.svg';
import gatewayEthernetImg from './images/kelvaron/gateway-ethernet.svg';
import gatewayGuideAddImg from './images/kelvaron/gateway-guide-add.svg';
import gatewayGuideGetAppImg from './images/kelvaron/gateway-guide-get-app.svg';
import gatewayGuideLocationImg from './images/kelvaron/gateway-guide-location.svg';
import gatewayGuidePowerOnImg from './images/kelvaron/gateway-guide-power-on.svg';
import gatewayScanEthernetImg from './images/kelvaron/gateway-scan-ethernet.svg';
import gatewayScanWifiImg from './images/kelvaron/gateway-scan-wifi.svg';
import gatewayWiFiImg from './images/kelvaron/gateway-wifi.svg';
import getStartedAssetImg from './images/kelvaron/get-started-asset.svg';
import getStartedGatewayImg from './images/kelvaron/get-started-gateway.svg';
import getStartedMeasurementImg from './images/kelvaron/get-started-measurement.svg';
import getStartedSensorImg from './images/kelvaron/get-started-sensor.svg';
import pairSensor2Img from './images/kelvaron/pair-sensor-2.svg';
import pairSensor3Img from './images/kelvaron/pair-sensor-3.svg';
import productIconImg from './images/kelvaron/product-icon.svg';
import productIconInvertedImg from './images/kelvaron/product-icon-inverted.svg';
import sensorImg from './images/kelvaron/sensor.svg';
import sensorGuide2Img from './images/kelvaron/sensor-guide-2.svg';
import sensorGuide3Img from './images/kelvaron/sensor-guide-3.svg';
import siteEmptyImg from './images/kelvaron/site-empty.svg';
import welcomePageHeaderBackgroundImg from './images/kelvaron/welcome-page-header-background.svg';
import welcomePageHeaderBackgroundBottomImg from './images/kelvaron/welcome-page-header-background-bottom.svg';
import welcomePageHeaderBackgroundTopImg from './images/kelvaron/welcome-page-header-background-top.svg';
import welcomeScreenBackground from './images/kelvaron/welcome-screen-background.svg';

/**
 * Used for the highlighted texts of both side bars, for the hover colour of the desktop one and
 * for dropdown items, so these four change together. The chart lines have colours of their own and
 * don't follow it. Some of those share a value, such as RMS velocity and ISO RMS, but they are
 * written out separately and must be changed one by one. The secondary line has eight digits: the
 * last two, 80, are the opacity, 128 of 255 or about half. The header background is a CSS variable
 * with a fallback colour, so it only works where CSS evaluates it.
 */
const Accent = '#C4550D';

/**
 * The type makes the compiler report a required field that is missing, but not an optional one.
 * Left out here is globalStyle, among others, so buttons keep the kit's colours. A gateway model
 * is compared together with a following "-": "VG7A001-5" is the brand's own, "VG7A0015" is not.
 * The name prefix, in contrast, already ends in its "-". The recalled sensor, VQ7A195, is also
 * among the available models, so the two fields are not exclusive. The first picture of the sensor
 * guide is the gateway guide's "get app" picture: replacing that file changes both guides.
 */
export const defaultBrandConfig: BrandConfig = {
  isFallbackConfig: false,
  displayPoweredByQOR: false,

  backgroundHeaderColor: 'var(--qorui-color-background-home-header, #232f3e)',
  desktopHeaderHeight: '4rem',
  desktopHeaderFontSize: '1.4rem',
  navigationMobileSideBarTextHighlightColor: Accent,
  navigationDesktopSideBarImg: productIconImg,
  navigationDesktopSideBarTextTrl: 'product.name',
  navigationDesktopSideBarTextHighlightColor: Accent,
  navigationDesktopSideBarTextHoverHighlightColor: Accent,
  dropdownItemHighlightColor: Accent,
  favicon,

  brandNameTrl: 'product.name',
  brandShortNameTrl: 'product.name_short',
  mobileAppNameTrl: 'product.name_short',
  brandLoginNameTrl: 'product.name',
  brandGatewayNameTrl: 'product.name_short',
  brandSensorNameTrl: 'product.name_short',
  legalAppNameTrl: 'legal.app_name',
  productDescriptionTrl: 'product.description',
  noSensorsTrl: 'asset.no_sensor_description',
  noSensorMultilineDescription2Trl: 'asset.no_sensor_multiline_description_2',
  sensorGuideDescriptionTrl: 'sensor.sensor_guide.description',
  sensorGuideStep1Trl: 'sensor.sensor_guide.step1',
  sensorGuideStep3Trl: 'sensor.sensor_guide.step3',
  gatewayGuideDescriptionTrl: 'gateway.gateway_guide.description',
  gatewayGuideGetAppTrl: 'gateway.gateway_guide.get_app.p',
  gatewayGuideAddTrl: 'gateway.gateway_guide.add.p',
  notSupportedSensorTrl: 'sensor.not_supported_model',

  availableSensorModels: [
    'VQ7A0001',
    'VQ7A001',
    'VQ7A091',
    'VQ7A005',
    'VQ7A095',
    'VQ7A101',
    'VQ7A191',
    'VQ7A105',
    'VQ7A195',
  ],
  availableGatewayModels: ['VG7A001', 'VG7A002', 'ZophGateway'],
  gatewayNamePrefixText: 'KelvaronGateway-',
  exSensorType: 'VQ7A195',

  chartLineColor: '#7492E7',
  chartLineColorSecondary: '#0073BB80',
  chartLineColorRmsVelocity: '#688AE8',
  chartLineColorTemperature: '#8456CE',
  chartLineColorIsoRms: '#688AE8',
  chartLineColorXRms: '#C33D69',
  chartLineColorYRms: '#2EA597',
  chartLineColorZRms: '#8456CE',

  productIconImg,
  productIconInvertedImg,
  gatewayGuideGetAppImg,
  gatewayGuideLocationImg,
  gatewayGuidePowerOnImg,
  gatewayGuideAddImg,
  gatewayCommissioningWifiImg,
  gatewayCommissioningEthernetImg,
  gatewayScanWifiImg,
  gatewayScanEthernetImg,
  gatewayWiFiImg,
  gatewayEthernetImg,
  getStartedGatewayImg,
  getStartedAssetImg,
  getStartedSensorImg,
  getStartedMeasurementImg,
  pairSensor2Img,
  pairSensor3Img,
  sensorGuide1Img: gatewayGuideGetAppImg,
  sensorGuide2Img,
  sensorGuide3Img,
  sensorImg,
  desktopOnboardingImg,
  desktopOnboardingAssetsImg,
  desktopOnboardingGatewaysImg,
  desktopOnboardingUsersImg,
  desktopOnboardingNotificationsImg,
  desktopOnboardingSupport1Img,
  desktopOnboardingSupport2Img,
  desktopOnboardingSupport3Img,
  desktopOnboardingAccountImg,
  desktopOnboardingSitesImg,
  siteEmptyImg,
  welcomeScreenBackground,
  welcomePageHeaderBackgroundImg,
  welcomePageHeaderBackgroundTopImg,
  welcomePageHeaderBackgroundBottomImg,

  helpLinks: getHelpLinks('kelvaron'),
  appLinks: appStoreLinks.kelvaron,
  recallDocLink: recallDocuments.public,
  recallDocLinkInternal: recallDocuments.internal,
  domain: appAddress,
};
