/*
 * Shows options as a modal dialog over the screen, either as one flat list or in labelled groups.
 * It keeps no state: the parent mounts it to open it and has to unmount it when told to close. A
 * choice, Escape, a tap beside the list and the layer all go through the same `close`. Focus
 * starts on the first row and is kept inside by the trap.
 */
import clsx from 'clsx';
import { type Ref, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useLayer } from '../../core/router/use-layer.ts';
import { FocusTrap } from '../../kit/foundation/base/focus.tsx';
import { Icon, type SelectOption } from '../../kit/index.ts';
import { AppButton } from '../buttons/AppButton.tsx';
import { UnstyledBlockButton } from '../buttons/UnstyledButton.tsx';
import { OverlayPortal } from '../overlay/OverlayPortal.tsx';
import styles from './fullscreen-option-list.module.css';

/** An option of the app's selects and menus. */
export interface SheetOption extends SelectOption {
  /** False leaves it out. */
  visible?: boolean;
  /** Sets it off from the next one. */
  border?: boolean;
}

/**
 * The label also serves as the React key, so groups in one sheet need different labels.
 */
export interface SheetOptionGroup {
  label?: string;
  options: readonly SheetOption[];
}

export interface FullscreenOptionListProps {
  /**
   * Ignored as soon as there are groups, even if that list is empty.
   */
  options?: readonly SheetOption[];
  /** In place of `options`. */
  optionGroups?: readonly SheetOptionGroup[];
  /**
   * Compared by `value`, so an equal option from another array marks its row, too.
   */
  selectedOption?: SheetOption | null;
  /** Follows the call that closes the sheet. */
  setSelectedOption: (option: SheetOption) => void;
  /**
   * The sheet calls it with false alone; opening is up to the parent.
   */
  setShowOptions: (isShown: boolean) => void;
}

/** The options of a select or menu on phones: a sheet that slides up from below. */
export function FullscreenOptionList({
  options = [],
  optionGroups,
  selectedOption,
  setSelectedOption,
  setShowOptions,
}: FullscreenOptionListProps) {
  const { t } = useTranslation();
  // Only reports the wish to close. The sheet stays until the parent stops rendering it.
  const close = () => setShowOptions(false);
  useLayer(close);

  // Undefined when there are no options or the first group is missing; then no row gets the ref,
  // and the focus call below does nothing.
  const first = (optionGroups ? optionGroups[0]?.options : options)?.[0];
  const list = useRef<HTMLDivElement>(null);
  const firstRow = useRef<HTMLButtonElement>(null);
  // Once, after mounting. `preventScroll` keeps the browser from scrolling to the row while the
  // sheet comes in.
  useEffect(() => firstRow.current?.focus({ preventScroll: true }), []);

  // Draws the rows of the flat list or of one group. In groups each row has a divider; in a flat
  // list it takes the option's `border`.
  const listOptions = (rows: readonly SheetOption[]) =>
    rows.map((option) => (
      <OptionRow
        key={option.value}
        ref={option === first ? firstRow : undefined}
        option={option}
        isSelected={option.value === selectedOption?.value}
        hasDivider={Boolean(optionGroups || option.border)}
        onChoose={() => {
          // Closing comes first: the parent can put the focus back on its trigger before the
          // choice sets off anything else, such as a dialog that wants the focus for itself.
          close();
          setSelectedOption(option);
        }}
      />
    ));

  return (
    <OverlayPortal>
      <div className={styles.backdrop} />
      <FocusTrap>
        <div
          role="dialog"
          aria-modal
          aria-label={t('common.options')}
          className={styles.screen}
          data-cy="options-modal-container"
          onClickCapture={(event) => {
            // Its first tap has opened the sheet: gloves often tap twice.
            if (event.detail > 1) event.stopPropagation();
          }}
          onClick={({ target }) => {
            // A tap on a group's label or between rows is inside the list and leaves the sheet
            // open. The backdrop area, the grip and the close button are outside it. Rows close by
            // their own handler.
            if (!list.current?.contains(target as Node)) close();
          }}
          onKeyDown={({ key }) => {
            // Key presses bubble up from the focused row, so one handler here is enough.
            if (key === 'Escape') close();
          }}
        >
          <div className={styles.sheet}>
            {/* Closes by being beside the list. */}
            <AppButton
              className={styles.close}
              iconClassName={styles['close-icon']}
              variant="icon"
              iconName="close"
              ariaLabel={t('common.close')}
            />
            <div className={styles.grip} />
            <div ref={list} className={styles.list}>
              {optionGroups
                ? optionGroups.map((group) => (
                    <div key={group.label}>
                      <div className={styles.group}>{group.label}</div>
                      {listOptions(group.options)}
                    </div>
                  ))
                : listOptions(options.filter(({ visible }) => visible !== false))}
            </div>
          </div>
        </div>
      </FocusTrap>
    </OverlayPortal>
  );
}

interface OptionRowProps {
  option: SheetOption;
  isSelected: boolean;
  hasDivider: boolean;
  onChoose: () => void;
  ref?: Ref<HTMLButtonElement>;
}

/**
 * A row without a label shows its value. The value is also part of `data-cy`, which ties tests to
 * it rather than to the translated text.
 */
function OptionRow({ option, isSelected, hasDivider, onChoose, ref }: OptionRowProps) {
  const { value, label, description, iconName, disabled } = option;
  return (
    <div className={clsx(styles.option, isSelected && 'selected', hasDivider && styles.divided)}>
      <UnstyledBlockButton
        ref={ref}
        className={styles.choice}
        data-cy={`select-option-${value}`}
        disabled={disabled}
        aria-current={isSelected || undefined}
        onClick={onChoose}
      >
        {label ?? value}
        {iconName && <Icon className={styles.icon} name={iconName} />}
        {description && <span className={styles.description}>{description}</span>}
      </UnstyledBlockButton>
    </div>
  );
}
