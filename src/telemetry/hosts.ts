// Where the telemetry service is. The addresses are examples: a deployment writes its own.

/** The domain that all services of the cloud lie under. */
export const CloudDomain = 'skeinlog.example';

export const DefaultRegion = 'eu';

/** Takes the reports. */
export const getDataPlaneHost = (region: string) => `dataplane.rum.${region}.${CloudDomain}`;

/** Gives a page an identity without a user. */
export const getIdentityPoolHost = (region: string) => `zephyd-identity.${region}.${CloudDomain}`;

/** Gives an identity the rights of a role. */
export const getTokenServiceHost = (region: string) => `jxt.${region}.${CloudDomain}`;
