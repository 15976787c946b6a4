/*
 * Brings the gateway list, its loader and its dialogs together. The address decides which dialog
 * is open, while the list comes from the store and is kept fresh by useGatewayLoader. Components
 * below report their changes through ListChangedContext, and the layout depends on whether the
 * view is mobile.
 */
import { useState } from 'react';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import {
  gatewayDetailsModalDefinition,
  ModalActionRegistry,
} from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { ListChangedContext } from '../../widgets/list-loader/use-current-list.ts';
import { useCanAddGateway } from './AddGatewayButton.tsx';
import { GatewaysTable } from './GatewaysTable.tsx';
import { MobileGatewayList } from './MobileGatewayList.tsx';
import { NoGateways } from './NoGateways.tsx';
import { useGatewayLoader } from './use-gateway-loader.ts';
import { useGateways } from './use-gateways.ts';

/** The gateways of a location and of those below it. */
export function GatewaysPage() {
  const isMobile = useMobileView();
  const gateways = useGateways();
  const [openedId, setOpenedId] = useState<string>();
  // Looked up in each render, so an open dialog follows the refreshed list. If the gateway
  // disappears, this is undefined, the dialog renders nothing, and refreshing is no longer held
  // back by it.
  const opened = gateways?.find(({ PhysicalId }) => PhysicalId === openedId);
  // The chosen id lives only in this component's state, so after a fresh start an address for the
  // details has no gateway to show and counts as stray.
  const details = useHashModal({
    modalDefinition: gatewayDetailsModalDefinition,
    props: { gateway: opened },
    isStray: !openedId,
  });
  const rename = useHashModal({ modalDefinition: ModalActionRegistry.editGateway, props: {} });
  const canAdd = useCanAddGateway();
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  const { modal } = useHashModal({
    modalDefinition: ModalActionRegistry.addGateway,
    props: { locationId },
  });
  const addition = canAdd && modal;
  const { isReady, listLoader, reload, onListChanged } = useGatewayLoader({
    // What the user reads or types over stays as it is.
    autoRefreshActive: !(opened && details.modal) && !rename.modal && !addition,
  });

  // Both layouts take the same properties, and gateways are passed on only once the loader is
  // ready.
  const list = {
    gateways: (isReady && gateways) || none,
    listLoader,
    empty: <NoGateways />,
  };
  return (
    <ListChangedContext value={onListChanged}>
      {isMobile ? (
        <MobileGatewayList {...list} />
      ) : (
        <GatewaysTable
          {...list}
          onOpenDetails={({ PhysicalId }) => {
            // The id goes first, as the address of the details counts as stray without one.
            setOpenedId(PhysicalId);
            details.showModal();
          }}
        />
      )}
      {details.modal}
      {rename.modal}
      {/* A new gateway may stand anywhere in the list. */}
      <ListChangedContext value={reload}>{addition}</ListChangedContext>
    </ListChangedContext>
  );
}

/**
 * One shared array, so that an empty list is the same value in each render.
 */
const none: [] = [];
