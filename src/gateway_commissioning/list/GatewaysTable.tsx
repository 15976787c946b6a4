/*
 * Renders the gateways handed in as a table with search by name, a count and header buttons, and
 * lets a user with write access select one row. The items and their loader belong to the parent;
 * kept here are the selection and the gateway whose deletion is being asked about. The selection
 * serves as a pointer: the header buttons get the item that now has the same PhysicalId, so they
 * follow refreshed data and lose their target when it leaves the list. Details open through the
 * parent's callback, editing through the router, and guide and deletion through hash dialogs
 * rendered beside the table and the buttons.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type ListLoader, useAppContext } from '../../core/context/app-context.tsx';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import {
  gatewayDeleteModalDefinition,
  gatewayGuideModalDefinition,
  ModalActionRegistry,
} from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { AppTable } from '../../widgets/tables/AppTable.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { isListIncomplete } from '../../widgets/tables/is-list-incomplete.ts';
import { TableHeader } from '../../widgets/tables/TableHeader.tsx';
import { AddGatewayButton } from './AddGatewayButton.tsx';
import { useGatewayColumns } from './use-gateway-columns.tsx';

export interface GatewayListProps {
  gateways: readonly GatewayItem[];
  listLoader: ListLoader;
  /** Shown without gateways. */
  empty: ReactNode;
}

interface GatewaysTableProps extends GatewayListProps {
  onOpenDetails: (gateway: GatewayItem) => void;
}

export function GatewaysTable({ gateways, listLoader, empty, onOpenDetails }: GatewaysTableProps) {
  const { t } = useTranslation();
  // Governs the selection column and the buttons that act on a selection together, so neither
  // appears without the other.
  const canWrite = useOffersChanges('GATEWAY');
  // The table wants a list, although it offers single selection; the first entry alone is read
  // below.
  const [selectedItems, setSelectedItems] = useState<readonly GatewayItem[]>([]);
  const guide = useHashModal({ modalDefinition: gatewayGuideModalDefinition, props: {} });
  useAllowInAppUpdate();

  const columnDefinitions = useGatewayColumns(onOpenDetails);
  // Marks the count as a lower bound while more pages are to come: 25 loaded gateways read "25+",
  // and "25" once the list is complete.
  const more = isListIncomplete(listLoader) ? '+' : '';
  // As it is now, not as it was when it was selected.
  const selected = gateways.find(({ PhysicalId }) => PhysicalId === selectedItems[0]?.PhysicalId);
  return (
    <>
      <AppTable
        items={gateways}
        columnDefinitions={columnDefinitions}
        listLoader={listLoader}
        trackBy="PhysicalId"
        hasPagination
        selectionType={canWrite ? 'single' : undefined}
        hasSelection={canWrite}
        selectedItems={selectedItems}
        setSelectedItems={setSelectedItems}
        loading={gateways.length === 0 && listLoader.isLoading}
        loadingText={t('gateway.loading')}
        ariaLabels={{
          tableLabel: t('gateway.list-header'),
          selectionGroupLabel: t('table.select'),
          // A gateway may lack a name, but the label has to be a string.
          itemSelectionLabel: (_, { DisplayName = '' }) => DisplayName,
        }}
        header={
          <TableHeader
            title={t('gateway.name', { count: PluralTitleCount })}
            count={gateways.length > 0 ? `${gateways.length}${more}` : undefined}
          >
            {canWrite && <GatewayActions selected={selected} onOpenDetails={onOpenDetails} />}
            <AddGatewayButton variant="primary" />
            <AppButton onClick={guide.showModal}>
              {t('gateway.gateway_guide.button_text')}
            </AppButton>
          </TableHeader>
        }
        tableFiltering={{
          filteringPlaceholder: t('common.search'),
          filteringAriaLabel: t('common.search'),
          filteringFields: ['DisplayName'],
          filteringCountTextFunction: (count) => t('gateway.filtering.match_text', { count }),
        }}
        empty={empty}
        noMatch={
          <EmptyState
            title={t('common.no_match_title')}
            description={t('common.no_match_description')}
          />
        }
      />
      {guide.modal}
    </>
  );
}

/**
 * Without a selected gateway the buttons stay visible but disabled; the checks inside the click
 * handlers also narrow the type.
 */
interface GatewayActionsProps extends Pick<GatewaysTableProps, 'onOpenDetails'> {
  selected: GatewayItem | undefined;
}

/** What can be done with the selected gateway. */
function GatewayActions({ selected, onOpenDetails }: GatewayActionsProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const history = useHistory();
  // The path takes a string, so an empty one stands in as long as there is no current location.
  const LocationId = useCurrentLocation()?.Id ?? '';
  // The dialog is rendered next to the buttons, so it lives as long as they do and goes away when
  // write access ends.
  const deletion = useDeletion();
  return (
    <>
      <AppButton
        disabled={!selected || !online}
        onClick={() => selected && deletion.start(selected)}
      >
        {t('gateway.delete_gateway')}
      </AppButton>
      <AppButton
        disabled={!selected || !online}
        onClick={() => selected && onOpenDetails(selected)}
      >
        {t('gateway.view_details')}
      </AppButton>
      <AppButton
        disabled={!selected}
        onClick={() =>
          selected &&
          history.push(ModalActionRegistry.editGateway.path({ LocationId, gateway: selected }))
        }
      >
        {t('gateway.edit')}
      </AppButton>
      {deletion.modal}
    </>
  );
}

/** Asks about the gateway that was selected when the dialog opened, whatever a refresh brings. */
function useDeletion() {
  // Held apart from the table's selection, which may change or vanish during a refresh while the
  // question is still open. It starts empty, so a dialog hash that is already in the address after
  // a reload finds no gateway and is marked as stray.
  const [gateway, setGateway] = useState<GatewayItem>();
  const { modal, showModal } = useHashModal({
    modalDefinition: gatewayDeleteModalDefinition,
    props: { gateway },
    isStray: !gateway,
    // Forgetting the gateway on closing brings back the initial state, in which a dialog counts as
    // stray until the next start.
    onVisibilityChange: (isVisible) => {
      if (!isVisible) setGateway(undefined);
    },
  });
  // Sets the gateway together with showing the dialog; showModal alone would open it without a
  // gateway.
  const start = (selected: GatewayItem) => {
    setGateway(selected);
    showModal();
  };
  return { start, modal };
}
