import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { SelectOption } from '../options/option-model.ts';
import { TokenGroupCore } from './TokenGroupCore.tsx';

export interface TokenItem
  extends Pick<
    SelectOption,
    | 'label'
    | 'labelTag'
    | 'description'
    | 'tags'
    | 'iconName'
    | 'iconUrl'
    | 'iconSvg'
    | 'iconAlt'
    | 'disabled'
  > {
  /** Names the button that removes it. */
  dismissLabel?: string;
}

export interface TokenGroupProps extends BaseComponentProps {
  /** A token goes only when the owner answers `onDismiss`. */
  items?: readonly TokenItem[];
  alignment?: 'horizontal' | 'vertical' | 'inline';
  /** The others show at a press. */
  limit?: number;
  i18nStrings?: { limitShowMore?: string; limitShowFewer?: string };
  disableOuterPadding?: boolean;
  onDismiss?: ComponentEventHandler<{ itemIndex: number }>;
}

/** Things that were chosen, each with a button that takes it away. */
export function TokenGroup({ items = [], alignment = 'horizontal', ...props }: TokenGroupProps) {
  const base = usePublicComponent('TokenGroup');
  return <TokenGroupCore items={items} alignment={alignment} {...props} {...base} />;
}
