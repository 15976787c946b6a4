/** Shows as much of the text's beginning as fits into `maxWidth`, in px. */
export function truncateSvgText(element: SVGTextElement, text: string, maxWidth: number) {
  for (let length = text.length; length >= 0; length--) {
    element.textContent = length === text.length ? text : `${text.slice(0, length)}…`;
    if ((element.getComputedTextLength?.() ?? 0) <= maxWidth) return;
  }
}
