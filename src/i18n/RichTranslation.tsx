import type { TOptions } from 'i18next';
import type { ComponentType, ReactElement } from 'react';
import { Trans, type UseTranslationResponse, useTranslation } from 'react-i18next';
import type { TranslationKey } from './keys.ts';
import { escapeMarkup } from './markup.ts';

interface RichTranslationProps {
  i18nKey: TranslationKey;
  /** Fills the text's placeholders. A name stays plain text, whatever it holds. */
  values?: Record<string, unknown>;
  /** Further options of the lookup, `count` among them. */
  tOptions?: TOptions;
  /** What takes the place of each tag; the text inside the tag becomes its content. */
  components?: Record<string, ReactElement>;
}

// The library's own type works out every key's options, which is too much for any key at all.
const AnyTrans = Trans as unknown as ComponentType<
  RichTranslationProps & {
    t: UseTranslationResponse<'translation', undefined>['t'];
    shouldUnescape: true;
  }
>;

/** A text that holds tags, such as a link or a word in bold. */
export function RichTranslation({ tOptions, ...props }: RichTranslationProps) {
  const { t } = useTranslation();
  return (
    <AnyTrans
      {...props}
      t={t}
      shouldUnescape
      tOptions={{ ...tOptions, interpolation: { escapeValue: true, escape: escapeMarkup } }}
    />
  );
}
