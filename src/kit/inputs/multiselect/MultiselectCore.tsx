/*
 * Joins a field that opens a list to a row of removable tokens beneath it. It keeps no choice of
 * its own: a press in the list and a dismissed token both work out a new array from
 * `selectedOptions` and emit it through `onChange`, and the display changes once the owner passes
 * that array back. A ref to the field is shared between the caller and the dismiss handler, which
 * needs it to move the focus.
 */
import { useRef } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import { combineRefs, type FocusHandle } from '../../foundation/base/refs.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import type { SelectOption } from '../options/option-model.ts';
import { ChoiceField } from '../select/ChoiceField.tsx';
import { TokenGroupCore } from '../token-group/TokenGroupCore.tsx';
import type { MultiselectProps } from './Multiselect.tsx';
import styles from './multiselect.module.css';
import { toggleOption } from './toggle-option.ts';

/**
 * One array for all renders, so a missing choice keeps the same identity; a literal in the
 * parameter list would be a new array each time.
 */
const noOptions: [] = [];

export function MultiselectCore({
  ref,
  selectedOptions = noOptions,
  keepOpen = true,
  inlineTokens = false,
  hideTokens = false,
  tokenLimit,
  deselectAriaLabel,
  i18nStrings,
  onChange,
  ...props
}: MultiselectProps & InternalProps) {
  const field = useRef<FocusHandle>(null);
  const strings = useComponentStrings('multiselect');
  const nameDismissButton = (option: SelectOption) =>
    strings('deselectAriaLabel', deselectAriaLabel?.(option), (format) =>
      format({ option__label: option.label ?? '' }),
    );
  // With `inlineTokens` the field itself shows the choice, so the row below stays away and nothing
  // is listed twice.
  const showsTokens = !hideTokens && !inlineTokens && selectedOptions.length > 0;
  return (
    <ChoiceField
      {...props}
      ref={combineRefs(ref, field)}
      componentName="Multiselect"
      isMultiple
      keepOpen={keepOpen}
      selectedOptions={selectedOptions}
      triggerVariant={inlineTokens ? 'tokens' : 'placeholder'}
      onChoose={(option, list) =>
        emitEvent(onChange, { selectedOptions: toggleOption(selectedOptions, option, list) })
      }
    >
      {showsTokens && (
        <TokenGroupCore
          className={styles.tokens}
          alignment="horizontal"
          limit={tokenLimit}
          disableOuterPadding
          i18nStrings={{
            limitShowMore: i18nStrings?.tokenLimitShowMore,
            limitShowFewer: i18nStrings?.tokenLimitShowFewer,
          }}
          items={selectedOptions.map((option) => ({
            ...option,
            label: option.label || option.value,
            disabled: props.disabled || option.disabled,
            dismissLabel: nameDismissButton(option),
          }))}
          onDismiss={({ detail }) => {
            // Goes by position, not by value: with three tokens and `itemIndex` 1, those at 0 and
            // 2 stay, even if one of them equals the removed one. An empty `rest` passes the
            // `every` below as well, so removing the last token also sends the focus to the field.
            const rest = selectedOptions.filter((_, index) => index !== detail.itemIndex);
            // Otherwise it goes on to the next token.
            if (rest.every((it) => it.disabled)) field.current?.focus();
            emitEvent(onChange, { selectedOptions: rest });
          }}
        />
      )}
    </ChoiceField>
  );
}
