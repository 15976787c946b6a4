import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** Window widths in pixels from which a size class holds, narrowest first. */
const ViewportBounds = { xxxs: 0, xxs: 576, xs: 768, s: 992, m: 1200, l: 1400, xl: 1920 };
export type Viewport = keyof typeof ViewportBounds;

interface ViewState {
  viewport?: Viewport;
  width?: number;
  height?: number;
  /** A window the size of a phone, upright or not. */
  mobile?: boolean;
  orientation?: 'portrait' | 'landscape' | null;
  /** How many dialogs now fill the screen. */
  fullscreenModals?: number;
}

const initialState: ViewState = {};

const slice = createSlice({
  name: 'view',
  initialState,
  reducers: {
    setViewport: (view, { payload }: PayloadAction<{ width: number; height: number }>) => {
      const { width, height } = payload;
      view.viewport = findViewport(width);
      view.width = width;
      view.height = height;
      view.mobile = Math.min(width, height) <= 768 && Math.max(width, height) <= 992;
    },
    /** Takes what the browser calls its orientation, such as "landscape-secondary". */
    setOrientation: (view, { payload }: PayloadAction<string | undefined>) => {
      if (!payload) view.orientation = null;
      else view.orientation = payload.startsWith('portrait') ? 'portrait' : 'landscape';
    },
    pushFullscreenModal: (view) => {
      view.fullscreenModals = (view.fullscreenModals ?? 0) + 1;
    },
    popFullscreenModal: (view) => {
      view.fullscreenModals = Math.max((view.fullscreenModals ?? 0) - 1, 0);
    },
  },
});

function findViewport(width: number): Viewport {
  const classes = Object.keys(ViewportBounds) as Viewport[];
  return classes.findLast((name) => width >= ViewportBounds[name]) ?? 'xxxs';
}

export const { setViewport, setOrientation, pushFullscreenModal, popFullscreenModal } =
  slice.actions;
export const view = slice.reducer;
