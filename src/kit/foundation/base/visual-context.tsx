/*
 * Marks areas of the page with a context class, and gathers the classes that carry such an area's
 * look over to a layer rendered elsewhere. Colour mode and density are followed as the page
 * changes them, while the context is looked up from the anchor after mounting.
 */
import clsx from 'clsx';
import { type ReactNode, type RefObject, useLayoutEffect, useState } from 'react';
import { findAncestor } from './elements.ts';
import { isVisualRefreshTheme, useColorMode, useSpacingDensity } from './visual-mode.ts';

/** Areas in which the stylesheet gives colours and sizes other values. */
type VisualContextName =
  'alert' | 'flashbar' | 'flashbar-warning' | 'top-navigation' | 'content-header' | 'compact-table';

export function visualContextClassName(contextName: VisualContextName): string {
  return `qorui-context-${contextName}`;
}

interface VisualContextWrapperProps {
  contextName: VisualContextName;
  className?: string;
  children: ReactNode;
}

export function VisualContextWrapper(props: VisualContextWrapperProps) {
  const { contextName, className, children } = props;
  return <div className={clsx(visualContextClassName(contextName), className)}>{children}</div>;
}

/** The marker classes that a layer at the end of the page needs to look like its anchor's place. */
export function usePortalContextClasses(anchor: RefObject<Element | null>): string {
  const colorMode = useColorMode(anchor);
  const density = useSpacingDensity(anchor);
  const [context, setContext] = useState<string>();
  // The anchor's element isn't there during the first render, so the lookup waits for the layout
  // effect; setting the state there renders again before the browser paints.
  useLayoutEffect(() => setContext(findContextClass(anchor.current)), [anchor]);
  return clsx(
    colorMode === 'dark' && 'qorui-tundrel-dark-mode qorui-dark-mode',
    density === 'compact' && 'qorui-tundrel-compact-mode qorui-compact-mode',
    isVisualRefreshTheme() && 'qorui-visual-refresh',
    context,
  );
}

function findContextClass(element: Element | null): string | undefined {
  // Hyphens belong to the name, so "flashbar-warning" is matched whole and not cut to "flashbar".
  const pattern = /qorui-context-[\w-]+/;
  const area = element && findAncestor(element, (it) => pattern.test(it.className));
  return area?.className.match(pattern)?.[0];
}
