import type { HelpLinkKey, HelpLinkName } from '../../i18n/help-links.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import type { AppStoreLinks } from '../../settings.ts';

/** The address of a picture. */
type Image = string;

type Color = string;

/** The colours of a brand that dyes the kit's buttons: see global-style.module.css. */
type GlobalStyle = Record<
  | '--brand-button'
  | '--brand-button-text'
  | '--brand-button-disabled'
  | '--brand-button-disabled-text',
  Color
>;

/**
 * What the program looks like and is called in one brand, and which devices it accepts. Fields that end
 * in "Trl" hold the key of a text. Where a brand lacks a picture, the screen shows nothing in its place.
 */
export interface BrandConfig {
  /** The brand is not known yet: nothing on screen may name one. */
  isFallbackConfig: boolean;
  globalStyle?: GlobalStyle;
  displayPoweredByQOR: boolean;

  backgroundHeaderColor: Color;
  textHeaderColor?: Color;
  desktopHeaderHeight: string;
  desktopHeaderFontSize: string;
  headerDesktopImg?: Image;
  navigationMobileSideBarImg?: Image;
  navigationMobileSideBarTextHighlightColor: Color;
  navigationDesktopSideBarImg?: Image;
  navigationDesktopSideBarTextTrl?: TranslationKey;
  navigationDesktopSideBarHighlightColor?: Color;
  navigationDesktopSideBarTextHighlightColor: Color;
  navigationDesktopSideBarTextHoverHighlightColor: Color;
  dropdownItemHighlightColor: Color;
  favicon: Image;

  brandNameTrl: TranslationKey;
  brandShortNameTrl: TranslationKey;
  mobileAppNameTrl: TranslationKey;
  brandLoginNameTrl: TranslationKey;
  brandGatewayNameTrl: TranslationKey;
  brandSensorNameTrl: TranslationKey;
  legalAppNameTrl: TranslationKey;
  productDescriptionTrl: TranslationKey;
  noSensorsTrl: TranslationKey;
  noSensorMultilineDescription2Trl: TranslationKey;
  sensorGuideDescriptionTrl: TranslationKey;
  sensorGuideStep1Trl: TranslationKey;
  sensorGuideStep3Trl: TranslationKey;
  gatewayGuideDescriptionTrl: TranslationKey;
  gatewayGuideGetAppTrl: TranslationKey;
  gatewayGuideAddTrl: TranslationKey;
  notSupportedSensorTrl: TranslationKey;

  availableSensorModels: readonly string[];
  /** A gateway is the brand's own when its advertised name begins with one of these and "-". */
  availableGatewayModels: readonly string[];
  gatewayNamePrefixText: string;
  /** The recalled sensor, as the recall names it. */
  exSensorType: string;

  chartLineColor: Color;
  chartLineColorSecondary: Color;
  chartLineColorRmsVelocity: Color;
  chartLineColorTemperature: Color;
  chartLineColorIsoRms: Color;
  chartLineColorXRms: Color;
  chartLineColorYRms: Color;
  chartLineColorZRms: Color;

  productIconImg?: Image;
  productIconInvertedImg: Image;
  gatewayGuideGetAppImg: Image;
  gatewayGuideLocationImg: Image;
  gatewayGuidePowerOnImg: Image;
  gatewayGuideAddImg: Image;
  gatewayCommissioningWifiImg: Image;
  gatewayCommissioningEthernetImg: Image;
  gatewayScanWifiImg: Image;
  gatewayScanEthernetImg: Image;
  gatewayWiFiImg: Image;
  gatewayEthernetImg: Image;
  getStartedGatewayImg: Image;
  getStartedAssetImg: Image;
  getStartedSensorImg: Image;
  getStartedMeasurementImg: Image;
  pairSensor2Img: Image;
  pairSensor3Img: Image;
  sensorGuide1Img: Image;
  sensorGuide2Img: Image;
  sensorGuide3Img: Image;
  sensorImg: Image;
  desktopOnboardingImg: Image;
  desktopOnboardingAssetsImg: Image;
  desktopOnboardingGatewaysImg: Image;
  desktopOnboardingUsersImg: Image;
  desktopOnboardingNotificationsImg: Image;
  desktopOnboardingSupport1Img: Image;
  desktopOnboardingSupport2Img: Image;
  desktopOnboardingSupport3Img: Image;
  desktopOnboardingAccountImg: Image;
  desktopOnboardingSitesImg: Image;
  siteEmptyImg: Image;
  welcomeScreenBackground?: Image;
  welcomePageHeaderBackgroundImg?: Image;
  welcomePageHeaderBackgroundColor?: Color;
  welcomePageHeaderBackgroundTopImg?: Image;
  welcomePageHeaderBackgroundBottomImg?: Image;

  helpLinks: Record<`${HelpLinkName}Trl`, HelpLinkKey>;
  appLinks: AppStoreLinks;
  recallDocLink: string;
  recallDocLinkInternal: string;
  /** What project links begin with. */
  domain: string;
}
