/*
 * Draws the markup of a dropdown's panel and keeps no state of its own. Three nested boxes share
 * the work: the outer one carries the layout classes, the ARIA attributes and the mouse handler,
 * the middle one is what moves, and the inner one is the column whose height is limited. The
 * caller passes a ref for each, so that code outside can measure and style them.
 */
import clsx from 'clsx';
import type { MouseEvent, ReactNode, Ref } from 'react';
import type { TransitionPhase } from '../../foundation/base/transition.tsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import styles from './dropdown.module.css';
import { type DropdownCorner, DropdownPositionProvider } from './dropdown-position-context.tsx';

interface DropdownPanelProps {
  /**
   * Only "exited" turns `data-animating` off; in each other phase it is true.
   */
  transitionState: TransitionPhase;
  /** For the element that moves when the panel opens. */
  transitionRef: Ref<HTMLDivElement>;
  panelRef: Ref<HTMLDivElement>;
  /** For the column whose height is limited. */
  contentRef: Ref<HTMLDivElement>;
  /** The marker classes of the trigger's place on the page. */
  contextClasses: string;
  corner: DropdownCorner;
  /**
   * A closed panel is still drawn here, only with `aria-hidden` set; whether it is on the page at
   * all is up to the caller.
   */
  open: boolean;
  interior: boolean;
  stretchWidth: boolean;
  stretchBeyondTriggerWidth: boolean;
  /**
   * Without effect on an interior panel, which doesn't get the "use-portal" class.
   */
  expandToViewport: boolean;
  /**
   * Without header and children the wrapper is marked as empty, even when there is a footer.
   */
  header?: ReactNode;
  children?: ReactNode;
  footer?: ReactNode;
  onMouseDown?: (event: MouseEvent<HTMLElement>) => void;
  id?: string;
  role?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

export function DropdownPanel({
  transitionState,
  transitionRef,
  panelRef,
  contentRef,
  contextClasses,
  corner,
  open,
  interior,
  stretchWidth,
  stretchBeyondTriggerWidth,
  expandToViewport,
  header,
  children,
  footer,
  onMouseDown,
  id,
  role,
  ariaLabelledby,
  ariaDescribedby,
}: DropdownPanelProps) {
  const isRefresh = isVisualRefreshTheme();
  return (
    // biome-ignore lint/a11y/useAriaPropsSupportedByRole: whoever labels it gives it a role
    <div
      ref={panelRef}
      className={clsx(
        styles.dropdown,
        contextClasses,
        open && styles.open,
        styles[stretchWidth ? 'hide-upper-border' : 'with-limited-width'],
        interior && styles.interior,
        isRefresh && styles.refresh,
        expandToViewport && !interior && styles['use-portal'],
        stretchBeyondTriggerWidth && styles['stretch-beyond-trigger-width'],
      )}
      id={id}
      role={role}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
      aria-hidden={open ? undefined : true}
      data-open={open}
      data-animating={transitionState !== 'exited'}
      onMouseDown={onMouseDown}
    >
      <div
        ref={transitionRef}
        className={clsx(
          styles['dropdown-content-wrapper'],
          !header && !children && styles['is-empty'],
          isRefresh && styles.refresh,
        )}
      >
        <div ref={contentRef} className={styles['dropdown-content']}>
          <DropdownPositionProvider position={corner}>
            {header}
            {children}
            {footer}
          </DropdownPositionProvider>
        </div>
      </div>
    </div>
  );
}
