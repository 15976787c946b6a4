/*
 * Lays out the identity, search, utilities and menu trigger in one line, in one of two modes. With
 * a layout it draws only what that layout leaves room for. Without one it draws the utilities
 * twice, first with their text and then reduced where they allow it, along with both special
 * buttons. The `data-utility-*` attributes tell these pieces apart. It keeps no state: the search
 * and menu states come in as props, and clicks go back through the callbacks.
 */
import clsx from 'clsx';
import type { ReactNode, Ref } from 'react';
import { useComponentStrings } from '../../../foundation/base/strings.ts';
import { MenuDropdownTrigger } from './MenuDropdown.tsx';
import type { TopNavigationResponsiveState } from './responsive-layouts.ts';
import type { TopNavigationItem, TopNavigationProps } from './TopNavigation.tsx';
import { TopNavigationIdentityLink } from './TopNavigationIdentityLink.tsx';
import { TopNavigationUtility, type UtilityOffset } from './TopNavigationUtility.tsx';
import styles from './top-navigation.module.css';
import type { TopNavigationBreakpoint } from './use-top-navigation-fit.ts';

interface TopNavigationBarProps
  extends Pick<TopNavigationProps, 'identity' | 'search' | 'i18nStrings'> {
  utilities: readonly TopNavigationItem[];
  /**
   * Besides the offset at the edge it picks the wrapper's width class: `default` is narrow and
   * `xxs` medium.
   */
  breakpoint: TopNavigationBreakpoint;
  /** Without a layout all pieces are there, the utilities in both forms, to be measured. */
  layout?: TopNavigationResponsiveState;
  isSearchExpanded?: boolean;
  isMenuOpen?: boolean;
  menuTriggerRef?: Ref<HTMLButtonElement>;
  onSearchUtilityClick?: () => void;
  onMenuTriggerClick?: () => void;
}

export function TopNavigationBar({
  identity,
  search,
  utilities,
  breakpoint,
  layout,
  isSearchExpanded = false,
  isMenuOpen = false,
  menuTriggerRef,
  onSearchUtilityClick,
  onMenuTriggerClick,
  i18nStrings,
}: TopNavigationBarProps) {
  const strings = useComponentStrings('top-navigation');
  const text = (name: keyof NonNullable<typeof i18nStrings>) =>
    strings(`i18nStrings.${name}`, i18nStrings?.[name]);

  // It is the presence of the list that counts, not its length: an empty `hideUtilities` would
  // still bring the trigger. `TopNavigationCore` works out the same condition for its menu state,
  // so the two must change together.
  const hasMenuTrigger = !layout || (!!layout.hideUtilities && !isSearchExpanded);
  const offsetAtEdge = breakpoint === 's' ? 'xxl' : 'l';
  // Only the last utility of the whole list can stand at the edge. Of three utilities, index 2
  // gets `xxl` at breakpoint `s` and `l` at others, but nothing when the menu trigger follows it.
  // The measured copy keeps the offset although its trigger is there, so the width of that utility
  // includes it.
  const offsetOf = (index: number) =>
    index === utilities.length - 1 && (!layout || !hasMenuTrigger) ? offsetAtEdge : undefined;
  const indexes = [...utilities.keys()];
  // `hideUtilities` holds indexes into `utilities`: of four utilities, `[1, 2]` leaves 0 and 3.
  // Without a layout none is left out.
  const shown = indexes.filter((index) => !layout?.hideUtilities?.includes(index));

  // One button both opens and closes the search, so its icon and label change with the state while
  // the handler stays the same.
  const searchUtility: TopNavigationItem = {
    type: 'button',
    iconName: isSearchExpanded ? 'close' : 'search',
    ariaLabel: text(isSearchExpanded ? 'searchDismissIconAriaLabel' : 'searchIconAriaLabel'),
    onClick: onSearchUtilityClick,
  };

  // With a layout the key of index 2 stays `2-false` even when the text gets hidden, so the
  // utility is updated in place and not mounted again. `data-utility-index` is the place among
  // those drawn, which equals the index in `utilities` only when none is left out, as in the
  // measured copy.
  const renderUtilities = (
    shownIndexes: number[],
    hideText: boolean,
    offset: (index: number) => UtilityOffset | undefined,
  ) =>
    shownIndexes.map((index, position) => {
      const definition = utilities[index];
      return (
        definition && (
          <UtilityWrapper
            key={`${index}-${hideText && !layout}`}
            {...{ breakpoint, definition }}
            data-utility-index={position}
            data-utility-hide={hideText}
          >
            <TopNavigationUtility {...{ hideText, definition }} offsetRight={offset(index)} />
          </UtilityWrapper>
        )
      );
    });

  // An expanded search takes the place of the identity, the utilities and the menu trigger. The
  // button that closes it stays because `hideSearch` is still set. The measured copy draws that
  // button even when there is no search.
  return (
    <div className={styles['padding-box']}>
      {!isSearchExpanded && (
        <TopNavigationIdentityLink
          identity={identity}
          showsTitle={!layout?.hideTitle}
          isNarrow={breakpoint === 'default'}
        />
      )}
      {search && (!layout?.hideSearch || isSearchExpanded) && (
        <div key="search" className={styles.inputs}>
          <div className={clsx(styles.search, isSearchExpanded && styles['search-expanded'])}>
            {search}
          </div>
        </div>
      )}
      <div className={styles.utilities}>
        {(!layout || (search && layout.hideSearch)) && (
          <UtilityWrapper
            {...{ breakpoint, definition: searchUtility }}
            data-utility-special="search"
          >
            <TopNavigationUtility hideText definition={searchUtility} />
          </UtilityWrapper>
        )}
        {!isSearchExpanded && renderUtilities(shown, !!layout?.hideUtilityText, offsetOf)}
        {!layout && renderUtilities(indexes, true, () => undefined)}
        {hasMenuTrigger && (
          <UtilityWrapper
            breakpoint={breakpoint}
            definition={{ type: 'menu-dropdown', items: [] }}
            data-utility-special="menu-trigger"
          >
            <MenuDropdownTrigger
              ref={menuTriggerRef}
              expanded={isMenuOpen}
              offsetRight="l"
              onClick={onMenuTriggerClick}
            >
              {text('overflowMenuTriggerText')}
            </MenuDropdownTrigger>
          </UtilityWrapper>
        )}
      </div>
    </div>
  );
}

interface UtilityWrapperProps {
  breakpoint: TopNavigationBreakpoint;
  definition?: TopNavigationItem;
  children: ReactNode;
  [attribute: `data-${string}`]: unknown;
}

/**
 * `className` comes after the passed attributes, so they can't replace it. A button without a
 * variant gets the class of a `link`, just as it is drawn as one.
 */
function UtilityWrapper({ breakpoint, definition, children, ...attributes }: UtilityWrapperProps) {
  return (
    <div
      {...attributes}
      className={clsx(
        styles['utility-wrapper'],
        definition && styles[`utility-type-${definition.type}`],
        definition?.type === 'button' &&
          styles[`utility-type-button-${definition.variant ?? 'link'}`],
        breakpoint === 'default' && styles.narrow,
        breakpoint === 'xxs' && styles.medium,
      )}
    >
      {children}
    </div>
  );
}
