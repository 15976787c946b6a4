/*
 * Joins three dialogs for the selected location into one menu. A shared hook gives each its menu
 * item, its click handler and its modal; the items go into the dropdown, and the modals are
 * rendered beside it.
 */
import { useTranslation } from 'react-i18next';
import type { Location } from '../../core/domain/locations.ts';
import { AdapterButtonDropdown } from '../../widgets/adapters/AdapterButtonDropdown.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useModalMenuItem } from '../../widgets/hash-dialogs/use-modal-menu-item.ts';

interface LocationActionsMenuProps {
  location?: Location;
  disabled: boolean;
}

export function LocationActionsMenu({ location, disabled }: LocationActionsMenuProps) {
  const { t } = useTranslation();
  // After a reload nothing is selected: the next selection must not open a dialog.
  const isStray = !location;
  const renaming = useModalMenuItem(ModalActionRegistry.editLocation, { location }, { isStray });
  const move = useModalMenuItem(ModalActionRegistry.moveLocation, { location }, { isStray });
  const deletion = useModalMenuItem(ModalActionRegistry.deleteLocation, { location }, { isStray });
  // The order here is the order in the menu.
  const entries = [renaming, move, deletion];
  return (
    <>
      <AdapterButtonDropdown
        data-cy="location-actions"
        disabled={disabled}
        items={entries.map(({ item }) => item)}
        onItemClick={(event) => {
          // Each handler gets the click, whichever item was chosen, so each has to recognise its
          // own item from the event.
          for (const { onClick } of entries) onClick(event);
        }}
      >
        {t('common.actions')}
      </AdapterButtonDropdown>
      {renaming.modal}
      {move.modal}
      {deletion.modal}
    </>
  );
}
