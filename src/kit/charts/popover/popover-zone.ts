/** The pointer may come so near, in px, before it counts as being on the way elsewhere. */
const PopoverHoverMargin = 12;

/** Whether the pointer is over the popover or next to it. */
export function isInPopoverZone(
  popover: Element | null,
  { clientX, clientY }: { clientX: number; clientY: number },
): boolean {
  if (!popover) return false;
  const { left, right, top, bottom } = popover.getBoundingClientRect();
  return (
    clientX >= left - PopoverHoverMargin &&
    clientX <= right + PopoverHoverMargin &&
    clientY >= top - PopoverHoverMargin &&
    clientY <= bottom + PopoverHoverMargin
  );
}
