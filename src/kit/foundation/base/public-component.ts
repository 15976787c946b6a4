import { type RefCallback, useEffect, useRef, useState } from 'react';
import { useUsageMetrics } from '../analytics/usage-metrics.ts';
import { isModifierKeyCode } from './keys.ts';
import { ignoreHeldKey } from './presses.ts';
import { KitVersion } from './version.ts';

/** What every public component accepts and copies onto its root element. */
export interface BaseComponentProps {
  id?: string;
  className?: string;
  [attribute: `data-${string}`]: unknown;
}

/** What a public component hands to its core. */
export interface InternalProps {
  __internalRootRef?: RefCallback<HTMLElement>;
}

/** The element property by which tools recognise a component's root. */
const ComponentMetadataKey = '__qoruiMetadata__';

/** Every public component calls this first and passes the result to its core. */
export function usePublicComponent(
  componentName: string,
  componentConfiguration?: Record<string, unknown>,
): Required<InternalProps> {
  useUsageMetrics(componentName);
  useFocusVisibleTracking();
  const root = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!root.current) return;
    const metadata = { componentConfiguration, name: componentName, version: KitVersion };
    Object.defineProperty(root.current, ComponentMetadataKey, {
      value: Object.freeze(metadata),
      configurable: true,
    });
  });
  const [base] = useState(() => ({
    __internalRootRef: (element: HTMLElement | null) => {
      root.current = element;
    },
  }));
  return base;
}

/** Only `id`, `className` and the `data-` attributes: what a component's root element takes. */
export function pickRootAttributes(props: object): BaseComponentProps {
  const picked: Record<string, unknown> = {};
  for (const [key, value] of Object.entries(props)) {
    if (key === 'id' || key === 'className' || key.startsWith('data-')) picked[key] = value;
  }
  return picked;
}

/** Without the properties that kit components pass among themselves: their names begin with "__". */
export function omitInternalProps<Props extends object>(
  props: Props,
): Omit<Props, Extract<keyof Props, `__${string}`>> {
  return Object.fromEntries(Object.entries(props).filter(([key]) => !key.startsWith('__'))) as Omit<
    Props,
    Extract<keyof Props, `__${string}`>
  >;
}

let trackingComponents = 0;

/**
 * Marks the body while the user goes by keyboard, so that the stylesheet shows where the focus is.
 * All components share these listeners. They come first, since some keys and presses go no further than
 * the menu or the popover that they close.
 */
export function useFocusVisibleTracking() {
  useEffect(() => {
    if (trackingComponents++ === 0) {
      document.addEventListener('mousedown', hideFocus, true);
      document.addEventListener('keydown', showFocus, true);
      document.addEventListener('keydown', ignoreHeldKey, true);
    }
    return () => {
      if (--trackingComponents > 0) return;
      document.removeEventListener('mousedown', hideFocus, true);
      document.removeEventListener('keydown', showFocus, true);
      document.removeEventListener('keydown', ignoreHeldKey, true);
    };
  }, []);
}

function hideFocus() {
  document.body.removeAttribute('data-qorui-focus-visible');
}

function showFocus(event: KeyboardEvent) {
  if (!isModifierKeyCode(event.keyCode)) {
    document.body.setAttribute('data-qorui-focus-visible', 'true');
  }
}
