import { useLayoutEffect, useRef } from 'react';
import { truncateSvgText } from './truncate-svg-text.ts';

interface TruncatedSvgTextProps {
  x: number;
  y: number;
  className?: string;
  maxWidth: number;
  children: string;
}

/** A text that ends at its place and is cut to the width that there is. */
export function TruncatedSvgText({ children, maxWidth, ...props }: TruncatedSvgTextProps) {
  const element = useRef<SVGTextElement>(null);
  useLayoutEffect(() => {
    if (element.current) truncateSvgText(element.current, children, maxWidth);
  }, [children, maxWidth]);
  return <text {...props} ref={element} textAnchor="end" />;
}
