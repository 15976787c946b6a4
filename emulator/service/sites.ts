/*
 * Lists, creates, renames and deletes the sites in `plant.sites`, a map keyed by path; which site
 * lies below which follows from the paths alone. The operations name the right they need and the
 * site it is checked on, while `renameSite` and `removeSite` do the work and check no rights
 * themselves.
 */
import { isPathOrBelow, toSitePath } from '../../src/core/domain/ids.ts';
import type { Site, SiteInfo } from '../../src/core/domain/sites.ts';
import { accessDenied, conflict, invalidRequest, notFound } from './errors.ts';
import { displayName, flag, key, optional, record } from './input.ts';
import { type Caller, operation } from './operation.ts';
import { pageInput, takePage } from './paging.ts';
import { getParentPath } from './paths.ts';
import type { Plant } from './plant/plant.ts';
import { getOpenSites } from './rights.ts';

const sentSite = record({ Path: key, DisplayName: displayName });

export const listSites = operation(
  { SitePath: optional(key), Recursive: optional(flag), ...pageInput },
  {
    run: ({ SitePath, ...paging }, caller) => {
      const { page, NextToken } = takePage(getSites(caller, SitePath), paging);
      return { SiteList: page, NextToken };
    },
  },
);

/** The site itself first, then those below it. */
export function getSites(caller: Caller, sitePath?: string): Site[] {
  const { sites, assets, project } = caller.plant;
  const rootPath = project.RootSitePath;
  const openSites = getOpenSites(caller);
  // One open site is enough to get the list, closed sites included.
  if (openSites.size === 0) throw accessDenied('You have no role in this project.');
  // Sites without a role for the user stay in the list. `Restricted` is overwritten in the copy to
  // say so, while the stored flag, which stops roles from being inherited, is untouched. Only the
  // root gets an asset count.
  return [...sites.values()]
    .filter(({ Path }) => isPathOrBelow(Path, sitePath ?? rootPath))
    .map((site) => ({
      ...site,
      Restricted: !openSites.has(site.Path),
      AssetCount: site.Path === rootPath ? assets.getAssetsOf(rootPath).length : undefined,
    }));
}

export const getSiteInfo = operation(
  { SitePath: key },
  {
    right: ['READ', 'SITE'],
    run: ({ SitePath }, { plant }) => {
      // Called for its error: `inspectSite` would answer for an unknown path too, without a sign
      // that there is no such site.
      findSite(plant, SitePath);
      return { SiteInfo: inspectSite(plant, SitePath) };
    },
  },
);

export const createSite = operation(
  { Site: sentSite },
  {
    right: ['WRITE', 'SITE'],
    // The site does not exist yet, so the right is needed on its parent.
    site: ({ Site }) => getParentPath(Site.Path),
    run: ({ Site }, { plant }) => {
      // Below /plant, /plant/hall-c passes and /plant/hall-c/west does not.
      if (getParentPath(Site.Path) !== plant.project.RootSitePath) {
        throw invalidRequest('A site must lie right below the root of the project.');
      }
      // Setting the path again would replace the site that is there.
      if (plant.sites.has(Site.Path)) throw conflict(`Site ${Site.Path} already exists.`);
      plant.sites.set(Site.Path, Site);
      return { Site: { ...Site, Restricted: false } };
    },
  },
);

export const updateSite = operation(
  { Site: sentSite },
  {
    right: ['WRITE', 'SITE'],
    site: ({ Site }) => Site.Path,
    run: ({ Site }, { plant }) => ({ Site: renameSite(plant, Site.Path, Site.DisplayName) }),
  },
);

export const deleteSite = operation(
  { SitePath: key },
  {
    right: ['WRITE', 'SITE'],
    run: ({ SitePath }, { plant }) => removeSite(plant, SitePath),
  },
);

export function renameSite(plant: Plant, path: string, DisplayName: string): Site {
  // The copy keeps the other fields, such as `Restricted`. Setting a known key also keeps its
  // place in the map, on whose order `findRole` depends.
  const site = { ...findSite(plant, path), DisplayName };
  plant.sites.set(path, site);
  return site;
}

export function removeSite(plant: Plant, path: string): undefined {
  findSite(plant, path);
  // Besides the root and whatever lies on or below the site, a role given on exactly this path
  // blocks the deletion, so no association is left pointing to a missing site.
  const isUsed =
    path === plant.project.RootSitePath ||
    [...plant.sites.keys()].some((other) => other !== path && isPathOrBelow(other, path)) ||
    Object.values(inspectSite(plant, path)).includes(true) ||
    plant.associations.some(({ SitePath }) => SitePath === path);
  if (isUsed) throw invalidRequest(`Site ${path} is still in use.`);
  plant.sites.delete(path);
}

function findSite(plant: Plant, path: string): Site {
  const site = plant.sites.get(path);
  if (!site) throw notFound(`Site ${path} does not exist.`);
  return site;
}

/** What there is on a site and below it. */
function inspectSite(plant: Plant, path: string): SiteInfo {
  const isHere = (record: { SitePath: string }) => isPathOrBelow(record.SitePath, path);
  // Gateways and sensors carry a `SitePath`; for assets it is derived from `ParentId`.
  return {
    HasGateways: [...plant.gateways.values()].some(isHere),
    HasAssets: [...plant.assets.all.values()].some(({ ParentId }) =>
      isPathOrBelow(toSitePath(ParentId), path),
    ),
    HasSensors: [...plant.sensors.values()].some(isHere),
  };
}
