/*
 * Shows a button that starts the camera and, while a scan runs, a view with a title, an
 * instruction and a way to cancel. useQrScan holds the state: its open starts a scan, isScanning
 * puts the view on the page, and its close serves as the view's cancel handler. The text of a code
 * goes straight from the hook to onResult.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import type { QrScanner } from '../../core/platform/native-shell.ts';
import { useLayer } from '../../core/router/use-layer.ts';
import { FocusTrap } from '../../kit/foundation/base/focus.tsx';
import { AppButton } from '../buttons/AppButton.tsx';
import { FullscreenHeaderBar } from '../overlay/FullscreenHeaderBar.tsx';
import { OverlayPortal } from '../overlay/OverlayPortal.tsx';
import styles from './qr-scan-button.module.css';
import { useQrScan } from './use-qr-scan.ts';

interface QrScanButtonProps {
  /**
   * Called at most once for each scan, after the camera has been closed.
   */
  onResult: (text: string) => void;
  disabled?: boolean;
  className?: string;
}

/** Reads a text from a QR code; only phones show it. */
export function QrScanButton(props: QrScanButtonProps) {
  // Both are needed, since a refused camera is explained through the native dialogs.
  const { qrScanner, nativeDialogs } = globalThis;
  return qrScanner && nativeDialogs && <PhoneQrScanButton {...props} scanner={qrScanner} />;
}

/**
 * A component of its own, so that the hooks run only where there is a scanner.
 */
function PhoneQrScanButton({
  scanner,
  onResult,
  disabled,
  className,
}: QrScanButtonProps & { scanner: QrScanner }) {
  const { t } = useTranslation();
  const { isScanning, open, close } = useQrScan(scanner, onResult);
  return (
    <>
      <AppButton
        className={clsx(styles.button, className, 'do-not-overwrite-style')}
        iconSvg={qrCode}
        iconAlign="right"
        ariaLabel={t('qrscanner.scancode')}
        formAction="none"
        disabled={disabled}
        onClick={open}
      />
      {isScanning && <CameraView onCancel={close} />}
    </>
  );
}

/** Leaves the page clear, so that the camera's picture shows behind it. */
function CameraView({ onCancel }: { onCancel: () => void }) {
  const { t } = useTranslation();
  // Gives the phone's Back button the same way out as Cancel.
  useLayer(onCancel);
  return (
    <OverlayPortal params={{ hideUI: true }}>
      <FocusTrap autoFocus restoreFocus>
        <FullscreenHeaderBar
          title={t('qrscanner.scancode')}
          cancelButton={{ children: t('common.cancel'), onClick: onCancel }}
        />
      </FocusTrap>
      <p className={styles.instruction}>{t('qrscanner.instruction')}</p>
    </OverlayPortal>
  );
}

/** Three corner marks and some of the code between them. */
const qrCode = (
  <svg viewBox="0 0 16 16" aria-hidden="true" focusable="false" strokeWidth="1.5">
    <path d="M1.75 1.75h4.5v4.5h-4.5zM9.75 1.75h4.5v4.5h-4.5zM1.75 9.75h4.5v4.5h-4.5z" />
    <path d="M9 9.75h2.5M13.5 9.75H15M10.5 12h1.5M9 14.25h1.5M12.75 12v3M14.25 12v1.5" />
  </svg>
);
