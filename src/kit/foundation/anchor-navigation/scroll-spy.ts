import { useEffect, useState } from 'react';
import { useLatestCallback } from '../base/callbacks.ts';

/**
 * The address of the section that the window shows, or `activeHref` when one is given; empty when
 * no section is in view yet.
 */
export function useScrollSpy(hrefs: string[], activeHref: string, offset: number): string {
  const [hrefInView, setHrefInView] = useState('');
  const update = useLatestCallback(() => setHrefInView(findHrefInView(hrefs, offset) ?? ''));
  const list = hrefs.join(' ');
  // biome-ignore lint/correctness/useExhaustiveDependencies: another list or offset has another result
  useEffect(() => {
    if (activeHref) return;
    update();
    addEventListener('scroll', update, { passive: true });
    return () => removeEventListener('scroll', update);
  }, [activeHref, list, offset, update]);
  return activeHref || hrefInView;
}

function findHrefInView(hrefs: string[], offset: number): string | undefined {
  const sections = hrefs.flatMap((href) => {
    const box = document.getElementById(href.slice(1))?.getBoundingClientRect();
    return box ? { href, top: box.top, bottom: box.bottom } : [];
  });
  const lastHref = hrefs.at(-1);
  // The last sections may be too short to ever reach the top.
  if (sections.at(-1)?.href === lastHref && isScrolledToEnd()) return lastHref;

  const whole = sections.find(({ top, bottom }) => top >= offset && bottom <= innerHeight);
  if (whole || scrollY === 0) return whole?.href;
  return sections.findLast(({ bottom }) => bottom <= innerHeight)?.href;
}

function isScrolledToEnd(): boolean {
  const hidden = document.documentElement.scrollHeight - innerHeight;
  return hidden > 0 && Math.ceil(scrollY) >= Math.floor(hidden);
}
