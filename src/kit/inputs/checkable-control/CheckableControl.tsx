import clsx from 'clsx';
import {
  type ComponentPropsWithoutRef,
  type ReactNode,
  type Ref,
  type RefObject,
  useLayoutEffect,
} from 'react';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import styles from './checkable-control.module.css';
import { takeControlPress } from './control-press.ts';

/** What the frame gives to the native input. */
interface NativeControlAttributes {
  id: string;
  className: string | undefined;
  checked: boolean;
  disabled: boolean | undefined;
  'aria-label': string | undefined;
  'aria-labelledby': string | undefined;
  'aria-describedby': string | undefined;
  'aria-controls': string | undefined;
  onChange: () => void;
}

interface CheckableControlProps extends Omit<ComponentPropsWithoutRef<'span'>, 'onClick'> {
  ref?: Ref<HTMLElement>;
  /** The native input. */
  controlRef: RefObject<HTMLInputElement | null>;
  controlId?: string;
  controlClassName?: string;
  outlineClassName?: string;
  /** Draws the focus ring though the focus is elsewhere. */
  showOutline?: boolean;
  checked: boolean;
  disabled?: boolean;
  nativeControl: (attributes: NativeControlAttributes) => ReactNode;
  /** The mark that is seen: a box, a circle, a switch. */
  styledControl: ReactNode;
  label?: ReactNode;
  description?: ReactNode;
  descriptionBottomPadding?: boolean;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  ariaControls?: string;
  /** A press on the mark or on its texts, and whatever the keys do to the native input. */
  onClick?: () => void;
}

/**
 * Lays a native input, itself unseen, over a drawn mark, with a label and a description beside them.
 * The label is no native one: that would click a second time, on the input.
 */
export function CheckableControl({
  controlRef,
  controlId: givenId,
  controlClassName,
  outlineClassName,
  showOutline,
  checked,
  disabled,
  nativeControl,
  styledControl,
  label,
  description,
  descriptionBottomPadding,
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
  ariaControls,
  onClick,
  className,
  ...rootProps
}: CheckableControlProps) {
  const generatedId = useGeneratedId();
  const controlId = givenId ?? generatedId;
  const labelId = label ? `${controlId}-label` : undefined;
  const descriptionId = description ? `${controlId}-description` : undefined;
  // A form's reset brings this back: what the owner has, and not what he began with.
  useLayoutEffect(() => {
    if (controlRef.current) controlRef.current.defaultChecked = checked;
  }, [controlRef, checked]);
  return (
    <span {...rootProps} className={clsx(styles.wrapper, className)}>
      {/* biome-ignore lint/a11y: the keys go to the native input, whose click arrives here */}
      <span
        className={styles['label-wrapper']}
        aria-disabled={disabled || undefined}
        onClick={(press) => takeControlPress(press, controlRef.current) && onClick?.()}
      >
        <span className={clsx(styles.control, controlClassName)}>
          {styledControl}
          {nativeControl({
            id: controlId,
            className: styles['native-input'],
            checked,
            disabled,
            'aria-label': ariaLabel,
            'aria-labelledby':
              joinTexts([ariaLabel ? undefined : labelId, ariaLabelledby]) || undefined,
            'aria-describedby': joinTexts([ariaDescribedby, descriptionId]) || undefined,
            'aria-controls': ariaControls,
            // The click says it all.
            onChange: () => {},
          })}
          <span
            className={clsx(
              styles.outline,
              outlineClassName,
              showOutline && styles['show-outline'],
            )}
          />
        </span>
        <span className={clsx(styles.content, !label && !description && styles['empty-content'])}>
          {label && (
            <span id={labelId} className={clsx(styles.label, disabled && styles['label-disabled'])}>
              {label}
            </span>
          )}
          {description && (
            <span
              id={descriptionId}
              className={clsx(
                styles.description,
                disabled && styles['description-disabled'],
                descriptionBottomPadding && styles['description-bottom-padding'],
              )}
            >
              {description}
            </span>
          )}
        </span>
      </span>
    </span>
  );
}
