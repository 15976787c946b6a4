import { isVisualRefreshTheme } from '../src/kit/foundation/base/visual-mode.ts';

/** For pages that show the refreshed look: a page has one look for good, so it may have to load anew. */
export function takeRefreshedLook() {
  document.body.classList.add('qorui-visual-refresh');
  if (!isVisualRefreshTheme()) location.reload();
}
