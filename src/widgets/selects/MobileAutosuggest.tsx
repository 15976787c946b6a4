import clsx from 'clsx';
import { Autosuggest, type AutosuggestProps } from '../../kit/index.ts';
import styles from './mobile-autosuggest.module.css';

/** The kit's field with suggestions, in the size of phones. */
export function MobileAutosuggest({ className, ...props }: AutosuggestProps) {
  return <Autosuggest {...props} className={clsx(styles.field, className)} />;
}
