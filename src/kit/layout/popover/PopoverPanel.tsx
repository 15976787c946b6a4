import clsx from 'clsx';
import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react';
import { FocusTrap } from '../../foundation/base/focus.tsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { isPressInside } from '../../foundation/base/presses.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { useEscapeWithoutFocus } from '../modal/use-escape-without-focus.ts';
import styles from './popover.module.css';

interface PopoverPanelProps {
  /** Shows a button that closes the panel, and makes the panel a dialog. */
  dismissButton: boolean;
  dismissAriaLabel?: string;
  header?: ReactNode;
  children?: ReactNode;
  /** The dismiss button was clicked, or Escape pressed inside. */
  onDismiss: () => void;
  /** An annotation stands beside the page's own work: the focus may leave it. */
  variant?: 'annotation';
  /** What may reach beyond its edge: menus opened inside, say. */
  overflowVisible?: 'both' | 'content';
  className?: string;
  ariaLabelledby?: string;
}

const placesOfWork = 'input, textarea, select, [contenteditable], [aria-modal="true"]';

/** What a floating box shows: a header, the content, and a way out. */
export function PopoverPanel({
  dismissButton,
  dismissAriaLabel,
  header,
  children,
  onDismiss,
  variant,
  overflowVisible,
  className,
  ariaLabelledby,
}: PopoverPanelProps) {
  const strings = useComponentStrings('popover');
  const headerId = useGeneratedId('qorui-popover-');
  const isModal = dismissButton && variant !== 'annotation';

  const dismissControl = useRef<FocusHandle>(null);
  useLayoutEffect(() => {
    // An annotation may come up with the part of the page that it explains, while somebody types.
    const isBusy = variant === 'annotation' && !!document.activeElement?.closest(placesOfWork);
    if (dismissButton && !isBusy) dismissControl.current?.focus({ preventScroll: true });
  }, [dismissButton, variant]);

  const handleKeyDown = (press: KeyboardEvent) => {
    if (press.keyCode !== KeyboardKeyCodes.escape || !isPressInside(press)) return;
    press.stopPropagation();
    onDismiss();
  };
  useEscapeWithoutFocus(variant !== 'annotation', onDismiss);

  const dismiss = dismissButton && (
    <span className={styles.dismiss}>
      <ButtonCore
        ref={dismissControl}
        className={styles['dismiss-control']}
        variant="icon"
        formAction="none"
        iconName="close"
        ariaLabel={strings('dismissAriaLabel', dismissAriaLabel)}
        onClick={() => onDismiss()}
      />
    </span>
  );

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the role is there whenever it takes keys
    <span
      className={clsx(
        styles.body,
        className,
        overflowVisible === 'both' && styles['body-overflow-visible'],
      )}
      onKeyDown={handleKeyDown}
      {...(dismissButton && {
        role: 'dialog',
        'aria-modal': isModal || undefined,
        'aria-labelledby': ariaLabelledby ?? (header ? headerId : undefined),
      })}
    >
      <FocusTrap disabled={!isModal}>
        {header && (
          <span className={clsx(styles['header-row'], dismissButton && styles['has-dismiss'])}>
            {dismiss}
            <span className={styles.header} id={headerId}>
              {/* A heading by its role: popovers also stand in paragraphs, which hold no h2. */}
              {/* biome-ignore lint/a11y/useSemanticElements: see above */}
              <span role="heading" aria-level={2}>
                {header}
              </span>
            </span>
          </span>
        )}
        <span className={clsx(!header && dismissButton && styles['has-dismiss'])}>
          {!header && dismiss}
          <span
            className={clsx(styles.content, overflowVisible && styles['content-overflow-visible'])}
          >
            {children}
          </span>
        </span>
      </FocusTrap>
    </span>
  );
}
