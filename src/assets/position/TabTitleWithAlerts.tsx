import clsx from 'clsx';
import type { AssetState } from '../../core/domain/assets.ts';
import styles from './tab-title.module.css';

interface TabTitleWithAlertsProps {
  title: string;
  alerts: number;
  positionState?: AssetState;
}

/** Tells by a number in the colour of the state that a tab holds what is wrong. */
export function TabTitleWithAlerts({ title, alerts, positionState }: TabTitleWithAlertsProps) {
  return (
    <>
      {title}
      {alerts > 0 && <AlertCountBadge count={alerts} positionState={positionState} />}
    </>
  );
}

function AlertCountBadge({
  count,
  positionState = 'UNKNOWN',
}: {
  count: number;
  positionState?: AssetState;
}) {
  return <span className={clsx(styles.badge, styles[positionState])}>{count}</span>;
}
