/**
 * Names the kinds of page and gives each its starting values for the frame. What the caller gives
 * wins, field by field, and the table fills the gaps; whatever neither has stays undefined.
 */
export type ContentType = 'default' | 'dashboard' | 'cards' | 'form' | 'table' | 'wizard';

/** What the frame starts with, and between which widths, in px, the content stays. */
interface ContentDefaults {
  navigationOpen?: boolean;
  toolsOpen?: boolean;
  minContentWidth?: number | null;
  maxContentWidth?: number | null;
}

/**
 * Without a maximum width, so these pages get one only if the caller gives it.
 */
const list = { navigationOpen: true, minContentWidth: 280 };

const ContentTypeDefaults: Record<ContentType, ContentDefaults> = {
  default: list,
  dashboard: list,
  cards: list,
  table: list,
  form: { navigationOpen: false, minContentWidth: 280, maxContentWidth: 800 },
  wizard: { navigationOpen: false, minContentWidth: 280, maxContentWidth: 1080 },
};

/** What is given, completed by the content type. */
export function applyContentTypeDefaults(
  contentType: ContentType,
  given: ContentDefaults,
  dropsMaxWidth = false,
): ContentDefaults {
  // A name outside the table gets no defaults. The check for own keys also keeps inherited ones
  // such as `constructor` from matching.
  const defaults = Object.hasOwn(ContentTypeDefaults, contentType)
    ? ContentTypeDefaults[contentType]
    : {};
  // Null counts as not given, while false and 0 are kept: a form given null gets 800, one given
  // 1000 keeps 1000.
  return {
    maxContentWidth:
      given.maxContentWidth ?? (dropsMaxWidth ? undefined : defaults.maxContentWidth),
    minContentWidth: given.minContentWidth ?? defaults.minContentWidth,
    navigationOpen: given.navigationOpen ?? defaults.navigationOpen,
    toolsOpen: given.toolsOpen ?? defaults.toolsOpen,
  };
}
