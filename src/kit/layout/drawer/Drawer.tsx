/*
 * Shows either a loading status or a header with content below it, inside one root that takes the
 * public attributes.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import styles from './drawer.module.css';

export interface DrawerProps extends BaseComponentProps {
  header?: ReactNode;
  children?: ReactNode;
  /**
   * Replaces header and children alike. The children are unmounted meanwhile, so any state they
   * keep is lost when loading starts again.
   */
  loading?: boolean;
  /**
   * The text given here is passed along with its key to the lookup of the component's strings, and
   * the result is both shown and announced.
   */
  i18nStrings?: { loadingText?: string };
}

/** The content of a side panel, under its header. */
export function Drawer({ header, children, loading, i18nStrings, ...props }: DrawerProps) {
  const { __internalRootRef } = usePublicComponent('Drawer');
  const strings = useComponentStrings('drawer');
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.drawer)}
    >
      {loading ? (
        <StatusIndicatorCore type="loading">
          <AriaLiveAnnouncer visible>
            {strings('i18nStrings.loadingText', i18nStrings?.loadingText)}
          </AriaLiveAnnouncer>
        </StatusIndicatorCore>
      ) : (
        <>
          {header && <div className={styles.header}>{header}</div>}
          <div className={styles['test-utils-drawer-content']}>{children}</div>
        </>
      )}
    </div>
  );
}
