/*
 * Builds a callback that announces a changed list and then asks the service for the gateways of
 * one location. Rendering sends nothing; a request goes out each time the callback is called.
 */
import { use } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import { getApiErrorMessage } from '../../core/service/errors.ts';
import { requestListGateways, requestListGatewaysV2 } from '../../core/service/gateways.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { ListChangedContext } from '../../widgets/list-loader/use-current-list.ts';

/** Brings the page's list up to date, with the gateways below the location as the page shows them. */
export function useGatewayListRequest(locationId: string): () => void {
  const { isFeatureFlagEnabled } = useAppContext();
  const ProjectId = useStoreSelector(({ userConfig }) => userConfig.projectName) ?? '';
  const onListChanged = use(ListChangedContext);
  return () => {
    onListChanged();
    // The older call names the location by its site path and asks for the levels below it with
    // `Recursive`; the newer one takes the location's id and the project.
    const request = isFeatureFlagEnabled('apiv2')
      ? requestListGatewaysV2({ LocationId: locationId, ProjectId })
      : requestListGateways({ SitePath: toSitePath(locationId), Recursive: true });
    // Callers get no promise to wait for, so a failure has to end here; without the catch it would
    // be an unhandled rejection.
    request.doRequest().catch((error) => {
      console.debug('Failed to load the gateways', getApiErrorMessage(error));
    });
  };
}
