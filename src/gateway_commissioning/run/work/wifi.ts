/*
 * Brings the gateway online by Wi-Fi. Networks are collected as the gateway reports them; once one
 * is chosen, its name and credentials are encrypted for the gateway's public key, written to it,
 * and the connection is polled until it leads to COMMISSION. A lost connection goes back to
 * CONNECT_NETWORK up to a limit kept in run.context, then to a new reading of the networks.
 * Ciphertexts are kept in run.context as well, so a retry can use them again.
 */
import {
  logGatewayCommissioningWarning,
  logGatewayWifiConnect,
} from '../../../core/log/gateway-events.ts';
import type { EciesPlugin } from '../../../core/platform/ecies-plugin.ts';
import { wifiStateCodes } from '../../protocol/gateway-tables.ts';
import { type CommissioningContext, noCredentials } from '../commissioning-context.ts';
import type { CommissioningRun, Work } from '../commissioning-run.ts';
import { mergeNetwork } from '../device-lists.ts';
import { readGatewayErrorReport } from '../error-report.ts';
import { GatewayCommissioningState } from '../states.ts';
import { MaxNetworkRetries, pollCode } from './poll-code.ts';

const { READ_NETWORKS, SELECT_NETWORK, CONNECT_NETWORK, POLL_NETWORK, COMMISSION } =
  GatewayCommissioningState;

export const readNetworks: Work = (run) => {
  const address = run.getAddress();
  if (address === undefined) return;
  // The first callback ends the reading and moves on; the second takes in a network at a time, so
  // the list grows while reading.
  const { cancel } = run.client.readNetworks(
    address,
    run.continueWithAction(SELECT_NETWORK, 'READ_NETWORKS'),
    run.during((network) => {
      mergeNetwork(run.context.networks, network);
      // The map was changed in place, so an empty update has to make the change known.
      run.update({});
    }),
  );
  run.onLeave(cancel);
};

export const askForCredentials: Work = (run) => run.update(noCredentials);

export const connectNetwork: Work = (run) => {
  const { selectedNetwork, authenticityPubKey } = run.context;
  const plugin = globalThis.eciesPlugin;
  if (!plugin) {
    console.error('ECIES plugin is not available!');
    return run.fail('ECIES_PLUGIN_NOT_AVAILABLE');
  }
  const address = run.getAddress();
  if (address === undefined) return;
  // Both stay undefined when the name was typed by hand and no network is selected.
  const { authenticationMode, rssi } = selectedNetwork ?? {};
  void logGatewayWifiConnect({ ...run.getLogKeys(), authenticationMode, rssi });
  if (!authenticityPubKey) return run.fail('ECIES_ENCRYPTION_ERROR', 'encryptSSID');
  const encrypt: Encrypt = (plain, success, failure) => {
    // Typed text becomes bytes first, whereas ssidBytes are encrypted just as the gateway reported
    // them.
    const bytes = typeof plain === 'string' ? run.central.stringToPayload(plain) : plain;
    plugin.encrypt(authenticityPubKey, bytes, success, failure);
  };
  encryptSecrets(run, encrypt, getMissingCiphertexts(run.context), () =>
    writeCredentials(run, address),
  );
};

type Encrypt = (
  plain: string | Uint8Array,
  success: Parameters<EciesPlugin['encrypt']>[2],
  failure: (error: unknown) => void,
) => void;

interface Secret {
  plain: string | Uint8Array;
  ciphertext: 'encryptedSSID' | 'encryptedNetworkUsername' | 'encryptedNetworkKey';
  /** For the console. */
  successText: string;
  failureText: string;
}

