/*
 * Renders one position as a row for phones: a button with name, class and state, and beside it a
 * menu for those who may write. The menu is a component of its own, so its sensor is looked up
 * just for rows that show it. What the menu offers follows from the state of the position, the
 * stored sensor and the platform.
 */
import { useTranslation } from 'react-i18next';
import { isHealthyOrUnknown } from '../../core/domain/asset-states.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { UnstyledBlockButton } from '../../widgets/buttons/UnstyledButton.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import {
  ActionsMenu,
  createActionEntry,
  createDialogEntry,
} from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { getClassLabel } from '../classes/asset-class-choice.ts';
import { useStoredSensor } from '../position/use-position-sensor.ts';
import { DeleteSensorModal } from '../sensor-removal/DeleteSensorModal.tsx';
import { PositionStateBadge } from '../states/PositionStateBadge.tsx';
import styles from './position-list-item.module.css';

interface PositionListItemProps {
  /** That of the position. */
  asset: AssetItem;
  position: PositionItem;
  onClick: () => void;
  /**
   * Adds the label of the class under the name of the position; off unless asked for.
   */
  showMachineClass?: boolean;
  /**
   * Leaves the menu out even for those who may write.
   */
  noActionsButton?: boolean;
}

/** A position in the lists of phones. */
export function PositionListItem({
  asset,
  position,
  onClick,
  showMachineClass = false,
  noActionsButton = false,
}: PositionListItemProps) {
  const { t } = useTranslation();
  const canWrite = useOffersChanges('ASSET');
  // The menu stands beside the button and not inside it: buttons must not be nested, and a tap on
  // the menu should not open the position.
  return (
    <div className={styles.item} data-cy={`position-item-${position.Id}`}>
      <UnstyledBlockButton className={styles.row} onClick={onClick}>
        <span className={styles.names}>
          <span>{position.DisplayName}</span>
          {showMachineClass && <span className={styles.class}>{getClassLabel(t, position)}</span>}
        </span>
        <PositionStateBadge position={position} />
      </UnstyledBlockButton>
      {canWrite && !noActionsButton && <PositionMenu asset={asset} position={position} />}
    </div>
  );
}

function PositionMenu({ asset, position }: Pick<PositionListItemProps, 'asset' | 'position'>) {
  const { t } = useTranslation();
  // Read from the store, which the list around it keeps filled. It may be missing at first, and
  // the entry to delete it appears once it is known.
  const sensor = useStoredSensor(position.Id);
  const canChangeClass = isHealthyOrUnknown(position.State);
  // A missing sensor alone proves little, as it may just not be loaded. The state guards against
  // that: a position in alarm is not offered pairing while its sensor is still unknown here.
  const canPair = isNativeApp() && !sensor && position.State === 'UNKNOWN';
  // The keys of the dialogs have to match the values of the options. Two options share the label
  // for the class, and the state shows exactly one of them: a position in alarm gets the unhealthy
  // one. The dialogs for the sensor are added under the same condition as their options, since the
  // one that deletes needs a sensor to be given.
  return (
    <ActionsMenu
      id={position.Id}
      variant="overflow"
      ariaLabel={t('mobile_options.position')}
      options={[
        { value: 'pair_sensor', label: t('sensor.add_sensor'), visible: canPair },
        { value: 'edit_position', label: t('position.edit') },
        {
          value: 'edit_iso_class',
          label: t('position.edit_iso_class'),
          visible: canChangeClass,
        },
        {
          value: 'edit_iso_class_unhealthy',
          label: t('position.edit_iso_class'),
          visible: !canChangeClass,
        },
        { value: 'delete_sensor', label: t('sensor.delete.delete'), visible: Boolean(sensor) },
        { value: 'delete_position', label: t('position.delete') },
      ]}
      actionModals={{
        ...(canPair && {
          pair_sensor: createDialogEntry('pairSensor', {
            parentAsset: asset,
            initialPairingPosition: position,
            initialStep: 'PAIR_SENSOR',
          }),
        }),
        edit_position: createDialogEntry('editPosition', { position }),
        edit_iso_class: createDialogEntry('editPositionIsoClass', { position }),
        edit_iso_class_unhealthy: createDialogEntry('editPositionIsoClassUnhealthy', { position }),
        ...(sensor && {
          delete_sensor: createActionEntry({
            ActionModal: DeleteSensorModal,
            props: { sensor, position },
          }),
        }),
        delete_position: createDialogEntry('deletePosition', { asset, position }),
      }}
    />
  );
}
