import clsx from 'clsx';
import { getAssetStateInfo } from '../../core/domain/asset-states.ts';
import type { AssetState } from '../../core/domain/assets.ts';
import colors from '../../widgets/asset-state/state-colors.module.css';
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

function AlertCountBadge({ count, positionState }: { count: number; positionState?: AssetState }) {
  const { color } = getAssetStateInfo(positionState);
  return <span className={clsx(styles.badge, colors[color])}>{count}</span>;
}
