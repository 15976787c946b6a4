/*
 * Draws a title between a cancel button and an optional confirm button, and switches to a higher
 * layout when they don't fit on one line. The bar renders first, then a layout effect adds up the
 * widths of the buttons and of the title's text and compares them with the bar. The answer comes
 * back as state and sets the class.
 */
import clsx from 'clsx';
import { type ReactNode, type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AppButtonProps } from '../buttons/AppButton.tsx';
import { HeaderButton } from '../buttons/HeaderButton.tsx';
import styles from './fullscreen-header-bar.module.css';

interface FullscreenHeaderBarProps {
  title: ReactNode;
  titleId?: string;
  /** Leads back. */
  cancelButton: AppButtonProps;
  confirmButton?: AppButtonProps;
}

/** The bar above whatever fills the screen of a phone. */
export function FullscreenHeaderBar({
  title,
  titleId,
  cancelButton,
  confirmButton,
}: FullscreenHeaderBarProps) {
  const { backgroundHeaderColor, textHeaderColor } = useAppContext().brandConfig;
  const bar = useRef<HTMLDivElement>(null);
  const hasRoom = useHasRoomForTitle(bar);
  return (
    <div
      ref={bar}
      className={clsx(styles.bar, !hasRoom && styles.high)}
      style={{ backgroundColor: backgroundHeaderColor }}
    >
      <HeaderButton {...cancelButton} data-cy="modal-cancel" />
      <h1
        id={titleId}
        className={styles.title}
        style={{ color: textHeaderColor }}
        data-cy="modal-header"
      >
        <bdi>{title}</bdi>
      </h1>
      {confirmButton && (
        <HeaderButton
          {...confirmButton}
          className={styles.confirm}
          data-cy="modal-confirm"
          iconAlign="right"
        />
      )}
    </div>
  );
}

/** Whether the title fits beside the buttons. What is measured does not change with the answer. */
function useHasRoomForTitle(bar: RefObject<HTMLElement | null>): boolean {
  // Starts with the one-line layout. A layout effect corrects it before the browser paints, so the
  // wrong layout is not seen.
  const [hasRoom, setHasRoom] = useState(true);
  // Without a dependency list this runs after every render, so a new title or another button is
  // measured too. Setting the same answer again changes nothing, which keeps it from looping.
  useLayoutEffect(() => {
    const title = bar.current?.querySelector('h1');
    if (!bar.current || !title) return;
    const buttons = [...bar.current.querySelectorAll('button')];
    const measure = () => {
      const widths = buttons.map((button) => button.getBoundingClientRect().width);
      // With buttons of 80 and 110 px, a title of 190 px needs 380 and fits into 390; one of 210
      // px needs 400 and does not.
      const needed = widths.reduce((sum, width) => sum + width, measureLine(title));
      setHasRoom(needed <= (bar.current?.clientWidth ?? 0));
    };
    measure();
    // Catches changes of width that come without a render, such as a turned phone.
    const observer = new ResizeObserver(measure);
    for (const part of [bar.current, ...buttons]) observer.observe(part);
    return () => observer.disconnect();
  });
  return hasRoom;
}

/** In px: how wide the element's text is on a single line, with what sets it off from its neighbours. */
function measureLine(element: HTMLElement): number {
  const context = document.createElement('canvas').getContext('2d');
  // A width of 0 leaves the decision to the buttons alone.
  if (!context) return 0;
  // The canvas needs the element's own font, or the widths would differ. The margin at the start
  // is counted twice, to stand for both sides.
  const { font, marginInlineStart } = getComputedStyle(element);
  context.font = font;
  return (
    context.measureText(element.textContent ?? '').width + 2 * Number.parseFloat(marginInlineStart)
  );
}
