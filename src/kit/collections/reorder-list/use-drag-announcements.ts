/*
 * Turns the steps of a drag into the one text that is to be read out. The texts are resolved on
 * each render from the given props and the component strings, and the four handlers put the
 * fitting one into state. It stays there until the next step replaces it, also after the drag has
 * ended.
 */
import { useState } from 'react';
import { useComponentStrings } from '../../foundation/base/strings.ts';

/** What is read out while a row is moved. Positions count from 1. */
export interface DragAnnouncementTexts {
  liveAnnouncementDndStarted?: (position: number, total: number) => string;
  liveAnnouncementDndItemReordered?: (
    initialPosition: number,
    currentPosition: number,
    total: number,
  ) => string;
  liveAnnouncementDndItemCommitted?: (
    initialPosition: number,
    finalPosition: number,
    total: number,
  ) => string;
  liveAnnouncementDndDiscarded?: string;
}

/** Each takes places in the list, which count from 0. */
export interface DragAnnouncements {
  onDragStart: (index: number) => void;
  onDragOver: (from: number, to: number) => void;
  onDragEnd: (from: number, to: number) => void;
  onDragCancel: () => void;
}

export function useDragAnnouncements(
  texts: DragAnnouncementTexts,
  total: number,
): DragAnnouncements & { announcement: string | undefined } {
  const [announcement, setAnnouncement] = useState<string>();
  const strings = useComponentStrings('collection-preferences');
  const key = (name: keyof DragAnnouncementTexts) => `contentDisplayPreference.${name}`;

  // The component string takes named values, while the prop takes them in order. The adapter gives
  // both the same shape, so the handlers need not know which one they call.
  const started = strings(
    key('liveAnnouncementDndStarted'),
    texts.liveAnnouncementDndStarted,
    (format) => (position, all) => format({ position, total: all }),
  );
  // The comparison is handed over as the text 'true' or 'false', so the message can have its own
  // wording for a row that is back where it began.
  const reordered = strings(
    key('liveAnnouncementDndItemReordered'),
    texts.liveAnnouncementDndItemReordered,
    (format) => (initialPosition, currentPosition, all) =>
      format({
        currentPosition,
        total: all,
        isInitialPosition: `${initialPosition === currentPosition}`,
      }),
  );
  const committed = strings(
    key('liveAnnouncementDndItemCommitted'),
    texts.liveAnnouncementDndItemCommitted,
    (format) => (initialPosition, finalPosition, all) =>
      format({
        ...{ initialPosition, finalPosition },
        total: all,
        isInitialPosition: `${initialPosition === finalPosition}`,
      }),
  );
  const discarded = strings(
    key('liveAnnouncementDndDiscarded'),
    texts.liveAnnouncementDndDiscarded,
  );
  return {
    announcement,
    // The first of four rows has index 0 and is announced as position 1 of 4. Where no text is
    // found, the announcement becomes undefined.
    onDragStart: (index) => setAnnouncement(started?.(index + 1, total)),
    onDragOver: (from, to) => setAnnouncement(reordered?.(from + 1, to + 1, total)),
    onDragEnd: (from, to) => setAnnouncement(committed?.(from + 1, to + 1, total)),
    onDragCancel: () => setAnnouncement(discarded),
  };
}
