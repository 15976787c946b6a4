// Where the help links of each brand lead. These are examples: a deployment puts its own addresses
// here, and its feedback address into `support.email-address` of every language's table.

/** Every link, in English. Other languages fall back on these. */
export const PrivateHelpLinks = {
  private: {
    kelvaron: {
      helpLinks: {
        addAsset: 'https://docs.kelvaron.example/user-guide/add-assets',
        addSensor: 'https://docs.kelvaron.example/user-guide/add-sensors',
        addGateway: 'https://docs.kelvaron.example/user-guide/add-gateways',
        addEthernetGatewayGuide:
          'https://docs.kelvaron.example/getting-started/add-ethernet-gateway',
        addWifiGatewayGuide: 'https://docs.kelvaron.example/getting-started/add-wifi-gateway',
        searchForGateway: 'https://docs.kelvaron.example/user-guide/search-for-gateways',
        documentationHome: 'https://docs.kelvaron.example/',
        forum: 'https://forum.kelvaron.example/',
        placementGatewayGuide: 'https://docs.kelvaron.example/getting-started/place-gateways',
        issueResolutionFeedback: 'https://docs.kelvaron.example/user-guide/resolve-issues',
        limits: 'https://docs.kelvaron.example/administrator-guide/limits',
        measurementTrainingResources:
          'https://docs.kelvaron.example/user-guide/understand-measurements',
        termsOfUse: 'https://www.kelvaron.example/terms',
        privacyPolicy: 'https://www.kelvaron.example/privacy',
        openSourceLibraries: 'https://www.kelvaron.example/attributions',
        powerOnEthernetGatewayGuide:
          'https://docs.kelvaron.example/getting-started/power-on-ethernet-gateway',
        powerOnWifiGatewayGuide:
          'https://docs.kelvaron.example/getting-started/power-on-wifi-gateway',
        legalNotice: 'https://www.kelvaron.example/device-terms',
        learnMore: 'https://www.kelvaron.example/',
        sensorPositioning: 'https://docs.kelvaron.example/getting-started/place-sensors',
        sensorPairing: 'https://docs.kelvaron.example/getting-started/pair-sensors',
        deviceTroubleshooting: 'https://docs.kelvaron.example/user-guide/troubleshoot-devices',
        feedbackLinkTemplate:
          'mailto:$t(support.email-address)?subject=$t(support.email-subject)&body=$t(support.email-body)',
      },
    },
    dwo: {
      helpLinks: {
        addAsset: 'https://manuals.dwo.example/brevan/en/assets.pdf',
        addSensor: 'https://manuals.dwo.example/brevan/en/sensors.pdf',
        addGateway: 'https://manuals.dwo.example/brevan/en/gateways.pdf',
        addEthernetGatewayGuide: 'https://manuals.dwo.example/brevan/en/gateways.pdf',
        addWifiGatewayGuide: 'https://manuals.dwo.example/brevan/en/gateways.pdf',
        searchForGateway: 'https://manuals.dwo.example/brevan/en/gateways.pdf',
        documentationHome: 'https://manuals.dwo.example/brevan/en/user-manual.pdf',
        forum: 'https://support.dwo.example/community',
        placementGatewayGuide: 'https://manuals.dwo.example/brevan/en/gateways.pdf',
        issueResolutionFeedback: 'https://manuals.dwo.example/brevan/en/alerts.pdf',
        limits: 'https://manuals.dwo.example/brevan/en/limits.pdf',
        measurementTrainingResources: 'https://manuals.dwo.example/brevan/en/measurements.pdf',
        termsOfUse: 'https://www.dwo.example/terms',
        privacyPolicy: 'https://www.dwo.example/privacy',
        openSourceLibraries: 'https://www.dwo.example/brevan/open-source.pdf',
        powerOnEthernetGatewayGuide: 'https://manuals.dwo.example/brevan/en/gateways.pdf',
        powerOnWifiGatewayGuide: 'https://manuals.dwo.example/brevan/en/gateways.pdf',
        legalNotice: 'https://manuals.dwo.example/brevan/en/device-terms.pdf',
        learnMore: 'https://www.dwo.example/brevan/en',
        sensorPositioning: 'https://manuals.dwo.example/brevan/en/sensor-placement.pdf',
        sensorPairing: 'https://manuals.dwo.example/brevan/en/sensors.pdf',
        deviceTroubleshooting: 'https://manuals.dwo.example/brevan/en/troubleshooting.pdf',
        feedbackLinkTemplate: 'https://support.dwo.example/community/feedback',
      },
    },
  },
} as const;

