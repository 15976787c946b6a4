/*
 * Lays out the heading over a collection and, below it, a row with the filter on one side and the
 * paging and preferences on the other. A heading given as plain text is wrapped in an element with
 * an id of its own, which goes up through a context so that the collection can be named by it.
 */
import clsx from 'clsx';
import { type ReactNode, useContext, useLayoutEffect } from 'react';
import { CollectionLabelContext } from '../../foundation/base/collection-label.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { useWidthBreakpoint } from '../../foundation/base/sizes.ts';
import styles from './collection-tools-header.module.css';

/** What stands over a table or a list of cards. */
export interface CollectionTools {
  /** A heading; a mere text will do. */
  header?: ReactNode;
  filter?: ReactNode;
  pagination?: ReactNode;
  preferences?: ReactNode;
}

export function CollectionToolsHeader({
  header,
  filter,
  pagination,
  preferences,
}: CollectionTools) {
  const [breakpoint, toolsRef] = useWidthBreakpoint(['xs']);
  // Without any of the three the row is left out altogether, so no empty box takes up space under
  // the heading.
  const hasTools = Boolean(filter || pagination || preferences);
  return (
    <>
      {typeof header === 'string' ? <TextHeading>{header}</TextHeading> : header}
      {hasTools && (
        <div
          ref={toolsRef}
          className={clsx(styles.tools, breakpoint === 'default' && styles['tools-small'])}
        >
          {filter && <div className={styles['tools-filtering']}>{filter}</div>}
          <div className={styles['tools-align-right']}>
            {pagination && <div className={styles['tools-pagination']}>{pagination}</div>}
            {preferences && <div className={styles['tools-preferences']}>{preferences}</div>}
          </div>
        </div>
      )}
    </>
  );
}

function TextHeading({ children }: { children: string }) {
  const id = useGeneratedId('heading');
  const { assignId } = useContext(CollectionLabelContext);
  // A layout effect hands over the id before the browser paints. Where no context provides the
  // function, the heading is drawn and nothing is reported.
  useLayoutEffect(() => assignId?.(id), [assignId, id]);
  return (
    <span id={id} className={styles.heading}>
      {children}
    </span>
  );
}
