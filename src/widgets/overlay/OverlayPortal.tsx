import clsx from 'clsx';
import { type ReactNode, useId, useLayoutEffect } from 'react';
import { createPortal } from 'react-dom';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useOpenDialog } from '../../core/context/open-dialogs.ts';
import styles from './overlay-portal.module.css';

export interface OverlayPortalProps {
  /** `hideUI` takes the page and every other overlay away while this one is on top. */
  params?: { hideUI?: boolean };
  /** Hears clicks inside the content, too. Without it, those beside the content reach the page. */
  onClickOutside?: () => void;
  children?: ReactNode;
}

/** A layer over the whole page. The one that opened last is on top. */
export function OverlayPortal({ params, onClickOutside, children }: OverlayPortalProps) {
  const { addOverlay, removeOverlay, setOverlayParameters, currentOverlay } =
    useAppContext().overlayManager;
  const id = useId();
  useOpenDialog(true);
  useLayoutEffect(() => {
    addOverlay(id);
    return () => removeOverlay(id);
  }, [id, addOverlay, removeOverlay]);

  const hideUI = params?.hideUI;
  useLayoutEffect(() => {
    setOverlayParameters(id, { hideUI });
  }, [id, hideUI, setOverlayParameters]);

  const isOnTop = currentOverlay?.id === id;
  return createPortal(
    <div
      className={clsx(
        styles.layer,
        onClickOutside && styles.clickable,
        !isOnTop && currentOverlay?.hideUI && styles.hidden,
      )}
      aria-hidden={!isOnTop}
      onClick={isOnTop ? onClickOutside : undefined}
    >
      {children}
    </div>,
    document.body,
  );
}
