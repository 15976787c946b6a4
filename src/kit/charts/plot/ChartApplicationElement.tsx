import {
  type FocusEvent,
  type KeyboardEvent,
  type Ref,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import styles from './chart-plot.module.css';
import { focusApplicationElement, retireApplicationElement } from './focus-application-element.ts';

interface ChartApplicationElementProps {
  ref: Ref<FocusHandle>;
  activeElementKey: string | null;
  activeElementRef: RefObject<SVGElement | null>;
  onFocus: (event: FocusEvent) => void;
  onBlur: (event: FocusEvent) => void;
  onKeyDown: ((event: KeyboardEvent) => void) | undefined;
}

/** Holds the focus inside the plot, and bears the label of whatever is highlighted there. */
export function ChartApplicationElement({
  ref,
  activeElementKey,
  activeElementRef,
  onFocus,
  onBlur,
  onKeyDown,
}: ChartApplicationElementProps) {
  const outer = useRef<SVGGElement>(null);
  const inner = useRef<SVGGElement>(null);
  const isRefocusing = useRef(false);
  const [isFocused, setIsFocused] = useState(false);

  useImperativeHandle(ref, () => ({
    focus: () => {
      if (inner.current) focusApplicationElement(inner.current, activeElementRef.current);
    },
  }));

  // Readers read a label out when it is met anew, so the element goes and comes with each of them.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for the active element
  useEffect(() => {
    if (!isFocused) return;
    const timer = setTimeout(() => {
      if (!inner.current || !outer.current) return;
      isRefocusing.current = true;
      inner.current.remove();
      outer.current.append(inner.current);
      focusApplicationElement(inner.current, activeElementRef.current);
      isRefocusing.current = false;
    });
    return () => clearTimeout(timer);
  }, [isFocused, activeElementKey, activeElementRef]);

  const handleFocus = (event: FocusEvent) => {
    if (isRefocusing.current) return;
    setIsFocused(true);
    onFocus(event);
  };
  const handleBlur = (event: FocusEvent) => {
    if (isRefocusing.current) return;
    setIsFocused(false);
    onBlur(event);
    if (inner.current) retireApplicationElement(inner.current);
  };
  return (
    <g ref={outer}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it takes the role of what is active */}
      <g
        ref={inner}
        className={styles.application}
        tabIndex={-1}
        onFocus={handleFocus}
        onBlur={handleBlur}
        onKeyDown={onKeyDown}
      />
    </g>
  );
}
