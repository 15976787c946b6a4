import clsx from 'clsx';
import type { ReactNode } from 'react';
import styles from './guide-steps.module.css';

/** How to get from the box to a device that works. */
export function GuideSteps({ children }: { children: ReactNode }) {
  return <ol className={styles.steps}>{children}</ol>;
}

interface GuideStepProps {
  picture: string;
  /** The step's own text unless given. */
  pictureText?: string;
  isPictureLarge?: boolean;
  text: string;
  /** Where to read more. */
  children: ReactNode;
}

export function GuideStep({
  picture,
  text,
  pictureText = text,
  isPictureLarge = false,
  children,
}: GuideStepProps) {
  return (
    <li className={styles.step}>
      <img
        className={clsx(styles.picture, isPictureLarge && styles.large)}
        src={picture}
        alt={pictureText}
      />
      <p>{text}</p>
      {children}
    </li>
  );
}
