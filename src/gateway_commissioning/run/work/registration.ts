/*
 * Connects to the picked gateway, reads its identity and registers it with the service. The steps
 * form a chain: each stores its result in run.context and sets the next state, so the order of the
 * reads matters to the later steps. The signature over the CSR is checked with the gateway's
 * public key before the gateway is created, and the answer to that creation is kept as
 * commissioningData for the order to commission. Finally the interfaces decide whether the run
 * goes on with Ethernet or Wi-Fi.
 */
import { showWarningAlert } from '../../../core/alerts.ts';
import { ApiErrorType, isApiErrorType } from '../../../core/domain/api-errors.ts';
import { csrToPem, toBase64 } from '../../../core/domain/bytes.ts';
import { toSitePath } from '../../../core/domain/ids.ts';
import {
  logGatewayCommissioningError,
  logGatewayCommissioningStage,
  logGatewayCommissioningType,
} from '../../../core/log/gateway-events.ts';
import { type ApiError, isApiError } from '../../../core/service/errors.ts';
import { createApiRequest } from '../../../core/service/execute.ts';
import { ApiTargets } from '../../../core/service/targets.ts';
import { BleConnectResult } from '../../bluetooth/ble-central.ts';
import type { CreateGatewayResponse } from '../commissioning-context.ts';
import type { CommissioningRun, Work } from '../commissioning-run.ts';
import { GatewayCommissioningState } from '../states.ts';

const {
  READ_CSR,
  READ_PHYSICAL_ID,
  READ_DEVICE_PUBKEY,
  READ_CSR_SIGNATURE,
  CREATE_GATEWAY,
  READ_INTERFACES,
  READ_NETWORKS,
  SELECT_ETHERNET_CONFIG,
} = GatewayCommissioningState;

export const connect: Work = (run) => {
  void logGatewayCommissioningStage({ ...run.getLogKeys(), stage: 'GW_COMMISSIONING_STARTED' });
  const address = run.getAddress();
  if (address === undefined) return;
  const connected = run.during((canProvideLogs: boolean) => {
    run.update({ canProvideLogs });
    run.setState(READ_CSR);
  });
  // The alert text has to be stored before the failure, because endInFailure takes it from
  // run.context.
  const askToUnpair = run.during(() => {
    run.update({
      failureAlert: { type: 'error', text: 'gateway.commissioning.error.should_unpair' },
    });
    run.fail('CONNECT_TO_GW_SHOULD_UNPAIR_DEVICE');
  });
  // This callback is not wrapped as a whole, since it is called again when the link is lost in a
  // later state. The two outcomes that belong to CONNECT are wrapped by themselves.
  run.client.connectToGateway(address, (result, canProvideLogs = false) => {
    if (result === BleConnectResult.OK) connected(canProvideLogs);
    else if (result === BleConnectResult.ERROR_SHOULD_UNPAIR_DEVICE) askToUnpair();
    // Comes again when the link is lost later.
    else run.loseConnection();
  });
};

export const readCsr: Work = (run) => {
  const address = run.getAddress();
  if (address === undefined) return;
  run.client.readCSR(
    address,
    run.during((isOk, csrData) => {
      if (!isOk) return run.fail('READ_CSR');
      run.update({ csrData });
      run.setState(READ_PHYSICAL_ID);
    }),
  );
};

export const readPhysicalId: Work = (run) => {
  const address = run.getAddress();
  if (address === undefined) return;
  run.client.readPhysicalID(
    address,
    run.during((isOk, physicalID) => {
      // An empty ID fails too: it identifies the gateway in the creation request, becomes part of
      // its description and is what a deletion goes by.
      if (!isOk || !physicalID) return run.fail('READ_PHYSICAL_ID');
      run.update({ physicalID });
      run.setState(READ_DEVICE_PUBKEY);
    }),
  );
};

export const readDevicePublicKey: Work = (run) => {
  const address = run.getAddress();
  if (address === undefined) return;
  run.client.readDevicePubKey(
    address,
    run.during((isOk, authenticityPubKey) => {
      if (!isOk) {
        console.error('Error retrieving device public key.');
        return run.fail('READ_PUB_KEY');
      }
      // Needed twice: for the signature check that follows, and later to encrypt the Wi-Fi
      // credentials.
      run.update({ authenticityPubKey });
      run.setState(READ_CSR_SIGNATURE);
    }),
  );
};

export const readCsrSignature: Work = (run) => {
  const address = run.getAddress();
  if (address === undefined) return;
  run.client.readCsrSignature(
    address,
    run.during((isOk, csrSignature) => {
      if (!isOk) {
        console.error('Error retrieving CSR signature.');
        return run.fail('READ_CSR_SIGNATURE');
      }
      run.update({ csrSignature });
      // The check runs while the state is still READ_CSR_SIGNATURE; its outcome sets the next
      // state.
      verifyRequest(run);
    }),
  );
};

