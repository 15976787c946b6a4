/** A site or a level of the location hierarchy. */
export interface Location {
  /** The site path with its last slash doubled. */
  Id: string;
  /** Empty at the top level. */
  ParentId: string;
  HierarchyLevel: number;
  DisplayName: string;
  Restricted?: boolean;
}
