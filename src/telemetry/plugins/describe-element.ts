const MaxLength = 100;

/** Where an element is: tags and classes, but no texts, which belong to the user. */
export function describeElement(node: Node | null | undefined): string {
  let path = '';
  let element = node instanceof Element ? node : node?.parentElement;
  while (element && path.length < MaxLength) {
    const [className] = element.classList;
    const step = element.localName + (className ? `.${className}` : '');
    path = path ? `${step}>${path}` : step;
    element = element.parentElement;
  }
  return path.slice(-MaxLength);
}
