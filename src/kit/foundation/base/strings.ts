import { createContext, useContext, useMemo } from 'react';

/** Makes the finished text from the provider's message and the values that belong into it. */
type Formatter<Text> = (format: (values: Record<string, string | number>) => string) => Text;

interface KitI18n {
  locale: string | null;
  format<Text>(
    packageName: string,
    namespace: string,
    key: string,
    provided: Text,
    formatter?: Formatter<Text>,
  ): Text;
}

/** A page may provide texts for all components here; without that they show what they are given. */
export const KitI18nContext = createContext<KitI18n>({
  locale: null,
  format: (_packageName, _namespace, _key, provided) => provided,
});

/** Looks up a component's texts: each by the name of the property that also provides it. */
export function useComponentStrings(namespace: string) {
  const { format } = useContext(KitI18nContext);
  return <Text>(key: string, provided: Text, formatter?: Formatter<Text>): Text =>
    format('@qorui/components', namespace, key, provided, formatter);
}

/** The texts that a provider may replace. Those that are functions need a formatter, plain ones don't. */
export type ProvidedTexts<Texts> = { readonly [Key in keyof Texts]?: Formatter<Texts[Key]> | null };

/** Looks up a component's whole `i18nStrings`. The result stays the same as long as they do. */
export function useProvidedTexts<Texts extends object>(
  namespace: string,
  given: Texts,
  provided: ProvidedTexts<Texts>,
): Texts {
  const { format } = useContext(KitI18nContext);
  const strings = useComponentStrings(namespace);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the lookup is another one in every render
  return useMemo(() => {
    const texts = { ...given };
    for (const key of Object.keys(provided) as (keyof Texts & string)[]) {
      texts[key] = strings(`i18nStrings.${key}`, given[key], provided[key] ?? undefined);
    }
    return texts;
  }, [given, format]);
}
