import clsx from 'clsx';
import { type FocusEvent, type MouseEvent, type ReactNode, useRef } from 'react';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { FocusSentinel, firstTabbable, lastTabbable } from '../../foundation/base/focus.tsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { useClickOutside } from '../../foundation/base/presses.ts';
import { PhasedTransition } from '../../foundation/base/transition.tsx';
import { usePortalContextClasses } from '../../foundation/base/visual-context.tsx';
import { useDialogInFront } from '../modal/use-dialog-in-front.ts';
import { DropdownPanel } from './DropdownPanel.tsx';
import { DropdownPortal } from './DropdownPortal.tsx';
import styles from './dropdown.module.css';
import { useDropdownPosition } from './use-dropdown-position.ts';

export interface AnchoredDropdownProps {
  trigger: ReactNode;
  /** What the panel shows between its header and footer. */
  children?: ReactNode;
  open?: boolean;
  /** The user clicked elsewhere: the owner closes the panel. */
  onDropdownClose?: ComponentEventHandler;
  /** For presses inside the panel. */
  onMouseDown?: (event: MouseEvent<HTMLElement>) => void;
  header?: ReactNode;
  footer?: ReactNode;
  /** The id of the layer at the end of the page, with `expandToViewport`. */
  dropdownId?: string;
  stretchTriggerHeight?: boolean;
  /** As wide as the trigger, and joined to it. */
  stretchWidth?: boolean;
  /** As high as its content, even when the page has to grow for it. */
  stretchHeight?: boolean;
  /** At least as wide as the trigger. */
  stretchToTriggerWidth?: boolean;
  /** As wide as its content, within limits. */
  stretchBeyondTriggerWidth?: boolean;
  /** Draws the panel at the end of the page, where nothing can cut it off. */
  expandToViewport?: boolean;
  /** Centred under the trigger when there is room. */
  preferCenter?: boolean;
  /** A panel that opens beside its trigger, inside another panel. */
  interior?: boolean;
  /** In px; it lets the panel be narrower than its trigger. */
  minWidth?: number;
  /** The content may wrap; it is measured on one line. */
  scrollable?: boolean;
  /** Content that can't wrap is too wide even for the whole window: the owner may show less at once. */
  onCut?: () => void;
  /** The Tab key goes round between the trigger and the panel. */
  loopFocus?: boolean;
  /** The focus enters the pair of trigger and panel, or leaves it. */
  onFocus?: ComponentEventHandler<FocusEvent<HTMLElement>>;
  onBlur?: ComponentEventHandler<FocusEvent<HTMLElement>>;
  /** A change of it places the panel again. */
  contentKey?: unknown;
  dropdownContentId?: string;
  dropdownContentRole?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

/** A trigger with a panel that opens where there is room for it. */
export function AnchoredDropdown({
  trigger,
  children,
  open = false,
  onDropdownClose,
  onMouseDown,
  header,
  footer,
  dropdownId,
  stretchTriggerHeight = false,
  stretchWidth = true,
  stretchHeight = false,
  stretchToTriggerWidth = true,
  stretchBeyondTriggerWidth = false,
  expandToViewport = false,
  preferCenter = false,
  interior = false,
  minWidth,
  scrollable = true,
  onCut,
  loopFocus = expandToViewport,
  onFocus,
  onBlur,
  contentKey,
  dropdownContentId,
  dropdownContentRole,
  ariaLabelledby,
  ariaDescribedby,
}: AnchoredDropdownProps) {
  const root = useRef<HTMLDivElement>(null);
  const triggerWrapper = useRef<HTMLDivElement>(null);
  const panel = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const triggerId = useGeneratedId('qorui-dropdown-trigger-');
  const contextClasses = usePortalContextClasses(triggerWrapper);

  const corner = useDropdownPosition(
    { panel, trigger: triggerWrapper, content },
    {
      ...{ open, interior, expandToViewport, preferCenter, minWidth, scrollable },
      ...{ stretchWidth, stretchHeight, stretchToTriggerWidth, stretchBeyondTriggerWidth },
      ...{ contentKey, contextClasses, onCut },
    },
  );

  const close = () => emitEvent(onDropdownClose);
  useClickOutside(root, open, close);
  const guardFocus = useDialogInFront(root, open && expandToViewport && !interior, close);

  const isWithinPair = ({ relatedTarget }: FocusEvent) =>
    containsAcrossPortals(root.current, relatedTarget);

  const isLooping = open && loopFocus;
  const enterPanel = () => panel.current && firstTabbable(panel.current)?.focus();
  const returnToTriggerEnd = () =>
    triggerWrapper.current && lastTabbable(triggerWrapper.current)?.focus();
  const returnToTriggerStart = () =>
    triggerWrapper.current && firstTabbable(triggerWrapper.current)?.focus();

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears of the focus moving inside
    <div
      ref={root}
      className={clsx(
        styles.root,
        interior && styles.interior,
        stretchTriggerHeight && styles['stretch-trigger-height'],
      )}
      onFocus={(event) => {
        guardFocus(event);
        if (!isWithinPair(event)) emitEvent(onFocus, event);
      }}
      onBlur={(event) => isWithinPair(event) || emitEvent(onBlur, event)}
    >
      <div
        ref={triggerWrapper}
        id={triggerId}
        className={clsx(stretchTriggerHeight && styles['stretch-trigger-height'])}
      >
        {trigger}
      </div>
      {isLooping && <FocusSentinel focusNextCallback={enterPanel} />}
      <DropdownPortal
        renderWithPortal={expandToViewport && !interior}
        id={dropdownId}
        referrerId={triggerId}
        open={open}
      >
        <PhasedTransition in={open} exit={false}>
          {(transitionState, transitionRef) => (
            <div>
              {isLooping && <FocusSentinel focusNextCallback={returnToTriggerEnd} />}
              <DropdownPanel
                {...{ transitionState, transitionRef, contextClasses, corner, open, interior }}
                {...{ stretchWidth, stretchBeyondTriggerWidth, expandToViewport }}
                {...{ header, footer, onMouseDown, ariaLabelledby, ariaDescribedby }}
                panelRef={panel}
                contentRef={content}
                id={dropdownContentId}
                role={dropdownContentRole}
              >
                {children}
              </DropdownPanel>
              {isLooping && <FocusSentinel focusNextCallback={returnToTriggerStart} />}
            </div>
          )}
        </PhasedTransition>
      </DropdownPortal>
    </div>
  );
}
