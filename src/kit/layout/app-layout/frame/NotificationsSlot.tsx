import clsx from 'clsx';
import type { ReactNode, Ref } from 'react';
import type { AppLayoutLabels } from './layout-props.ts';
import styles from './notifications.module.css';

interface NotificationsSlotProps {
  /** They stay in sight while the page scrolls. */
  sticky?: boolean;
  disableContentPaddings?: boolean;
  /** What the page covers at the window's top, in px. */
  topOffset?: number;
  labels?: AppLayoutLabels;
  testUtilsClassName?: string;
  children?: ReactNode;
  /** The outer element. */
  ref?: Ref<HTMLDivElement>;
}

/** Where messages to the user stand, above the content. */
export function NotificationsSlot({
  ref,
  sticky,
  disableContentPaddings,
  topOffset,
  labels,
  testUtilsClassName,
  children,
}: NotificationsSlotProps) {
  const region = (
    <section
      ref={sticky ? undefined : ref}
      // biome-ignore lint/a11y/noRedundantRoles: without a label a section has no role
      role="region"
      aria-label={labels?.notifications}
      className={clsx(
        testUtilsClassName,
        !sticky && styles.notifications,
        disableContentPaddings && styles['no-content-paddings'],
      )}
    >
      {children}
    </section>
  );
  if (!sticky) return region;
  return (
    <div ref={ref} className={styles['notifications-sticky']} style={{ top: topOffset }}>
      {region}
    </div>
  );
}
