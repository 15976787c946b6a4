import styles from './dropdown-option.module.css';

interface HighlightMatchProps {
  str?: string;
  /** What the user has typed. */
  highlightText?: string;
}

/** A text with every place marked that holds what was typed. */
export function HighlightMatch({ str, highlightText }: HighlightMatchProps) {
  if (!str || !highlightText) return str;
  // Split at a group, the text alternates: what is between, a match, what is between ...
  const pieces = str.split(new RegExp(`(${escapeForPattern(highlightText)})`, 'i'));
  return pieces.map((piece, index) =>
    index % 2 === 0 ? (
      piece
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: equal pieces are alike
      <span key={index} className={styles['filtering-match-highlight']}>
        {piece}
      </span>
    ),
  );
}

function escapeForPattern(text: string): string {
  return text.replace(/[-[\]/{}()*+?.\\^$|]/g, '\\$&');
}
