/*
 * Shows a dialog over the network list while the run is in one of three states: waiting for
 * credentials, connecting or polling. What the user types goes straight into `commissioning`, so
 * the run can use it and the dialog keeps only two display flags of its own. Confirming moves the
 * run on to CONNECT_NETWORK, and cancelling clears the input and returns to READ_NETWORKS. Which
 * fields appear depends on the chosen network and on what the gateway supports.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Checkbox } from '../../../kit/index.ts';
import { BackButtonLayer } from '../../../widgets/dialogs/BackButtonLayer.tsx';
import { ConfirmModal } from '../../../widgets/dialogs/ConfirmModal.tsx';
import { AppFormField } from '../../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../../widgets/forms/AppInput.tsx';
import { WifiAuthMode } from '../../protocol/networks.ts';
import { GatewayCommissioningState } from '../../run/states.ts';
import styles from '../add-gateway.module.css';
import type { ScreenProps } from '../CommissioningScreens.tsx';

const { READ_NETWORKS, AUTH_NETWORK, CONNECT_NETWORK, POLL_NETWORK } = GatewayCommissioningState;

/** Asks for what the chosen network wants to know, and stays while the gateway connects to it. */
export function WifiCredentialsModal({ commissioning, moveTo }: ScreenProps) {
  const { t } = useTranslation();
  /** As the field edited last allows it. */
  const [canConnect, setCanConnect] = useState(false);
  const [isKeyShown, setIsKeyShown] = useState(false);
  const { state, selectedNetwork, manualSSID, networkUsername, networkKey } = commissioning;

  // Both states look the same to the user: the fields are locked and the confirm button shows that
  // it is loading.
  const isConnecting = state === CONNECT_NETWORK || state === POLL_NETWORK;
  // Has to stay below the hooks, which React needs in the same order on every render. Returning
  // null does not unmount the component, so its state outlives a closed dialog.
  if (!selectedNetwork || !(state === AUTH_NETWORK || isConnecting)) return null;

  // The entry for hidden networks brings no mode and counts as 0 here; the `isOther` checks below
  // still give it a key field.
  const { ssid, authenticationMode = 0 } = selectedNetwork;
  const isOther = ssid === '';
  // The mode of a hidden network is not known, so it is treated as one that may want a user name.
  const isEnterprise = isOther || authenticationMode === WifiAuthMode.WPA2_ENTERPRISE;
  // On a gateway without enterprise support, a hidden network asks for name and key; with support,
  // it asks for name, user name and key.
  const asksForUser = isEnterprise && commissioning.supportsWPA2Enterprise;

  // Every way out passes through here, so that the confirm button starts disabled when the dialog
  // next opens.
  function leaveFor(next: GatewayCommissioningState) {
    setCanConnect(false);
    moveTo(next);
  }

  // Serves the cancel button, the dismissal and the back button, also while connecting. The typed
  // values live in `commissioning`, so without the resets they would turn up again for the next
  // network chosen.
  function cancel() {
    commissioning.setManualSSID('');
    commissioning.setNetworkUsername('');
    commissioning.setNetworkKey('');
    leaveFor(READ_NETWORKS);
  }

  return (
    <ConfirmModal
      size="small"
      header={
        isOther
          ? t('gateway.commissioning.connect_to_hidden_network')
          : t('gateway.commissioning.connect_to_network', { ssid })
      }
      cancelText={t('common.cancel')}
      confirmText={t(`gateway.commissioning.${isConnecting ? 'connecting' : 'connect'}`)}
      confirmLoading={isConnecting}
      confirmDisabled={!canConnect}
      onConfirm={() => leaveFor(CONNECT_NETWORK)}
      onDismiss={cancel}
    >
      <BackButtonLayer close={cancel} />
      <div className={styles.fields}>
        {isOther && (
          <AppFormField label={t('gateway.network_ssid')}>
            <AppInput
              autoFocus
              autoComplete={false}
              disableBrowserAutocorrect
              spellcheck={false}
              disabled={isConnecting}
              value={manualSSID}
              onChange={({ detail }) => {
                commissioning.setManualSSID(detail.value);
                setCanConnect(detail.value !== '');
              }}
            />
          </AppFormField>
        )}
        {asksForUser && (
          <>
            <p>{t(isOther ? 'gateway.username_ent_note' : 'gateway.mschapv2_note')}</p>
            <AppFormField label={t('gateway.network_username')}>
              <AppInput
                autoFocus={!isOther}
                autoComplete={false}
                disableBrowserAutocorrect
                spellcheck={false}
                disabled={isConnecting}
                value={networkUsername}
                onChange={({ detail }) => {
                  commissioning.setNetworkUsername(detail.value);
                  // A hidden network needs only its name to go on: with "Plant" typed as the name,
                  // erasing the user name leaves the button enabled. For a listed network the text
                  // just typed decides.
                  setCanConnect((isOther ? manualSSID : detail.value) !== '');
                }}
              />
            </AppFormField>
          </>
        )}
        {(isOther || authenticationMode > 0) && (
          <>
            <AppFormField label={t('gateway.network_key')}>
              <AppInput
                type={isKeyShown ? 'text' : 'password'}
                autoFocus={!isOther && !asksForUser}
                autoComplete={false}
                disableBrowserAutocorrect
                spellcheck={false}
                disabled={isConnecting}
                value={networkKey}
                onChange={({ detail }) => {
                  commissioning.setNetworkKey(detail.value);
                  // Tests `detail.value` and not `networkKey`, which still holds the text from
                  // before this keystroke.
                  setCanConnect((isOther ? manualSSID : detail.value) !== '');
                }}
              />
            </AppFormField>
            <Checkbox checked={isKeyShown} onChange={({ detail }) => setIsKeyShown(detail.checked)}>
              {t('gateway.commissioning.show_password')}
            </Checkbox>
          </>
        )}
        {isConnecting && authenticationMode === 0 && (
          <p role="status">{t('gateway.commissioning.connecting_to_open_wifi')}</p>
        )}
      </div>
    </ConfirmModal>
  );
}
