import { Fragment } from 'react';
import styles from './date-range-picker.module.css';

/** A text that goes on to a new line only at its blanks, never within a date. */
export function RangeTriggerText({ text }: { text: string }) {
  return text.split(' ').map((word, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a word is known by nothing but its place
    <Fragment key={index}>
      {index > 0 && ' '}
      {word.length > 1 ? <span className={styles['label-token-nowrap']}>{word}</span> : word}
    </Fragment>
  ));
}
