/*
 * Draws a button or, when there is an href, a link, both from the same attributes and the same
 * content. Clicks go through handleClick, which cancels them while the button is loading or
 * disabled, and otherwise tells onFollow (for plain clicks on a link), onClick and the click
 * observer, in that order. While loading, the button also counts itself in the funnel context and
 * can have its loading text announced.
 */
import clsx from 'clsx';
import {
  type ComponentPropsWithoutRef,
  type MouseEvent,
  type Ref,
  useContext,
  useEffect,
  useRef,
} from 'react';
import { FunnelValueAttribute } from '../analytics/funnel-attributes.ts';
import { FunnelContext } from '../analytics/funnel-contexts.ts';
import { useInteractionReport } from '../analytics/interaction-report.ts';
import { AriaLiveAnnouncer } from '../base/announcer.tsx';
import { ButtonClickObserverContext } from '../base/button-click-observer.ts';
import { emitCancelableEvent, isPlainPrimaryClick } from '../base/events.ts';
import { isNothing } from '../base/flatten-children.ts';
import { useGeneratedId } from '../base/ids.ts';
import { leadsNowhere, rejectScriptUrl } from '../base/links.ts';
import type { InternalProps } from '../base/public-component.ts';
import { combineRefs, useFocusForwarding } from '../base/refs.ts';
import { IconCore } from '../icon/IconCore.tsx';
import { SpinnerCore } from '../spinner/SpinnerCore.tsx';
import type { ButtonProps } from './Button.tsx';
import styles from './button.module.css';

export type ButtonVariant =
  | NonNullable<ButtonProps['variant']>
  | 'inline-link'
  | 'flashbar-icon'
  | 'modal-dismiss'
  | 'breadcrumb-group'
  | 'menu-trigger';

type NativeButtonProps = ComponentPropsWithoutRef<'button'>;

/**
 * The native props leave out the names that ButtonProps has, so its types win where both know a
 * name. The variant is taken out first because an interface can't widen a property that it
 * inherits.
 */
export interface ButtonCoreProps
  extends Omit<ButtonProps, 'variant'>,
    InternalProps,
    Omit<NativeButtonProps, keyof ButtonProps> {
  variant?: ButtonVariant;
  /** A dot on the icon. */
  badge?: boolean;
  __iconClass?: string;
  __nativeAttributes?: NativeButtonProps & { [attribute: `data-${string}`]: unknown };
  /** Looks pressed while the menu that it opens is shown. */
  __activated?: boolean;
}

/**
 * Children of these variants are not drawn even when given, so the name must come from elsewhere,
 * such as ariaLabel.
 */
const iconOnlyVariants: ButtonVariant[] = ['icon', 'inline-icon', 'flashbar-icon', 'modal-dismiss'];

