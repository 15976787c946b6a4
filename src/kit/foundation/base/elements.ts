/** The element itself or its nearest ancestor for which the test holds. */
export function findAncestor(
  element: Element,
  test: (element: HTMLElement) => boolean,
): HTMLElement | undefined {
  for (let it: Element | null = element; it; it = it.parentElement) {
    if (it instanceof HTMLElement && test(it)) return it;
  }
  return undefined;
}

export function containsNode(
  container: Node | null | undefined,
  node: EventTarget | null | undefined,
): boolean {
  return !!container && node instanceof Node && container.contains(node);
}

/**
 * Whether a node belongs to the container, also when it stands in a layer at the end of the page: a
 * layer names the element that it belongs to in "data-qorui-referrer-id".
 */
export function containsAcrossPortals(
  container: Node | null | undefined,
  node: EventTarget | null | undefined,
): boolean {
  for (let it = node; it instanceof Node; it = findReferrer(it)) {
    if (containsNode(container, it)) return true;
  }
  return false;
}

function findReferrer(node: Node): Element | null {
  const start = node instanceof Element ? node : node.parentElement;
  const layer = start?.closest<HTMLElement>('[data-qorui-referrer-id]');
  const referrer = layer && document.getElementById(layer.dataset.qoruiReferrerId ?? '');
  return referrer && !layer.contains(referrer) ? referrer : null;
}

export function supportsStickyPositioning(): boolean {
  return typeof window !== 'undefined' && CSS.supports('position', 'sticky');
}

/** Whether a transformed ancestor holds elements of fixed position, as it does in today's browsers. */
const fixedContainedByTransforms = lazyValue(() => {
  const parent = document.createElement('div');
  const child = document.createElement('div');
  parent.style.transform = 'translateY(5px)';
  child.style.position = 'fixed';
  child.style.top = '0';
  parent.append(child);
  document.body.append(parent);
  const isContained = parent.getBoundingClientRect().top === child.getBoundingClientRect().top;
  parent.remove();
  return isContained;
});

/** The ancestor from whose corner an element of fixed position is placed, when it isn't the window. */
export function findFixedContainingBlock(element: Element): HTMLElement | undefined {
  if (!element.parentElement || !fixedContainedByTransforms()) return undefined;
  return findAncestor(element.parentElement, (it) => {
    const { transform, translate, perspective } = getComputedStyle(it);
    return [transform, translate, perspective].some((value) => value && value !== 'none');
  });
}

/** In a browser without custom properties, the fallback written inside the last "var(". */
export function resolveCssVarFallback(value: string): string {
  if (CSS.supports('color', 'var(--dummy, #000)')) return value;
  const start = value.lastIndexOf('var(');
  if (start < 0) return value;
  let depth = 0;
  for (let end = start + 3; end < value.length; end++) {
    if (value[end] === '(') depth++;
    else if (value[end] === ')') depth--;
    if (depth > 0) continue;
    const comma = value.indexOf(',', start);
    return comma < 0 || comma > end ? value : value.slice(comma + 1, end).trimStart();
  }
  return value;
}

/** Makes the value at the first call and keeps it; "nothing" is asked for again. */
export function lazyValue<T>(factory: () => T): () => T {
  let value: T | undefined;
  return () => {
    value ??= factory();
    return value;
  };
}

/** The ancestors below the body that may cut an element off, nearest first. */
export function listClippingAncestors(element: Element): HTMLElement[] {
  const found: HTMLElement[] = [];
  for (let it = element.parentElement; it && it !== document.body; it = it.parentElement) {
    if (getComputedStyle(it).overflow !== 'visible') found.push(it);
  }
  return found;
}

/** Scrolls no further than it takes to show the element. */
export function scrollIntoViewNearest(
  element: Element | null | undefined,
  options: ScrollIntoViewOptions = { block: 'nearest', inline: 'nearest' },
) {
  element?.scrollIntoView?.(options);
}
