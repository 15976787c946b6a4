/*
 * Shows the battery of a sensor as a small picture, with an explanation that opens from an info
 * button. One BatteryState, derived from the sensor, selects the text, the colour class and the
 * width of the filling. Without a state there is neither picture nor button, just the word for
 * unknown.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import type { Sensor } from '../../core/domain/sensors.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { Icon } from '../../kit/index.ts';
import { UnstyledInlineButton } from '../../widgets/buttons/UnstyledButton.tsx';
import { Detail } from '../../widgets/containers/DetailList.tsx';
import { AppPopover } from '../../widgets/overlay/AppPopover.tsx';
import { type BatteryState, getBatteryState } from './battery.ts';
import styles from './sensor-battery-level.module.css';

/** How long the battery of a sensor will last. */
export function SensorBatteryLevel({ sensor }: { sensor: Pick<Sensor, 'Properties'> }) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const state = getBatteryState(sensor);
  const label = t('sensor.properties_batteryLevel');
  if (!state) return <Detail label={label}>{t('common.unknown')}</Detail>;

  // Used twice: as the content of the popover and as the accessible name of the picture, which
  // would otherwise say nothing to a screen reader.
  const description = t(`sensor.battery_status.description_${state}`);
  return (
    <Detail
      label={
        <>
          {label}{' '}
          <AppPopover
            triggerType="custom"
            position="right"
            size={isMobile ? 'medium' : 'large'}
            renderWithPortal
            content={description}
            dismissAriaLabel={t('common.close')}
          >
            <UnstyledInlineButton className={styles.info} aria-label={t('common.info')}>
              <Icon name="status-info" />
            </UnstyledInlineButton>
          </AppPopover>
        </>
      }
    >
      <BatteryPicture state={state} text={description} isLarge={isMobile} />
    </Detail>
  );
}

/** How far the cell is filled. */
const CellWidths: Record<BatteryState, number> = { normal: 18, low: 8, urgent: 3 };

interface BatteryPictureProps {
  /**
   * Also names a class in the style sheet, so a further state needs a class there besides its
   * width in CellWidths.
   */
  state: BatteryState;
  text: string;
  isLarge: boolean;
}

function BatteryPicture({ state, text, isLarge }: BatteryPictureProps) {
  // The filling starts at 2.5, which is 1.75 inside the left edge of the case at .75. The widest,
  // 18, ends at 20.5 and leaves the same 1.75 before the right edge at 22.25, so a larger width
  // would look off centre.
  return (
    <svg
      role="img"
      aria-label={text}
      className={clsx(styles.battery, isLarge && styles.large, styles[state])}
      viewBox="0 0 26 12"
    >
      <rect className={styles.case} x=".75" y=".75" width="21.5" height="10.5" rx="2" />
      <path d="M24 4v4a2 2 0 0 0 2-2 2 2 0 0 0-2-2z" />
      <rect x="2.5" y="2.5" width={CellWidths[state]} height="7" rx=".8" />
    </svg>
  );
}
