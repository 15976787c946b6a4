/*
 * Shows the actions of a record as buttons or as a sheet, and opens the dialogs that belong to
 * them. Which dialog is open is not kept in state but read from the address: choosing an option
 * writes a hash made of its value and the record's id, and the option whose hash matches renders
 * its dialog. So a link or the history can open a dialog too. Only the sheet itself is local
 * state. Closing a dialog empties the hash, and effects see to the focus and to a menu that
 * disappears.
 */
import { type ComponentType, type Ref, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useIsMounted } from '../../core/hooks.ts';
import { focusElement } from '../../core/platform/platform.ts';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { Icon, type IconName } from '../../kit/index.ts';
import { AppButton } from '../buttons/AppButton.tsx';
import { UnstyledInlineButton } from '../buttons/UnstyledButton.tsx';
import { FullscreenOptionList, type SheetOption } from '../selects/FullscreenOptionList.tsx';
import styles from './actions-menu.module.css';
import { buildActionHash } from './dialog-hashes.ts';
import type { HashDialogId, HashDialogProps } from './dialog-props.ts';
import { HashModalButton } from './HashModalButton.tsx';
import { RegisteredDialog } from './registered-dialogs.tsx';

/** The dialog behind an option. */
interface ActionEntry {
  /**
   * Props beyond onDismiss are left out of this type, so that entries of different dialogs fit
   * into one record.
   */
  ActionModal: ComponentType<{ onDismiss: () => void }>;
  props: object;
}

/** Sees to it that the dialog gets what it asks for. */
export function createActionEntry<Props extends object>(entry: {
  ActionModal: ComponentType<Props & { onDismiss: () => void }>;
  props: Props;
}): ActionEntry {
  // The cast forgets Props, which is sound because the signature has just checked the props
  // against this very dialog.
  return entry as unknown as ActionEntry;
}

/** The dialog that the program knows by this id. */
export function createDialogEntry<Id extends HashDialogId>(
  dialogId: Id,
  props: HashDialogProps[Id],
): ActionEntry {
  return createActionEntry({ ActionModal: RegisteredDialog<Id>, props: { dialogId, props } });
}

interface ActionOption
  extends Pick<SheetOption, 'description' | 'iconName' | 'visible' | 'border'> {
  value: string;
  label: string;
}

export interface ActionsMenuProps {
  options: ActionOption[];
  /** Of the record that the actions are for. */
  id: string;
  /** By the option's value. */
  actionModals?: Record<string, ActionEntry>;
  /** By the option's value. An option may have both. */
  onClickActions?: Record<string, () => void>;
  /** "overflow" shows three dots, "hidden" nothing but an open dialog. */
  variant?: 'overflow' | 'hidden';
  /** In place of the word "Actions" on phones. */
  iconName?: IconName;
  ariaLabel?: string;
  disabled?: boolean;
}

/** What can be done with a record: a row of buttons, or on phones a sheet of options. */
export function ActionsMenu(props: ActionsMenuProps) {
  const isMobile = useMobileView();
  // A variant asks for the sheet form on a desktop too.
  return isMobile || props.variant ? <OptionSheetMenu {...props} /> : <ActionButtons {...props} />;
}

function ActionButtons({
  options,
  id,
  actionModals = {},
  onClickActions = {},
}: Pick<ActionsMenuProps, 'options' | 'id' | 'actionModals' | 'onClickActions'>) {
  // Only an explicit false hides an option; one that leaves visible out is shown.
  return options
    .filter(({ visible }) => visible !== false)
    .map(({ value, label }) => {
      const entry = actionModals[value];
      if (!entry) {
        return (
          <AppButton key={value} onClick={() => onClickActions[value]?.()}>
            {label}
          </AppButton>
        );
      }
      // HashModalButton puts the "#" in front itself, so it is cut off here. It also adds
      // onDismiss when it clones the dialog, which is why the cast may claim it.
      return (
        <HashModalButton
          key={value}
          data-cy={value}
          locationStateTrigger={buildActionHash(value, id).slice(1)}
          modal={<entry.ActionModal {...(entry.props as { onDismiss: () => void })} />}
        >
          {label}
        </HashModalButton>
      );
    });
}

