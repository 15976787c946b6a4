import {
  type ComponentProps,
  memo,
  type ReactNode,
  type RefObject,
  useEffect,
  useRef,
} from 'react';
import { joinTexts } from './ids.ts';
import { ScreenReaderText } from './screen-reader-text.tsx';

interface AriaLiveAnnouncerProps extends Omit<ComponentProps<'span'>, 'ref'> {
  /** Interrupts what is being read. */
  assertive?: boolean;
  /** In ms. A newer text within it replaces the older one. */
  delay?: number;
  /** Shows the children too. */
  visible?: boolean;
  tagName?: 'span' | 'div';
  children?: ReactNode;
  /** What to read instead of the children: texts, and elements that hold texts. */
  source?: readonly (string | undefined | RefObject<HTMLElement | null>)[];
}

/** Reads its text out whenever it changes. */
export const AriaLiveAnnouncer = memo(function AriaLiveAnnouncer({
  assertive = false,
  delay = 10,
  visible = false,
  tagName: Tag = 'span',
  children,
  id,
  source,
  ...props
}: AriaLiveAnnouncerProps) {
  const content = useRef<HTMLElement>(null);
  const live = useRef<HTMLSpanElement>(null);

  useEffect(() => {
    const announce = () => {
      const text = source
        ? joinTexts(source.map((it) => (typeof it === 'object' ? normalizedText(it.current) : it)))
        : normalizedText(content.current);
      if (live.current && text && text !== normalizedText(live.current)) {
        live.current.textContent = text;
      }
    };
    if (!delay) return announce();
    const timer = setTimeout(announce, delay);
    return () => clearTimeout(timer);
  });

  const attach = (element: HTMLElement | null) => {
    content.current = element;
  };
  return (
    <>
      {visible && !source && (
        <Tag ref={attach} id={id}>
          {children}
        </Tag>
      )}
      <ScreenReaderText {...props}>
        {!visible && !source && (
          <Tag ref={attach} id={id} aria-hidden="true">
            {children}
          </Tag>
        )}
        <span ref={live} aria-atomic="true" aria-live={assertive ? 'assertive' : 'polite'} />
      </ScreenReaderText>
    </>
  );
});

/** An element's text as it is rendered, on one line. */
function normalizedText(element: HTMLElement | null | undefined): string {
  // biome-ignore lint/performance/useDomNodeTextContent: hidden text is not read out
  return (element?.innerText ?? '').replace(/\s+/g, ' ').trim();
}