/** The name is encrypted for every attempt; user name and key last until they are typed anew. */
function getMissingCiphertexts(context: CommissioningContext): Secret[] {
  const { selectedNetwork, manualSSID, networkUsername, networkKey } = context;
  const credentials: Secret[] = [
    {
      plain: networkUsername,
      ciphertext: 'encryptedNetworkUsername',
      successText: 'Wifi username encrypt success!',
      failureText: 'Encryption of network username failed: ',
    },
    {
      plain: networkKey,
      ciphertext: 'encryptedNetworkKey',
      successText: 'Wifi key encrypt success!',
      failureText: 'Encryption of network key failed: ',
    },
  ];
  // The raw bytes of the name win over its text, and an empty text gives way to the typed name.
  // Credentials that are empty or already encrypted are dropped: an open network yields the SSID
  // alone, a first try with a key yields SSID and key, and a retry of it the SSID alone.
  return [
    {
      plain: selectedNetwork?.ssidBytes ?? (selectedNetwork?.ssid || manualSSID),
      ciphertext: 'encryptedSSID',
      successText: 'SSID encrypt success!',
      failureText: 'Encryption of SSID failed: ',
    },
    ...credentials.filter(({ plain, ciphertext }) => plain && !context[ciphertext]),
  ];
}

/**
 * Works through the list one secret at a time: each ciphertext is stored before the next is begun,
 * and an empty list calls done. A failure breaks the chain, so nothing is written with a part
 * missing.
 */
function encryptSecrets(
  run: CommissioningRun,
  encrypt: Encrypt,
  [secret, ...others]: Secret[],
  done: () => void,
) {
  if (!secret) return done();
  encrypt(
    secret.plain,
    run.during((ciphertext) => {
      console.log(secret.successText);
      run.update({ [secret.ciphertext]: ciphertext });
      encryptSecrets(run, encrypt, others, done);
    }),
    run.during((error) => {
      console.error(secret.failureText, error);
      run.fail('ECIES_ENCRYPTION_ERROR');
    }),
  );
}

function writeCredentials(run: CommissioningRun, address: string) {
  // Taken now, because the write may start later, when the user has already moved on.
  const isWanted = run.watchState();
  run.credentialWrites.add(
    (answer) => {
      // Answers without touching the gateway, so that an outdated write does not replace the
      // credentials of a newer choice.
      if (!isWanted()) return answer(false);
      // Read when the write starts, by which time the encryption has stored them.
      const { encryptedSSID, encryptedNetworkUsername, encryptedNetworkKey } = run.context;
      const { cancel } = run.client.connectToWiFi(
        address,
        encryptedSSID ?? new Uint8Array(),
        encryptedNetworkUsername,
        encryptedNetworkKey,
        run.context.networkInterfaces?.wpa2Enterprise ?? false,
        answer,
      );
      run.onLeave(cancel);
    },
    run.continueWithAction(POLL_NETWORK, 'CONNECT_TO_WIFI'),
  );
}

export const pollNetwork: Work = (run) => {
  const endPolling = pollCode(run, {
    read: (address, done) => run.client.readWiFiStatus(address, done),
    evaluate,
    lateText: 'Aborting network polling since POLL_NETWORK state has been left.',
  });

  function evaluate(code?: number) {
    switch (code) {
      case undefined:
        return run.fail('READ_WIFI_STATUS');
      case wifiStateCodes.DISCONNECTED:
        return retry();
      case wifiStateCodes.CONNECTING:
        // Not counted here, unlike with Ethernet: polling goes on for as long as the gateway says
        // so.
        return;
      case wifiStateCodes.CONNECTED:
        return run.setState(COMMISSION);
      default:
        console.error('Unexpected WiFi state', code);
        run.fail('UNEXPECTED_WIFI_STATUS', `Code ${code}`);
    }
  }

  function retry() {
    // Counted from 0, three DISCONNECTED answers connect again and the fourth gives up.
    const networkRetries = run.context.networkRetries + 1;
    run.update({ networkRetries });
    if (networkRetries <= MaxNetworkRetries) {
      console.log('Retrying WiFi connection: ', networkRetries);
      return run.setState(CONNECT_NETWORK);
    }
    // The state lasts until the report has been read, so polling is stopped by hand.
    endPolling();
    // The error code is set after the report, right before the networks are read again.
    const giveUp = run.during(() => {
      run.update({ errorCode: 'connection_failed' });
      void logGatewayCommissioningWarning({ ...run.getLogKeys(), reason: 'CONNECTION_FAILED' });
      run.setState(READ_NETWORKS);
    });
    readGatewayErrorReport(run, { asConnectStatus: true }, giveUp);
  }
};
