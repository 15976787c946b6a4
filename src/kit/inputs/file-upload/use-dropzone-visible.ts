import { useEffect, useState } from 'react';

/** In ms. Between two elements a drag leaves the one before it is over the other. */
const hideDelay = 25;

/** Whether files that can be taken are being dragged over the page. No drop opens them in its place. */
export function useDropzoneVisible(multiple: boolean): boolean {
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const follow = (drag: DragEvent) => {
      drag.preventDefault();
      const items = [...(drag.dataTransfer?.items ?? [])];
      const count = items.filter((it) => it.kind === 'file').length;
      if (count === 0 || (count > 1 && !multiple)) return;
      clearTimeout(timer);
      setIsVisible(true);
    };
    const hide = (drag: DragEvent) => {
      drag.preventDefault();
      clearTimeout(timer);
      timer = setTimeout(() => setIsVisible(false), hideDelay);
    };
    document.addEventListener('dragover', follow);
    document.addEventListener('dragleave', hide);
    document.addEventListener('drop', hide);
    return () => {
      clearTimeout(timer);
      document.removeEventListener('dragover', follow);
      document.removeEventListener('dragleave', hide);
      document.removeEventListener('drop', hide);
    };
  }, [multiple]);
  return isVisible;
}
