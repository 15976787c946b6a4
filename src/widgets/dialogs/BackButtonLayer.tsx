import { useLayer } from '../../core/router/use-layer.ts';

/** `useLayer` as an element, for a component that only shows its dialog at times. */
export function BackButtonLayer({ close }: { close: () => void }) {
  useLayer(close);
  return null;
}
