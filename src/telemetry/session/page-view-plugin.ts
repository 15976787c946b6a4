/*
 * Wraps the history methods that change the address and listens for popstate, then reports an id
 * built from the new address to the plugin's context. The configured format decides which parts of
 * the address make up that id.
 */
import { PageIdFormat } from '../config.ts';
import { type MethodPatch, MethodPatchingPlugin, type MethodWrapper } from '../method-patching.ts';

/** Takes each change of the page's address for a page view. */
export class PageViewPlugin extends MethodPatchingPlugin {
  constructor() {
    super('page-view');
    // Only after super() do the wrapper fields exist that patches hands out.
    this.enable();
  }

  protected override onload(): void {
    window.addEventListener('popstate', this.recordPageView);
    // No address change announces the page on which the client starts, so it is reported here.
    this.recordPageView();
  }

  protected get patches(): MethodPatch[] {
    return ['pushState', 'replaceState'].map((name) => ({
      nodule: window.history,
      name,
      wrapper: this.thenRecordPageView,
    }));
  }

  private readonly thenRecordPageView: MethodWrapper = (previous) => {
    const { recordPageView } = this;
    return function changeAddress(this: History, ...parameters) {
      // The address must change first, as the id is read from window.location.
      const result = previous.apply(this, parameters);
      recordPageView();
      return result;
    };
  };

  private readonly recordPageView = () => {
    // The address may change before a client has loaded the plugin.
    this.context?.recordPageView(this.createIdForCurrentPage());
  };

  private createIdForCurrentPage(): string {
    const { pathname, hash } = window.location;
    switch (this.context.config.pageIdFormat) {
      case PageIdFormat.PathAndHash:
        return pathname + hash;
      case PageIdFormat.Hash:
        return hash;
      default:
        return pathname;
    }
  }
}
