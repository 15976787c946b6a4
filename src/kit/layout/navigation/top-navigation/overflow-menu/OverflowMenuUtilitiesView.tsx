/*
 * Lists the utilities that stand in the overflow menu, each as a button, a link or the way into a
 * further menu. Choosing a menu reports its position upwards and leaves the overflow menu open,
 * while choosing a button tells its owner and then closes everything. When the user comes back
 * from a menu, the view is mounted anew and moves the focus to the utility at focusIndex.
 */
import clsx from 'clsx';
import { type MouseEvent, type Ref, useEffect, useRef } from 'react';
import { emitCancelableEvent, isPlainPrimaryClick } from '../../../../foundation/base/events.ts';
import { FocusTrap } from '../../../../foundation/base/focus.tsx';
import { useGeneratedId } from '../../../../foundation/base/ids.ts';
import { IconCore } from '../../../../foundation/icon/IconCore.tsx';
import { ExternalMark } from '../ExternalMark.tsx';
import type { ButtonUtility, TopNavigationItem } from '../TopNavigation.tsx';
import { OverflowMenuControl } from './OverflowMenuControl.tsx';
import { OverflowMenuHeader } from './OverflowMenuHeader.tsx';
import styles from './overflow-menu.module.css';

interface OverflowMenuUtilitiesViewProps {
  headerText: string | undefined;
  items: readonly TopNavigationItem[];
  /** The utility from whose menu the user comes back. */
  focusIndex: number;
  dismissLabel: string | undefined;
  /**
   * Gets the position in items, the same number that comes back later as focusIndex.
   */
  onOpenMenu: (index: number) => void;
  onClose: () => void;
}

export function OverflowMenuUtilitiesView({
  headerText,
  items,
  focusIndex,
  dismissLabel,
  onOpenMenu,
  onClose,
}: OverflowMenuUtilitiesViewProps) {
  const titleId = useGeneratedId('overflow-menu-header');
  // Handed to the one control whose position equals focusIndex. With -1 no position matches, the
  // ref stays null, and the effect below leaves the focus where FocusTrap has put it.
  const opened = useRef<HTMLElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with it the handle is another one
  useEffect(() => opened.current?.focus(), [focusIndex]);
  return (
    <FocusTrap autoFocus>
      <OverflowMenuHeader {...{ titleId, dismissLabel, onClose }} title={headerText} />
      <ul className={styles['overflow-menu-list']} aria-labelledby={titleId}>
        {items.map((definition, index) => (
          <li
            // biome-ignore lint/suspicious/noArrayIndexKey: a utility is its place in the row
            key={index}
            className={clsx(
              styles['overflow-menu-list-item'],
              styles['overflow-menu-list-item-utility'],
            )}
          >
            <OverflowMenuUtilityItem
              {...{ definition, onClose }}
              controlRef={index === focusIndex ? opened : undefined}
              testId={`__${index}`}
              onOpenMenu={() => onOpenMenu(index)}
            />
          </li>
        ))}
      </ul>
    </FocusTrap>
  );
}

/**
 * The control knows nothing of its position: the list has already bound it into onOpenMenu and
 * testId, which is "__2" for the third utility.
 */
interface OverflowMenuUtilityItemProps {
  definition: TopNavigationItem;
  controlRef: Ref<HTMLElement> | undefined;
  testId: string;
  onOpenMenu: () => void;
  onClose: () => void;
}

function OverflowMenuUtilityItem(props: OverflowMenuUtilityItemProps) {
  const { definition, controlRef, testId, onOpenMenu, onClose } = props;
  // An empty text falls through to the title too, since the test is for truth and not for
  // undefined.
  const label = definition.text || definition.title;
  if (definition.type === 'menu-dropdown') {
    return (
      <OverflowMenuControl
        ref={controlRef}
        icon={definition}
        endIcon={<IconCore name="angle-right" />}
        disabled={definition.disabled}
        testId={testId}
        onClick={onOpenMenu}
      >
        {label}
      </OverflowMenuControl>
    );
  }
  // Past this line the type is narrowed to a button, which tellClick and the link properties below
  // rely on. A utility of another kind gets no control.
  if (definition.type !== 'button') return null;
  const { href, external, target, rel } = definition;
  return (
    <OverflowMenuControl
      {...{ href, external, target, rel, testId }}
      ref={controlRef}
      icon={definition}
      onClick={(click) => {
        // The owner hears of the click before the menu is told to close.
        tellClick(definition, click);
        onClose();
      }}
    >
      {label}
      {external && <ExternalMark ariaLabel={definition.externalIconAriaLabel} />}
    </OverflowMenuControl>
  );
}

/**
 * Details are leaner than those of menu items: following carries href and target, the click an
 * empty object. A button without href, or a click that isn't a plain primary one, brings the click
 * event alone.
 */
function tellClick({ href, target, onFollow, onClick }: ButtonUtility, click: MouseEvent) {
  if (href && isPlainPrimaryClick(click)) emitCancelableEvent(onFollow, { href, target }, click);
  emitCancelableEvent(onClick, {}, click);
}
