import type { ReactNode } from 'react';
import { BodyPortal } from '../../foundation/base/portal.tsx';

interface DropdownPortalProps {
  renderWithPortal: boolean;
  id?: string;
  /** The element that the layer belongs to. */
  referrerId: string;
  open: boolean;
  children: ReactNode;
}

/** Puts a panel at the end of the page while it is open, or leaves it where it is. */
export function DropdownPortal(props: DropdownPortalProps) {
  const { renderWithPortal, id, referrerId, open, children } = props;
  if (!renderWithPortal) return children;
  if (!open) return null;
  return (
    // Into the body itself: so the panel is there at once, and can be measured before it is seen.
    <BodyPortal container={document.body}>
      <div id={id} data-qorui-referrer-id={referrerId}>
        {children}
      </div>
    </BodyPortal>
  );
}
