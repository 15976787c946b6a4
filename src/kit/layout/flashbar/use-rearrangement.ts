import { useLayoutEffect, useRef, useState } from 'react';

type Places = Map<string, DOMRect>;

const motion = { duration: 115, easing: 'cubic-bezier(0, 0, 0, 1)' };

/** Lets elements glide to their new places, and new ones come in from above. */
export function useRearrangement() {
  const elements = useRef(new Map<string, HTMLElement>());
  const [oldPlaces, setOldPlaces] = useState<Places>();

  useLayoutEffect(() => {
    if (!oldPlaces) return;
    const animations = [...elements.current].map(([key, element]) =>
      moveFrom(oldPlaces.get(key), element),
    );
    const end = () => setOldPlaces((latest) => (latest === oldPlaces ? undefined : latest));
    Promise.allSettled(animations.map((animation) => animation.finished)).then(end, end);
  }, [oldPlaces]);

  return {
    isRunning: !!oldPlaces,
    /** Called before the change. */
    prepare() {
      const entries = [...elements.current].map(
        ([key, element]) => [key, element.getBoundingClientRect()] as const,
      );
      setOldPlaces(new Map(entries));
    },
    /** The handle of an element that takes part. */
    track: (key: string) => (element: HTMLElement | null) => {
      if (element) elements.current.set(key, element);
      return () => {
        elements.current.delete(key);
      };
    },
  };
}

function moveFrom(old: DOMRect | undefined, element: HTMLElement): Animation {
  // One that still moves stands where the last change has put it, not where it belongs.
  for (const running of element.getAnimations()) running.cancel();
  const place = element.getBoundingClientRect();
  if (!old) {
    const transform = `translateY(${-0.2 * place.top}px) scale(0.9)`;
    return element.animate([{ transform, opacity: 0 }, {}], motion);
  }
  const x = old.left + old.width / 2 - (place.left + place.width / 2);
  const y = old.top + old.height / 2 - (place.top + place.height / 2);
  const transform = `translate(${x}px, ${y}px) scale(${old.width / place.width})`;
  return element.animate([{ transform }, {}], motion);
}
