/*
 * Draws the row that opens and closes a section, in one of three shapes: a navigation row with a
 * small button, a text header with a heading or box header, or a row that is a button as a whole.
 * State, ids and handlers come from the caller. In each shape a single element carries the toggle
 * handlers, since events bubble and a second one would toggle back at once.
 */
import clsx from 'clsx';
import type { DOMAttributes, ReactNode } from 'react';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { HeaderCore } from '../header/HeaderCore.tsx';
import { HeaderDescription } from '../header/HeaderDescription.tsx';
import type { ExpandableSectionProps } from './ExpandableSection.tsx';
import styles from './expandable-section.module.css';

/**
 * "stacked" is missing because the caller turns it into "container" before it gets here.
 */
type Look = 'default' | 'footer' | 'container' | 'navigation';

interface ExpandableSectionHeaderProps
  extends Pick<
    ExpandableSectionProps,
    | 'headerText'
    | 'header'
    | 'headerCounter'
    | 'headerDescription'
    | 'headerInfo'
    | 'headerActions'
    | 'headingTagOverride'
    | 'headerAriaLabel'
  > {
  variant: Look;
  className: string;
  expanded: boolean;
  /**
   * Set on the element whose text names the section: the row in the navigation and whole-row
   * shapes, just the text in the text header.
   */
  triggerId: string;
  /**
   * Set on the description, which the text header alone renders.
   */
  descriptionId: string;
  ariaControls: string;
  toggleHandlers: Pick<DOMAttributes<HTMLElement>, 'onClick' | 'onKeyDown' | 'onKeyUp'>;
}

/**
 * The caller asks this too before it points the content at the description: a navigation header
 * renders none, and the reference would lead nowhere.
 */
export const supportsHeaderDescription = (variant: Look) => variant !== 'navigation';

/**
 * The order of the checks matters. "navigation" comes first, as it takes either `headerText` or
 * `header`; for the other variants `headerText` wins when both are given.
 */
export function ExpandableSectionHeader(props: ExpandableSectionHeaderProps) {
  const { variant, expanded } = props;
  // Handed on after the spread props, so it replaces the caller's class there, which is already
  // part of it.
  const className = clsx(
    props.className,
    styles.wrapper,
    styles[`wrapper-${variant}`],
    expanded && styles['wrapper-expanded'],
  );
  if (variant === 'navigation') return <ExpandableNavigationHeader {...props} {...{ className }} />;
  if (props.headerText) return <ExpandableTextHeader {...props} {...{ className }} />;
  return <ExpandableDeprecatedHeader {...props} {...{ className }} />;
}

/** Only the icon toggles: the text may be a link. */
function ExpandableNavigationHeader(props: ExpandableSectionHeaderProps) {
  const { triggerId, headerAriaLabel } = props;
  // The button is a native one, for which the browser turns Enter and Space into clicks. It
  // therefore gets `onClick` alone: with the key handlers as well, one key press would toggle
  // twice. Its name comes from the whole row, because the button itself holds just an icon.
  return (
    <div id={triggerId} className={clsx(props.className, styles['click-target'])}>
      <button
        type="button"
        className={clsx(styles['icon-container'], styles['expand-button'])}
        aria-labelledby={headerAriaLabel ? undefined : triggerId}
        aria-label={headerAriaLabel}
        aria-controls={props.ariaControls}
        aria-expanded={props.expanded}
        onClick={props.toggleHandlers.onClick}
      >
        <Caret {...props} />
      </button>
      {props.headerText ?? props.header}
    </div>
  );
}

/**
 * The id sits on the button itself, so its own text names the content. It is not a native button,
 * so it needs the key handlers along with the click.
 */
function ExpandableDeprecatedHeader(props: ExpandableSectionHeaderProps) {
  return (
    <div
      {...buttonAttributes(props)}
      {...props.toggleHandlers}
      id={props.triggerId}
      className={clsx(
        props.className,
        styles['expand-button'],
        styles['click-target'],
        styles['header-deprecated'],
        styles.focusable,
        props.expanded && styles.expanded,
      )}
    >
      <CaretBox {...props} />
      {props.header}
    </div>
  );
}

