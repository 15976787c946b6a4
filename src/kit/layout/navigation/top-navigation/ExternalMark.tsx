/*
 * Draws a space and the external icon, which becomes a named image for assistive technology only
 * when there is a label.
 */
import { IconCore } from '../../../foundation/icon/IconCore.tsx';

interface ExternalMarkProps {
  className?: string;
  ariaLabel: string | undefined;
}

/** Follows a text that leads to another window. */
export function ExternalMark({ className, ariaLabel }: ExternalMarkProps) {
  return (
    <>
      {' '}
      <span className={className} {...(ariaLabel && { role: 'img', 'aria-label': ariaLabel })}>
        <IconCore name="external" />
      </span>
    </>
  );
}
