import { useLayer } from '../../core/router/use-layer.ts';

/** In a dialog without an address: the phone's Back button closes it, and not what lies below it. */
export function BackButtonLayer({ close }: { close: () => void }) {
  useLayer(close);
  return null;
}
