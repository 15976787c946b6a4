/**
 * Draws two lines that have no stroke colour of their own, so CSS must give one; assistive
 * technology skips them.
 */
interface ResizeHandleIconProps {
  className?: string;
}

/** Two strokes to take hold of. */
export function ResizeHandleIcon({ className }: ResizeHandleIconProps) {
  return (
    <svg
      className={className}
      width="16"
      height="16"
      viewBox="0 0 16 16"
      focusable="false"
      aria-hidden="true"
    >
      <path d="M2 5h12M2 10h12" fill="none" strokeWidth="2" />
    </svg>
  );
}
