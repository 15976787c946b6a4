/*
 * Asks the user to confirm a download of measurements and closes itself once the file has been
 * handed over. The hook does the loading and saving; the dialog only reflects its progress and
 * passes on a cancellation.
 */
import { useTranslation } from 'react-i18next';
import type { AssetItem, PositionItem } from '../../../core/domain/assets.ts';
import { ConfirmModal } from '../../../widgets/dialogs/ConfirmModal.tsx';
import { CsvMaxMeasurements } from './measurement-csv.ts';
import { useMeasurementCsvDownload } from './use-measurement-csv-download.ts';

interface DownloadMeasurementsModalProps {
  asset?: AssetItem;
  position?: PositionItem;
  onDismiss: () => void;
}

/** Saves the measurements of a position as a file. */
export function DownloadMeasurementsModal({
  asset,
  position,
  onDismiss,
}: DownloadMeasurementsModalProps) {
  // The hook needs both an asset and a position, so it runs in an inner component that mounts once
  // both are there.
  return asset && position && <DownloadDialog {...{ asset, position, onDismiss }} />;
}

function DownloadDialog({ asset, position, onDismiss }: Required<DownloadMeasurementsModalProps>) {
  const { t } = useTranslation();
  const { isDownloading, downloadAllMeasurementsToCSV, cancelDownload } = useMeasurementCsvDownload(
    position,
    asset,
  );
  return (
    <ConfirmModal
      header={t('measurement.csv.name')}
      cancelText={t('common.cancel')}
      confirmText={t('common.download')}
      confirmLoading={isDownloading}
      onConfirm={async () => {
        // A failed or cancelled download gives false, so a failure keeps the dialog open for
        // another attempt.
        if (await downloadAllMeasurementsToCSV()) onDismiss();
      }}
      onDismiss={() => {
        cancelDownload();
        onDismiss();
      }}
    >
      {t('measurement.csv.description', { maxMeasurements: CsvMaxMeasurements.toLocaleString() })}
    </ConfirmModal>
  );
}
