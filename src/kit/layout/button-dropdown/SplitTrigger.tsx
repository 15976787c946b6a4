/*
 * Draws the main action and the menu's trigger side by side as one named group. The trigger comes
 * in as children with its own handlers, while the main action is built here from its properties.
 * Keys pressed on the main action are kept from the dropdown's root, and a click on it closes the
 * menu.
 */
import clsx from 'clsx';
import type { KeyboardEvent, ReactNode, Ref } from 'react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import type { MainAction } from './ButtonDropdown.tsx';
import styles from './button-dropdown.module.css';

interface SplitTriggerProps {
  action: MainAction;
  /**
   * Receives the main button's handle, through which the dropdown passes on focus asked for from
   * outside.
   */
  actionRef: Ref<FocusHandle>;
  variant: 'normal' | 'primary';
  ariaLabel: string | undefined;
  onActionClick: () => void;
  /** The button that opens the menu. */
  children: ReactNode;
}

/** Two buttons in one: the main action, and the menu with the others. */
export function SplitTrigger(props: SplitTriggerProps) {
  const { action, actionRef, variant, ariaLabel, onActionClick, children } = props;
  // Takes out what needs handling here; the rest goes to the button as it is. Spread order decides
  // conflicts: the action's own target replaces "_blank", but the external icon replaces an icon
  // of its own.
  const { text, external, externalIconAriaLabel, ...button } = action;
  // With an external label the name is put together, as in "Guide" and "opens in a new tab" giving
  // "Guide opens in a new tab". The visible text stands in when there is no ariaLabel.
  const ownName = button.ariaLabel;
  // Without this, Enter or an arrow key on the main action would bubble to the root, whose
  // handlers would treat it as meant for the menu.
  const stop = (press: KeyboardEvent) => press.stopPropagation();
  return (
    // biome-ignore lint/a11y/useSemanticElements: it groups buttons, not fields
    <div
      role="group"
      aria-label={ariaLabel}
      className={clsx(
        styles['split-trigger-wrapper'],
        variant === 'primary' && styles['variant-primary'],
      )}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the button inside is what is pressed */}
      <div
        className={clsx(styles['trigger-item'], styles['split-trigger'])}
        onClick={onActionClick}
        onKeyDown={stop}
        onKeyUp={stop}
      >
        <ButtonCore
          target={external ? '_blank' : undefined}
          {...button}
          {...(external && { iconName: 'external', iconAlign: 'right' })}
          ref={actionRef}
          className={clsx(styles['trigger-button'], button.className)}
          variant={variant}
          formAction="none"
          ariaLabel={
            externalIconAriaLabel ? `${ownName ?? text} ${externalIconAriaLabel}` : ownName
          }
        >
          {text}
        </ButtonCore>
      </div>
      <div
        className={clsx(
          styles['trigger-item'],
          styles['dropdown-trigger'],
          isVisualRefreshTheme() && styles['visual-refresh'],
        )}
      >
        {children}
      </div>
    </div>
  );
}
