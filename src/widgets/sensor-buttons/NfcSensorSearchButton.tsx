/*
 * Offers a button that finds a sensor by NFC and opens the page of its position. Enabled, it leads
 * through up to two dialogs: the instruction, if the preferences ask for it, and then the search,
 * which hands the sensor to a callback that changes the page. Disabled, the same button sits in a
 * popover that tells what is missing and links to help.
 */
import clsx from 'clsx';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { toAssetId } from '../../core/domain/ids.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { ExternalLink } from '../buttons/ExternalLink.tsx';
import { UnstyledButton } from '../buttons/UnstyledButton.tsx';
import { ModalActionRegistry } from '../hash-dialogs/definitions.ts';
import { useHashModal } from '../hash-dialogs/use-hash-modal.tsx';
import { AppPopover } from '../overlay/AppPopover.tsx';
import styles from './nfc-sensor-search-button.module.css';
import { ScanIcon } from './ScanIcon.tsx';

/** So long, in ms, the message that the sensor was found can be read. */
const successTime = 1000;

/** Opens the position of the sensor that the phone is held to. Disabled, it explains why. */
export function NfcSensorSearchButton({ isDisabled }: { isDisabled: boolean }) {
  // Two components, so that the hooks of the search run only while it is enabled.
  return isDisabled ? <NoSensorsHint /> : <SearchButton />;
}

function SearchButton() {
  const { showSensorScanInstruction } = useAppContext().preferences;
  const openPosition = useOpenPosition();
  const search = useHashModal({
    modalDefinition: ModalActionRegistry.scanSensorByNFC,
    props: {
      // Opening at a confirmation while this delay still runs replaces the waiting call, so the
      // page is pushed once.
      onSuccess: (sensor) => openPosition(sensor, successTime),
      onNavigationConfirm: (sensor) => openPosition(sensor),
    },
  });
  // Comes after the search because its confirmation shows the search.
  const instruction = useHashModal({
    modalDefinition: ModalActionRegistry.scanSensorInstruction,
    props: { onConfirm: search.showModal },
  });
  // Only the first dialog is chosen here; both modals are rendered below, as the instruction leads
  // on to the search.
  const { showModal } = showSensorScanInstruction ? instruction : search;
  return (
    <>
      <NfcSearchButton isDisabled={false} onClick={showModal} />
      {instruction.modal}
      {search.modal}
    </>
  );
}

function useOpenPosition() {
  const history = useHistory();
  // A ref, so that the functions returned by different renders share one timer and setting it
  // renders nothing.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Whoever leaves within the delay must not be pulled to the position afterwards.
  useEffect(() => () => clearTimeout(timer.current), []);

  return (sensor: Sensor, delay?: number) => {
    const open = () => {
      history.dropHash();
      history.push(PagePaths.positionDetails({ Id: toAssetId(sensor) }));
    };
    clearTimeout(timer.current);
    // Without a delay the page opens within the call itself, not in a later task.
    if (delay) timer.current = setTimeout(open, delay);
    else open();
  };
}

/**
 * The button gets no onClick here, since the popover uses it as its custom trigger.
 */
function NoSensorsHint() {
  const { t } = useTranslation();
  // The help link is a translation key, so its address can differ by brand and by language.
  const { helpLinks } = useAppContext().brandConfig;
  return (
    <AppPopover
      position="bottom"
      size="medium"
      fixedWidth
      triggerType="custom"
      renderWithPortal
      header={t('sensor_nfc_search.no_assets_modal.title')}
      content={
        <>
          {t('sensor_nfc_search.no_assets_modal.text')}{' '}
          <ExternalLink href={t(helpLinks.addAssetTrl)} />
        </>
      }
      dismissAriaLabel={t('common.close')}
    >
      <NfcSearchButton isDisabled />
    </AppPopover>
  );
}

/**
 * isDisabled changes only the look: a button with the disabled attribute would get no clicks, and
 * the popover would stay shut.
 */
function NfcSearchButton({ isDisabled, onClick }: { isDisabled: boolean; onClick?: () => void }) {
  const { t } = useTranslation();
  return (
    <UnstyledButton
      // Pressed all the same, it explains itself.
      className={clsx(styles.button, isDisabled && styles.disabled)}
      data-cy="search-sensor-by-nfc-btn"
      onClick={onClick}
    >
      <ScanIcon alt={t('sensor_nfc_search.instruction.how_to_start.title')} />
    </UnstyledButton>
  );
}
