// The axes' measures, in px.

/** The mark beside a label; horizontal grid lines reach as far beyond the plot. */
export const TickLength = 8;
/** From the mark to the label. */
export const TickLabelGap = 4;
export const TickLabelLineHeight = 16;
/** So far the labels at an axis' ends may reach beyond the plot. */
export const TickLabelOverhang = 12;
