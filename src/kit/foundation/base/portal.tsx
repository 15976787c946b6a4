import { type ReactNode, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';

interface BodyPortalProps {
  /** Where to render instead of an element of its own at the end of the page. */
  container?: Element | null;
  children: ReactNode;
}

/** Renders its children at the end of the page, over everything else. */
export function BodyPortal({ container, children }: BodyPortalProps) {
  const [own, setOwn] = useState<Element>();
  useLayoutEffect(() => {
    if (container) return;
    const element = document.createElement('div');
    document.body.append(element);
    setOwn(element);
    return () => {
      element.remove();
      setOwn(undefined);
    };
  }, [container]);

  const target = container ?? own;
  return target && createPortal(children, target);
}