/**
 * The element with the button role and the one with the handlers can differ. Focus stays on the
 * button in each case, and its clicks and keys bubble up to whichever ancestor listens.
 */
function ExpandableTextHeader(props: ExpandableSectionHeaderProps) {
  const { variant, className, triggerId, descriptionId, headerAriaLabel, toggleHandlers } = props;
  const description = props.headerDescription && (
    <span id={descriptionId} className={styles.description}>
      {props.headerDescription}
    </span>
  );

  // What else can be clicked must not toggle, and a description may be selected.
  const isContainer = variant === 'container';
  // Picks the largest area that is free of other uses. A box with an "Edit" action gives 'button',
  // so a click on "Edit" or on the description does nothing here. A default section with a
  // description gives 'heading', which leaves the description out. A box with just a description
  // or a counter gives 'header', and a click on those toggles too.
  const target =
    isContainer && (props.headerInfo || props.headerActions)
      ? 'button'
      : !isContainer && description
        ? 'heading'
        : 'header';
  // Gives false for the parts that are not the target, and spreading false adds no attributes.
  const targetHandlers = (part: typeof target) => part === target && toggleHandlers;
  const targetClass = (part: typeof target) => part === target && styles['click-target'];

  // `aria-labelledby` takes precedence over `aria-label`, so it is left out when the owner has
  // given a label.
  const attributes = {
    ...buttonAttributes(props),
    'aria-labelledby': !headerAriaLabel && description ? triggerId : undefined,
    'aria-describedby': description ? descriptionId : undefined,
  };
  const button = (
    <span
      {...attributes}
      {...targetHandlers('button')}
      className={clsx(
        styles['expand-button'],
        styles[isContainer ? 'header-container-button' : 'header-button'],
        targetClass('button'),
      )}
    >
      <CaretBox {...props} />
      <span id={triggerId} className={styles['header-text']}>
        {props.headerText}
      </span>
    </span>
  );

  // Outside a box there is no heading unless the owner names a tag; a div is used then. The
  // description is placed after this element, which keeps it out of the heading's text.
  const Heading = props.headingTagOverride ?? 'div';
  return (
    <div {...targetHandlers('header')} className={clsx(className, targetClass('header'))}>
      {isContainer ? (
        <HeaderCore
          variant="h2"
          headingTagOverride={props.headingTagOverride}
          description={description}
          counter={props.headerCounter}
          info={props.headerInfo}
          actions={props.headerActions}
        >
          {button}
        </HeaderCore>
      ) : (
        <>
          <Heading
            {...targetHandlers('heading')}
            className={clsx(styles['header-wrapper'], targetClass('heading'))}
          >
            {button}
          </Heading>
          <HeaderDescription variantOverride="h3">{description}</HeaderDescription>
        </>
      )}
    </div>
  );
}

/** No native button: it stands in a heading, and breaks over lines as one. */
const buttonAttributes = (props: ExpandableSectionHeaderProps) => ({
  role: 'button',
  tabIndex: 0,
  'aria-label': props.headerAriaLabel,
  'aria-controls': props.ariaControls,
  'aria-expanded': props.expanded,
});

/**
 * The navigation header uses the bare caret instead, since its button already has the icon
 * container's class.
 */
function CaretBox(props: ExpandableSectionHeaderProps): ReactNode {
  return (
    <span
      className={clsx(
        styles['icon-container'],
        props.variant === 'container' && styles['icon-container-container'],
      )}
    >
      <Caret {...props} />
    </span>
  );
}

/**
 * The icon is the same open or closed; a class marks the difference.
 */
function Caret({ variant, expanded }: ExpandableSectionHeaderProps) {
  return (
    <IconCore
      name="caret-down-filled"
      size={variant === 'container' ? 'medium' : 'normal'}
      className={clsx(styles.icon, expanded && styles.expanded)}
    />
  );
}
