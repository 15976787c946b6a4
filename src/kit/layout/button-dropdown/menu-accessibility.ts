interface MenuItemState {
  disabled: boolean;
  /** The entry opens a menu of its own. */
  parent?: boolean;
  expanded?: boolean;
}

export function menuItemAriaProps({ disabled, parent = false, expanded = false }: MenuItemState) {
  return {
    role: 'menuitem',
    'aria-disabled': disabled || undefined,
    ...(parent && { 'aria-haspopup': true, 'aria-expanded': expanded }),
  };
}