function OptionSheetMenu({
  options,
  id,
  actionModals = {},
  onClickActions = {},
  variant,
  ...triggerProps
}: ActionsMenuProps) {
  const history = useHistory();
  const { hash } = useLocation();
  const isMounted = useIsMounted();
  const trigger = useRef<HTMLButtonElement>(null);
  const [isSheetOpen, setIsSheetOpen] = useState(false);

  // Looks through all options, so an address can open the dialog of one that is not visible. The
  // id keeps other menus with the same options quiet.
  const openOption = options.find(({ value }) => buildActionHash(value, id) === hash);
  // An address may name an option without a dialog, and then nothing opens.
  const entry = openOption && actionModals[openOption.value];
  // Sheet and dialog count as one cover, so the change from one to the other does not send the
  // focus back.
  useFocusReturn(trigger, isSheetOpen || Boolean(entry));
  useHashRemoval(entry ? hash : undefined);

  function choose({ value }: { value?: string }) {
    // The sheet may answer after the menu has gone, or without a choice.
    if (!isMounted.current || value === undefined) return;
    // The address changes before the handler runs, so a handler already finds the dialog's hash
    // there.
    if (actionModals[value]) history.showHash(buildActionHash(value, id));
    onClickActions[value]?.();
  }

  function closeDialog() {
    // A dialog may finish its work after the record has gone, and must not then change the address
    // of another page.
    if (isMounted.current) history.showHash('');
  }

  return (
    <>
      {variant !== 'hidden' && (
        <SheetTrigger
          {...triggerProps}
          ref={trigger}
          isOverflow={variant === 'overflow'}
          isOpen={isSheetOpen}
          onClick={() => setIsSheetOpen(true)}
        />
      )}
      {entry ? (
        <entry.ActionModal {...entry.props} onDismiss={closeDialog} />
      ) : (
        isSheetOpen && (
          <FullscreenOptionList
            options={options}
            selectedOption={openOption}
            setSelectedOption={choose}
            setShowOptions={setIsSheetOpen}
          />
        )
      )}
    </>
  );
}

/** Once neither sheet nor dialog is left, the user goes on where he began, unless an option led him on. */
function useFocusReturn(trigger: { current: HTMLElement | null }, isCovered: boolean) {
  // Kept from the render before, because only the change from covered to uncovered may move the
  // focus.
  const wasCovered = useRef(isCovered);
  useEffect(() => {
    // The browser falls back to the body when the focused element is removed. Anything else in
    // focus was chosen on purpose, such as a button in a dialog the option has opened.
    const isFocusLost = document.activeElement === document.body;
    if (wasCovered.current && !isCovered && isFocusLost) focusElement(trigger.current);
    wasCovered.current = isCovered;
  }, [isCovered, trigger]);
}

/** A record that goes takes its menu and dialog along. The address must not go on naming them. */
function useHashRemoval(openHash: string | undefined) {
  const history = useHistory();
  useEffect(() => {
    if (!openHash) return;
    // Runs when the menu unmounts, and also when its dialog closes or another one takes its place.
    return () => {
      // After an ordinary close the hash is already empty, and after a move it names something
      // else. Only a hash that is still this dialog's own may be dropped.
      if (history.location.hash === openHash) history.dropHash();
    };
  }, [openHash, history]);
}

interface SheetTriggerProps extends Pick<ActionsMenuProps, 'iconName' | 'ariaLabel' | 'disabled'> {
  isOverflow: boolean;
  isOpen: boolean;
  onClick: () => void;
  ref: Ref<HTMLButtonElement>;
}

function SheetTrigger({ isOverflow, isOpen, iconName, ...button }: SheetTriggerProps) {
  const { t } = useTranslation();
  if (isOverflow) {
    // The three dots have no text, so the button needs a name from somewhere.
    const label = button.ariaLabel ?? t('common.options');
    return (
      <UnstyledInlineButton
        ref={button.ref}
        className={styles.overflow}
        data-cy="actions"
        title={label}
        aria-label={label}
        aria-expanded={isOpen}
        disabled={button.disabled}
        onClick={button.onClick}
      >
        <Icon name="ellipsis" />
      </UnstyledInlineButton>
    );
  }
  // The rest of the props bring the ref, label, disabled state and click handler. With an icon the
  // word and the caret are left out.
  return (
    <AppButton
      {...button}
      className={styles.button}
      data-cy="actions"
      variant={iconName ? 'icon' : 'normal'}
      iconName={iconName}
      ariaExpanded={isOpen}
    >
      {!iconName && (
        <>
          {t('common.actions')}
          <Icon className={styles.caret} name={isOpen ? 'caret-up-filled' : 'caret-down-filled'} />
        </>
      )}
    </AppButton>
  );
}
