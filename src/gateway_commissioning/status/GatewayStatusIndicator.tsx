/*
 * Reduces the status of a gateway to online, offline or unknown and shows it as a badge. For an
 * offline gateway the badge becomes the trigger of a popover, whose content says when the gateway
 * was last connected, if that is known, and links to help. The other two states show the bare
 * badge.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { formatDateTime, toDate } from '../../core/domain/dates.ts';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { RichTranslation } from '../../i18n/RichTranslation.tsx';
import type { PopoverProps } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { type DeviceState, DeviceStateBadge } from '../../widgets/devices/DeviceStateBadge.tsx';
import { AppPopover } from '../../widgets/overlay/AppPopover.tsx';
import { type GatewayConnection, getGatewayConnection } from './gateway-model.ts';
import styles from './gateway-status-indicator.module.css';

interface GatewayStatusIndicatorProps {
  /**
   * Picks just the two fields that are read, so a caller need not have a whole gateway at hand.
   */
  device: Pick<GatewayItem, 'DeviceStatus' | 'DeviceStatusUpdatedIoT'>;
  popoverPosition?: PopoverProps['position'];
  popoverSize?: PopoverProps['size'];
}

/**
 * The Record type makes the compiler ask for an entry when a connection value is added. A status
 * of "CONNECTED" becomes `online` and then POSITIVE; a missing status becomes `unknown` and then
 * STOPPED.
 */
const GatewayStates: Record<GatewayConnection, DeviceState> = {
  online: 'POSITIVE',
  offline: 'NEGATIVE',
  unknown: 'STOPPED',
};

/** Whether a gateway is online. One that is not explains what can be done about it. */
export function GatewayStatusIndicator({
  device,
  popoverPosition = 'right',
  popoverSize = 'medium',
}: GatewayStatusIndicatorProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const connection = getGatewayConnection(device);
  // The connection value is also the last part of a translation key: `offline` reads
  // `common.offline`. Renaming a value means renaming its text as well.
  const badge = (
    <DeviceStateBadge icon={GatewayStates[connection]} text={t(`common.${connection}`)} />
  );
  return (
    <span className={clsx(isMobile && styles.mobile)}>
      {connection === 'offline' ? (
        <AppPopover
          position={popoverPosition}
          size={popoverSize}
          renderWithPortal
          header={isMobile ? undefined : t('gateway.offlineHint.title')}
          content={<OfflineHint device={device} />}
          dismissAriaLabel={t('common.close')}
        >
          {badge}
        </AppPopover>
      ) : (
        badge
      )}
    </span>
  );
}

function OfflineHint({ device }: Pick<GatewayStatusIndicatorProps, 'device'>) {
  const { t } = useTranslation();
  // The help links are translation keys, not addresses. They go through `t` below, so the address
  // can differ by language.
  const { helpLinks } = useAppContext().brandConfig;
  const lastConnected = device.DeviceStatusUpdatedIoT;
  // Without a time the first sentence is left out. The space at the end of the template parts it
  // from the text that follows.
  return (
    <>
      {lastConnected !== undefined &&
        `${t('gateway.offlineHint.content_last_connected', {
          lastConnected: formatDateTime(toDate(lastConnected)),
        })} `}
      <RichTranslation
        i18nKey="gateway.offlineHint.content"
        components={{
          ExternalLink: (
            <ExternalLink
              wordWrap
              href={t(helpLinks.deviceTroubleshootingTrl)}
              text={t('gateway.offlineHint.contentLink')}
            />
          ),
        }}
      />
    </>
  );
}
