/*
 * Draws the shared icon button in a positioned wrapper and hands it the class name, label and ref
 * unchanged, with the `close` icon unless another is named.
 */
import type { Ref } from 'react';
import type { FocusHandle } from '../../../foundation/base/refs.ts';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import type { IconName } from '../../../foundation/icon/IconSvgTable.tsx';
import styles from './panel-buttons.module.css';

interface PanelCloseButtonProps {
  className?: string;
  ariaLabel?: string;
  iconName?: IconName;
  /**
   * Gets no argument: the arrow function around it keeps the button's event back.
   */
  onClick: () => void;
  ref?: Ref<FocusHandle>;
}

/** Closes the panel in whose corner it stands. */
export function PanelCloseButton({ iconName = 'close', onClick, ...props }: PanelCloseButtonProps) {
  return (
    <span className={styles['close-button']}>
      <ButtonCore
        {...props}
        variant="icon"
        iconName={iconName}
        formAction="none"
        onClick={() => onClick()}
      />
    </span>
  );
}
