/*
 * Gathers what sets one brand apart on screen into a single constant: colours, header sizes,
 * translation keys, device models, images and links. The object is built once, when the module
 * loads, and getHelpLinks runs at that moment with the key 'dwo', the same key that picks the app
 * store links. Typing it as BrandConfig makes the compiler report a required field that is absent
 * or misspelt. Its globalStyle is in the form that useGlobalStyle takes, pairs of a CSS variable
 * and its value, while the other fields are plain values for whoever holds the config. Pictures
 * come in as imports, so the bundler resolves their paths.
 */
import { appAddress, appStoreLinks } from '../../settings.ts';
import type { BrandConfig } from './brand-config.ts';
import { getHelpLinks } from './help-links.ts';
import desktopOnboardingImg from './images/partner/desktop-onboarding.svg';
import desktopOnboardingAccountImg from './images/partner/desktop-onboarding-account.svg';
import desktopOnboardingAssetsImg from './images/partner/desktop-onboarding-assets.svg';
import desktopOnboardingGatewaysImg from './images/partner/desktop-onboarding-gateways.svg';
import desktopOnboardingNotificationsImg from './images/partner/desktop-onboarding-notifications.svg';
import desktopOnboardingSitesImg from './images/partner/desktop-onboarding-sites.svg';
import desktopOnboardingSupport1Img from './images/partner/desktop-onboarding-support-1.svg';
import desktopOnboardingSupport2Img from './images/partner/desktop-onboarding-support-2.svg';
import desktopOnboardingSupport3Img from './images/partner/desktop-onboarding-support-3.svg';
import desktopOnboardingUsersImg from './images/partner/desktop-onboarding-users.svg';
import favicon from './images/partner/favicon.svg';
import gatewayCommissioningEthernetImg from './images/partner/gateway-commissioning-ethernet.svg';
import gatewayCommissioningWifiImg from './images/partner/gateway-commissioning-wifi.svg';
import gatewayEthernetImg from './images/partner/gateway-ethernet.svg';
import gatewayGuideAddImg from './images/partner/gateway-guide-add.svg';
import gatewayGuideGetAppImg from './images/partner/gateway-guide-get-app.svg';
import gatewayGuideLocationImg from './images/partner/gateway-guide-location.svg';
import gatewayGuidePowerOnImg from './images/partner/gateway-guide-power-on.svg';
import gatewayScanEthernetImg from './images/partner/gateway-scan-ethernet.svg';
import gatewayScanWifiImg from './images/partner/gateway-scan-wifi.svg';
import gatewayWiFiImg from './images/partner/gateway-wifi.svg';
import getStartedAssetImg from './images/partner/get-started-asset.svg';
import getStartedGatewayImg from './images/partner/get-started-gateway.svg';
import getStartedMeasurementImg from './images/partner/get-started-measurement.svg';
import getStartedSensorImg from './images/partner/get-started-sensor.svg';
import headerDesktopImg from './images/partner/header-desktop.svg';
import navigationMobileSideBarImg from './images/partner/navigation-mobile-side-bar.svg';
import pairSensor2Img from './images/partner/pair-sensor-2.svg';
import pairSensor3Img from './images/partner/pair-sensor-3.svg';
import productIconInvertedImg from './images/partner/product-icon-inverted.svg';
import sensorImg from './images/partner/sensor.svg';
import sensorGuide1Img from './images/partner/sensor-guide-1.svg';
import sensorGuide2Img from './images/partner/sensor-guide-2.svg';
import sensorGuide3Img from './images/partner/sensor-guide-3.svg';
import siteEmptyImg from './images/partner/site-empty.svg';

/**
 * Six fields share this value: the button, the header background, the text highlight in the mobile
 * side bar, the dropdown highlight, the main chart line and the header of the welcome page. White
 * text lies on it in the button and in the header, so another value has to be dark enough to read
 * against. Literals do not follow a change here: the desktop side bar keeps '#163f6e' and the
 * secondary chart line '#0073BB80'. The last two digits of the latter are its opacity: hex 80 is
 * 128 of 255, about one half.
 */
