import type { ReactNode } from 'react';
import { jsx } from 'react/jsx-runtime';

/**
 * What is in the element, as a component without anything of the kit would render it. The text
 * `changing` becomes the one given at each rendering.
 */
export function copyMarkup(element: Element, changing: string): (text: string) => ReactNode {
  const children = [...element.childNodes].map((node) => {
    if (!(node instanceof Element)) {
      const text = node.textContent;
      return (current: string) => (text === changing ? current : text);
    }
    const attributes = Object.fromEntries([...node.attributes].map((it) => [it.name, it.value]));
    const style = node instanceof HTMLElement ? copyStyle(node.style) : undefined;
    const render = copyMarkup(node, changing);
    return (current: string) =>
      jsx(node.localName as 'div', { ...attributes, style, children: render(current) });
  });
  if (children.length <= 1) return (current) => children[0]?.(current);
  return (current) => children.map((render) => render(current));
}

/** React takes the styles of an element one by one. */
const copyStyle = (style: CSSStyleDeclaration) =>
  Object.fromEntries([...style].map((name) => [name, style.getPropertyValue(name)]));
