/** A place in the text of an SVG path, in tenths of a pixel: more than that a screen doesn't show. */
export const pathPoint = (x = 0, y = 0) => `${toTenths(x)},${toTenths(y)}`;

/** Whole numbers are written ten times as fast as those with decimals. */
const toTenths = (px: number) => `${Math.round(px * 10)}e-1`;
