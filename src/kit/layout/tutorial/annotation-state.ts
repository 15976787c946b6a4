import { createContext, type ReactNode } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import type { PopoverPosition } from '../../foundation/base/placement.ts';
import type { Tutorial } from './tutorial-steps.ts';

interface AnnotationState {
  /** What the hotspot shows; nothing when the tutorial doesn't need it. */
  getContentForId: (hotspotId: string, direction: PopoverPosition) => ReactNode;
  registerHotspot: (hotspotId: string) => void;
  unregisterHotspot: (hotspotId: string) => void;
  /** Counts through all tasks. */
  currentStepIndex: number;
  currentTutorial: Tutorial | null;
  onStartTutorial?: ComponentEventHandler<{ tutorial: Tutorial }>;
  onExitTutorial?: ComponentEventHandler<{ tutorial: Tutorial }>;
}

/** The running tutorial, for the hotspots of the page and the panel that lists the tutorials. */
export const AnnotationStateContext = createContext<AnnotationState>({
  getContentForId: () => null,
  registerHotspot: () => {},
  unregisterHotspot: () => {},
  currentStepIndex: 0,
  currentTutorial: null,
});
