/** Where the user is in the storage, and what is selected there. */
interface BrowseState {
  currentView: 'buckets' | 'objects' | 'versions';
  /** The bucket, then the folders and the object that were opened. */
  breadcrumbs: readonly string[];
  /** A name, a key or the id of a version. */
  selectedItem: string | null;
}

export type BrowseAction =
  | { type: 'browse-buckets' }
  | { type: 'browse-objects' | 'browse-versions'; breadcrumbs: readonly string[] }
  | { type: 'select-item'; item: string };

export const InitialBrowseState: BrowseState = {
  currentView: 'buckets',
  breadcrumbs: [],
  selectedItem: null,
};

export function browseReducer(state: BrowseState, action: BrowseAction): BrowseState {
  switch (action.type) {
    case 'browse-buckets':
      return InitialBrowseState;
    case 'browse-objects':
      return { currentView: 'objects', breadcrumbs: action.breadcrumbs, selectedItem: null };
    case 'browse-versions':
      return { currentView: 'versions', breadcrumbs: action.breadcrumbs, selectedItem: null };
    case 'select-item':
      return { ...state, selectedItem: action.item };
    default:
      return state;
  }
}
