/*
 * Renders the round marker button of a hotspot. The caller supplies the ref, which it needs for
 * focus and anchoring, and a label that already tells whether the explanation is open.
 */
import type { Ref } from 'react';
import styles from './annotation.module.css';

interface AnnotationTriggerButtonProps {
  ref: Ref<HTMLButtonElement>;
  isOpen: boolean;
  ariaLabel: string;
  onClick: () => void;
}

export function AnnotationTriggerButton(props: AnnotationTriggerButtonProps) {
  return (
    <button
      ref={props.ref}
      type="button"
      className={styles.hotspot}
      aria-haspopup="dialog"
      aria-label={props.ariaLabel}
      onClick={(click) => {
        // It may stand in a link.
        click.preventDefault();
        props.onClick();
      }}
    >
      <HotspotIcon isOpen={props.isOpen} />
    </button>
  );
}

/**
 * Draws a minus when open and a plus when closed, the second stroke making the difference. It is
 * hidden from assistive technology because the button's label says the same.
 */
function HotspotIcon({ isOpen }: { isOpen: boolean }) {
  return (
    <svg
      className={styles.icon}
      viewBox="0 0 16 16"
      width="16"
      height="16"
      focusable="false"
      aria-hidden="true"
    >
      <circle cx="8" cy="8" r="7" />
      <path d={isOpen ? 'M5 8h6' : 'M5 8h6M8 5v6'} />
    </svg>
  );
}
