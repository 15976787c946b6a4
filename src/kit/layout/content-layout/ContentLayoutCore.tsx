/*
 * Lays a background band, a header and the content in one root, and reports the band's height to
 * the page frame. The look and the presence of children decide the classes, and the stylesheet
 * does the rest.
 */
import clsx from 'clsx';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { visualContextClassName } from '../../foundation/base/visual-context.tsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { useReportOverlapHeight } from '../container/use-report-overlap-height.ts';
import type { ContentLayoutProps } from './ContentLayout.tsx';
import styles from './content-layout.module.css';

export function ContentLayoutCore({
  __internalRootRef,
  header,
  children,
  disableOverlap = false,
  ...props
}: ContentLayoutProps & InternalProps) {
  const isRefresh = isVisualRefreshTheme();
  // Only the refreshed look has a dark band: elsewhere its light text would be lost on the page.
  const onDarkBand = isRefresh && visualContextClassName('content-header');
  // Either a class name or false, set on both root and band. Without children there is nothing to
  // draw over the band, so that counts as disabled too.
  const overlapDisabled = (!children || disableOverlap) && styles['is-overlap-disabled'];
  // Measures the band, not the header, and reports in either look.
  const background = useReportOverlapHeight();
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(
        props.className,
        styles.layout,
        overlapDisabled,
        isRefresh && styles['is-visual-refresh'],
        header && styles['has-header'],
      )}
    >
      <div ref={background} className={clsx(styles.background, overlapDisabled, onDarkBand)} />
      {header && <div className={clsx(styles.header, onDarkBand)}>{header}</div>}
      <div className={styles.content}>{children}</div>
    </div>
  );
}