/** The pages that the partner also offers in French. */
export const FrenchPartnerHelpLinks = {
  private: {
    dwo: {
      helpLinks: {
        addAsset: 'https://manuals.dwo.example/brevan/fr/assets.pdf',
        addSensor: 'https://manuals.dwo.example/brevan/fr/sensors.pdf',
        addGateway: 'https://manuals.dwo.example/brevan/fr/gateways.pdf',
        addEthernetGatewayGuide: 'https://manuals.dwo.example/brevan/fr/gateways.pdf',
        addWifiGatewayGuide: 'https://manuals.dwo.example/brevan/fr/gateways.pdf',
        documentationHome: 'https://manuals.dwo.example/brevan/fr/user-manual.pdf',
        placementGatewayGuide: 'https://manuals.dwo.example/brevan/fr/gateways.pdf',
        issueResolutionFeedback: 'https://manuals.dwo.example/brevan/fr/alerts.pdf',
        limits: 'https://manuals.dwo.example/brevan/fr/limits.pdf',
        measurementTrainingResources: 'https://manuals.dwo.example/brevan/fr/measurements.pdf',
        powerOnEthernetGatewayGuide: 'https://manuals.dwo.example/brevan/fr/gateways.pdf',
        powerOnWifiGatewayGuide: 'https://manuals.dwo.example/brevan/fr/gateways.pdf',
        legalNotice: 'https://manuals.dwo.example/brevan/fr/device-terms.pdf',
        learnMore: 'https://www.dwo.example/brevan/fr',
        sensorPositioning: 'https://manuals.dwo.example/brevan/fr/sensor-placement.pdf',
        sensorPairing: 'https://manuals.dwo.example/brevan/fr/sensors.pdf',
        deviceTroubleshooting: 'https://manuals.dwo.example/brevan/fr/troubleshooting.pdf',
      },
    },
  },
} as const;

/**
 * Derived from the English table, so a brand added there widens the types below without an edit
 * here. The French table takes no part, because it is allowed to have gaps: it has no
 * `searchForGateway`, `forum`, `termsOfUse`, `privacyPolicy`, `openSourceLibraries` or
 * `feedbackLinkTemplate`, and those fall back on English. What it does hold has to sit under the
 * same brand and link name as in English, since a translation replaces the English address by
 * having the same path.
 */
type Brands = (typeof PrivateHelpLinks)['private'];
/**
 * The first brand's table is the reference for the names. Both English tables hold the same 23
 * now, and they have to stay in step. A link added only to the other brand would not be part of
 * this type, so code typed with it could not ask for the link. A link added only to the first
 * brand would be offered for both, and the other brand would have a valid key with no English
 * address behind it. A new link therefore goes into both.
 */
export type HelpLinkName = keyof Brands['kelvaron']['helpLinks'];
/**
 * Combines every brand with every name, so 2 brands and 23 names make 46 keys. Each is the path
 * through the nested table, joined by dots as i18next reads it. `private` and `helpLinks` are
 * plain text in this template: renaming them in the table breaks the two types above, but this
 * line has to be changed by hand. Addresses are meant to be looked up by such a key and not read
 * from the table, because one `feedbackLinkTemplate` holds `$t(...)` references that are filled in
 * only during the lookup.
 */
export type HelpLinkKey = `private.${keyof Brands}.helpLinks.${HelpLinkName}`;
