/*
 * Draws colours, button looks, type sizes, spaces and shadows from CSS variables whose names are
 * put together from short lists. The chosen mode becomes a class on `<main>`, so the whole page,
 * the control included, is drawn under it. Colours of surfaces come from `colorPairs`, and the
 * other names are listed here by hand.
 */
import { type CSSProperties, useState } from 'react';
import { SegmentedControl } from '../../src/kit/inputs/segmented-control/SegmentedControl.tsx';
import { colorPairs } from '../../src/kit/theme/color-pairs.ts';
import styles from './theme.module.css';

/**
 * A name without a variable raises no error: `var()` has no fallback here, so the property ends up
 * inherited or at its initial value.
 */
const color = (name: string) => `var(--qorui-color-${name})`;
/**
 * Several pairs can share a surface; the set keeps one of each, in the order in which they first
 * appear.
 */
const surfaces = [...new Set(colorPairs.map((pair) => pair.surface))];
const buttonStates = ['default', 'hover', 'active', 'disabled'];
/**
 * Each entry is option id, visible text and class suffix, so `dark-mode` gives the class
 * `qorui-dark-mode`.
 */
const modes = ['light', 'dark-mode', 'compact-mode', 'visual-refresh'];
/**
 * Each size is used for two variables, the font size and the line height, so both must exist under
 * the same suffix.
 */
const fontSizes = ['body-s', 'body-m', 'heading-xs', 'heading-m', 'heading-xl', 'display-l'];
const spaces = ['xxxs', 'xxs', 'xs', 's', 'm', 'l', 'xl', 'xxl', 'xxxl'];

/** The design tokens, as they meet on screen. */
export function Page() {
  const [mode, setMode] = useState('light');
  // Every surface picks its own pairs out of `colorPairs`. A front whose name starts with `text`
  // is written as a word in its colour, without the prefix; any other becomes a patch of colour
  // with the name as its tooltip.
  return (
    <main className={`${styles.page} qorui-${mode}`}>
      <SegmentedControl
        label="Mode"
        options={modes.map((it) => ({ id: it, text: it }))}
        selectedId={mode}
        onChange={({ detail }) => setMode(detail.selectedId)}
      />

      <h2>Surfaces</h2>
      <div className={styles.grid}>
        {surfaces.map((surface) => (
          <div key={surface} className={styles.surface} style={{ background: color(surface) }}>
            {colorPairs
              .filter((pair) => pair.surface === surface)
              .map(({ front }) =>
                front.startsWith('text') ? (
                  <span key={front} style={{ color: color(front) }}>
                    {front.replace('text-', '')}
                  </span>
                ) : (
                  <i key={front} title={front} style={{ background: color(front) }} />
                ),
              )}
          </div>
        ))}
      </div>

      <h2>Buttons</h2>
      {['normal', 'primary', 'link'].map((variant) => (
        <p key={variant}>
          {buttonStates.map((state) => (
            <span key={state} className={styles.button} style={buttonLook(variant, state)}>
              {variant} {state}
            </span>
          ))}
        </p>
      ))}

      <h2>Type</h2>
      {fontSizes.map((size) => (
        <p key={size} style={fontLook(size)}>
          {size} Bearing temperature 42.5 °C
        </p>
      ))}

      <h2>Space</h2>
      {spaces.map((size) => (
        <p key={size} className={styles.space}>
          <i style={{ width: `var(--qorui-space-${size})` }} /> {size}
        </p>
      ))}

      <h2>Height</h2>
      <div className={styles.grid}>
        {['container', 'sticky', 'floating', 'modal'].map((shadow) => (
          <div
            key={shadow}
            className={styles.surface}
            style={{
              background: color('background-floating'),
              boxShadow: `var(--qorui-shadow-${shadow})`,
            }}
          >
            {shadow}
          </div>
        ))}
      </div>
    </main>
  );
}

/**
 * Joins variant and state into the names: `primary` and `hover` ask for
 * `--qorui-color-text-button-primary-hover` and its background and border counterparts. `link`
 * asks for no border variable and gets a transparent border colour instead.
 */
function buttonLook(variant: string, state: string): CSSProperties {
  return {
    color: color(`text-button-${variant}-${state}`),
    background: color(`background-button-${variant}-${state}`),
    borderColor: variant === 'link' ? 'transparent' : color(`border-button-${variant}-${state}`),
  };
}

/**
 * The zero margin removes the browser's own space around paragraphs, so the lines stand as close
 * as their line height puts them.
 */
function fontLook(size: string): CSSProperties {
  return {
    margin: 0,
    fontSize: `var(--qorui-font-size-${size})`,
    lineHeight: `var(--qorui-line-height-${size})`,
  };
}
