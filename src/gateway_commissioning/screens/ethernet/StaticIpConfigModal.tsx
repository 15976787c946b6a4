/*
 * Collects the static addresses in a dialog and hands them over as one config, but only when every
 * field is acceptable. Each field checks itself and reports here, and the last reports are kept in
 * a ref until the user confirms. A failed confirmation makes the fields show what is empty. The
 * parent owns the open state and the connection attempt, and passes its progress and error code
 * back in.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useLayer } from '../../../core/router/use-layer.ts';
import type { TranslationKey } from '../../../i18n/keys.ts';
import { ConfirmModal } from '../../../widgets/dialogs/ConfirmModal.tsx';
import type { EthernetConfig } from '../../protocol/ethernet-config.ts';
import styles from '../add-gateway.module.css';
import type { Commissioning } from '../CommissioningScreens.tsx';
import { ConnectionFailedAlert } from '../ConnectionFailedAlert.tsx';
import { IpAddressField } from './IpAddressField.tsx';

interface StaticIpConfigModalProps {
  errorCode: Commissioning['errorCode'];
  confirmLoading: boolean;
  onConfirm: (config: EthernetConfig) => void;
  onDismiss: () => void;
}

/**
 * The names follow EthernetConfig, leaving out the flag, which is not typed in by the user.
 */
type AddressName = Exclude<keyof EthernetConfig, 'isStaticIp'>;

/**
 * The order is that on the screen, and the first entry gets the focus. The same list drives the
 * check in confirm, so a field added here is checked at once, but it must also be added to the
 * config built there.
 */
const fields: { name: AddressName; label: TranslationKey; isMask?: true; isOptional?: true }[] = [
  { name: 'ipAddress', label: 'gateway.commissioning.ip_config.ip_address' },
  { name: 'mask', label: 'gateway.commissioning.ip_config.subnet_mask', isMask: true },
  { name: 'router', label: 'gateway.commissioning.ip_config.router' },
  { name: 'preferredDNS', label: 'gateway.commissioning.ip_config.preferred_dns' },
  {
    name: 'alternateDNS',
    label: 'gateway.commissioning.ip_config.alternate_dns',
    isOptional: true,
  },
];

/** Asks for the addresses of a gateway in a network that gives none. */
export function StaticIpConfigModal({
  errorCode,
  confirmLoading,
  onConfirm,
  onDismiss,
}: StaticIpConfigModalProps) {
  const { t } = useTranslation();
  const [showInitialErrors, setShowInitialErrors] = useState(false);
  // The button is pressed right after the last field has reported, before the next render.
  const submitted = useRef<Partial<Record<AddressName, { value: string; isValid: boolean }>>>({});
  // Lets the phone's Back button close this dialog alone, without leaving the set-up beneath it.
  useLayer(onDismiss);

  function confirm() {
    // A field that never reported counts as valid only if it is optional. An untouched router
    // gives undefined, then false, and blocks; an untouched alternateDNS gives true. A reported
    // false stays false, since ?? replaces only null and undefined, so a malformed optional
    // address blocks as well.
    const areValid = fields.every(
      ({ name, isOptional = false }) => submitted.current[name]?.isValid ?? isOptional,
    );
    if (!areValid) {
      // Needed for required fields that were never entered: they have no error of their own yet.
      // Malformed values already show theirs.
      setShowInitialErrors(true);
      return;
    }
    // After the check above, the empty string can only come from the optional field, whether it
    // was skipped or left empty.
    const getText = (name: AddressName) => submitted.current[name]?.value ?? '';
    onConfirm({
      isStaticIp: true,
      ipAddress: getText('ipAddress'),
      mask: getText('mask'),
      router: getText('router'),
      preferredDNS: getText('preferredDNS'),
      alternateDNS: getText('alternateDNS'),
    });
  }

  return (
    <ConfirmModal
      size="small"
      header={t('gateway.commissioning.ip_config.modal_header')}
      cancelText={t('common.cancel')}
      confirmText={t('gateway.commissioning.connect')}
      confirmLoading={confirmLoading}
      onConfirm={confirm}
      onDismiss={onDismiss}
    >
      <div className={styles.fields}>
        <ConnectionFailedAlert
          errorCode={errorCode}
          header="gateway.commissioning.error.connection_failed_header_internet"
        />
        {fields.map(({ name, label, isMask, isOptional }, index) => (
          <IpAddressField
            key={name}
            label={t(label)}
            type={isMask ? 'mask' : 'address'}
            required={!isOptional}
            autoFocus={index === 0}
            disabled={confirmLoading}
            showInitialError={showInitialErrors}
            onSubmitted={(value, isValid) => {
              // Writing to the ref causes no render, and none is needed: the field shows its own
              // error, and the form reads the reports only in confirm.
              submitted.current[name] = { value, isValid };
            }}
          />
        ))}
      </div>
    </ConfirmModal>
  );
}
