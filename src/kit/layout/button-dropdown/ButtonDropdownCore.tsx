/*
 * Draws a trigger and the menu anchored to it, and joins both to the state from
 * useButtonDropdownState. Clicks on the trigger, and keys pressed anywhere inside the root
 * element, go to that state; it reaches the entries through MenuContext, which MenuItemsList and
 * its children read. The trigger is the component's own button, a split button around it, or
 * whatever the caller's builder returns. The opener ref is shared by all of these, since focus has
 * to be on the trigger for keys to arrive and has to come back there when the menu closes.
 */
import clsx from 'clsx';
import {
  type ReactNode,
  type RefCallback,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { rejectScriptUrl } from '../../foundation/base/links.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { useNarrowViewport } from '../../foundation/base/sizes.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { AnchoredDropdown } from '../dropdown/AnchoredDropdown.tsx';
import { OptionListBox } from '../dropdown/OptionListBox.tsx';
import type { ButtonDropdownProps } from './ButtonDropdown.tsx';
import styles from './button-dropdown.module.css';
import { MenuItemsList } from './MenuItemsList.tsx';
import { MenuContext } from './menu-context.ts';
import { isItemGroup, isLinkMenuItem, type MenuEntry, walkMenuItems } from './menu-items.ts';
import { SplitTrigger } from './SplitTrigger.tsx';
import { useButtonDropdownState } from './use-button-dropdown-state.ts';

/** What a trigger of the caller's own needs to open the menu. */
interface CustomTriggerProps {
  /**
   * Marks the caller's element with the same class as the built-in trigger button.
   */
  testUtilsClass: string | undefined;
  /**
   * Has the same value as isOpen, ready to be passed on as the ARIA state.
   */
  ariaExpanded: boolean;
  /**
   * Needs the event itself, because the handler prevents its default before it looks at anything
   * else.
   */
  onClick: (click: { preventDefault(): void }) => void;
  /** For the element that takes the focus back from the menu. */
  triggerRef: RefCallback<FocusHandle>;
  ariaLabel: string | undefined;
  /**
   * Doesn't tell of loading. While that lasts this can be false, yet onClick ignores the click and
   * isOpen is false.
   */
  disabled: boolean;
  isOpen: boolean;
}

export interface ButtonDropdownCoreProps extends ButtonDropdownProps, InternalProps {
  /** A heading and a text at the top of the menu. */
  title?: string;
  description?: string;
  preferCenter?: boolean;
  /**
   * What it returns takes the place of the built-in trigger, and of the split button too; null or
   * undefined brings the built-in one back.
   */
  customTriggerBuilder?: (trigger: CustomTriggerProps) => ReactNode;
}

export function ButtonDropdownCore({
  ref,
  items,
  variant = 'normal',
  loading = false,
  loadingText,
  disabled = false,
  expandableGroups = false,
  expandToViewport = false,
  ariaLabel,
  children,
  mainAction,
  onItemClick,
  onItemFollow,
  title,
  description,
  preferCenter,
  customTriggerBuilder,
  __internalRootRef,
  ...props
}: ButtonDropdownCoreProps) {
  // Runs during rendering, so link addresses go through the check before any of them reaches an
  // anchor. The main action's address isn't among the items and needs its own call.
  walkMenuItems(items, (entry) => {
    if (isLinkMenuItem(entry)) rejectScriptUrl('ButtonDropdown', entry.href);
  });
  rejectScriptUrl('ButtonDropdown', mainAction?.href);

  // A main action counts in these two variants alone. With the variant "icon", for example, it is
  // ignored and the plain trigger is drawn.
  const isSplit = !!mainAction && (variant === 'normal' || variant === 'primary');
  const isIcon = variant === 'icon' || variant === 'inline-icon';
  const isEnabled = !loading && !disabled;
  const isNarrow = useNarrowViewport();

  // Holds the element that opens the menu, either the built-in button or the one that a custom
  // trigger attaches.
  const opener = useRef<FocusHandle>(null);
  // Keeps its identity between renders, so React doesn't detach and attach a custom trigger's ref
  // each time.
  const attachTrigger = useCallback((handle: FocusHandle | null) => {
    opener.current = handle;
  }, []);
  const mainButton = useRef<FocusHandle>(null);
  // Focus asked for from outside goes to the main action of a split button, whereas focus
  // returning from the menu goes to the opener.
  useImperativeHandle(ref, () => ({
    focus: (options) => (isSplit ? mainButton : opener).current?.focus(options),
  }));

  // The state knows nothing of loading or disabled; those are applied to its result below. On a
  // narrow window it is told that the view is restricted, the same condition under which groups
  // roll down in place.
  const menu = useButtonDropdownState({
    ...{ items, onItemClick, onItemFollow, expandToViewport },
    onReturnFocus: () => opener.current?.focus(),
    hasExpandableGroups: expandableGroups,
    isInRestrictedView: isNarrow,
  });
  // Hides the menu in the very render in which loading or disabled sets in, before the effect
  // below has closed the state itself.
  const isOpen = menu.isOpen && isEnabled;
  // Does nothing when the state is already closed, so a dropdown that is disabled from the start
  // doesn't draw the focus to itself. It reads the latest menu state, although the effect that
  // calls it depends on isEnabled.
  const closeForGood = useLatestCallback(() => {
    if (!menu.isOpen) return;
    opener.current?.focus();
    menu.closeDropdown();
  });
  useEffect(() => {
    // Otherwise the menu would spring open again when loading ends.
    if (!isEnabled) closeForGood();
  }, [isEnabled, closeForGood]);

  // Serves the built-in button and a custom trigger alike. The default is prevented before the
  // check, so a click while loading or disabled has no effect of its own either.
  const handleTriggerClick = (click: { preventDefault(): void }) => {
    click.preventDefault();
    if (!isEnabled) return;
    // Not every browser gives the focus to a button that is clicked, and the menu's keys go through it.
    opener.current?.focus();
    // In a wide window opening also moves the highlight into the menu; in a narrow one it doesn't.
    menu.toggleDropdown({ moveHighlightOnOpen: !isNarrow });
  };

  // The first two ids let the menu take its name from the trigger or the header; the third lets
  // the root claim a menu that is drawn elsewhere in the page.
  const triggerId = useGeneratedId('qorui-button-dropdown__trigger');
  const headerId = useGeneratedId('qorui-button-dropdown__header');
  const dropdownId = useGeneratedId('dropdown');
  const hasHeader = !!title || !!description;
  // The trigger can name the menu when it shows text of its own, which icon and split triggers
  // don't. A header comes before it: with a title the menu is labelled by the header, without one
  // by the trigger, and with an ariaLabel and no header by that label alone.
  const isNamedByTrigger = !ariaLabel && !isSplit && !isIcon;

  // Inside a split button it shows just the caret, because the text belongs to the main action.
  const triggerButton = (
    <ButtonCore
      ref={opener}
      id={triggerId}
      className={clsx(styles['trigger-button'], styles['test-utils-button-trigger'])}
      variant={variant === 'navigation' ? undefined : variant}
      iconName={isIcon ? 'ellipsis' : 'caret-down-filled'}
      iconAlign="right"
      __iconClass={isIcon ? undefined : styles[isOpen ? 'rotate-up' : 'rotate-down']}
      badge={variant === 'icon' && hasBadge(items)}
      {...{ loading, loadingText, disabled, ariaLabel }}
      ariaExpanded={isOpen}
      formAction="none"
      onClick={handleTriggerClick}
      __nativeAttributes={{ 'aria-haspopup': true }}
    >
      {!isSplit && children}
    </ButtonCore>
  );

  // Built on each render, with the handler and the open state that the built-in button gets.
  const ownTrigger = customTriggerBuilder?.({
    ...{ ariaLabel, disabled, isOpen },
    testUtilsClass: styles['test-utils-button-trigger'],
    ariaExpanded: isOpen,
    onClick: handleTriggerClick,
    triggerRef: attachTrigger,
  });
  // A custom trigger wins over the split button. Choosing an item of the main action's button
  // closes an open menu through onActionClick.
  const trigger =
    isSplit && !ownTrigger ? (
      <SplitTrigger
        {...{ variant, ariaLabel }}
        action={mainAction}
        actionRef={mainButton}
        onActionClick={menu.closeDropdown}
      >
        {triggerButton}
      </SplitTrigger>
    ) : (
      <div className={styles['dropdown-trigger']}>{ownTrigger ?? triggerButton}</div>
    );

  // The root takes the keys because React events bubble along the component tree, even from a menu
  // drawn in a portal. In the page's own tree such a menu lies outside the root, so aria-owns ties
  // it back while it is open. The key handlers are absent while loading or disabled. Pressing or
  // moving the mouse switches the state to mouse use, which matters for how a highlight is shown.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it takes the keys of the trigger and the menu
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(styles['button-dropdown'], props.className)}
      aria-owns={isOpen && expandToViewport ? dropdownId : undefined}
      onKeyDown={isEnabled ? menu.onKeyDown : undefined}
      onKeyUp={isEnabled ? menu.onKeyUp : undefined}
      onMouseDown={() => menu.setIsUsingMouse(true)}
      onMouseMove={() => menu.setIsUsingMouse(true)}
    >
      <AnchoredDropdown
        open={isOpen}
        stretchWidth={false}
        stretchTriggerHeight={variant === 'navigation'}
        {...{ expandToViewport, preferCenter, dropdownId }}
        onDropdownClose={menu.closeDropdown}
        trigger={trigger}
      >
        {hasHeader && (
          <div className={styles.header} id={headerId}>
            {title && (
              <div className={styles.title}>
                <BoxCore
                  fontSize="heading-s"
                  fontWeight="bold"
                  color="inherit"
                  tagOverride="h2"
                  margin={{ vertical: 'n', horizontal: 'n' }}
                >
                  {title}
                </BoxCore>
              </div>
            )}
            {description && (
              <BoxCore fontSize="body-s">
                <span className={styles.description}>{description}</span>
              </BoxCore>
            )}
          </div>
        )}
        <OptionListBox
          open={isOpen}
          position="static"
          role="menu"
          decreaseTopMargin
          ariaLabel={ariaLabel}
          ariaLabelledby={hasHeader ? headerId : isNamedByTrigger ? triggerId : undefined}
          statusType="finished"
        >
          <MenuContext value={{ ...menu, variant, expandToViewport, isNarrow }}>
            <MenuItemsList items={items} hasExpandableGroups={expandableGroups} />
          </MenuContext>
        </OptionListBox>
      </AnchoredDropdown>
    </div>
  );
}

/** An icon shows on its own that something in its menu is new. */
function hasBadge(items: readonly MenuEntry[]): boolean {
  // Looks at the top level and one level into groups. A badge on an item inside a group counts; a
  // group within a group isn't searched.
  return items.some((entry) =>
    isItemGroup(entry) ? entry.items.some((it) => !isItemGroup(it) && it.badge) : entry.badge,
  );
}
