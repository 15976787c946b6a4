/*
 * Draws the four small SVG previews of a page with a split panel, at the side or the bottom, in
 * the classic or the refresh look. Helpers turn a few numbers into lists of rectangles; a
 * component for each look puts the page's shapes first and the panel's after them. SVG paints in
 * document order, so the order within the lists decides what lies on top. Colours come from CSS
 * classes made of the look and the shape's key.
 */
import type { ReactNode } from 'react';
import { visualContextClassName } from '../../../foundation/base/visual-context.tsx';
import styles from './preference-pictures.module.css';

/** A rectangle and the colour key that it is drawn in. */
type Shape = [key: string, x: number, y: number, width: number, height: number, radius?: number];

interface PictureProps {
  /**
   * Both the class of the `svg` and the prefix of each rectangle's class, so a colour key has to
   * exist in the stylesheet for the look that it is used with.
   */
  look: 'preference-icon' | 'preference-icon-refresh';
  width: number;
  height: number;
  children: ReactNode;
}

function Picture({ look, width, height, children }: PictureProps) {
  return (
    <svg
      className={styles[look]}
      viewBox={`0 0 ${width} ${height}`}
      width={width}
      height={height}
      aria-hidden="true"
      focusable="false"
    >
      {children}
    </svg>
  );
}

function Shapes({ look, shapes }: { look: PictureProps['look']; shapes: Shape[] }) {
  // Colour and position make the React key, so two shapes of one list must not share both.
  return shapes.map(([key, x, y, width, height, radius]) => (
    <rect
      key={`${key} ${x} ${y}`}
      className={styles[`${look}--${key}`]}
      {...{ x, y, width, height }}
      rx={radius}
    />
  ));
}

/** Buttons in a row, of which the last one is the main one. */
const buttons = (keys: string[], right: number, y: number): Shape[] =>
  keys.map((key, index) => [key, right - 20 * (keys.length - index), y, 16, 6, 1]);

/** A table: short bars under each other, with lines between them. */
function table(keys: { bar: string; line: string }, x: number, y: number, width: number, rows = 4) {
  // A row is 11 units high and yields four shapes: a line, and three bars that start 4 units below
  // it. From y = 32, nine rows start at 32 to 120, and the last bars end at 127.
  return Array.from({ length: rows }, (_, row): Shape[] => {
    const top = y + row * 11;
    return [
      [keys.line, x, top, width, 1],
      [keys.bar, x + 4, top + 4, width * 0.22, 3],
      [keys.bar, x + width * 0.36, top + 4, width * 0.3, 3],
      [keys.bar, x + width * 0.74, top + 4, width * 0.18, 3],
    ];
  }).flat();
}

/** Lines of text, the last one short. */
const lines = (key: string, x: number, y: number, width: number, count: number): Shape[] =>
  Array.from({ length: count }, (_, index) => [
    key,
    x,
    y + index * 8,
    index === count - 1 ? width * 0.6 : width,
    3,
  ]);

const classicTable = { bar: 'secondary', line: 'separator' };

function ClassicPicture({ width, panel }: { width: number; panel: Shape[] }) {
  const look = 'preference-icon';
  // The width is also the switch: 239 means the side layout and any other value the bottom one. It
  // has to match the width that the side picture passes, or that picture gets a full-width page.
  const isSide = width === 239;
  // At the side the page ends at 160, just before the panel's border at 162. The buttons then get
  // 156 as `right` and start at 96, 116 and 136, so the last one ends at 152.
  const page = isSide ? 160 : width - 2;
  return (
    <Picture {...{ look, width }} height={134}>
      <Shapes
        look={look}
        shapes={[
          ['layout-border', 0, 0, width, 134],
          ['layout-background', 1, 1, width - 2, 132],
          ['layout-header', 1, 1, width - 2, 12],
          ...buttons(['disabled-element', 'disabled-element', 'primary-button'], page - 4, 20),
          ...table(classicTable, 12, 32, page - 22, isSide ? 9 : 4),
          ...panel,
        ]}
      />
    </Picture>
  );
}

export function ClassicSidePreferencePicture() {
  return (
    <ClassicPicture
      width={239}
      panel={[
        ['border', 162, 13, 1, 120],
        ['focus-text', 172, 24, 40, 5],
        ...lines('secondary', 172, 38, 56, 5),
        ...lines('secondary', 172, 86, 56, 4),
      ]}
    />
  );
}

export function ClassicBottomPreferencePicture() {
  return (
    <ClassicPicture
      width={240}
      panel={[
        ['border', 1, 82, 238, 1],
        ['focus-text', 12, 90, 50, 5],
        ...lines('secondary', 12, 102, 90, 3),
        ...lines('secondary', 124, 102, 90, 3),
      ]}
    />
  );
}

const refreshTable = { bar: 'default', line: 'separator' };

/** The bands at the top take the colours that those areas of the page have. */
function RefreshPicture({ page, panel }: { page: number; panel: Shape[] }) {
  const look = 'preference-icon-refresh';
  // The column header starts at y = 28 while the band above ends at 34, so it has to come later to
  // lie over the band. With the full width of 230 the table has four rows and ends at 78, above
  // the separator at 84; a narrower page has room for eight.
  return (
    <Picture look={look} width={230} height={128}>
      <Shapes look={look} shapes={[['window', 0, 0, 230, 128, 4]]} />
      <g className={visualContextClassName('top-navigation')}>
        <Shapes look={look} shapes={[['layout-top', 0, 0, 230, 10]]} />
      </g>
      <g className={visualContextClassName('content-header')}>
        <Shapes
          look={look}
          shapes={[
            ['layout-main', 0, 10, page, 24],
            ['heading', 10, 17, 36, 5],
            ...buttons(['disabled', 'disabled', 'primary'], page - 6, 16),
          ]}
        />
      </g>
      <Shapes
        look={look}
        shapes={[
          ['column-header', 10, 28, page - 20, 8, 2],
          ...table(refreshTable, 10, 38, page - 20, page < 230 ? 8 : 4),
          ...panel,
        ]}
      />
    </Picture>
  );
}

/**
 * The box at 160, 62 has to precede the heading, mark and lines that lie within it.
 */
export function RefreshSidePreferencePicture() {
  return (
    <RefreshPicture
      page={150}
      panel={[
        ['separator', 152, 10, 1, 118],
        ['heading', 160, 20, 36, 5],
        ...lines('secondary', 160, 32, 58, 3),
        ['input-default', 160, 62, 60, 52, 4],
        ['heading', 166, 69, 24, 4],
        ['primary', 166, 79, 1, 8],
        ...lines('default', 166, 92, 46, 2),
      ]}
    />
  );
}

export function RefreshBottomPreferencePicture() {
  return (
    <RefreshPicture
      page={230}
      panel={[
        ['separator', 0, 84, 230, 1],
        ['heading', 10, 91, 44, 5],
        ...lines('secondary', 10, 102, 90, 3),
        ...lines('secondary', 122, 102, 90, 3),
      ]}
    />
  );
}
