/*
 * Draws a heading with its counter, info link, actions and description, and shares the id of the
 * heading text with what surrounds it. The variant decides two things separately: the element,
 * unless an override is given, and the look, which for the sticky variant also depends on theme,
 * viewport and scrolling. That look goes into the class names here and on to the description, so
 * the parts change together. The id sits on the text alone, which keeps the counter out of the
 * names made from it.
 */
import clsx from 'clsx';
import { useContext, useLayoutEffect } from 'react';
import {
  FunnelKeyAttribute,
  SubStepNameKey,
} from '../../foundation/analytics/funnel-attributes.ts';
import { CollectionLabelContext } from '../../foundation/base/collection-label.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { InfoLinkLabelContext } from '../../foundation/base/links.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useNarrowViewport } from '../../foundation/base/sizes.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { StickyStateContext } from '../container/use-sticky-header.ts';
import type { HeaderProps } from './Header.tsx';
import { HeaderDescription } from './HeaderDescription.tsx';
import styles from './header.module.css';

interface HeaderCoreProps extends HeaderProps, InternalProps {
  /** Keeps the actions beside the title, however little room there is. */
  __disableActionsWrapping?: boolean;
}

export function HeaderCore({
  __internalRootRef,
  __disableActionsWrapping,
  variant = 'h2',
  headingTagOverride,
  children,
  counter,
  description,
  info,
  actions,
  ...props
}: HeaderCoreProps) {
  // The sticky variant is no tag name, so it becomes h1. The override changes the element but not
  // the look: h1 with an override of h2 is an h2 element drawn as h1, and its text is then marked
  // as the name of a sub-step.
  const Heading = headingTagOverride ?? (variant === 'qorui-h1-sticky' ? 'h1' : variant);
  const look = useLook(variant);
  const isRefresh = isVisualRefreshTheme();
  const headingId = useGeneratedId('heading');
  const { assignId } = useContext(CollectionLabelContext);
  // A surrounding collection learns the id before the browser paints; without one, nothing
  // happens. If assignId returns a function, React runs it as the cleanup.
  useLayoutEffect(() => assignId?.(headingId), [assignId, headingId]);

  // Pairs the base class of a part with the one for its look: 'title' drawn as h2 gets the classes
  // for 'title' and 'title-variant-h2'. A key that the stylesheet lacks is undefined, and clsx
  // drops it.
  const classes = (key: HeaderPart) => clsx(styles[key], styles[`${key}-variant-${look}`]);
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(
        props.className,
        classes('root'),
        isRefresh && styles.refresh,
        !actions && styles['root-no-actions'],
        description && styles['root-has-description'],
      )}
    >
      <div
        className={clsx(
          classes('main'),
          isRefresh && styles.refresh,
          __disableActionsWrapping && styles['no-wrap'],
        )}
      >
        <div className={clsx(classes('title'), isRefresh && styles.refresh)}>
          <Heading className={classes('heading')}>
            <span
              id={headingId}
              className={classes('heading-text')}
              {...(Heading === 'h2' && { [FunnelKeyAttribute]: SubStepNameKey })}
            >
              {children}
            </span>
            {counter != null && <span className={styles.counter}> {counter}</span>}
          </Heading>
          {info && (
            <InfoLinkLabelContext value={headingId}>
              {/* Text that is copied has a blank here. */}
              <span className={styles['virtual-space']}> &nbsp;</span>
              <span className={styles.info}>{info}</span>
            </InfoLinkLabelContext>
          )}
        </div>
        {actions && (
          <div
            className={clsx(
              classes('actions'),
              isRefresh && styles.refresh,
              !__disableActionsWrapping && styles['actions-centered'],
            )}
          >
            {actions}
          </div>
        )}
      </div>
      <HeaderDescription variantOverride={look}>{description}</HeaderDescription>
    </div>
  );
}

/**
 * The parts that are styled by look. The counter and the info link have one class each, whatever
 * the look.
 */
type HeaderPart = 'root' | 'main' | 'title' | 'heading' | 'heading-text' | 'actions';

/** Which variant it is drawn as: a sticky page heading shrinks once content has gone under it. */
function useLook(variant: NonNullable<HeaderProps['variant']>) {
  // Both hooks run before the early return, because React needs the same hooks in every render
  // even if the variant changes.
  const { isStuck } = useContext(StickyStateContext);
  const isNarrow = useNarrowViewport();
  if (variant !== 'qorui-h1-sticky') return variant;
  // Outside the visual refresh it is h2 throughout. Within it, stuck on a wide viewport gives
  // !(true && true), so h2; stuck on a narrow one gives !(true && false), so it stays h1.
  return isVisualRefreshTheme() && !(isStuck && !isNarrow) ? 'h1' : 'h2';
}
