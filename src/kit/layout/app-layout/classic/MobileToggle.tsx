/*
 * Draws a panel's toggle as a button inside a labelled wrapper, and a press on either part calls
 * onClick. The panel's type selects tag, icon and labels from PanelToggleDefinitions. While
 * disabled, the whole is hidden from assistive technology.
 */
import clsx from 'clsx';
import type { Ref } from 'react';
import type { FocusHandle } from '../../../foundation/base/refs.ts';
import type { AppLayoutLabels } from '../frame/layout-props.ts';
import { PanelToggleButton } from '../frame/PanelToggleButton.tsx';
import { type LayoutPanelType, PanelToggleDefinitions } from '../frame/panel-toggles.ts';
import styles from './mobile-toolbar.module.css';

interface MobileToggleProps {
  type: LayoutPanelType;
  ariaLabels?: AppLayoutLabels;
  className?: string;
  /** While a panel is open. */
  disabled: boolean;
  onClick: () => void;
  ref?: Ref<FocusHandle>;
}

/** Opens one of the panels from the toolbar. */
export function MobileToggle({
  ref,
  type,
  ariaLabels,
  className,
  disabled,
  onClick,
}: MobileToggleProps) {
  const { TagName, iconName, getLabels } = PanelToggleDefinitions[type];
  const { mainLabel, openLabel } = getLabels(ariaLabels);
  return (
    <TagName
      className={clsx(styles['mobile-toggle'], styles[`mobile-toggle-type-${type}`])}
      aria-label={mainLabel}
      aria-hidden={disabled}
      onClick={({ target, currentTarget }) => {
        // A click on the button bubbles up here with the button or something in it as target;
        // without the comparison onClick would run twice. The wrapper has no disabled state of its
        // own, so it has to check.
        if (target === currentTarget && !disabled) onClick();
      }}
    >
      <PanelToggleButton
        ref={ref}
        className={className}
        iconName={iconName}
        ariaLabel={openLabel}
        ariaExpanded={disabled}
        disabled={disabled}
        onClick={onClick}
      />
    </TagName>
  );
}
