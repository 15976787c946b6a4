/** A colour that has to be told from the surface it stands on. */
interface ColorPair {
  /**
   * The contrast test looks this up as a token and throws unless its value is a six-digit hex
   * colour, so a misspelled name cannot pass.
   */
  front: string;
  /**
   * A full name, `background-` included. `on` adds that prefix itself; pairs written out by hand
   * have to carry it.
   */
  surface: string;
  /** The least contrast: 4.5 for text, 3 for what only has to be seen. */
  contrast: number;
}

const text = 4.5;
const shape = 3;

/**
 * Four pairs for each of three states, twelve in all. Text is held against the button's own
 * background, while the normal border and the primary fill are held against the container around
 * them, since they show where the button ends.
 */
const buttons = ['default', 'hover', 'active'].flatMap((state): ColorPair[] => [
  ...['normal', 'primary'].map((variant) => ({
    front: `text-button-${variant}-${state}`,
    surface: `background-button-${variant}-${state}`,
    contrast: text,
  })),
  {
    front: `border-button-normal-${state}`,
    surface: 'background-container-content',
    contrast: shape,
  },
  {
    front: `background-button-primary-${state}`,
    surface: 'background-container-content',
    contrast: shape,
  },
]);

/**
 * Crosses every surface with every front: two surfaces and three fronts give six pairs. Surfaces
 * come without `background-`, fronts with their full names, because a front can be a text, a
 * border or a fill.
 */
const on = (contrast: number, surfaces: string[], fronts: string[]) =>
  surfaces.flatMap((surface) =>
    fronts.map((front): ColorPair => ({ front, surface: `background-${surface}`, contrast })),
  );

/**
 * Each name stands for a text, a background and a border token; a new one needs all three, or the
 * contrast test throws.
 */
const statuses = ['error', 'warning', 'success', 'info'];
/**
 * Spread into three of the lists below, so one more surface here adds 9 + 6 + 3 = 18 pairs that
 * have to hold.
 */
const pages = ['layout-main', 'container-header', 'container-content'];

/** What meets on screen, by the tokens' names after "--qorui-color-". */
export const colorPairs: ColorPair[] = [
  ...on(
    text,
    [...pages, 'floating', 'item-selected', 'dropdown-item-hover'],
    [
      'text-body-default',
      'text-body-secondary',
      'text-heading-default',
      'text-label',
      'text-link-default',
      'text-link-hover',
      'text-interactive-default',
      'text-interactive-hover',
      'text-form-secondary',
    ],
  ),
  ...on(
    text,
    [...pages, 'floating'],
    ['text-empty', 'text-status-inactive', ...statuses.map((status) => `text-status-${status}`)],
  ),
  ...on(text, ['container-content', 'floating'], ['text-accent', 'text-button-link-default']),
  ...on(text, ['container-header'], ['text-accent']),
  ...on(text, ['button-link-hover', 'button-link-active'], ['text-button-link-hover']),
  ...on(text, ['input-default'], ['text-body-default', 'text-input-placeholder']),
  ...on(text, ['home-header'], ['text-home-header-secondary', 'text-notification-default']),
  ...on(
    text,
    ['red', 'green', 'blue', 'grey'].map((color) => `notification-${color}`),
    ['text-notification-default'],
  ),
  ...on(text, ['notification-yellow'], ['text-notification-yellow']),
  ...statuses.flatMap((status) => [
    ...on(
      text,
      [`status-${status}`],
      ['text-body-default', 'text-link-default', `text-status-${status}`],
    ),
    ...on(shape, [`status-${status}`], [`border-status-${status}`]),
  ]),
  ...buttons,
  ...on(shape, [...pages, 'floating'], ['border-focus', 'border-item-selected', 'border-accent']),
  ...on(shape, ['control-checked', 'toggle-off'], ['foreground-control-default']),
  ...on(shape, ['progress-track'], ['background-progress-bar']),
  ...on(
    shape,
    ['input-default', 'container-content'],
    ['border-input-default', 'border-control-default'],
  ),
  ...on(
    shape,
    ['container-content', 'floating'],
    [
      'charts-threshold-neutral',
      'charts-threshold-alarm',
      ...Array.from({ length: 50 }, (_, index) => `charts-palette-categorical-${index + 1}`),
    ],
  ),
];
