/*
 * Builds the calls of the older generation for sites and turns their answers into changes of the
 * location store, so that both generations share one set of records. Site details go to a slice of
 * their own.
 */
import type { Site, SiteInfo } from '../domain/sites.ts';
import { removeLegacySite, setLegacySites, updateLegacySite } from '../store/slices/locations.ts';
import { setSiteInfo } from '../store/slices/site-info.ts';
import { createApiRequest, createPagedApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

interface ListSitesAnswer {
  SiteList: Site[];
  NextToken?: string;
}

/** The sites of the project, at most 500. */
export const requestListSites = ({
  SitePath,
  Recursive = false,
}: {
  SitePath?: string;
  Recursive?: boolean;
} = {}) =>
  createPagedApiRequest<ListSitesAnswer>({
    target: ApiTargets.LIST_SITES,
    expects: 'SiteList',
    body: { SitePath, Recursive, MaxResults: 50 },
    pages: 10,
    // Keeps the order of the pages: the sites gathered so far come first. The token is left out of
    // the merged answer.
    mergeData: (answer, page) => ({ SiteList: [...answer.SiteList, ...page.SiteList] }),
    action: ({ SiteList }) => setLegacySites({ SiteList }),
  });

export const requestGetSiteInfo = (body: { SitePath: string }) =>
  createApiRequest<{ SiteInfo: SiteInfo }>({
    target: ApiTargets.GET_SITE_INFO,
    body,
    // The path is taken from the request, as the store needs it for a key.
    action: ({ SiteInfo }) => setSiteInfo({ sitePath: body.SitePath, siteInfo: SiteInfo }),
  });

export const requestCreateSite = (body: { Site: Pick<Site, 'Path' | 'DisplayName'> }) =>
  createApiRequest<{ Site: Site }>({
    target: ApiTargets.CREATE_SITE,
    expects: 'Site',
    body,
    action: ({ Site }) => updateLegacySite({ site: Site }),
  });

export const requestUpdateSite = ({ Site }: { Site: Site }) =>
  createApiRequest<{ Site: Partial<Site> }>({
    target: ApiTargets.UPDATE_SITE,
    expects: 'Site',
    body: { Site },
    // The answer may hold only some fields. Those override what was sent, the rest stays: an
    // answer with just a `DisplayName` keeps the `Path` of the request.
    action: (answer) => updateLegacySite({ site: { ...Site, ...answer.Site } }),
  });

export const requestDeleteSite = (site: Site) =>
  createApiRequest<unknown>({
    target: ApiTargets.DELETE_SITE,
    body: { SitePath: site.Path },
    action: () => removeLegacySite({ site }),
  });
