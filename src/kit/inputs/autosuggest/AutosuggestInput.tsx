/*
 * Pairs a text input with an anchored dropdown and decides when that dropdown is open. Focus, a
 * click, typing and the up and down arrows open it; blur, Escape, a press outside and an Enter
 * that takes nothing close it. What it holds comes from the owner, and it is shown only while
 * there is something to show. Keys are heard in two places: the input handles its own, and the
 * root element catches an Escape that comes from inside the dropdown.
 */
import clsx from 'clsx';
import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import {
  type ComponentEvent,
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
  type KeyDetail,
} from '../../foundation/base/events.ts';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import {
  type BaseComponentProps,
  type InternalProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { AnchoredDropdown } from '../../layout/dropdown/AnchoredDropdown.tsx';
import { useDropdownOpenState } from '../../layout/dropdown/use-dropdown-open-state.ts';
import { useDebouncedCallback } from '../debounced-callback.ts';
import { InputCore, type InputCoreProps } from '../input/InputCore.tsx';
import { keepFormUnsent } from '../panel-fields.ts';
import type { TextFieldProps } from '../text-field.ts';
import { useTextMarking } from '../text-marking.ts';
import styles from './autosuggest.module.css';

export interface AutosuggestInputHandle {
  /**
   * With `preventDropdown` the focus arrives quietly: the dropdown stays as it is and `onFocus` is
   * not sent.
   */
  focus(options?: FocusOptions & { preventDropdown?: boolean }): void;
  select(): void;
  open(): void;
  close(): void;
}

interface AutosuggestInputProps
  extends BaseComponentProps,
    InternalProps,
    FieldAttributes,
    Omit<TextFieldProps, 'ref' | 'autoComplete' | 'spellcheck'> {
  clearAriaLabel?: string;
  /** Names the list inside the dropdown, and its highlighted option. */
  ariaControls?: string;
  ariaActivedescendant?: string;
  dropdownContent?: ReactNode;
  dropdownFooter?: ReactNode;
  /** There is something to choose in it. */
  dropdownExpanded?: boolean;
  /** A change of it places the dropdown again. */
  dropdownContentKey?: unknown;
  /** It holds fields that take the focus. */
  dropdownContentFocusable?: boolean;
  /** At least so many px; as wide as the field when left out. */
  dropdownWidth?: number;
  expandToViewport?: boolean;
  /** The Tab key goes round between the field and the dropdown. */
  loopFocus?: boolean;
  onCloseDropdown?: ComponentEventHandler;
  /** The new text, once the typing has paused. */
  onDelayedInput?: ComponentEventHandler<{ value: string }>;
  onPressArrowDown?: () => void;
  onPressArrowUp?: () => void;
  /** Answers whether it has taken something; if not, the dropdown closes. */
  onPressEnter?: () => boolean;
  ref?: Ref<AutosuggestInputHandle>;
}

/** A text field with a dropdown that opens as soon as the user turns to it. */
export function AutosuggestInput({
  __internalRootRef,
  ref,
  dropdownContent,
  dropdownFooter,
  dropdownExpanded = true,
  dropdownContentKey,
  dropdownContentFocusable = false,
  dropdownWidth,
  expandToViewport,
  loopFocus,
  ariaControls,
  ariaActivedescendant,
  onCloseDropdown,
  onDelayedInput,
  onPressArrowDown,
  onPressArrowUp,
  onPressEnter,
  ...props
}: AutosuggestInputProps) {
  const { value, readOnly, disabled, ariaLabel, onChange, onFocus, onBlur } = props;
  const root = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  const { isOpen, closeDropdown, ...dropdown } = useDropdownOpenState({
    isLocked: readOnly || disabled,
    onClose: () => emitEvent(onCloseDropdown),
  });
  // Drops its arguments, so the click event that the input's `onClick` passes goes no further.
  // That click handler matters after a choice: the field still has the focus then, and a click
  // brings no new focus event that could open the list.
  const openDropdown = () => dropdown.openDropdown();
  // Open and shown are two things. An open dropdown without content stays out of sight and appears
  // by itself once content arrives. Keys go by `isShown`, so Enter in a field with nothing to
  // choose from is left to the form.
  const isShown = isOpen && !!(dropdownContent || dropdownFooter);

  const emitDelayedInput = useDebouncedCallback((text: string) =>
    emitEvent(onDelayedInput, { value: text }),
  );
  // Tells the owner at once and the delayed listener after a pause. It does not open the dropdown;
  // typing does that separately, so clearing the text with Escape leaves it closed.
  const change = (text: string) => {
    emitEvent(onChange, { value: text });
    emitDelayedInput(text);
  };

  const isFocusedQuietly = useRef(false);
  useImperativeHandle(ref, () => ({
    focus: ({ preventDropdown = false, ...options } = {}) => {
      // The flag is up only during the call, because the browser fires the focus event before
      // `focus()` returns. Left up, it would swallow the next focus by the user.
      isFocusedQuietly.current = preventDropdown;
      input.current?.focus(options);
      isFocusedQuietly.current = false;
    },
    select: () => input.current?.select(),
    open: openDropdown,
    close: closeDropdown,
  }));

  // A dropdown drawn elsewhere in the document still counts as inside, so a press on a suggestion
  // there does not close the list before it is taken.
  const closeOnPressOutside = useLatestCallback(({ target }: Event) => {
    if (!containsAcrossPortals(root.current, target)) closeDropdown();
  });
  useEffect(() => {
    if (!isOpen) return;
    addEventListener('mousedown', closeOnPressOutside);
    return () => removeEventListener('mousedown', closeOnPressOutside);
  }, [isOpen, closeOnPressOutside]);

  const textMarking = useTextMarking(input);

  // A press on the text between its fields takes the focus away for a moment.
  const isPressInside = useRef(false);
  // Preventing the default keeps the focus in the input while a suggestion is pressed; otherwise
  // the blur would close the list first. Where the dropdown holds fields of its own, that would
  // keep them from getting the focus, so the press is only noted, and `onBlur` ignores what
  // happens until the next frame.
  const handlePressInside = (press: MouseEvent) => {
    if (!dropdownContentFocusable) return press.preventDefault();
    isPressInside.current = true;
    requestAnimationFrame(() => {
      isPressInside.current = false;
    });
  };

  const handleKeyDown = (press: ComponentEvent<KeyDetail>) => {
    const { up, down, enter } = KeyboardKeyCodes;
    const { keyCode } = press.detail;
    // The highlight moves even when the dropdown was closed, and the same press opens it.
    // Preventing the default keeps the caret from jumping to the start or end of the text. The
    // early return means that the owner's `onKeyDown` does not hear these two keys.
    if (keyCode === up || keyCode === down) {
      (keyCode === up ? onPressArrowUp : onPressArrowDown)?.();
      openDropdown();
      return press.preventDefault();
    }
    // While the dropdown is shown, Enter must not send a form, whether it takes something or just
    // closes the list. The next Enter, with the list closed, goes through.
    if (keyCode === enter && isShown) {
      if (!onPressEnter?.()) closeDropdown();
      press.preventDefault();
    }
    if (keyCode === KeyboardKeyCodes.escape) {
      // Escape does one thing per press. With "ad" typed and the list shown, the first press
      // closes the list, the second clears the text, and the third travels on to the elements
      // around. A read-only text is not cleared.
      const isClearable = !!value && !readOnly;
      // Otherwise it is for the dialog around.
      if (isShown || isClearable) press.stopPropagation();
      if (isShown) closeDropdown();
      else if (isClearable) change('');
      press.preventDefault();
    }
    emitCancelableEvent(props.onKeyDown, press.detail, press);
  };

  // Serves keys pressed inside the dropdown, such as on a link; an Escape that the input has used
  // to close the list is stopped before it gets here. The focus moves first and the closing comes
  // last, because a focus event on the input opens the dropdown.
  const closeFromInside = (press: KeyboardEvent) => {
    if (!isShown || press.keyCode !== KeyboardKeyCodes.escape) return;
    press.stopPropagation();
    input.current?.focus();
    closeDropdown();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it hears keys and presses of all that is inside
    <div
      {...pickRootAttributes(props)}
      {...textMarking}
      ref={combineRefs(__internalRootRef, root)}
      className={clsx(props.className, styles.root)}
      onKeyDown={closeFromInside}
    >
      <AnchoredDropdown
        open={isShown}
        minWidth={dropdownWidth}
        stretchWidth={!dropdownWidth}
        stretchBeyondTriggerWidth
        contentKey={dropdownContentKey}
        {...{ expandToViewport, loopFocus }}
        onMouseDown={handlePressInside}
        onFocus={() => {
          if (isFocusedQuietly.current) return;
          openDropdown();
          emitEvent(onFocus);
        }}
        onBlur={() => {
          // The focus is only passing from one part to another, so neither the closing nor the
          // owner's `onBlur` is due.
          if (isPressInside.current) return;
          closeDropdown();
          emitEvent(onBlur);
        }}
        trigger={
          <InputCore
            {...pickTextAttributes(props)}
            ref={input}
            type="visualSearch"
            autoComplete={false}
            __inheritFormFieldProps
            onChange={({ detail }) => {
              openDropdown();
              change(detail.value);
            }}
            onKeyDown={handleKeyDown}
            __nativeAttributes={{
              role: 'combobox',
              'aria-autocomplete': 'list',
              'aria-expanded': isShown && dropdownExpanded,
              'aria-controls': isShown ? ariaControls : undefined,
              'aria-owns': isShown ? ariaControls : undefined,
              'aria-label': ariaLabel,
              'aria-activedescendant': isShown ? ariaActivedescendant : undefined,
              onClick: openDropdown,
            }}
          />
        }
        footer={
          isShown &&
          dropdownFooter && <div className={styles['dropdown-footer']}>{dropdownFooter}</div>
        }
      >
        {/* Not before it is seen: a hidden list would ask for page after page. */}
        {isShown && dropdownContent && (
          // biome-ignore lint/a11y/noStaticElementInteractions: it hears the keys of the fields inside
          <div className={styles['dropdown-content']} onKeyDown={keepFormUnsent}>
            {dropdownContent}
          </div>
        )}
      </AnchoredDropdown>
    </div>
  );
}

/** What the field itself takes; the rest belongs to the element around it. */
function pickTextAttributes(props: AutosuggestInputProps): InputCoreProps {
  // Change, key-down, focus and blur handlers are left out on purpose: they run through the
  // handlers above, which open, close and filter before the owner hears of them. A new text
  // attribute must be added here to reach the input.
  const { value, name, placeholder, autoFocus, disabled, readOnly, onKeyUp } = props;
  const { ariaLabel, ariaRequired, clearAriaLabel, disableBrowserAutocorrect } = props;
  const { controlId, ariaLabelledby, ariaDescribedby, invalid } = props;
  return {
    ...{ value, name, placeholder, autoFocus, disabled, readOnly, onKeyUp },
    ...{ ariaLabel, ariaRequired, clearAriaLabel, disableBrowserAutocorrect },
    ...{ controlId, ariaLabelledby, ariaDescribedby, invalid },
  };
}
