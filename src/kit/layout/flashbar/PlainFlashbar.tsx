/*
 * Renders the messages as a list in which each one enters and leaves through a transition.
 * useFlashbarItems supplies the root attributes, the texts and the motion flags. TransitionGroup
 * keeps a removed message mounted until its exit has ended, and PhasedTransition hands the current
 * phase and a ref on to FlashCore.
 */
import clsx from 'clsx';
import { TransitionGroup } from 'react-transition-group';
import { PhasedTransition } from '../../foundation/base/transition.tsx';
import type { FlashbarProps } from './Flashbar.tsx';
import { FlashCore } from './FlashCore.tsx';
import styles from './flashbar.module.css';
import { useFlashbarItems } from './use-flashbar-items.ts';

/** How long, in ms, the messages below get to make room for a new one. */
const FlashEnterDelay = 115;

/** All messages, one below the other. */
export function PlainFlashbar(props: FlashbarProps) {
  const { rootProps, strings, ...flashbar } = useFlashbarItems(props);
  const hasMotion = flashbar.isVisualRefresh && !flashbar.isReducedMotion;
  // Without ids the index is the key: if the first of three messages goes, key 2 vanishes and the
  // last one would seem to leave. One item without an id therefore stops the transitions of the
  // whole list.
  const isAnimated = hasMotion && flashbar.allItemsHaveId;
  return (
    <div {...rootProps}>
      <TransitionGroup
        component="ul"
        className={styles['flash-list']}
        aria-label={strings.ariaLabel}
        enter={isAnimated}
        exit={isAnimated}
      >
        {props.items.map((item, index) => (
          <PhasedTransition
            key={item.id ?? index}
            transitionChangeDelay={{ entering: FlashEnterDelay }}
          >
            {(phase, ref) => (
              <li className={styles['flash-list-item']}>
                <FlashCore
                  {...item}
                  ref={ref}
                  className={clsx(
                    hasMotion && styles['flash-with-motion'],
                    flashbar.isVisualRefresh && styles['flash-refresh'],
                  )}
                  transitionState={phase}
                  i18nStrings={strings}
                />
              </li>
            )}
          </PhasedTransition>
        ))}
      </TransitionGroup>
    </div>
  );
}
