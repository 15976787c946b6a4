/*
 * Puts together the page of one position and decides what its parts get to know. The sensor, the
 * transition to explain and the access rights are worked out here once and passed down, so that
 * commentary and tabs agree. Phones get a header and a commentary box above the tabs, larger
 * screens a commentary panel. The menu for changing the position is built here too, but placed by
 * the tabs.
 */
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { isHealthyOrUnknown } from '../../core/domain/asset-states.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { ActionsMenu, createDialogEntry } from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { useScrollToTop } from '../details/use-scroll-to-top.ts';
import { useAssetStateTransitions } from '../states/use-asset-state-transitions.ts';
import { CommentaryBoxMobile } from './CommentaryBoxMobile.tsx';
import { CommentaryPanelDesktop } from './CommentaryPanelDesktop.tsx';
import { PositionHeader } from './PositionHeader.tsx';
import { PositionTabs } from './PositionTabs.tsx';
import { chooseCommentaryTransition } from './position-commentary.ts';
import { usePositionSensor } from './use-position-sensor.ts';
import { useSensorOfflineAlert } from './use-sensor-offline-alert.tsx';

interface PositionViewProps {
  asset: AssetItem;
  position: PositionItem;
}

/** How a position is, what it measures, and what can be done about it. */
export function PositionView({ asset, position }: PositionViewProps) {
  const isMobile = useMobileView();
  const canRead = useHasAccess('READ', 'MEASUREMENT');
  const canWrite = useOffersChanges('ASSET');
  const { sensor, isMissing: isSensorMissing, isLoading } = usePositionSensor(position);
  // An empty sensor list is not enough. During loading it may stem from an earlier visit, and a
  // position in a state such as ALARM has been measured, so it does not count as free. A state
  // that is not set counts as UNKNOWN.
  const isFree = isSensorMissing && !isLoading && (position.State ?? 'UNKNOWN') === 'UNKNOWN';
  // Two transitions are needed because an acknowledgement may be the latest, and the anomaly it
  // answers is then the one before.
  const transition = chooseCommentaryTransition(useAssetStateTransitions(position, 2));
  // While loading, the stored sensor may be outdated, and its old commissionStatus could raise the
  // alert for a sensor that has long been heard.
  useSensorOfflineAlert({ position, sensor: isLoading ? undefined : sensor });
  useScrollToTop([position.Id]);

  // The key on the header makes React mount it anew for another position, so its memory of having
  // given the focus to a button starts afresh.
  return (
    <>
      {isMobile ? (
        <>
          <PositionHeader key={position.Id} {...{ asset, position, isSensorMissing, isFree }} />
          <CommentaryBoxMobile {...{ position, sensor, transition }} />
        </>
      ) : (
        <CommentaryPanelDesktop {...{ position, sensor, transition, isFree }} />
      )}
      <PositionTabs
        {...{ asset, position, sensor, isFree, isMobile }}
        assetStateTransition={transition}
        measurementsAccess={canRead}
        positionActions={canWrite && <PositionActions {...{ asset, position }} />}
      />
    </>
  );
}

function PositionActions({ asset, position }: PositionViewProps) {
  const { t } = useTranslation();
  // Exactly one of the two class entries below is visible. They share a label but open different
  // dialogs.
  const isClassOpen = isHealthyOrUnknown(position.State);
  return (
    <ActionsMenu
      id={position.Id}
      ariaLabel={t('mobile_options.position')}
      options={[
        { value: 'edit', label: t('position.edit') },
        { value: 'edit_iso_class', label: t('position.edit_iso_class'), visible: isClassOpen },
        {
          value: 'edit_iso_class_unhealthy',
          label: t('position.edit_iso_class'),
          visible: !isClassOpen,
        },
        { value: 'delete', label: t('position.delete') },
      ]}
      actionModals={{
        edit: createDialogEntry('editPosition', { position }),
        edit_iso_class: createDialogEntry('editPositionIsoClass', { position }),
        edit_iso_class_unhealthy: createDialogEntry('editPositionIsoClassUnhealthy', { position }),
        delete: createDialogEntry('deletePosition', { asset, position }),
      }}
    />
  );
}