export function ButtonCore({
  ref,
  children,
  variant = 'normal',
  iconName,
  iconUrl,
  iconSvg,
  iconAlt,
  iconAlign = 'left',
  loading = false,
  loadingText,
  disabled = false,
  wrapText = true,
  fullWidth,
  badge,
  href,
  target,
  rel,
  download,
  formAction = 'submit',
  ariaLabel,
  ariaDescribedby,
  ariaExpanded,
  onClick,
  onFollow,
  className,
  __iconClass,
  __nativeAttributes,
  __activated,
  __internalRootRef,
  ...props
}: ButtonCoreProps) {
  rejectScriptUrl('Button', href);
  // The caller's ref isn't attached to the element: it goes through useFocusForwarding, while
  // combineRefs below fills this ref and the internal root ref.
  const element = useRef<HTMLElement>(null);
  useFocusForwarding(ref, element);
  const funnelValue = useGeneratedId('button');
  const report = useInteractionReport(funnelValue);
  const clickObserver = useContext(ButtonClickObserverContext);
  useLoadingCount(loading);

  const isInteractive = !loading && !disabled;
  // A label of 0 still shows, but an empty string counts as no label and gets no span.
  const hasLabel = !isNothing(children) && children !== '' && !iconOnlyVariants.includes(variant);
  const iconSide = variant === 'icon' || variant === 'inline-icon' ? 'left' : iconAlign;

  const handleClick = (click: MouseEvent<HTMLElement>) => {
    // A loading button isn't natively disabled and a link can't be, so without this the browser
    // would still submit the form or follow the href.
    if (!isInteractive) return click.preventDefault();
    // A click with Shift, for example, skips this block and leaves the href to the browser, yet
    // still reaches onClick.
    if (href && isPlainPrimaryClick(click)) {
      emitCancelableEvent(onFollow, { href, target }, click);
      if (iconName === 'external' || target === '_blank') report('externalLinkInteracted');
    }
    const { button, altKey, ctrlKey, metaKey, shiftKey } = click;
    emitCancelableEvent(onClick, { button, altKey, ctrlKey, metaKey, shiftKey }, click);
    // Such a link is drawn with "#" as its href, which would otherwise scroll the page to its top.
    if (leadsNowhere(href)) click.preventDefault();
    // The observer is told last, and also when a handler has prevented the click.
    clickObserver.onClick({ variant });
  };

  // Later keys win: __nativeAttributes can replace what is in props, but not the ref, class, label
  // or click handler set after it.
  const attributes = {
    ...props,
    ...__nativeAttributes,
    [FunnelValueAttribute]: funnelValue,
    ref: combineRefs(element, __internalRootRef),
    'aria-label': ariaLabel,
    'aria-describedby': ariaDescribedby,
    'aria-expanded': ariaExpanded,
    title: ariaLabel,
    className: clsx(
      className,
      styles.button,
      styles[`variant-${variant}`],
      !isInteractive && styles.disabled,
      !wrapText && styles['button-no-wrap'],
      !hasLabel && styles['button-no-text'],
      __activated && styles['is-activated'],
      hasLabel && fullWidth && styles['full-width'],
    ),
    onClick: handleClick,
  };

  const hasIcon = Boolean(iconName || iconUrl || iconSvg);
  const icon = hasIcon && (
    <IconCore
      className={clsx(styles.icon, styles[`icon-${iconSide}`], __iconClass)}
      name={iconName}
      url={iconUrl}
      svg={iconSvg}
      alt={iconAlt}
      badge={badge}
      size={variant === 'modal-dismiss' ? 'medium' : 'normal'}
    />
  );
  // The spinner takes the place of a left icon, while an icon on the right stays.
  const content = (
    <>
      {loading && <SpinnerCore className={clsx(styles.icon, styles['icon-left'])} />}
      {!loading && iconSide === 'left' && icon}
      {hasLabel && <span className={styles.content}>{children}</span>}
      {iconSide === 'right' && icon}
    </>
  );

  // A natively disabled button can't hold the focus, so loading alone sets only aria-disabled. A
  // link has no disabled attribute, hence its negative tabIndex and aria-disabled in both states.
  return (
    <>
      {href ? (
        <a
          {...(attributes as ComponentPropsWithoutRef<'a'> & { ref?: Ref<HTMLAnchorElement> })}
          href={leadsNowhere(href) ? '#' : href}
          target={target}
          rel={rel ?? (target === '_blank' ? 'noopener noreferrer' : undefined)}
          download={download}
          tabIndex={isInteractive ? attributes.tabIndex : -1}
          aria-disabled={isInteractive ? undefined : true}
        >
          {content}
        </a>
      ) : (
        <button
          {...attributes}
          type={formAction === 'none' ? 'button' : 'submit'}
          disabled={disabled}
          aria-disabled={loading && !disabled ? true : undefined}
        >
          {content}
        </button>
      )}
      {loading && loadingText && <AriaLiveAnnouncer>{loadingText}</AriaLiveAnnouncer>}
    </>
  );
}

/** A form that is still loading something doesn't count as finished. */
function useLoadingCount(loading: boolean) {
  const { loadingButtonCount } = useContext(FunnelContext);
  useEffect(() => {
    if (!loading) return;
    // The counter is shared through the context, so each increase needs its decrease. The cleanup
    // runs when loading ends and also when the button is removed while loading: two loading
    // buttons give 2, and 1 once either is done.
    loadingButtonCount.current++;
    return () => {
      loadingButtonCount.current--;
    };
  }, [loading, loadingButtonCount]);
}
