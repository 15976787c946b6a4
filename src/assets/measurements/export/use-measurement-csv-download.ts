import { useCallback, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showWarningAlert } from '../../../core/alerts.ts';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { AssetItem, PositionItem } from '../../../core/domain/assets.ts';
import { type AssetPaths, parseAssetId } from '../../../core/domain/ids.ts';
import type { Measurement } from '../../../core/domain/measurements.ts';
import { waitMs } from '../../../core/platform/platform.ts';
import { getApiErrorMessage } from '../../../core/service/errors.ts';
import { requestListMeasurements } from '../../../core/service/measurements.ts';
import { useRequest } from '../../../core/service/use-request.ts';
import { useStoreDispatch } from '../../../core/store/hooks.ts';
import { getSessionNumber } from '../../../core/store/session-number.ts';
import { setLoading } from '../../../core/store/slices/loading.ts';
import {
  CsvMaxMeasurements,
  CsvMaxPages,
  CsvPageSize,
  sanitizeCsvFileName,
  writeMeasurementCsv,
} from './measurement-csv.ts';
import { saveFile } from './save-file.ts';

/** So long, in ms, the service rests before each page from the third on. */
const PagePause = 1000;

/** Saves the newest measurements of a position as a file, whatever range its charts show. */
export function useMeasurementCsvDownload(position: PositionItem, asset: AssetItem) {
  const { t } = useTranslation();
  const { features } = useAppContext();
  const dispatch = useStoreDispatch();
  const { doRequest, cancel } = useRequest(requestListMeasurements);
  const [isDownloading, setIsDownloading] = useState(false);
  const current = useRef<{ isCancelled: boolean }>(undefined);

  const cancelDownload = useCallback(() => {
    if (current.current) current.current.isCancelled = true;
    cancel();
  }, [cancel]);
  // Going back closes the dialog without a word.
  useEffect(() => cancelDownload, [cancelDownload]);

  /** Nothing when it was cancelled meanwhile; fails when a page does. */
  async function loadMeasurements(paths: AssetPaths, download: { isCancelled: boolean }) {
    const measurements: Measurement[] = [];
    let NextToken: string | undefined;
    for (let page = 1; page <= CsvMaxPages; page++) {
      if (page > 2) await waitMs(PagePause);
      if (download.isCancelled) return undefined;
      const answer = await doRequest({
        ...paths,
        MaxResults: CsvPageSize,
        Order: 'DESCENDING',
        NextToken,
      });
      measurements.push(...answer.MeasurementList);
      if (page === CsvMaxPages) {
        void showWarningAlert('measurement.csv.maxMeasurementsReached', {
          maxMeasurementsToDownload: CsvMaxMeasurements.toLocaleString(),
        });
      }
      NextToken = answer.NextToken;
      if (!NextToken) break;
    }
    return download.isCancelled ? undefined : measurements;
  }

  /** True once the file has been handed over. A failure leaves it to the user to try again. */
  async function downloadAllMeasurementsToCSV(): Promise<boolean> {
    const paths = parseAssetId(position.Id);
    if (!paths || isDownloading) return false;
    const download = { isCancelled: false };
    current.current = download;
    const session = getSessionNumber();
    dispatch(setLoading(true));
    setIsDownloading(true);
    try {
      const measurements = await loadMeasurements(paths, download);
      if (!measurements) return false;
      const name = sanitizeCsvFileName(`${asset.DisplayName}_${position.DisplayName}`, position);
      saveFile(`${name}.csv`, 'text/csv', writeMeasurementCsv(measurements, features, t));
      return true;
    } catch (error) {
      console.debug('Failed to download measurements', getApiErrorMessage(error));
      return false;
    } finally {
      setIsDownloading(false);
      // The count of a new session began without this download.
      if (getSessionNumber() === session) dispatch(setLoading(false));
    }
  }

  return { isDownloading, downloadAllMeasurementsToCSV, cancelDownload };
}
