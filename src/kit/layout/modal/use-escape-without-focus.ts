import { useEffect } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';

/** What is open over the page, the latest last. */
const openLayers: (() => void)[] = [];

/**
 * Hears of Escape while nothing has the focus, as after a click on the layer's plain text. Of several
 * open layers only the latest does.
 */
export function useEscapeWithoutFocus(isOpen: boolean, onEscape: () => void) {
  const handleEscape = useLatestCallback(onEscape);
  useEffect(() => {
    if (!isOpen) return;
    openLayers.push(handleEscape);
    const handleKeyDown = ({ target, keyCode }: KeyboardEvent) => {
      if (target !== document.body || keyCode !== KeyboardKeyCodes.escape) return;
      if (openLayers.at(-1) === handleEscape) handleEscape();
    };
    addEventListener('keydown', handleKeyDown);
    return () => {
      openLayers.splice(openLayers.indexOf(handleEscape), 1);
      removeEventListener('keydown', handleKeyDown);
    };
  }, [isOpen, handleEscape]);
}
