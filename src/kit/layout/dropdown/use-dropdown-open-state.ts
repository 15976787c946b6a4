import { useEffect, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';

interface DropdownOpenStateOptions {
  /** Its field takes no input: what is open closes, and nothing opens. */
  isLocked?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
}

/** Whether a dropdown is open, and whether the keyboard opened it. */
export function useDropdownOpenState({
  isLocked = false,
  onOpen,
  onClose,
}: DropdownOpenStateOptions = {}) {
  const [isOpen, setIsOpen] = useState(false);
  const [openedWithKeyboard, setOpenedWithKeyboard] = useState(false);

  const openDropdown = (withKeyboard = false) => {
    if (isOpen || isLocked) return;
    setIsOpen(true);
    setOpenedWithKeyboard(withKeyboard);
    onOpen?.();
  };
  const closeDropdown = () => {
    if (!isOpen) return;
    setIsOpen(false);
    onClose?.();
  };
  const toggleDropdown = () => (isOpen ? closeDropdown() : openDropdown());

  const closeForGood = useLatestCallback(closeDropdown);
  useEffect(() => {
    // Otherwise it would spring open again with the field.
    if (isLocked) closeForGood();
  }, [isLocked, closeForGood]);

  return {
    isOpen: isOpen && !isLocked,
    openedWithKeyboard,
    openDropdown,
    closeDropdown,
    toggleDropdown,
  };
}
