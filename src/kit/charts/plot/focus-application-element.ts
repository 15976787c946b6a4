/** Lets the element speak for the active one, and gives it the focus. */
export function focusApplicationElement(element: SVGGElement, activeElement?: Element | null) {
  clearRole(element);
  for (const { name, value } of activeElement?.attributes ?? []) {
    if (isRoleAttribute(name) && value) element.setAttribute(name, value);
  }
  element.setAttribute('tabindex', '0');
  element.setAttribute('focusable', 'true');
  element.setAttribute('aria-hidden', 'false');
  element.focus({ preventScroll: true });
}

/** Takes it out of the way of both the tab key and screen readers. */
export function retireApplicationElement(element: SVGGElement) {
  clearRole(element);
  element.setAttribute('tabindex', '-1');
  element.setAttribute('focusable', 'false');
  element.setAttribute('aria-hidden', 'true');
}

function clearRole(element: Element) {
  for (const { name } of [...element.attributes]) {
    if (isRoleAttribute(name)) element.removeAttribute(name);
  }
}

const isRoleAttribute = (name: string) => name === 'role' || name.startsWith('aria');