const Blue = '#0F58D6';

/**
 * With isFallbackConfig true, useGlobalStyle would return early and set none of the button
 * variables. Its effect also depends on the identity of globalStyle: this one instance keeps the
 * effect quiet, whereas a copy made at each render would take the variables off and set them again
 * every time. Fields that end in Trl hold translation keys, not text, so a new key needs its entry
 * in the translations too. Image fields are written in shorthand, which ties the name of the
 * import to the name of the field: rename one alone and the object no longer fits BrandConfig.
 */
export const partnerBrandConfig: BrandConfig = {
  isFallbackConfig: false,
  globalStyle: {
    '--brand-button': Blue,
    '--brand-button-text': '#FFFFFF',
    '--brand-button-disabled': '#EBECEE',
    '--brand-button-disabled-text': '#AAAFB8',
  },
  displayPoweredByQOR: true,

  backgroundHeaderColor: Blue,
  textHeaderColor: 'white',
  desktopHeaderHeight: '6.4rem',
  desktopHeaderFontSize: '1.6rem',
  headerDesktopImg,
  navigationMobileSideBarImg,
  navigationMobileSideBarTextHighlightColor: Blue,
  navigationDesktopSideBarHighlightColor: '#163f6e',
  navigationDesktopSideBarTextHighlightColor: '#FFFFFF',
  navigationDesktopSideBarTextHoverHighlightColor: '#FFFFFF',
  dropdownItemHighlightColor: Blue,
  favicon,

  brandNameTrl: 'brand.dwo.name_long',
  brandShortNameTrl: 'brand.dwo.name',
  mobileAppNameTrl: 'brand.dwo.mobile_app_name',
  brandLoginNameTrl: 'brand.dwo.name_long',
  brandGatewayNameTrl: 'brand.dwo.name',
  brandSensorNameTrl: 'brand.dwo.name',
  legalAppNameTrl: 'brand.dwo.app_name',
  productDescriptionTrl: 'brand.dwo.product_description',
  noSensorsTrl: 'asset.no_sensor_description_not_branded',
  noSensorMultilineDescription2Trl: 'asset.no_sensor_multiline_description_2_not_branded',
  sensorGuideDescriptionTrl: 'sensor.sensor_guide.description_not_branded',
  sensorGuideStep1Trl: 'sensor.sensor_guide.step1_not_branded',
  sensorGuideStep3Trl: 'sensor.sensor_guide.step3_not_branded',
  gatewayGuideDescriptionTrl: 'gateway.gateway_guide.description_not_branded',
  gatewayGuideGetAppTrl: 'gateway.gateway_guide.get_app.p_not_branded',
  gatewayGuideAddTrl: 'gateway.gateway_guide.add.p_not_branded',
  notSupportedSensorTrl: 'brand.dwo.sensor_not_supported_model',

  availableSensorModels: [
    'VQ7B011',
    'VQ7B090',
    'VQ7B004',
    'VQ7B094',
    'VQ7B100',
    'VQ7B190',
    'VQ7B104',
    'VQ7B194',
    'VQ7B002',
    'VQ7B092',
    'VQ7B006',
    'VQ7B096',
    'VQ7B102',
    'VQ7B192',
    'VQ7B106',
    'VQ7B196',
  ],
  availableGatewayModels: ['VG7B011', 'VG7B012'],
  gatewayNamePrefixText: 'DwoGateway-',
  exSensorType: 'KLDV3100-094',

  chartLineColor: Blue,
  chartLineColorSecondary: '#0073BB80',
  chartLineColorRmsVelocity: '#688AE8',
  chartLineColorTemperature: '#8456CE',
  chartLineColorIsoRms: '#688AE8',
  chartLineColorXRms: '#C33D69',
  chartLineColorYRms: '#2EA597',
  chartLineColorZRms: '#8456CE',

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
  sensorGuide1Img,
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
  welcomePageHeaderBackgroundColor: Blue,

  helpLinks: getHelpLinks('dwo'),
  appLinks: appStoreLinks.dwo,
  recallDocLink: '',
  recallDocLinkInternal: '',
  domain: appAddress,
};
