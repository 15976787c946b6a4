import { useState } from 'react';
import { useMobileView } from '../../core/store/hooks.ts';
import { emitEvent } from '../../kit/foundation/base/events.ts';
import { pickRootAttributes } from '../../kit/foundation/base/public-component.ts';
import { Autosuggest, type AutosuggestProps, type SelectOption } from '../../kit/index.ts';
import { MobileAutosuggest } from './MobileAutosuggest.tsx';
import { SelectedOptionBox } from './SelectedOptionBox.tsx';

export interface SelectedOptionFieldProps extends AutosuggestProps {
  /** Makes the field a mere read-out of this choice. */
  shownOption?: Pick<SelectOption, 'label' | 'description'>;
}

/** A field with suggestions. On phones the one taken stands there in full, until it is cleared. */
export function SelectedOptionField({ shownOption, ...props }: SelectedOptionFieldProps) {
  const isMobile = useMobileView();
  /** Null once cleared: then the user goes on typing. */
  const [choice, setChoice] = useState<SelectOption | null>();

  if (shownOption && !isMobile) {
    return <Autosuggest value={shownOption.label} {...props} readOnly onChange={() => {}} />;
  }
  if (shownOption) return <SelectedOptionBox {...pickRootAttributes(props)} option={shownOption} />;

  if (isMobile && choice && choice.value === props.value) {
    return (
      <SelectedOptionBox
        {...pickRootAttributes(props)}
        option={choice}
        clearAriaLabel={props.clearAriaLabel}
        onClear={() => {
          setChoice(null);
          emitEvent(props.onChange, { value: '' });
        }}
      />
    );
  }
  const Field = isMobile ? MobileAutosuggest : Autosuggest;
  return (
    <Field
      {...props}
      autoFocus={props.autoFocus || choice === null}
      onSelect={(event) => {
        setChoice(event.detail.selectedOption);
        props.onSelect?.(event);
      }}
    />
  );
}
