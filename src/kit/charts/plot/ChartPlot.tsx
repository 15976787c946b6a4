/*
 * Renders an svg that takes the focus in two stages: first the svg itself, then the application
 * element inside it. Two state flags tell which of them has the focus, and on these depend the tab
 * stop, the label and which of the two outlines is drawn. A press skips the first stage: a ref
 * notes it, and the focus that reaches the svg is handed on to the inside. The handle lets a chart
 * start either stage itself.
 */
import clsx from 'clsx';
import {
  type ComponentProps,
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  type RefObject,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { ChartApplicationElement } from './ChartApplicationElement.tsx';
import { ChartFocusOutline, type FocusOffset } from './ChartFocusOutline.tsx';
import styles from './chart-plot.module.css';

export interface ChartPlotHandle {
  svg: SVGSVGElement | null;
  /** Focuses the plot as a whole. */
  focusPlot(): void;
  /** Focuses what is highlighted in it. */
  focusApplication(): void;
}

interface ChartPlotProps
  extends Omit<ComponentProps<'svg'>, 'ref' | 'onFocus' | 'onBlur' | 'onKeyDown' | 'onMouseDown'> {
  ref?: Ref<ChartPlotHandle>;
  width: number | string;
  height: number | string;
  /** Of all that is drawn. */
  transform?: string;
  /** Room around the plot, for labels that are drawn beyond its edges. */
  offsetTop?: number;
  offsetBottom?: number;
  offsetLeft?: number;
  offsetRight?: number;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaRoleDescription?: string;
  ariaDescription?: string;
  ariaDescribedby?: string;
  /** Another one for each thing that gets highlighted. */
  activeElementKey?: string | null;
  /**
   * The inner outline takes its box from this element with getBBox, which leaves out a transform
   * on the element itself.
   */
  activeElementRef: RefObject<SVGGraphicsElement | null>;
  activeElementFocusOffset?: FocusOffset;
  focusOffset?: FocusOffset;
  /** Read out when it changes. */
  ariaLiveRegion?: ReactNode;
  isClickable?: boolean;
  isPrecise?: boolean;
  children?: ReactNode;
  /** With the main button. */
  onMouseDown?: (event: MouseEvent<SVGSVGElement>) => void;
  onKeyDown?: (event: KeyboardEvent) => void;
  /** The focus has reached what is inside. */
  onFocus?: (event: FocusEvent, source: 'mouse' | 'keyboard') => void;
  onBlur?: (event: FocusEvent) => void;
}

const { space, enter, left, up, right, down } = KeyboardKeyCodes;
/**
 * While the plot as a whole has the focus, a key that is not listed, such as Tab, keeps what it
 * does by default.
 */
const enteringKeys = [space, enter, left, up, right, down];

/**
 * What a chart draws on. By keyboard one first meets the plot as a whole, and enters it with an arrow
 * key, the space bar or Enter; from then on the focus goes with what is highlighted.
 */
export function ChartPlot({
  ref,
  width,
  height,
  transform,
  offsetTop = 0,
  offsetBottom = 0,
  offsetLeft = 0,
  offsetRight = 0,
  ariaLabel,
  ariaLabelledby,
  ariaRoleDescription,
  ariaDescription,
  ariaDescribedby,
  activeElementKey = null,
  activeElementRef,
  activeElementFocusOffset = 3,
  focusOffset = 3,
  ariaLiveRegion,
  isClickable = false,
  isPrecise = false,
  children,
  onMouseDown,
  onKeyDown,
  onFocus,
  onBlur,
  ...svgProps
}: ChartPlotProps) {
  const strings = useComponentStrings('[charts]');
  const descriptionId = useGeneratedId('qorui-chart-plot__description');
  const svg = useRef<SVGSVGElement>(null);
  const application = useRef<FocusHandle>(null);
  // A ref and not state, as the focus follows within the same press, before a new render could
  // tell the handlers of it.
  const isPressed = useRef(false);
  const [isPlotFocused, setIsPlotFocused] = useState(false);
  const [isApplicationFocused, setIsApplicationFocused] = useState(false);

  const focusApplication = () => application.current?.focus();
  // Without a list of dependencies the handle is made anew with each render, so that svg is the
  // element as it stands after that render.
  useImperativeHandle(ref, () => ({
    svg: svg.current,
    focusPlot: () => svg.current?.focus({ preventScroll: true }),
    focusApplication,
  }));

  const handleFocus = (event: FocusEvent) => {
    // In React focus events bubble, so the focus of what is inside arrives here too. It must not
    // count as focus on the whole.
    if (event.target !== svg.current) return;
    // After a press the plot's own flag stays down, and the ring around the whole isn't drawn on
    // the way inside.
    if (isPressed.current) focusApplication();
    else setIsPlotFocused(true);
  };
  const handleKeyDown = (event: KeyboardEvent) => {
    // Keys pressed inside bubble up to here as well. By then the svg has lost the focus and the
    // flag is down, so they are left to the chart's own onKeyDown.
    if (!isPlotFocused || !enteringKeys.includes(event.keyCode)) return;
    // Otherwise the arrow keys and the space bar would scroll the page as well.
    event.preventDefault();
    focusApplication();
  };

  // The label and the desc element hang on the same flag, so aria-describedby doesn't name a
  // description that has been taken out. An empty list of ids becomes undefined, which leaves the
  // attribute off altogether.
  const label = !isApplicationFocused && {
    'aria-label': ariaLabel,
    'aria-labelledby': ariaLabelledby,
    'aria-describedby': joinTexts([ariaDescription && descriptionId, ariaDescribedby]) || undefined,
    'aria-roledescription': strings('i18nStrings.chartAriaRoleDescription', ariaRoleDescription),
  };
  return (
    <>
      <svg
        {...svgProps}
        {...label}
        ref={svg}
        role="application"
        tabIndex={isApplicationFocused ? -1 : 0}
        className={clsx(styles.root, isClickable && styles.clickable, isPrecise && styles.precise)}
        style={{
          width,
          height,
          marginTop: offsetTop,
          marginBottom: offsetBottom,
          marginLeft: offsetLeft,
          marginRight: offsetRight,
        }}
        onMouseDown={(event) => {
          // The other buttons are kept from the caller, but they still raise the flag below, since
          // they can move the focus too.
          if (event.button === 0) onMouseDown?.(event);
          // The focus follows at once or not at all.
          isPressed.current = true;
          // The timeout runs once the browser is done with the press and the focus it brings. If
          // the flag stayed up, a later Tab into the plot would pass for a press.
          setTimeout(() => {
            isPressed.current = false;
          });
        }}
        onFocus={handleFocus}
        onBlur={(event) => {
          // The blur of the inner element bubbles up here as well and is left to its own handler.
          if (event.target === svg.current) setIsPlotFocused(false);
        }}
        onKeyDown={handleKeyDown}
      >
        <ChartFocusOutline elementKey={isPlotFocused} elementRef={svg} offset={focusOffset} />
        <g transform={transform}>
          <ChartApplicationElement
            ref={application}
            activeElementKey={activeElementKey}
            activeElementRef={activeElementRef}
            onFocus={(event) => {
              // A call of focusApplication from outside counts as 'keyboard' too, unless a press
              // is just under way.
              onFocus?.(event, isPressed.current ? 'mouse' : 'keyboard');
              setIsApplicationFocused(true);
            }}
            onBlur={(event) => {
              onBlur?.(event);
              setIsApplicationFocused(false);
            }}
            onKeyDown={onKeyDown}
          />
          {ariaDescription && !isApplicationFocused && (
            <desc id={descriptionId}>{ariaDescription}</desc>
          )}
          {children}
          <ChartFocusOutline
            elementKey={isApplicationFocused && activeElementKey}
            elementRef={activeElementRef}
            offset={activeElementFocusOffset}
          />
        </g>
      </svg>
      {ariaLiveRegion !== undefined && <AriaLiveAnnouncer>{ariaLiveRegion}</AriaLiveAnnouncer>}
    </>
  );
}
