/*
 * Translates a sensor's status into a badge; the Record type makes a new status fail to compile
 * until it has a state here.
 */
import { useTranslation } from 'react-i18next';
import { type DeviceState, DeviceStateBadge } from '../../widgets/devices/DeviceStateBadge.tsx';
import type { SensorStatus } from './sensor-texts.ts';

const DeviceStates: Record<SensorStatus, DeviceState> = {
  offline: 'NEGATIVE',
  online: 'POSITIVE',
  pending: 'PENDING',
};

export function SensorStatusBadge({ status }: { status: SensorStatus }) {
  const { t } = useTranslation();
  return <DeviceStateBadge icon={DeviceStates[status]} text={t(`common.${status}`)} />;
}
