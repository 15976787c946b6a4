/*
 * Builds the calls that list, change and delete the locations of a project. The ids go into the
 * target, and each action brings the slice in line once the service has answered. Locations from
 * the service pass through `toLocation` before they are stored.
 */
import { type Location, type ToldLocation, toLocation } from '../domain/locations.ts';
import {
  insertOrUpdateLocation,
  removeLocation,
  resetLocations,
  setChildLocations,
} from '../store/slices/locations.ts';
import { createApiRequest } from './execute.ts';
import { ApiRestTargets } from './targets.ts';

interface ListLocationsParameters {
  ProjectId: string;
  /** Lists only the locations right below this one. */
  ParentId?: string;
  /** Marks a further page of a listing. */
  NextToken?: string;
}

export const requestListLocations = ({ ProjectId, ParentId, NextToken }: ListLocationsParameters) =>
  createApiRequest<{ LocationSummaries: ToldLocation[] }>({
    target: ApiRestTargets.LIST_LOCATIONS({ ProjectId, ParentId }),
    expects: 'LocationSummaries',
    method: 'get',
    // With a `ParentId` the list is stored as the children of that location; without one it goes
    // to `resetLocations`.
    action: ({ LocationSummaries }) => {
      const page = { locations: LocationSummaries.map(toLocation), isFirstPage: !NextToken };
      return ParentId ? setChildLocations({ parentId: ParentId, ...page }) : resetLocations(page);
    },
  });

/**
 * `ProjectId` and `Id` only address the location; the body holds just the remaining fields that
 * the caller gave.
 */
export const requestUpdateLocation = ({
  ProjectId,
  Id,
  ...body
}: { ProjectId: string } & Pick<Location, 'Id'> & Partial<Location>) =>
  createApiRequest<{ Location: ToldLocation }>({
    target: ApiRestTargets.UPDATE_LOCATION({ ProjectId, Id }),
    expects: 'Location',
    method: 'put',
    body,
    // What was sent may be only a part of the location, so the answered one is stored.
    action: (answer) => insertOrUpdateLocation({ location: toLocation(answer.Location) }),
  });

export const requestDeleteLocation = ({ ProjectId, Id }: { ProjectId: string; Id: string }) =>
  createApiRequest<unknown>({
    target: ApiRestTargets.DELETE_LOCATION({ ProjectId, Id }),
    method: 'delete',
    // `expects` is not set, so the answer may be empty; the id is therefore taken from the
    // request.
    action: () => removeLocation({ id: Id }),
  });
