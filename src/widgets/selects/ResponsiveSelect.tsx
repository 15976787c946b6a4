/*
 * Offers one choice from a list, as the kit's select or, on phones, as a button that opens a
 * sheet. Both variants get the same props, with the choice and the change handler replaced by
 * those of `useChoice`. A pick is stored first and then reported, so the field shows it even if
 * the parent never passes it back. A different `selectedOption` from the parent overrides the
 * stored pick.
 */
import clsx from 'clsx';
import { useId, useImperativeHandle, useRef, useState } from 'react';
import { focusElement } from '../../core/platform/platform.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { emitEvent } from '../../kit/foundation/base/events.ts';
import { pickRootAttributes } from '../../kit/foundation/base/public-component.ts';
import { Icon, Select, type SelectProps, useFormFieldContext } from '../../kit/index.ts';
import { UnstyledBlockButton } from '../buttons/UnstyledButton.tsx';
import {
  FullscreenOptionList,
  type SheetOption,
  type SheetOptionGroup,
} from './FullscreenOptionList.tsx';
import styles from './responsive-select.module.css';

/**
 * An array of one kind or the other, never mixed: the check below looks at the first entry alone.
 */
type Options = readonly SheetOption[] | readonly SheetOptionGroup[];

export interface ResponsiveSelectProps extends Omit<SelectProps, 'options'> {
  /** Either all in groups, or none. */
  options?: Options;
  /** False shows the kit's select on phones, too. */
  responsive?: boolean;
  /** Shown on phones while the field is disabled and nothing is chosen. */
  na?: string;
}

/**
 * Chooses one option of a list, which phones show as a sheet. It remembers the choice by itself, for
 * as long as the list has it, and follows `selectedOption` when that changes.
 */
export function ResponsiveSelect({ responsive = true, na, ...props }: ResponsiveSelectProps) {
  const { options = noOptions, disabled, onChange } = props;
  const isMobile = useMobileView();
  const [selectedOption, choose] = useChoice(options, props.selectedOption ?? null);

  const select = {
    ...props,
    options,
    selectedOption,
    onChange: ((event) => {
      // A change that still arrives while the field is disabled is neither stored nor reported.
      if (disabled) return;
      choose(event.detail.selectedOption);
      onChange?.(event);
    }) satisfies SelectProps['onChange'],
  };
  return isMobile && responsive ? <SheetSelect {...select} na={na} /> : <Select {...select} />;
}

/**
 * One shared array, as `useChoice` compares options by identity: a new default on each render
 * would look like another list every time.
 */
const noOptions: Options = [];

/**
 * Remembers the option, the list it came from and the value the parent gave at that time. If the
 * parent gives "a" and the user picks "b", the option is "b" while `given` stays "a", so further
 * renders with "a" keep "b". Only when the parent gives another value than "a" does that one win.
 */
function useChoice(options: Options, given: SheetOption | null) {
  const [choice, setChoice] = useState({ option: given, options, given: given?.value });
  if (choice.given !== given?.value) {
    // Setting state while rendering makes React render again at once, before the old choice
    // reaches the screen. It compares values, not objects, so an equal option made anew neither
    // loops nor discards the pick.
    setChoice({ option: given, options, given: given?.value });
  }
  // Other options: the choice may bear another label there, or be none of them.
  const option = choice.options === options ? choice.option : findOption(options, choice.option);
  // Leaves `given` as it is, or the next render would take the parent's old value for a new one.
  // The current list is stored with the option, so no lookup is needed until the list changes.
  const choose = (chosen: SheetOption) => setChoice({ ...choice, option: chosen, options });
  return [option, choose] as const;
}

/**
 * Looks through all groups by `value` and returns the list's own option, or null if it is gone.
 * The result is not stored, so a choice that one list lacks shows again when a later one has it.
 */
function findOption(options: Options, wanted: SheetOption | null): SheetOption | null {
  const all = hasOptionGroups(options) ? options.flatMap((group) => group.options) : options;
  return (wanted && all.find(({ value }) => value === wanted.value)) ?? null;
}

/** The first one tells for all. */
function hasOptionGroups(options: Options): options is readonly SheetOptionGroup[] {
  // An empty array counts as a flat list, which both variants can take.
  return options[0] !== undefined && 'options' in options[0];
}

interface SheetSelectProps extends Omit<SelectProps, 'options'> {
  options: Options;
  na?: string;
}

function SheetSelect({ options, selectedOption, na, ref, ...props }: SheetSelectProps) {
  const { placeholder, disabled = false, ariaLabel, onChange } = props;
  const { controlId, ariaLabelledby, ariaDescribedby, invalid } = useFormFieldContext(props);
  const generatedId = useId();
  // The form field's id wins, so that its label belongs to this button.
  const triggerId = controlId ?? generatedId;
  // The shown text is part of the button's name, so a screen reader tells the choice along with
  // the label.
  const textId = `${triggerId}-text`;
  const [isOpen, setIsOpen] = useState(false);
  const trigger = useRef<HTMLButtonElement>(null);
  // Parents get an object with `focus` alone, not the button element.
  useImperativeHandle(ref, () => ({ focus: (how) => trigger.current?.focus(how) }), []);

  // Opens and closes the sheet. On closing, by a choice or without one, the focus returns to the
  // button it came from.
  const showOptions = (isShown: boolean) => {
    setIsOpen(isShown);
    if (!isShown) focusElement(trigger.current);
  };
  // An empty label falls back to the value. With nothing chosen it is null or undefined, which
  // lets `na` or the placeholder through.
  const label = selectedOption && (selectedOption.label || selectedOption.value);
  return (
    <>
      <UnstyledBlockButton
        {...pickRootAttributes(props)}
        ref={trigger}
        id={triggerId}
        className={clsx(styles.trigger, invalid && styles.invalid, props.className)}
        disabled={disabled}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        aria-label={ariaLabel}
        aria-labelledby={clsx(ariaLabelledby, ariaLabel && triggerId, textId)}
        aria-describedby={ariaDescribedby}
        onClick={() => showOptions(!isOpen)}
      >
        <span id={textId} className={clsx(styles.label, (!label || disabled) && styles.secondary)}>
          {label ?? (disabled && na ? na : placeholder)}
        </span>
        <Icon className={styles.caret} name={isOpen ? 'caret-up-filled' : 'caret-down-filled'} />
      </UnstyledBlockButton>
      {isOpen && (
        <FullscreenOptionList
          {...(hasOptionGroups(options) ? { optionGroups: options } : { options })}
          selectedOption={selectedOption}
          setSelectedOption={(option) => emitEvent(onChange, { selectedOption: option })}
          setShowOptions={showOptions}
        />
      )}
    </>
  );
}
