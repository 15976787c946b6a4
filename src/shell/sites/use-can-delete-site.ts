import { useEffect } from 'react';
import { useHasAccess } from '../../core/context/access.ts';
import type { Site } from '../../core/domain/sites.ts';
import { requestListUserAccessRoleAssociations } from '../../core/service/people.ts';
import { requestGetSiteInfo } from '../../core/service/sites.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';

/**
 * Whether nothing and nobody is left on a site. Undecided until the service has said so; when it cannot
 * tell, `onFailure` is called in place of an answer.
 */
export function useCanDeleteSite(
  { Path: SitePath }: Pick<Site, 'Path'>,
  onFailure: () => void,
): boolean | undefined {
  const canWrite = useHasAccess('WRITE', 'SITE');
  const info = useRequest(requestGetSiteInfo, { SitePath });
  const users = useRequest(requestListUserAccessRoleAssociations, {
    SitePath,
    IncludeInherited: false,
  });

  const hasFailed = info.status === 'ERROR' || users.status === 'ERROR';
  const reportFailure = useLatestCallback(onFailure);
  useEffect(() => {
    if (hasFailed) reportFailure();
  }, [hasFailed, reportFailure]);

  if (hasFailed || !info.data || !users.data) return undefined;
  // Of a site that never held anything the service may know nothing.
  const { HasGateways, HasAssets, HasSensors } = { ...info.data.SiteInfo };
  const isEmpty = !HasGateways && !HasAssets && !HasSensors;
  return canWrite && isEmpty && users.data.AccessAssociationList.length === 0;
}
