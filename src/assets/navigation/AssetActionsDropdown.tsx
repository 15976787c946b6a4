/*
 * Builds the menu of actions for one asset and renders the dialogs that belong to it. Each entry
 * pairs a menu item with its modal and a click handler; the items go to the dropdown, and the
 * modals stand beside it, keyed by item id.
 */
import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import type { AssetItem } from '../../core/domain/assets.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { AdapterButtonDropdown } from '../../widgets/adapters/AdapterButtonDropdown.tsx';
import {
  ModalActionRegistry,
  sensorGuideModalDefinition,
} from '../../widgets/hash-dialogs/definitions.ts';
import { useModalMenuItem } from '../../widgets/hash-dialogs/use-modal-menu-item.ts';
import { useCanMoveAssets } from '../details/AssetActionsMenu.tsx';

/** What can be done with an asset on the desktop. */
export function AssetActionsDropdown({ asset }: { asset: AssetItem }) {
  const { t } = useTranslation();
  const rename = useModalMenuItem(ModalActionRegistry.editAsset, { asset });
  const move = useModalMenuItem(ModalActionRegistry.moveAsset, { asset });
  const deletion = useModalMenuItem(ModalActionRegistry.deleteAsset, { asset });
  const guide = useModalMenuItem(sensorGuideModalDefinition, {});
  // The order here is the order in the menu. The hook in the condition runs on each render, so the
  // order of hooks stays the same whether or not moving is offered.
  const entries = [
    rename,
    ...(useCanMoveAssets() ? [move] : []),
    deletion,
    // The phone app pairs sensors itself.
    ...(isNativeApp() ? [] : [guide]),
  ];
  return (
    <>
      <AdapterButtonDropdown
        data-cy="asset-actions"
        items={entries.map(({ item }) => item)}
        onItemClick={(event) => {
          // Each handler gets the same event, so it has to tell from that whether its own item was
          // chosen.
          for (const { onClick } of entries) onClick(event);
        }}
      >
        {t('common.actions')}
      </AdapterButtonDropdown>
      {entries.map(({ item, modal }) => (
        <Fragment key={item.id}>{modal}</Fragment>
      ))}
    </>
  );
}
