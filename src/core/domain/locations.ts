import type { Told } from './told.ts';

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

export type ToldLocation = Told<Location, 'Id'>;

export const toLocation = (told: ToldLocation): Location => ({
  ParentId: '',
  HierarchyLevel: 0,
  DisplayName: '',
  ...told,
});
