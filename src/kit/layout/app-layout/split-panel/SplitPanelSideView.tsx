/*
 * Lays the split panel out as a column with its header, its body and either a resize handle or an
 * open button, depending on the host's open state. While it is closed, the whole section is the
 * click target: the button has no handler of its own, and its click, by mouse or keyboard, bubbles
 * up to the section. Header and body stay mounted then, hidden from assistive technology, so the
 * title that names the region is still there to refer to.
 */
import clsx from 'clsx';
import type { ReactNode, RefCallback, RefObject } from 'react';
import type { BaseComponentProps } from '../../../foundation/base/public-component.ts';
import { combineRefs } from '../../../foundation/base/refs.ts';
import { isVisualRefreshTheme } from '../../../foundation/base/visual-mode.ts';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import resizeStyles from '../resize/resize.module.css';
import styles from './split-panel.module.css';
import { useSplitPanelHost } from './split-panel-context.ts';

export interface SplitPanelViewProps {
  rootAttributes: BaseComponentProps;
  rootRef: RefCallback<HTMLElement>;
  panelRef: RefObject<HTMLDivElement | null>;
  headerId: string;
  header: ReactNode;
  resizeHandle: ReactNode;
  openButtonAriaLabel?: string;
  children: ReactNode;
}

/** The panel as a column beside the content. */
export function SplitPanelSideView({
  rootAttributes,
  rootRef,
  panelRef,
  headerId,
  header,
  resizeHandle,
  openButtonAriaLabel,
  children,
}: SplitPanelViewProps) {
  // `onToggle` goes to the section alone; giving it to the button as well would call it twice for
  // one press.
  const { isOpen, size, topOffset, bottomOffset, onToggle, refs } = useSplitPanelHost();
  // The refresh look takes its open width from `size` and does not fill `refs.toggle` here. The
  // classic look sets no width and lends its button to that ref, which gets the focus after
  // closing.
  const isRefresh = isVisualRefreshTheme();
  return (
    <div
      {...rootAttributes}
      ref={combineRefs(panelRef, rootRef)}
      className={clsx(
        rootAttributes.className,
        styles.drawer,
        styles.root,
        styles['position-side'],
        !isOpen && styles['drawer-closed'],
      )}
      style={isRefresh ? { width: isOpen ? size : undefined, maxWidth: '100%' } : undefined}
    >
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard has the button inside */}
      <section
        // biome-ignore lint/a11y/noRedundantRoles: without a title a section has no role
        role="region"
        aria-labelledby={headerId}
        className={clsx(styles['drawer-content-side'], isRefresh && styles.refresh)}
        style={{ top: topOffset, bottom: bottomOffset }}
        onClick={isOpen ? undefined : onToggle}
      >
        {isOpen ? (
          <div className={resizeStyles['slider-wrapper-side']}>{resizeHandle}</div>
        ) : (
          <ButtonCore
            ref={isRefresh ? undefined : refs.toggle}
            className={clsx(styles['open-button'], styles['open-button-side'])}
            variant="icon"
            iconName="angle-left"
            formAction="none"
            ariaLabel={openButtonAriaLabel}
            ariaExpanded={false}
          />
        )}
        <div className={styles['content-side']} aria-hidden={!isOpen}>
          <div className={styles['pane-header-wrapper-side']}>{header}</div>
          <div className={styles['pane-content-wrapper-side']}>{children}</div>
        </div>
      </section>
    </div>
  );
}
