/*
 * Offers to edit a position, change its class or delete it, from one dropdown. Hooks supply a menu
 * item, a click handler and a dialog for each of the three; the dropdown shows the items and
 * passes clicks on to the handlers.
 */
import { Fragment, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isHealthyOrUnknown } from '../../core/domain/asset-states.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { AdapterButtonDropdown } from '../../widgets/adapters/AdapterButtonDropdown.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useModalMenuItem } from '../../widgets/hash-dialogs/use-modal-menu-item.ts';

interface PositionActionsMenuProps {
  /** That of the position. */
  asset: AssetItem;
  position?: PositionItem;
  disabled?: boolean;
}

/** What can be done with a position on the desktop. */
export function PositionActionsMenu({
  asset,
  position,
  disabled = false,
}: PositionActionsMenuProps) {
  const { t } = useTranslation();
  // The dialogs are rendered from the first click on and stay from then on, as nothing sets this
  // back. A table nobody acts on is spared them.
  const [wasUsed, setWasUsed] = useState(false);
  // The dialog is chosen here and not by calling one hook or another, which would break the fixed
  // order of hooks.
  const classDialog = isHealthyOrUnknown(position?.State)
    ? ModalActionRegistry.editPositionIsoClass
    : ModalActionRegistry.editPositionIsoClassUnhealthy;
  const entries = [
    useModalMenuItem(ModalActionRegistry.editPosition, { position }),
    useModalMenuItem<'editPositionIsoClass' | 'editPositionIsoClassUnhealthy'>(classDialog, {
      position,
    }),
    useModalMenuItem(ModalActionRegistry.deletePosition, { asset, position }),
  ];
  return (
    <>
      <AdapterButtonDropdown
        data-cy="position-actions"
        disabled={disabled}
        items={entries.map(({ item }) => item)}
        onItemClick={(event) => {
          setWasUsed(true);
          // A click goes to all three handlers; telling whether the item is theirs is left to
          // them.
          for (const { onClick } of entries) onClick(event);
        }}
      >
        {t('common.actions')}
      </AdapterButtonDropdown>
      {wasUsed && entries.map(({ item, modal }) => <Fragment key={item.id}>{modal}</Fragment>)}
    </>
  );
}
