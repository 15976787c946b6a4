import type { ReactNode, Ref } from 'react';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { CollectionHandle } from '../collection-state/use-collection-state.ts';
import type { SelectionLabels, SelectionProps } from '../selection/use-selection.ts';
import type { CollectionTools } from '../table/CollectionToolsHeader.tsx';
import type { ShownItems } from '../table/ShownItemsAnnouncer.tsx';
import { CardsCore } from './CardsCore.tsx';
import type { CardsPerRow } from './cards-per-row.ts';

interface CardSection<Item> {
  id?: string;
  header?: ReactNode;
  content?: (item: Item) => ReactNode;
  /** In percent of the card; sections that fit stand side by side. */
  width?: number;
}

export interface CardsProps<Item>
  extends BaseComponentProps,
    CollectionTools,
    SelectionProps<Item>,
    ShownItems {
  items?: readonly Item[];
  cardDefinition: {
    header?: (item: Item) => ReactNode;
    sections?: readonly CardSection<Item>[];
  };
  /** How many cards stand side by side, by the width of the whole. */
  cardsPerRow?: readonly CardsPerRow[];
  /** The ids of the sections to show; all when left out. */
  visibleSections?: readonly string[];
  variant?: 'container' | 'full-page';
  /** Stands in place of the cards when there are none. */
  empty?: ReactNode;
  loading?: boolean;
  loadingText?: string;
  /** A press anywhere on a card selects it. */
  entireCardClickable?: boolean;
  /** The tools stay on screen. */
  stickyHeader?: boolean;
  /** In px, in place of what the page frame covers. */
  stickyHeaderVerticalOffset?: number;
  ariaLabels?: SelectionLabels<Item> & { cardsLabel?: string };
  ref?: Ref<CollectionHandle>;
}

/** Items as cards, with the tools of a table over them. */
export function Cards<Item>(props: CardsProps<Item>) {
  const base = usePublicComponent('Cards');
  return <CardsCore {...props} {...base} />;
}
