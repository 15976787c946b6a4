/*
 * Joins the open state of a section with its header and its content. A click or key on the header
 * runs through the handlers made here, which flip the state and tell the owner, and the new state
 * then flows down to the box, the header and the content. One generated id ties the parts together
 * for assistive technology. The content is rendered even while closed, so what a user typed into
 * it survives.
 */
import clsx from 'clsx';
import { type KeyboardEvent, type MouseEvent, useRef } from 'react';
import { CSSTransition } from 'react-transition-group';
import { usePropOrLocalState } from '../../foundation/base/controllable.ts';
import { emitEvent } from '../../foundation/base/events.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { isPressInside } from '../../foundation/base/presses.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import type { ExpandableSectionProps } from './ExpandableSection.tsx';
import { ExpandableSectionContainer } from './ExpandableSectionContainer.tsx';
import { ExpandableSectionHeader, supportsHeaderDescription } from './ExpandableSectionHeader.tsx';
import styles from './expandable-section.module.css';

export function ExpandableSectionCore({
  __internalRootRef,
  variant = 'default',
  expanded,
  defaultExpanded = false,
  onChange,
  headerText,
  header,
  headerCounter,
  headerDescription,
  headerInfo,
  headerActions,
  headingTagOverride,
  headerAriaLabel,
  disableContentPaddings,
  children,
  ...props
}: ExpandableSectionProps & InternalProps) {
  // The plain id belongs to the content, which the header's button points to with `aria-controls`.
  // The two derived ids go the other way: the header places them, and the content is named and
  // described by them.
  const id = useGeneratedId();
  const triggerId = `${id}-trigger`;
  const descriptionId = `${id}-description`;
  const [isExpanded, setIsExpanded] = usePropOrLocalState(expanded, onChange, defaultExpanded, {
    componentName: 'ExpandableSection',
    controlledProp: 'expanded',
    changeHandler: 'onChange',
  });
  // Both calls work from the state of this render. If the owner holds `expanded` at false, nothing
  // flips, and two clicks report true both times rather than true and then false.
  const toggleHandlers = useToggleHandlers(() => {
    setIsExpanded(!isExpanded);
    emitEvent(onChange, { expanded: !isExpanded });
  });

  // Stacked sections differ by their box alone.
  const look = variant === 'stacked' ? 'container' : variant;
  // Handed to CSSTransition as `nodeRef` and set on the same div, so the transition finds its
  // element through it. The enter class is there for 30 ms after opening; closing has no class of
  // its own, and a section that starts open skips it.
  const content = useRef<HTMLDivElement>(null);
  return (
    <ExpandableSectionContainer
      {...pickRootAttributes(props)}
      __internalRootRef={__internalRootRef}
      className={clsx(props.className, styles.root)}
      variant={variant}
      expanded={isExpanded}
      disableContentPaddings={disableContentPaddings}
      header={
        <ExpandableSectionHeader
          {...{ headerText, header, headerCounter, headerDescription, headerInfo, headerActions }}
          {...{ headingTagOverride, headerAriaLabel, triggerId, descriptionId, toggleHandlers }}
          variant={look}
          expanded={isExpanded}
          ariaControls={id}
          className={clsx(styles.header, styles[`header-${look}`])}
        />
      }
    >
      <CSSTransition
        in={isExpanded}
        timeout={30}
        classNames={{ enter: styles['content-enter'] }}
        nodeRef={content}
      >
        {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for form fields */}
        <div
          ref={content}
          id={id}
          role="group"
          aria-label={headerAriaLabel}
          aria-labelledby={headerAriaLabel ? undefined : triggerId}
          aria-describedby={
            headerDescription && supportsHeaderDescription(look) ? descriptionId : undefined
          }
          className={clsx(
            styles.content,
            styles[`content-${look}`],
            isExpanded && styles['content-expanded'],
          )}
        >
          {children}
        </div>
      </CSSTransition>
    </ExpandableSectionContainer>
  );
}

/** For an element that isn't a native button. */
function useToggleHandlers(toggle: () => void) {
  // The key that went down on this element and is not released yet. It is a ref because no output
  // depends on it. A held key repeats its keydown, which merely stores the same code again, so it
  // toggles once, on release.
  const pressedKey = useRef<number>(undefined);
  return {
    onClick: (click: MouseEvent) => isPressInside(click) && toggle(),
    onKeyDown: (press: KeyboardEvent) => {
      if (!isPressInside(press)) return;
      pressedKey.current = press.keyCode;
      // Or the page would scroll.
      if (press.keyCode === KeyboardKeyCodes.space) press.preventDefault();
    },
    onKeyUp: ({ keyCode }: KeyboardEvent) => {
      // The key may have gone down elsewhere: to close a dialog that gave the focus back here.
      const isPress = keyCode === pressedKey.current;
      // Forgotten with every release, so that a later keyup counts only after a keydown of its
      // own.
      pressedKey.current = undefined;
      const { enter, space } = KeyboardKeyCodes;
      if (isPress && (keyCode === enter || keyCode === space)) toggle();
    },
  };
}
