import { type Ref, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { type FocusHandle, useFocusForwarding } from '../../foundation/base/refs.ts';
import { InputCore, type InputCoreProps } from '../input/InputCore.tsx';
import { type MaskDefinition, MaskFormat } from './mask-format.ts';
import { useMask } from './use-mask.ts';

export interface MaskedInputProps extends Omit<InputCoreProps, 'ref'> {
  mask: MaskDefinition;
  autofix?: boolean;
  disableAutocompleteOnBlur?: boolean;
  ref?: Ref<FocusHandle>;
}

/** A text field that takes only what fits its mask. */
export function MaskedInput({
  ref,
  mask,
  autofix,
  disableAutocompleteOnBlur,
  value,
  onChange,
  onKeyDown,
  onBlur,
  ...props
}: MaskedInputProps) {
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  // A record, so that the same position places the caret again.
  const [caret, setCaret] = useState<{ position: number } | null>(null);
  useLayoutEffect(() => {
    if (caret) input.current?.setSelectionRange(caret.position, caret.position);
  }, [caret]);

  const format = useMemo(() => new MaskFormat(mask), [mask]);
  const masked = useMask({
    ...{ value, onKeyDown, onBlur, format, autofix, disableAutocompleteOnBlur },
    onChange: (text) => emitEvent(onChange, { value: text }),
    readOnly: props.readOnly || props.disabled,
    inputRef: input,
    setPosition: (position) => setCaret({ position }),
  });
  // What an input method has in the making; until it is done, the mask would tear it apart.
  const [unfinished, setUnfinished] = useState<string>();
  const isUnfinished = unfinished !== undefined;
  // Some write digits as wide as their other letters.
  const edit = (text: string) => masked.onChange(text.normalize('NFKC'));
  return (
    <InputCore
      inputMode="numeric"
      {...props}
      ref={input}
      value={unfinished ?? masked.value}
      onChange={({ detail }) => (isUnfinished ? setUnfinished : edit)(detail.value)}
      onKeyDown={masked.onKeyDown}
      onBlur={masked.onBlur}
      __nativeAttributes={{
        ...props.__nativeAttributes,
        onPaste: masked.onPaste,
        onCompositionStart: () => setUnfinished(masked.value),
        onCompositionEnd: ({ currentTarget }) => {
          setUnfinished(undefined);
          edit(currentTarget.value);
        },
      }}
    />
  );
}
