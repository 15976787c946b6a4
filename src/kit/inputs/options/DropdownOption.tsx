/*
 * Draws an option as an icon beside a label, a description and up to two rows of tags, with the
 * typed text marked in each of these texts. The first row holds the option's own tags; the second
 * holds those of its `filteringTags` that match what was typed, which otherwise stay unseen.
 * Nothing here keeps state, so the output follows from the props alone. In development builds the
 * texts are checked before anything is drawn.
 */
import clsx from 'clsx';
import {
  type BaseComponentProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import { isDevelopmentBuild, warnOnce } from '../../foundation/base/warnings.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import styles from './dropdown-option.module.css';
import { HighlightMatch } from './HighlightMatch.tsx';
import type { SelectOption } from './option-model.ts';

interface DropdownOptionProps extends BaseComponentProps {
  /**
   * Undefined draws nothing, so a caller without an option needs no check of its own.
   */
  option: SelectOption | undefined;
  /** What the user has typed, to be marked wherever it occurs. */
  highlightText?: string;
  /** It stands in the field of a select, not in its list. */
  triggerVariant?: boolean;
  /** It is the heading of a group. */
  isGroupOption?: boolean;
  /** Shows its text as a tooltip, and tells by an attribute that it is disabled. */
  isGenericGroup?: boolean;
  highlightedOption?: boolean;
  selectedOption?: boolean;
}

/** All that there is to show of an option. */
export function DropdownOption({
  option,
  highlightText,
  triggerVariant = false,
  isGroupOption = false,
  isGenericGroup = true,
  highlightedOption = false,
  selectedOption = false,
  ...props
}: DropdownOptionProps) {
  if (!option) return null;
  // Has to come before the texts are used: `findMatchingTags` calls a string method on each tag
  // and would throw on a number, and by then the warning is already out.
  warnOtherThanTexts(option);
  const { label, labelTag, description, tags, __labelPrefix, disabled } = option;
  // An empty label counts as missing, too: `{ label: '', value: 'f' }` shows f, and the tooltip
  // says the same.
  const text = label || option.value;
  const inTrigger = triggerVariant && styles['trigger-variant'];
  // Shared by the description and both rows of tags, which carry the state classes themselves. The
  // root gets its own set, without `selected`.
  const line = clsx(
    disabled && styles.disabled,
    highlightedOption && styles.highlighted,
    selectedOption && styles.selected,
  );
  // The picked attributes come first, so the ones written after them win; the caller's class name
  // is therefore merged again in `clsx`.
  return (
    <span
      {...pickRootAttributes(props)}
      data-value={option.value}
      className={clsx(
        styles.option,
        props.className,
        disabled && styles.disabled,
        isGroupOption && styles.parent,
        highlightedOption && styles.highlighted,
      )}
      lang={option.lang}
      {...(isGenericGroup && { title: text, 'aria-disabled': Boolean(disabled) })}
    >
      <OptionIcon option={option} />
      <span className={styles.content}>
        <span className={styles['label-content']}>
          <span className={clsx(styles.label, inTrigger)}>
            {__labelPrefix && (
              <span className={clsx(styles['label-prefix'], inTrigger)}>{__labelPrefix} </span>
            )}
            <HighlightMatch str={text} highlightText={highlightText} />
          </span>
          {labelTag && (
            <span className={clsx(styles['label-tag'], inTrigger)}>
              <HighlightMatch str={labelTag} highlightText={highlightText} />
            </span>
          )}
        </span>
        {description && (
          <span className={clsx(styles.description, line, inTrigger)}>
            <HighlightMatch str={description} highlightText={highlightText} />
          </span>
        )}
        <OptionTags
          tags={tags}
          highlightText={highlightText}
          className={line}
          isInTrigger={triggerVariant}
        />
        <OptionTags
          tags={findMatchingTags(option, highlightText)}
          highlightText={highlightText}
          className={line}
          areHints
        />
      </span>
    </span>
  );
}

/**
 * A custom icon wins over all other kinds and is returned as it is, without the wrapper and its
 * size class.
 */
function OptionIcon({ option }: { option: SelectOption }) {
  const { iconName, iconUrl, iconSvg, iconAlt, __customIcon } = option;
  if (__customIcon) return __customIcon;
  // Leaves out the wrapper as well, so that an option without an icon has no empty box before its
  // text.
  if (!iconName && !iconUrl && !iconSvg) return null;
  // The icon grows when there is more than the label line: a description or at least one tag. An
  // empty `tags` array has length 0 and keeps the normal size, and `filteringTags` don't count, so
  // typing never resizes the icon.
  const isBig = Boolean(option.description || option.tags?.length);
  return (
    <span className={clsx(styles.icon, isBig && styles['icon-size-big'])}>
      <IconCore
        name={iconName}
        url={iconUrl}
        svg={iconSvg}
        alt={iconAlt}
        size={isBig ? 'big' : 'normal'}
      />
    </span>
  );
}

interface OptionTagsProps {
  tags: readonly string[] | undefined;
  highlightText: string | undefined;
  className: string;
  isInTrigger?: boolean;
  /** They only tell why the option was found. */
  areHints?: boolean;
}

function OptionTags({ tags, highlightText, className, isInTrigger, areHints }: OptionTagsProps) {
  // Covers a missing list and an empty one, so `findMatchingTags` may return either when it finds
  // nothing.
  if (!tags?.length) return null;
  return (
    <span className={clsx(styles.tags, className)}>
      {tags.map((tag, index) => (
        <span
          // biome-ignore lint/suspicious/noArrayIndexKey: two tags may be alike
          key={index}
          className={clsx(styles.tag, isInTrigger && styles['trigger-variant'])}
          aria-disabled={areHints}
        >
          <HighlightMatch str={tag} highlightText={highlightText} />
        </span>
      ))}
    </span>
  );
}

/**
 * Looks for the typed text anywhere in a tag and ignores case: "OIL" finds both "Oil" and
 * "Boiler". Every string contains the empty one, so without the check on `wanted` all hidden tags
 * would show before anything is typed.
 */
function findMatchingTags({ filteringTags }: SelectOption, highlightText: string | undefined) {
  const wanted = highlightText?.toLowerCase();
  return wanted ? filteringTags?.filter((tag) => tag.toLowerCase().includes(wanted)) : undefined;
}

function warnOtherThanTexts({ label, description, labelTag, tags, filteringTags }: SelectOption) {
  // Leaves before the list of fields is built, so other builds don't pay for it with every option
  // drawn.
  if (!isDevelopmentBuild) return;
  // Each value is paired with its path, so the warning can point at the exact entry: a number as
  // the second tag is reported as `option.tags[1]` with type number.
  const fields: [name: string, value: unknown][] = [
    ['label', label],
    ['description', description],
    ['labelTag', labelTag],
    ...(tags ?? []).map((tag, index): [string, unknown] => [`tags[${index}]`, tag]),
    ...(filteringTags ?? []).map((tag, index): [string, unknown] => [
      `filteringTags[${index}]`,
      tag,
    ]),
  ];
  for (const [name, value] of fields) {
    // A field left out is fine, but null is not: its `typeof` is "object", so it gets a warning.
    if (value === undefined || typeof value === 'string') continue;
    warnOnce(
      'DropdownOption',
      `This component only supports string values, but "option.${name}" has ${typeof value} type. The component may work incorrectly.`,
    );
  }
}
