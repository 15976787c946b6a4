/*
 * Draws one panel with two parts that are both in the page: a strip with the button that opens it,
 * and the content with the button that closes it. `isOpen` decides which part is hidden from
 * assistive technology. The panel never changes that state itself, but asks for it through
 * `onToggle`, and its owner draws it again. A press on the closed strip outside the button opens
 * the panel too.
 */
import clsx from 'clsx';
import { type FocusEvent, type MouseEvent, type ReactNode, type Ref, useRef } from 'react';
import { containsNode } from '../../../foundation/base/elements.ts';
import { isPressInside } from '../../../foundation/base/presses.ts';
import markers from '../frame/markers.module.css';
import { PanelCloseButton } from '../frame/PanelCloseButton.tsx';
import { PanelToggleButton } from '../frame/PanelToggleButton.tsx';
import type { PanelRefs } from '../frame/panel-focus.ts';
import {
  type LayoutPanelType,
  type PanelLabels,
  PanelToggleDefinitions,
} from '../frame/panel-toggles.ts';
import styles from './side-panel.module.css';

export interface ClassicSidePanelProps {
  id?: string;
  type: LayoutPanelType;
  isOpen: boolean;
  isMobile: boolean;
  isHidden?: boolean;
  /** These are in px. */
  width?: number;
  topOffset: number;
  bottomOffset: number;
  ariaLabels?: PanelLabels;
  /**
   * In a narrow window the strip has no button, so only `close` is filled here and the toolbar
   * fills `toggle`. The same goes for `hideOpenButton`, where the triggers do it.
   */
  toggleRefs: PanelRefs;
  contentClassName?: string;
  toggleClassName?: string;
  closeClassName?: string;
  /** Something else opens it. */
  hideOpenButton?: boolean;
  resizeHandle?: ReactNode;
  onToggle: (open: boolean) => void;
  onClick?: (click: MouseEvent) => void;
  onLoseFocus?: () => void;
  children?: ReactNode;
  ref?: Ref<HTMLDivElement>;
}

/** A panel beside the content. Closed, it leaves a strip that opens it. */
export function ClassicSidePanel({
  ref,
  id,
  type,
  isOpen,
  isMobile,
  isHidden,
  width,
  topOffset,
  bottomOffset,
  ariaLabels = {},
  toggleRefs,
  contentClassName,
  toggleClassName,
  closeClassName,
  hideOpenButton,
  resizeHandle,
  onToggle,
  onClick,
  onLoseFocus,
  children,
}: ClassicSidePanelProps) {
  const { TagName, iconName } = PanelToggleDefinitions[type];
  const { mainLabel, openLabel, closeLabel } = ariaLabels;
  const openControl = useRef<HTMLElement>(null);
  // Closed or on a phone, no width is set inline and the stylesheet decides. An open panel in a
  // wide window gets the given px.
  const drawnWidth = isOpen && !isMobile ? width : undefined;

  const handleClick = (click: MouseEvent) => {
    if (!isPressInside(click)) return;
    // Runs before the check for opening, and in either state of the panel.
    onClick?.(click);
    const { current: control } = openControl;
    // The button has already called `onToggle(true)` when its click bubbles up to here, so
    // counting it again would report the opening twice. A press on the element around the button
    // is not on the button and does open the panel.
    const isOnButton = click.target !== control && containsNode(control, click.target);
    // A press on the close button arrives here as well. `isOpen` is still true in this render, so
    // the panel is not opened again at once.
    if (!isOpen && !isOnButton) onToggle(true);
  };
  // React lets blur events bubble, so a move between two controls inside the panel ends up here
  // too. Only a move to a place outside counts as losing the focus.
  const handleBlur = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (!containsNode(currentTarget, relatedTarget)) onLoseFocus?.();
  };

  // The children stay mounted while the panel is closed, so what they hold survives closing and
  // opening.
  return (
    // biome-ignore lint/a11y: the keyboard has the buttons inside
    <div
      id={id}
      ref={ref}
      className={clsx(
        styles.drawer,
        isHidden && styles.hide,
        !isOpen && [styles['drawer-closed'], markers['drawer-closed']],
        isMobile && styles['drawer-mobile'],
      )}
      style={{ width: drawnWidth }}
      onClick={handleClick}
      onBlur={handleBlur}
    >
      <div
        className={clsx(
          styles['drawer-content'],
          styles[`drawer-content-${type}`],
          !isOpen && styles['drawer-content-clickable'],
          resizeHandle && styles['drawer-content-resizable'],
          contentClassName,
        )}
        style={{ width: drawnWidth, top: topOffset, bottom: bottomOffset }}
      >
        {!isMobile && !hideOpenButton && (
          <TagName
            ref={openControl}
            className={styles.toggle}
            aria-label={mainLabel}
            aria-hidden={isOpen}
          >
            <PanelToggleButton
              ref={toggleRefs.toggle}
              className={toggleClassName}
              iconName={iconName}
              ariaLabel={openLabel}
              ariaExpanded={isOpen ? undefined : false}
              onClick={() => onToggle(true)}
            />
          </TagName>
        )}
        {resizeHandle}
        <TagName
          aria-label={mainLabel}
          aria-hidden={!isOpen}
          className={clsx(styles.content, resizeHandle && styles['drawer-resize-content'])}
        >
          <PanelCloseButton
            ref={toggleRefs.close}
            className={closeClassName}
            ariaLabel={closeLabel}
            onClick={() => onToggle(false)}
          />
          {children}
        </TagName>
      </div>
    </div>
  );
}
