/*
 * Decides what the closed field shows of the choice and how the button is named, and leaves the
 * button itself to `ButtonTrigger`. The content is picked in order: the placeholder if there is
 * nothing to show, then tokens, then the whole option, and otherwise just its label. The content
 * carries an id, so that the button's name can include the current choice.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { DropdownOption } from '../options/DropdownOption.tsx';
import type { SelectOption } from '../options/option-model.ts';
import { ButtonTrigger, type ButtonTriggerProps } from './ButtonTrigger.tsx';
import styles from './select-trigger.module.css';

/** What the field shows of the choice; "placeholder" shows nothing of it. */
export type SelectTriggerVariant = 'label' | 'option' | 'placeholder' | 'tokens';

interface SelectTriggerProps extends FieldAttributes {
  /**
   * The handlers and the ref that come from the select's state. They are spread first, so the
   * props named after them win.
   */
  triggerProps: ButtonTriggerProps;
  selectedOptions: readonly SelectOption[];
  triggerVariant: SelectTriggerVariant;
  placeholder?: string;
  inFilteringToken?: boolean;
  isOpen: boolean;
  disabled?: boolean;
}

/** The field of a select: it shows the choice and opens the list. */
export function SelectTrigger({
  triggerProps,
  selectedOptions,
  triggerVariant,
  placeholder,
  inFilteringToken,
  isOpen,
  disabled,
  controlId,
  invalid,
  ariaLabelledby,
  ariaDescribedby,
}: SelectTriggerProps) {
  const contentId = useGeneratedId('trigger-content-');
  // For "placeholder" the choice is dropped here, which sends the content down the same way as an
  // empty selection.
  const [selectedOption] = triggerVariant === 'placeholder' ? [] : selectedOptions;
  // With nothing chosen the "tokens" variant shows the placeholder and is named like the other
  // variants.
  const showsTokens = triggerVariant === 'tokens' && !!selectedOption;

  const renderContent = (): ReactNode => {
    if (!selectedOption) {
      return (
        <span
          id={contentId}
          className={clsx(styles.placeholder, styles.trigger)}
          aria-disabled="true"
        >
          {placeholder}
        </span>
      );
    }
    if (showsTokens) {
      return <InlineTokens {...{ contentId, selectedOptions, placeholder, disabled }} />;
    }
    // The field's `disabled` replaces the option's own, so a chosen option that is disabled in the
    // list still looks normal in an enabled field.
    if (triggerVariant === 'option') {
      return (
        <DropdownOption id={contentId} option={{ ...selectedOption, disabled }} triggerVariant />
      );
    }
    return (
      <span id={contentId} className={styles.trigger}>
        {selectedOption.label || selectedOption.value}
      </span>
    );
  };

  // The name is the label followed by the content, such as "Site Apricot". With tokens it is the
  // label alone, and without a label the attribute is left out and the button is named by what it
  // contains.
  return (
    <ButtonTrigger
      {...triggerProps}
      id={controlId}
      pressed={isOpen}
      {...{ disabled, invalid, inFilteringToken, ariaDescribedby }}
      inlineTokens={triggerVariant === 'tokens'}
      ariaLabelledby={
        showsTokens ? ariaLabelledby || undefined : joinTexts([ariaLabelledby, contentId])
      }
    >
      {renderContent()}
    </ButtonTrigger>
  );
}

interface InlineTokensProps {
  contentId: string;
  selectedOptions: readonly SelectOption[];
  placeholder: string | undefined;
  disabled: boolean | undefined;
}

/** The labels of all that is chosen, on one line, and how many they are. */
function InlineTokens({ contentId, selectedOptions, placeholder, disabled }: InlineTokensProps) {
  // The counter holds the placeholder too: with "Choose" and two options its text is "Choose(2)".
  // The class on the placeholder hides it from view.
  return (
    <span
      className={clsx(
        styles['inline-token-trigger'],
        disabled && styles['inline-token-trigger--disabled'],
        isVisualRefreshTheme() && styles['visual-refresh'],
      )}
    >
      <span className={styles['inline-token-list']}>
        {selectedOptions.map((option) => (
          <span key={option.value} className={styles['inline-token']}>
            {option.label}
          </span>
        ))}
      </span>
      <span id={contentId} className={styles['inline-token-counter']}>
        <span className={styles['inline-token-hidden-placeholder']}>{placeholder}</span>(
        {selectedOptions.length})
      </span>
    </span>
  );
}