/** Only a gateway that holds its key may be taken in, and may be told the keys of a network later. */
function verifyRequest(run: CommissioningRun) {
  const { authenticityPubKey, csrData, csrSignature } = run.context;
  if (!globalThis.eciesPlugin) {
    console.error('ECIES plugin is not available!');
    return run.fail('ECIES_PLUGIN_NOT_AVAILABLE');
  }
  // Tests the length because an empty byte array is truthy and would pass a plain check. The reads
  // before accept an empty key, CSR or signature, so it is caught here.
  if (!authenticityPubKey?.length || !csrData?.length || !csrSignature?.length) {
    return run.fail('ECIES_ENCRYPTION_ERROR', 'readCsrSignature');
  }
  console.log('Validating CSR signature...');
  globalThis.eciesPlugin.verifySignature(
    authenticityPubKey,
    csrData,
    csrSignature,
    run.during(() => {
      console.log('CSR signature validated successfully.');
      run.setState(CREATE_GATEWAY);
    }),
    run.during((error) => {
      console.error('Failed to validate CSR signature: ', error);
      run.fail('CSR_VERIFICATION_FAILED');
    }),
  );
}

export const createGateway: Work = (run) => {
  const { physicalID, csrData, csrSignature } = run.context;
  if (!physicalID || !csrData || !csrSignature) return run.fail('FSM_ERROR');
  // Taken before the request is sent, and used instead of run.during for the success: an answer
  // that comes too late must still be handled, because the record then has to be deleted.
  const isAwaited = run.watchState();
  const request = createApiRequest<Partial<CreateGatewayResponse>>({
    target: ApiTargets.CREATE_GATEWAY,
    body: {
      SitePath: toSitePath(run.locationId),
      PhysicalId: physicalID,
      CSR: csrToPem(csrData),
      Signature: toBase64(csrSignature),
      Description: run.getBrand().gatewayNamePrefixText + physicalID,
    },
    isBackground: true,
    // Lets the request show its own alert just while the run waits for it, and not for
    // RESOURCE_IN_USE, which handleRefusal words itself.
    isAlertOnError: (error) => isAwaited() && isToldEverywhere(error),
  });

  // The refusal handler is the second argument rather than a catch, so an error thrown while
  // taking in the answer is not mistaken for a refusal by the service.
  request.doRequest().then(
    ({ data }) => {
      if (isAwaited()) takeIn(run, data);
      // The user has left meanwhile, and the record would stand in the way of the next try.
      else void run.deleteGateway(physicalID);
    },
    run.during((error) => handleRefusal(run, error)),
  );
};

function takeIn(run: CommissioningRun, answer: Partial<CreateGatewayResponse>) {
  // Set before the answer is checked: the service has accepted the request even if its answer
  // turns out to be incomplete.
  run.update({ createGatewayCompleted: true });
  if (!isComplete(answer)) {
    console.error('CreateGateway failed', 'The answer lacks what the gateway needs.');
    return run.fail('CREATE_GW_UNKNOWN_ERROR');
  }
  run.update({ commissioningData: answer });
  run.setState(READ_INTERFACES);
}

/**
 * Empty strings count as lacking. DeviceGroupId is not required here, although the type guard
 * vouches for the whole response and commission passes it on.
 */
function isComplete(answer: Partial<CreateGatewayResponse>): answer is CreateGatewayResponse {
  return Boolean(answer.Certificate && answer.Endpoint && answer.ThingName);
}

function handleRefusal(run: CommissioningRun, error: unknown) {
  console.error('CreateGateway failed', error);
  // Dismisses directly instead of failing, so this warning is the one alert shown and failRun is
  // not involved.
  if (isApiError(error) && error.type === ApiErrorType.RESOURCE_IN_USE) {
    const reason = 'CREATE_GW_RESOURCE_IN_USE';
    void logGatewayCommissioningError({ ...run.getLogKeys(), reason });
    void showWarningAlert('gateway.commissioning.error.already_commissioned');
    return run.dismiss();
  }
  if (isApiError(error) && error.kind === 'no-response') {
    run.update({
      failureAlert: { type: 'warning', text: 'gateway.commissioning.error.network_error' },
    });
  } else if (isApiError(error) && isToldEverywhere(error)) {
    // The request has already shown this error, so the stored alert is removed to keep
    // endInFailure from showing a second one. Other errors leave it as it was.
    run.update({ failureAlert: undefined });
  }
  run.fail('CREATE_GW_UNKNOWN_ERROR');
}

/** What the service names, such as a missing right or a full site, the user hears as everywhere else. */
const isToldEverywhere = ({ type }: ApiError) =>
  isApiErrorType(type) && type !== ApiErrorType.RESOURCE_IN_USE;

export const readInterfaces: Work = (run) => {
  const address = run.getAddress();
  if (address === undefined) return;
  run.client.readNetworkInterfaces(
    address,
    run.during((isOk, networkInterfaces) => {
      if (!isOk) return run.fail('READ_INTERFACES');
      // Missing interface data counts as no Ethernet and leads to READ_NETWORKS. With ethernet
      // true the run goes to SELECT_ETHERNET_CONFIG instead. The fresh map drops networks found
      // earlier.
      const isEthernetFlow = networkInterfaces?.ethernet ?? false;
      run.update({ networkInterfaces, isEthernetFlow, networks: new Map() });
      const type = isEthernetFlow ? 'ETHERNET' : 'WIFI';
      void logGatewayCommissioningType({ ...run.getLogKeys(), type });
      run.setState(isEthernetFlow ? SELECT_ETHERNET_CONFIG : READ_NETWORKS);
    }),
  );
};
