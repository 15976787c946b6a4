/**
 * The built-in icons, drawn as strokes on a grid of 16 by 16.
 *
 * What makes them one set: strokes are 2 wide and run on whole numbers, so that their edges meet
 * those of the pixels; corners are round, ends are cut straight; round shapes reach the edge of the
 * grid, square ones stay 1 away; gaps are at least 1 wide. Look at a change on the gallery's page.
 */
export interface Drawing {
  /** Strokes with round corners and straight ends. A drawing may be just their path. */
  lines?: string;
  /** Round points, as large as the strokes are wide. */
  dots?: string;
  /** Square points of the same size. */
  squares?: string;
  /**
   * Areas, alone or beside "lines". They also give points smaller than a stroke is wide: the
   * circle of radius 0.75 in "settings" is 1.5 wide, a point of "dots" 2.
   */
  filled?: string;
  /** The height of the grid, when it is not 16. */
  height?: number;
}

/**
 * An arc that ends where it starts is not drawn, so two half arcs run from the leftmost point to
 * the rightmost and back: circle(8, 8, 7) gives "M1 8a7 7 0 1 1 14 0a7 7 0 1 1 -14 0z". As it
 * starts with an absolute "M" and ends closed, other parts can be joined to it without a space.
 */
const circle = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 1 ${2 * radius} 0a${radius} ${radius} 0 1 1 ${-2 * radius} 0z`;

/**
 * The handle starts on the ring: from the middle (7, 7) a radius of 5 leads diagonally to about
 * 10.5. The signs of "zoom-in" and "zoom-out" are centred on (7, 7) too and must move with it.
 */
const lens = `${circle(7, 7, 5)}M10.5 10.5L15 15`;
/**
 * Ends at x = 7 and is even above and below y = 8. The waves of "audio-full" are arcs of radius 4
 * and 8 around about (7, 8), so they have to follow when it moves.
 */
const speaker = 'M1 6h2l4-4v12l-4-4H1z';
/**
 * Even left and right of x = 8. The filled part of "star-half" repeats the left half in numbers of
 * its own, so a change here has to be made there too.
 */
const star = 'M8 1l2 4.7 5 .6-3.7 3.4 1 5L8 12.2l-4.3 2.5 1-5L1 6.3l5-.6z';
/**
 * With a stroke of 2, a radius of 7 reaches from 0 to 16 and leaves 2 to 14 inside for the sign.
 */
const statusCircle = circle(8, 8, 7);
/**
 * The upright thumb turned over, with y as 16 - y: its 7, 1 and 14 are 9, 15 and 2 here. The bars
 * beside the two follow the same rule, 6 to 15 and 1 to 10.
 */
const thumbDown = 'M5 9l3 6c1.5 0 2.5-1 2.5-2.5V10H15l-1.5-8H5z';
/**
 * Closed, so it serves as outline and as area. The bar at x = 2 stays out of it: an open stroke
 * has no area to fill, so the filled icon draws it under "lines".
 */
const thumbUp = 'M5 7l3-6c1.5 0 2.5 1 2.5 2.5V6H15l-1.5 8H5z';
/**
 * The frame's upper stroke covers 1 to 3 and the line at y = 4 covers 3 to 5, so together they
 * make a title bar without a gap.
 */
const titledWindow = 'M2 2h12v12H2zM2 4h12';

/**
 * A plain string stands for "lines". With "satisfies" the values are checked while the exact keys
 * are kept, which a Record annotation would widen to string. Points are strokes of no length, such
 * as "M8 5h0"; straight ends would paint nothing there, hence "dots" and "squares". The lowest
 * stroke of "script" runs at y = 16 and covers up to 17, hence its height.
 */
export const drawings = {
  'add-plus': 'M8 2v12M2 8h12',
  'anchor-link': 'M7 4H5a4 4 0 0 0 0 8h2M9 4h2a4 4 0 0 1 0 8H9M5 8h6',
  'angle-down': 'M3 5.5l5 5 5-5',
  'angle-left-double': 'M7.5 3l-5 5 5 5M13.5 3l-5 5 5 5',
  'angle-left': 'M10.5 3l-5 5 5 5',
  'angle-right-double': 'M2.5 3l5 5-5 5M8.5 3l5 5-5 5',
  'angle-right': 'M5.5 3l5 5-5 5',
  'angle-up': 'M3 10.5l5-5 5 5',
  'arrow-left': 'M14 8H3M8 3L3 8l5 5',
  'audio-full': `${speaker}M9.8 5.2a4 4 0 0 1 0 5.6M12.7 2.3a8 8 0 0 1 0 11.4`,
  'audio-half': `${speaker}M9.8 5.2a4 4 0 0 1 0 5.6`,
  'audio-off': `${speaker}M10.5 5.5l5 5M15.5 5.5l-5 5`,
  bug: 'M4 8a4 4 0 0 1 8 0v2a4 4 0 0 1-8 0zM6 4a2 2 0 0 1 4 0M0 9h4M12 9h4M1 3l3.5 3M15 3l-3.5 3M1 15l3.5-3M15 15l-3.5-3',
  calendar: 'M2 4h12v10H2zM2 8h12M5 1v3M11 1v3',
  call: 'M4.5 1L1.5 4C2 9.5 6.5 14 12 14.5l3-3-3.5-3-2 1.5C8 9 7 8 6 6.5l1.5-2z',
  'caret-down-filled': { filled: 'M3 5h10l-5 5.5z' },
  'caret-down': 'M3 5h10l-5 5.5z',
  'caret-left-filled': { filled: 'M11 3v10L5.5 8z' },
  'caret-right-filled': { filled: 'M5 3v10l5.5-5z' },
  'caret-up-filled': { filled: 'M3 11h10L8 5.5z' },
  'caret-up': 'M3 11h10L8 5.5z',
  check: 'M2 8l4 4 8-8',
  close: 'M3 3l10 10M13 3L3 13',
  contact: { lines: 'M1 3h14v10H1zM10 6h3M10 10h3M3 10h5', filled: circle(5.5, 6.5, 0.75) },
  copy: 'M6 6h8v8H6zM10 2H2v8',
  'delete-marker': 'M13 7V4l-3-3H3v14h4M10 10l5 5M15 10l-5 5',
  download: 'M8 1v9M4 6l4 4 4-4M2 11v3h12v-3',
  'drag-indicator': {
    filled: [3, 8, 13].map((y) => circle(5.5, y, 0.75) + circle(10.5, y, 0.75)).join(''),
  },
  edit: 'M2 14l1-4 8-8 3 3-8 8z',
  ellipsis: { filled: [3, 8, 13].map((x) => circle(x, 8, 0.75)).join('') },
  envelope: 'M1 3h14v10H1zM1 4l7 5 7-5',
  expand: 'M9 2h5v5M14 2L9 7M7 14H2V9M2 14l5-5',
  external: 'M6 3H2v11h11v-4M9 2h5v5M14 2L7 9',
  'file-open': 'M13 6V4l-3-3H3v14h4M9 9h5v5M14 9l-5 5',
  file: 'M3 1h7l3 3v11H3zM10 1v3h3',
  filter: 'M1 2h14l-5 6v6l-4-2V8z',
  flag: 'M3 1v14M3 3h11l-3 3.5 3 3.5H3',
  'folder-open': 'M1 13V3h5l2 2h5v3M1 13l3-5h12l-3 5z',
  folder: 'M1 3h5l2 2h7v8H1z',
  'group-active': {
    filled: `${circle(6, 4, 2)}M2 14c0-3 1.5-4 4-4s4 1 4 4zM11.5 2a2 2 0 0 1 0 4zM13 11c1 .5 1.5 1.5 1.5 3h-1.2z`,
  },
  group: `${circle(6, 4, 3)}M1 15c0-3 2-5 5-5s5 2 5 5M10.5 1.2a3 3 0 0 1 0 5.6M13 10.5c1.3 1 2 2.5 2 4.5`,
  heart: 'M8 14L2.2 8.3a3.7 3.7 0 0 1 5.2-5.2L8 3.7l.6-.6a3.7 3.7 0 0 1 5.2 5.2z',
  'insert-row': 'M2 2h12v5H2zM8 9v6M5 12h6',
  key: `${circle(4, 8, 3)}M7 8h8v4M11 8v3`,
  keyboard: { lines: 'M1 3h14v10H1zM3 10h10', squares: 'M4 6h0M8 6h0M12 6h0' },
  'lock-private': 'M3 7h10v7H3zM5 7V5a3 3 0 0 1 6 0v2',
  menu: 'M2 3h12M2 8h12M2 13h12',
  'microphone-off': {
    lines: 'M2 2l12 12M3 7a5 5 0 0 0 8.2 3.9M13 6v1c0 .6-.1 1.1-.3 1.6M8 12v4',
    filled: 'M9 4.8V3a1 1 0 0 0-2-.2z',
  },
  microphone: {
    lines: 'M3 7a5 5 0 0 0 10 0M8 12v4',
    filled: 'M7 3a1 1 0 0 1 2 0v4a1 1 0 0 1-2 0z',
  },
  multiscreen: 'M5 5h10v7H5zM11 2H1v7M10 12v3M7 15h6',
  notification: 'M2 12h12M4 12V7a4 4 0 0 1 8 0v5M8 1v2M6 15h4',
  redo: 'M13 6H6a4 4 0 0 0 0 8h4M9 2l4 4-4 4',
  refresh: 'M13.5 10A6 6 0 1 1 12.2 3.8L14 5.5M14 1v5H9',
  remove: 'M2 4h12M6 4V2h4v2M4 4v10h8V4M8 7v4',
  'resize-area': 'M14 3L3 14M14 9l-5 5',
  script: { lines: 'M4 13V2h10v12a2 2 0 0 1-4 0v-1H2v1a2 2 0 0 0 2 2h8M7 6h4M7 9h4', height: 17 },
  search: lens,
  security: 'M8 1l6 2v5c0 3-2 5.5-6 7-4-1.5-6-4-6-7V3z',
  settings: {
    lines:
      'M9 3l1-1.5L12.6 3l-.8 1.8.9 1.5 1.9.2v3l-1.9.2-.9 1.5.8 1.8L10 14.5 9 13H7l-1 1.5L3.4 13l.8-1.8-.9-1.5-1.9-.2v-3l1.9-.2.9-1.5L3.4 3 6 1.5 7 3z',
    filled: circle(8, 8, 0.75),
  },
  share: {
    lines: 'M12 3L4 8l8 5',
    filled: circle(4, 8, 1.5) + circle(12, 3, 1.5) + circle(12, 13, 1.5),
  },
  shrink: 'M9 2v5h5M9 7l5-5M7 14V9H2M7 9l-5 5',
  'star-filled': { filled: star },
  'star-half': { lines: star, filled: 'M8 1v11.2l-4.3 2.5 1-5L1 6.3l5-.6z' },
  star,
  'status-in-progress': { lines: statusCircle, dots: 'M5 8h0M8 8h0M11 8h0' },
  'status-info': { lines: `${statusCircle}M8 7v5`, squares: 'M8 5h0' },
  'status-negative': `${statusCircle}M5.5 5.5l5 5M10.5 5.5l-5 5`,
  'status-pending': `${statusCircle}M8 4v4h3`,
  'status-positive': `${statusCircle}M4.5 8L7 10.5l4.5-4.5`,
  'status-stopped': { lines: statusCircle, filled: 'M6 6h4v4H6z' },
  'status-warning': { lines: 'M8 1l7 13H1zM8 6v3', squares: 'M8 11h0' },
  suggestions: 'M6 12v-1.4a5 5 0 1 1 4 0V12zM6 15h4',
  'thumbs-down-filled': { lines: 'M2 1v9', filled: thumbDown },
  'thumbs-down': `${thumbDown}M2 1v9`,
  'thumbs-up-filled': { lines: 'M2 6v9', filled: thumbUp },
  'thumbs-up': `${thumbUp}M2 6v9`,
  ticket: 'M1 3h14v3a2 2 0 0 0 0 4v3H1v-3a2 2 0 0 0 0-4z',
  'treeview-collapse': 'M2 2h12v12H2zM5 8h6',
  'treeview-expand': 'M2 2h12v12H2zM5 8h6M8 5v6',
  undo: 'M3 6h7a4 4 0 0 1 0 8H6M7 2L3 6l4 4',
  unlocked: 'M1 7h10v7H1zM8 7V5a3 3 0 0 1 6 0v2',
  'upload-download': 'M5 14V3M2 6l3-3 3 3M11 2v11M8 10l3 3 3-3',
  upload: 'M8 11V2M4 6l4-4 4 4M2 11v3h12v-3',
  'user-profile-active': { filled: `${circle(8, 4, 2)}M3 15c0-3 2-4 5-4s5 1 5 4z` },
  'user-profile': `${circle(8, 4, 3)}M2 16c0-4 2.5-6 6-6s6 2 6 6`,
  'video-off': 'M2 2l12 12M4 4H1v8h9v-2M8.2 4H10v1.8M11.5 6.3L15 4v6.8',
  'video-on': 'M1 4h9v8H1zM10 7l5-3v8l-5-3',
  'video-unavailable': 'M1 3h9v10H1zM10 7l5-3v8l-5-3M3.5 6l4 4M7.5 6l-4 4',
  'view-full': titledWindow,
  'view-horizontal': `${titledWindow}M2 9h12`,
  'view-vertical': `${titledWindow}M8 4v10`,
  'zoom-in': `${lens}M7 5v4M5 7h4`,
  'zoom-out': `${lens}M5 7h4`,
  'zoom-to-fit': { lines: 'M2 6V2h4M10 2h4v4M14 10v4h-4M6 14H2v-4', filled: 'M7 7h2v2H7z' },
} satisfies Record<string, string | Drawing>;
