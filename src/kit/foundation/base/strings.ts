import { createContext, useContext } from 'react';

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
