import type { KeyboardEvent, ReactNode, Ref } from 'react';
import styles from './tag-editor.module.css';

interface TagUndoButtonProps {
  children?: ReactNode;
  onClick: () => void;
  ref?: Ref<HTMLAnchorElement>;
}

/** Stands in a sentence like a link, and works like a button. */
export function TagUndoButton({ children, onClick, ref }: TagUndoButtonProps) {
  const handleKeyDown = (press: KeyboardEvent) => {
    if (press.key !== 'Enter' && press.key !== ' ') return;
    press.preventDefault();
    if (press.key === 'Enter') onClick();
  };
  return (
    // biome-ignore lint/a11y/useSemanticElements: a button's text would not break into lines
    <a
      ref={ref}
      role="button"
      tabIndex={0}
      className={styles['undo-button']}
      // biome-ignore lint/a11y/useValidAnchor: it has the role and the keys of a button
      onClick={onClick}
      onKeyDown={handleKeyDown}
      onKeyUp={({ key }) => key === ' ' && onClick()}
    >
      {children}
    </a>
  );
}
