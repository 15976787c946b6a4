/*
 * Ties the states of a run to the work that begins on entering them, and builds runs on that
 * table. `setState` ends what the old state had begun, stores the new state, tells the screen and
 * only then calls the function found here, so the work already sees its own state in the run.
 * Entering the current state again starts nothing. All runs share the one table.
 */
import { type CommissioningOptions, CommissioningRun, type Works } from './commissioning-run.ts';
import { GatewayCommissioningState as State } from './states.ts';
import * as commissioning from './work/commissioning.ts';
import * as ethernet from './work/ethernet.ts';
import * as registration from './work/registration.ts';
import * as search from './work/search.ts';
import * as wifi from './work/wifi.ts';

/** In the states that are missing here, the run waits for the user. */
const works: Works = {
  [State.INIT]: search.initialize,
  [State.SCAN]: search.scan,
  [State.SCAN_IDLE]: search.rest,
  [State.CONNECT]: registration.connect,
  [State.READ_CSR]: registration.readCsr,
  [State.READ_PHYSICAL_ID]: registration.readPhysicalId,
  [State.READ_DEVICE_PUBKEY]: registration.readDevicePublicKey,
  [State.READ_CSR_SIGNATURE]: registration.readCsrSignature,
  [State.CREATE_GATEWAY]: registration.createGateway,
  [State.READ_INTERFACES]: registration.readInterfaces,
  [State.READ_NETWORKS]: wifi.readNetworks,
  [State.AUTH_NETWORK]: wifi.askForCredentials,
  [State.CONNECT_NETWORK]: wifi.connectNetwork,
  [State.POLL_NETWORK]: wifi.pollNetwork,
  [State.CONNECT_ETHERNET]: ethernet.connectAutomatically,
  [State.POLL_ETHERNET]: ethernet.pollAutomatic,
  [State.CONNECT_ETHERNET_STATIC]: ethernet.connectByAddress,
  [State.POLL_ETHERNET_STATIC]: ethernet.pollByAddress,
  [State.COMMISSION]: commissioning.commission,
  [State.POLL_COMMISSION]: commissioning.pollCommission,
  [State.FINALIZE]: commissioning.finalize,
  [State.DONE]: commissioning.succeed,
  [State.ERROR]: commissioning.failRun,
};

/**
 * The new run stands in `NONE`, which has no work: nothing happens until `setState` is called on
 * it.
 */
export const createCommissioning = (options: CommissioningOptions) =>
  new CommissioningRun(works, options);
