import { type MouseEvent, type RefObject, useRef } from 'react';

/**
 * Whoever marks the text of a field with the mouse may let go over the list below it: that chooses
 * nothing there. For the element around the field and its list.
 */
export function useTextMarking(field: RefObject<HTMLElement | null>) {
  const isMarking = useRef(false);
  return {
    onMouseDownCapture: ({ target }: MouseEvent) => {
      isMarking.current = target === field.current;
    },
    onMouseUpCapture: (release: MouseEvent) => {
      if (isMarking.current && release.target !== field.current) release.stopPropagation();
      isMarking.current = false;
    },
  };
}
