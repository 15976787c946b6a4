import clsx from 'clsx';
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { ListSearchInput, type ListSearchInputProps } from './ListSearchInput.tsx';
import styles from './sticky-search-field.module.css';

export interface SearchField {
  focus(options?: FocusOptions): void;
}

export interface StickySearchFieldProps
  extends Pick<ListSearchInputProps, 'searchText' | 'setSearchText'> {
  /** Where the header of the list ends and where the list begins, in px from the window's top. */
  headerBottom: number;
  contentTop: number;
  scrollableElement: RefObject<HTMLElement | null>;
  /** The field in the header. */
  inputRef: RefObject<SearchField | null>;
  isFocused: boolean;
  isStickyFocused: boolean;
  setIsStickyFocused: (isFocused: boolean) => void;
}

/** So far the header still shows below the field when the field goes, in px. */
const HidingOffset = 11;

/** Takes the place of the list's search field while that is scrolled out of view. */
export function StickySearchField({
  headerBottom,
  contentTop,
  scrollableElement,
  inputRef,
  isFocused,
  isStickyFocused,
  setIsStickyFocused,
  ...search
}: StickySearchFieldProps) {
  const block = useRef<HTMLDivElement>(null);
  const input = useRef<SearchField>(null);
  const [isInFront, setIsInFront] = useState(false);

  useLayoutEffect(() => {
    const bottom = block.current?.getBoundingClientRect().bottom ?? 0;
    setIsInFront(headerBottom <= bottom - HidingOffset);
  }, [headerBottom]);

  // Whoever types goes on typing in the field that is in view.
  useLayoutEffect(() => {
    if (isInFront && isFocused) input.current?.focus({ preventScroll: true });
    if (!isInFront && isStickyFocused) inputRef.current?.focus({ preventScroll: true });
  }, [isInFront, isFocused, isStickyFocused, inputRef]);

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: keys scroll the list anyway
    // biome-ignore lint/a11y/noStaticElementInteractions: a short cut for the finger
    <div
      ref={block}
      className={clsx(styles.block, !isInFront && styles.hidden)}
      style={{ top: contentTop }}
      onClick={() => scrollableElement.current?.scrollTo({ top: 0 })}
    >
      <ListSearchInput {...search} ref={input} setIsFocused={setIsStickyFocused} />
    </div>
  );
}
