/*
 * Renders one row of the phone list together with the menu that belongs to it. A tap on the row
 * does not open the details directly: it puts a hash made of the details option and the menu's id
 * into the address, and the menu with that id shows the panel. The menu is therefore mounted for
 * readers too, only hidden.
 */
import { useTranslation } from 'react-i18next';
import { formatDateTime, toDate } from '../../core/domain/dates.ts';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import {
  ActionsMenu,
  createActionEntry,
  createDialogEntry,
} from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { buildActionHash } from '../../widgets/hash-dialogs/dialog-hashes.ts';
import { useLocationInfo } from '../../widgets/locations/use-location-info.ts';
import { MobileListItem } from '../../widgets/phone-lists/MobileListItem.tsx';
import { GatewayDetailsPanel } from '../details/GatewayDetailsPanel.tsx';
import { getGatewayName } from '../gateway-name.ts';
import { GatewayStatusIndicator } from '../status/GatewayStatusIndicator.tsx';
import { GatewayType } from '../status/GatewayType.tsx';
import { getGatewayConnection } from '../status/gateway-model.ts';
import styles from './gateway-list-item.module.css';

/**
 * Shared by the row's hash, the menu option and the action's key; if these differed, a tap would
 * find no panel.
 */
const detailsOption = 'viewGatewayDetails';

/** A gateway in the list of phones. A tap opens its details. */
export function GatewayListItem({ gateway }: { gateway: GatewayItem }) {
  const history = useHistory();
  const canWrite = useOffersChanges('GATEWAY');
  const { isRootLocation, siteDisplayName } = useLocationInfo(gateway.LocationId);
  const { PhysicalId, DeviceStatusUpdatedIoT } = gateway;
  const name = getGatewayName(gateway);
  // Entries that do not apply are falsy and get filtered out below. The id is left out when the
  // name ends with it, as in "Gateway G1" or for a gateway without a name, whose name is the id
  // itself. The time of the last status is added only for an offline gateway.
  const subs = [
    <GatewayType key="type" gateway={gateway} />,
    !name.endsWith(PhysicalId) && PhysicalId,
    !isRootLocation && siteDisplayName,
    getGatewayConnection(gateway) === 'offline' &&
      DeviceStatusUpdatedIoT !== undefined &&
      formatDateTime(toDate(DeviceStatusUpdatedIoT)),
  ];
  // Has to be the same in the hash and in the menu, and different for each row, or a tap would
  // open another gateway's details.
  const menuId = `${PhysicalId}/${gateway.Created}`;
  const menu = <GatewayMenu id={menuId} gateway={gateway} canWrite={canWrite} />;
  return (
    <>
      <MobileListItem
        main={name}
        subs={subs.filter(Boolean)}
        status={
          <span className={styles.status}>
            <GatewayStatusIndicator device={gateway} popoverPosition="bottom" popoverSize="small" />
          </span>
        }
        // Beside the row's own button: a tap on it is no tap on the row.
        statusPosition="center"
        actionsButton={canWrite && menu}
        onClick={() => history.showHash(buildActionHash(detailsOption, menuId))}
      />
      {!canWrite && menu}
    </>
  );
}

interface GatewayMenuProps {
  id: string;
  gateway: GatewayItem;
  canWrite: boolean;
}

/** Who may not change the gateway sees no menu, but its details open through it all the same. */
function GatewayMenu({ id, gateway, canWrite }: GatewayMenuProps) {
  const { t } = useTranslation();
  const history = useHistory();
  const LocationId = useCurrentLocation()?.Id ?? '';
  const viewDetails = { value: detailsOption, label: t('gateway.view_gateway_details') };
  // The keys match the option values. Editing has no entry, as it leads to an address that the
  // page handles.
  const actionModals = {
    [detailsOption]: createActionEntry({ ActionModal: GatewayDetailsPanel, props: { gateway } }),
    delete: createDialogEntry('gatewayDelete', { gateway }),
  };
  // The only option is the one the row's tap refers to.
  if (!canWrite)
    return <ActionsMenu variant="hidden" options={[viewDetails]} {...{ id, actionModals }} />;
  return (
    <ActionsMenu
      variant="overflow"
      ariaLabel={t('mobile_options.gateway')}
      options={[
        { value: 'edit', label: t('gateway.edit') },
        viewDetails,
        { value: 'delete', label: t('gateway.delete_gateway') },
      ]}
      onClickActions={{
        edit: () => history.push(ModalActionRegistry.editGateway.path({ LocationId, gateway })),
      }}
      {...{ id, actionModals }}
    />
  );
}
