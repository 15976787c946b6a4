import { useEffect, useRef } from 'react';
import { Flashbar, type FlashbarProps } from '../../kit/index.ts';
import styles from './adapters.module.css';

interface AdapterFlashbarProps extends FlashbarProps {
  /** "bottom" lies over the page, at its lower edge. */
  position?: 'top' | 'bottom';
}

/** Flash messages in one of the two places where the program shows them. */
export function AdapterFlashbar({ position = 'top', ...props }: AdapterFlashbarProps) {
  return position === 'top' ? <Flashbar {...props} /> : <BottomFlashbar {...props} />;
}

/** Tells the style sheets how much of the window it takes, so that what scrolls can end above it. */
function BottomFlashbar(props: FlashbarProps) {
  const area = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const report = () => {
      const height = area.current?.offsetHeight;
      const taken = height ? `calc(${height}px + 2rem)` : '0px';
      document.documentElement.style.setProperty('--messages-height', taken);
    };
    const observer = new ResizeObserver(report);
    if (area.current) observer.observe(area.current);
    return () => observer.disconnect();
  }, []);
  return (
    <div ref={area} className={styles['flashbar-bottom']}>
      <Flashbar {...props} />
    </div>
  );
}
