/*
 * Draws a help panel in one of two states. While it loads, a status indicator with an announced
 * text stands in for everything else; otherwise the content is drawn, with a header and a footer
 * where they are given. The content alone lies in the context that makes links primary by default,
 * so links in the header and footer keep the default from around the panel.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { LinkDefaultVariantContext } from '../../foundation/base/links.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import styles from './help-panel.module.css';

export interface HelpPanelProps extends BaseComponentProps {
  header?: ReactNode;
  /** Plain headings, paragraphs, lists and code are formatted. */
  children?: ReactNode;
  footer?: ReactNode;
  /**
   * While this is true, header, content and footer are not rendered at all, so state held inside
   * them is lost.
   */
  loading?: boolean;
  loadingText?: string;
}

/**
 * One object for all renders: a new one each time would make the links that read the context
 * render again.
 */
const standingOut = { defaultVariant: 'primary' } as const;

/** What a side panel explains about the page beside it. */
export function HelpPanel({
  header,
  children,
  footer,
  loading,
  loadingText,
  ...props
}: HelpPanelProps) {
  const { __internalRootRef } = usePublicComponent('HelpPanel');
  const strings = useComponentStrings('help-panel');
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles['help-panel'])}
    >
      {loading ? (
        <StatusIndicatorCore type="loading">
          <AriaLiveAnnouncer visible>{strings('loadingText', loadingText)}</AriaLiveAnnouncer>
        </StatusIndicatorCore>
      ) : (
        <>
          {header && <div className={styles.header}>{header}</div>}
          <LinkDefaultVariantContext value={standingOut}>
            <div className={styles.content}>{children}</div>
          </LinkDefaultVariantContext>
          {footer && <div className={styles.footer}>{footer}</div>}
        </>
      )}
    </div>
  );
}
