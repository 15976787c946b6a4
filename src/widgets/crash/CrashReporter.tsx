import { lazy, Suspense, useEffect } from 'react';
import { type CrashLogEvent, logAppCrash } from '../../core/log/app-crash.ts';
import { CrashPage } from './CrashPage.tsx';
import styles from './crash.module.css';

/** Every start would have to load the frame otherwise. Without it, offline say, the page is enough. */
const FramedCrashPage = lazy(() =>
  import('./FramedCrashPage.tsx').then(
    (module) => ({ default: module.FramedCrashPage }),
    () => ({ default: CrashPage }),
  ),
);

interface CrashReporterProps {
  logEvent?: CrashLogEvent;
  showErrorPage?: boolean;
  bootstrapErrorPage?: boolean;
}

/** Stands in for what failed, and logs the failure. */
export function CrashReporter({
  logEvent,
  showErrorPage = false,
  bootstrapErrorPage = false,
}: CrashReporterProps) {
  useEffect(() => {
    if (logEvent) void reportCrash(logEvent);
  }, [logEvent]);

  if (!showErrorPage) return null;
  if (!bootstrapErrorPage) return <CrashPage />;
  return (
    <div className={styles.above}>
      <Suspense fallback={<CrashPage />}>
        <FramedCrashPage />
      </Suspense>
    </div>
  );
}

const TimestampKey = 'sendCrashLogsTimestamp';

/** A screen that crashes again and again must not flood the log. */
const CrashLogInterval = 15 * 60 * 1000;

async function reportCrash(event: CrashLogEvent): Promise<void> {
  if (!canSendCrashLogs(readLastSendTime())) return;
  await logAppCrash(event);
  try {
    localStorage.setItem(TimestampKey, String(Date.now()));
  } catch (error) {
    console.error('Error while saving send logs timestamps: ', error);
  }
}

function canSendCrashLogs(lastSendTime: number): boolean {
  return lastSendTime + CrashLogInterval < Date.now();
}

function readLastSendTime(): number {
  try {
    return Number.parseInt(localStorage.getItem(TimestampKey) ?? '', 10) || 0;
  } catch (error) {
    console.error('Error while reading send logs timestamps: ', error);
    return 0;
  }
}
