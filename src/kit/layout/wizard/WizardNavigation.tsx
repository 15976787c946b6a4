/*
 * Lists the steps of a wizard and lets the user jump to those whose status permits it. The list
 * picks one of two link components by theme and gives every item the same callback, which turns
 * the status into a reason for the move or does nothing. One look builds a button out of an anchor
 * and handles mouse and keys itself; the other uses the library link for reachable steps and plain
 * text for the rest.
 */
import clsx from 'clsx';
import type { KeyboardEvent, MouseEvent } from 'react';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { OptionalMark } from './OptionalMark.tsx';
import type { WizardStrings } from './Wizard.tsx';
import styles from './wizard.module.css';
import type { WizardStep, WizardStepStatus, WizardSteps } from './wizard-steps.ts';

interface WizardNavigationProps {
  steps: WizardSteps;
  /**
   * Matched to the steps by index.
   */
  statuses: readonly WizardStepStatus[];
  /** There is no room for it. */
  isHidden: boolean;
  onNavigate: (stepIndex: number, reason: 'step' | 'skip') => void;
  strings: WizardStrings;
}

/** All steps. Those that can be gone to are links. */
export function WizardNavigation(props: WizardNavigationProps) {
  const { statuses, onNavigate, strings } = props;
  const isRefresh = isVisualRefreshTheme();
  // Both candidates are defined at module level, so the type stays the same between renders. A
  // component created here would be mounted anew each time, losing the focus.
  const NavigationLink = isRefresh ? WizardNavigationLinkRefresh : WizardNavigationLinkClassic;
  return (
    <nav
      aria-label={strings.navigationAriaLabel}
      className={clsx(
        styles.navigation,
        props.isHidden && styles.hidden,
        isRefresh && styles.refresh,
      )}
    >
      <ul className={styles['navigation-list']}>
        {props.steps.map((step, index) => {
          // A step without a status counts as unvisited and cannot be followed.
          const status = statuses[index] ?? 'unvisited';
          return (
            <NavigationLink
              // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place in the row
              key={index}
              {...{ step, status, strings }}
              number={index + 1}
              onFollow={() => {
                // This is where unreachable steps are held back, since the anchor of the refreshed
                // look calls back for every status. "visited" moves as a choice in the list,
                // "next" as a skip; "active" and "unvisited" match neither line.
                if (status === 'visited') onNavigate(index, 'step');
                if (status === 'next') onNavigate(index, 'skip');
              }}
            />
          );
        })}
      </ul>
    </nav>
  );
}

interface NavigationLinkProps {
  step: WizardStep;
  status: WizardStepStatus;
  number: number;
  /** Does nothing for a step that cannot be gone to. */
  onFollow: () => void;
  strings: WizardStrings;
}

/**
 * Visited and next steps look the same; they differ only in the reason they report.
 */
const stateClasses = {
  active: styles.active,
  visited: styles.enabled,
  next: styles.enabled,
  unvisited: styles.disabled,
};

/**
 * React leaves out attributes that are undefined, so visited and next steps carry neither.
 */
const ariaOf = (status: WizardStepStatus) => ({
  'aria-current': status === 'active' ? ('step' as const) : undefined,
  'aria-disabled': status === 'unvisited' ? true : undefined,
});

function WizardNavigationLinkRefresh(props: NavigationLinkProps) {
  const { step, status, onFollow } = props;
  // Decides the tab stop only. An anchor without an href is not focusable by itself, so the other
  // steps are left out of the tab order.
  const isEnabled = status === 'visited' || status === 'next';
  const { enter, space } = KeyboardKeyCodes;
  // The anchor has no href, so the browser does not activate it by key; these handlers imitate a
  // native button.
  const handlers = {
    onClick: (click: MouseEvent) => {
      click.preventDefault();
      onFollow();
    },
    onKeyDown: (press: KeyboardEvent) => {
      // Keeps Space from scrolling the page. Enter acts on the press, while Space waits for its
      // release.
      if (press.keyCode === enter || press.keyCode === space) press.preventDefault();
      if (press.keyCode === enter) onFollow();
    },
    // A held Space repeats its press but is released once, so it follows once.
    onKeyUp: ({ keyCode }: KeyboardEvent) => keyCode === space && onFollow(),
  };
  return (
    <li className={stateClasses[status]}>
      <hr className={styles['step-line']} />
      <StepNumber {...props} />
      {/* biome-ignore lint/a11y/useSemanticElements: unlike a button it breaks over lines as text does */}
      <a
        {...ariaOf(status)}
        {...handlers}
        role="button"
        tabIndex={isEnabled ? 0 : undefined}
        className={clsx(
          styles['navigation-link'],
          status === 'active' && styles['navigation-link-active'],
          status === 'unvisited' && styles['navigation-link-disabled'],
        )}
      >
        <span className={styles.circle} />
        {step.title}
      </a>
    </li>
  );
}

function WizardNavigationLinkClassic(props: NavigationLinkProps) {
  const { step, status, onFollow } = props;
  // Steps that cannot be followed become a span, so they need no guard against clicks or keys.
  // Only they need the ARIA state, which is empty for the enabled ones.
  const isEnabled = status === 'visited' || status === 'next';
  return (
    <li className={stateClasses[status]}>
      <StepNumber {...props} />
      {isEnabled ? (
        <LinkCore
          variant="primary"
          className={styles['navigation-link']}
          onFollow={(event) => {
            // The step changes through the callback, so the link's own navigation is cancelled.
            event.preventDefault();
            onFollow();
          }}
        >
          {step.title}
        </LinkCore>
      ) : (
        <span
          {...ariaOf(status)}
          className={clsx(
            styles['navigation-link'],
            styles[status === 'active' ? 'navigation-link-active' : 'navigation-link-disabled'],
          )}
        >
          {step.title}
        </span>
      )}
    </li>
  );
}

/**
 * Without a label function the number is left out, but an optional step still gets its mark.
 */
function StepNumber({ step, number, strings }: NavigationLinkProps) {
  return (
    <BoxCore variant="small" display="block">
      {strings.stepNumberLabel?.(number)}
      {step.isOptional && <OptionalMark text={strings.optional} />}
    </BoxCore>
  );
}
