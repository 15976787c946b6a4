import { useEffect, useMemo, useRef } from 'react';
import { joinTexts } from '../../foundation/base/ids.ts';
import type { SelectOption, SelectOptionGroup } from './option-model.ts';

interface AnnouncementInput<Entry> {
  highlightedOption: Entry | undefined;
  getParent: (entry: Entry) => SelectOptionGroup | undefined;
  /** The highlighted option is a chosen one. */
  announceSelected?: boolean;
  selectedAriaLabel?: string;
  renderHighlightedAriaLive?: (option: SelectOption, group?: SelectOptionGroup) => string;
}

/** What is read out for the highlighted option. Its group is named only on the way into it. */
export function useHighlightedOptionAnnouncement<Entry extends { option: SelectOption }>({
  highlightedOption,
  getParent,
  announceSelected,
  selectedAriaLabel,
  renderHighlightedAriaLive,
}: AnnouncementInput<Entry>): string {
  const option = highlightedOption?.option;
  const group = highlightedOption && getParent(highlightedOption);
  const lastGroup = useRef<SelectOptionGroup>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the text must not change while it is read
  const newGroup = useMemo(
    () => (group === lastGroup.current ? undefined : group),
    [option, group],
  );
  useEffect(() => {
    if (option) lastGroup.current = group;
  }, [option, group]);

  if (!option) return '';
  if (renderHighlightedAriaLive) return renderHighlightedAriaLive(option, newGroup);
  return joinTexts([
    announceSelected ? selectedAriaLabel : undefined,
    getOptionAnnouncementText(option, newGroup),
  ]);
}

function getOptionAnnouncementText(option: SelectOption, group?: SelectOption): string {
  const { __labelPrefix, label, value, description, labelTag, tags = [] } = option;
  return joinTexts([group?.label, __labelPrefix, label || value, description, labelTag, ...tags]);
}
