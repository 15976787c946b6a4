/** Codes from CONNECT on belong to a gateway that was picked. */
export const GatewayCommissioningState = {
  /** Never entered: stands for no state at all. */
  NONE: -1,
  INIT: 0,
  UNAVAILABLE: 1,
  SCAN: 2,
  SCAN_IDLE: 3,
  CONNECT: 4,
  READ_CSR: 5,
  READ_PHYSICAL_ID: 6,
  READ_DEVICE_PUBKEY: 7,
  READ_CSR_SIGNATURE: 8,
  CREATE_GATEWAY: 9,
  READ_INTERFACES: 10,
  READ_NETWORKS: 11,
  SELECT_NETWORK: 12,
  AUTH_NETWORK: 13,
  CONNECT_NETWORK: 14,
  POLL_NETWORK: 15,
  COMMISSION: 16,
  POLL_COMMISSION: 17,
  FINALIZE: 18,
  DONE: 19,
  CONNECT_ETHERNET: 20,
  POLL_ETHERNET: 21,
  SELECT_ETHERNET_CONFIG: 22,
  CONFIGURE_ETHERNET: 23,
  CONNECT_ETHERNET_STATIC: 24,
  POLL_ETHERNET_STATIC: 25,
  ERROR: 255,
} as const;
/**
 * Shares its name with the object above, so one import serves as value and as type. The type is
 * the union of the numeric codes, not of the names.
 */
export type GatewayCommissioningState =
  (typeof GatewayCommissioningState)[keyof typeof GatewayCommissioningState];

/**
 * Numbered apart from the states, so the two must not be compared: 4 is SELECT_WIFI here but
 * CONNECT among the states.
 */
export const CommissioningScreen = {
  INIT: 0,
  UNAVAILABLE: 1,
  SCAN: 2,
  CONNECT_TO_GATEWAY: 3,
  SELECT_WIFI: 4,
  COMMISSION: 5,
  CONNECT_ETHERNET: 6,
  SELECT_ETHERNET_CONFIG: 7,
} as const;
export type CommissioningScreen = (typeof CommissioningScreen)[keyof typeof CommissioningScreen];

/**
 * Names rather than codes, so that the table below stays readable and a misspelt state does not
 * compile.
 */
type StateName = keyof typeof GatewayCommissioningState;

/**
 * The compiler demands an entry for each screen, but does not notice a state that is in no list.
 * NONE and ERROR are in none, so looking them up gives undefined. A state listed twice would get
 * the screen that comes later.
 */
const statesByScreen: Record<keyof typeof CommissioningScreen, readonly StateName[]> = {
  INIT: ['INIT'],
  UNAVAILABLE: ['UNAVAILABLE'],
  SCAN: ['SCAN', 'SCAN_IDLE'],
  CONNECT_TO_GATEWAY: [
    'CONNECT',
    'READ_CSR',
    'READ_PHYSICAL_ID',
    'READ_DEVICE_PUBKEY',
    'READ_CSR_SIGNATURE',
    'CREATE_GATEWAY',
    'READ_INTERFACES',
  ],
  SELECT_WIFI: [
    'READ_NETWORKS',
    'SELECT_NETWORK',
    'AUTH_NETWORK',
    'CONNECT_NETWORK',
    'POLL_NETWORK',
  ],
  SELECT_ETHERNET_CONFIG: [
    'SELECT_ETHERNET_CONFIG',
    'CONFIGURE_ETHERNET',
    'CONNECT_ETHERNET_STATIC',
    'POLL_ETHERNET_STATIC',
  ],
  CONNECT_ETHERNET: ['CONNECT_ETHERNET', 'POLL_ETHERNET'],
  COMMISSION: ['COMMISSION', 'POLL_COMMISSION', 'FINALIZE', 'DONE'],
};

/**
 * Turns the table round once, when the module loads: READ_CSR (5) leads to CONNECT_TO_GATEWAY (3),
 * for example. The cast is needed because Object.entries gives its keys as plain strings.
 */
const screens = new Map<GatewayCommissioningState, CommissioningScreen>(
  Object.entries(statesByScreen).flatMap(([screen, states]) =>
    states.map((state) => [
      GatewayCommissioningState[state],
      CommissioningScreen[screen as keyof typeof CommissioningScreen],
    ]),
  ),
);

/** Nothing for a state that leaves the last screen in place. */
export const getCommissioningScreen = (state: GatewayCommissioningState) => screens.get(state);

/** Whether the run depends on the link to the gateway. */
export function needsConnection(state: GatewayCommissioningState): boolean {
  // The ranges rest on the numeric order of the codes.
  const { CONNECT, POLL_COMMISSION, CONNECT_ETHERNET, POLL_ETHERNET_STATIC } =
    GatewayCommissioningState;
  // True for 4 to 17 and for 20 to 25. FINALIZE (18) and DONE (19) lie between and give false,
  // since the link is let go on purpose there. A new code placed inside a range counts as needing
  // the link.
  return (
    (state >= CONNECT && state <= POLL_COMMISSION) ||
    (state >= CONNECT_ETHERNET && state <= POLL_ETHERNET_STATIC)
  );
}
