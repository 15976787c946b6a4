/*
 * Looks up the display name of a gateway and repeats the request every minute, so a renamed
 * gateway is noticed. The answer is stored with the id it was asked for, and the id stands in
 * until a matching name is there.
 */
import { useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { renameGatewayForBrand } from '../../core/domain/devices.ts';
import { requestGetGateway, requestGetGatewayV2 } from '../../core/service/gateways.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

const GatewayNameRefreshInterval = 60_000;

/** What to call the gateway with this id: by its id until the name is known. */
export function useLastGatewayName(PhysicalId: string | undefined): string | undefined {
  const { brandConfig, isFeatureFlagEnabled } = useAppContext();
  const ProjectId = useStoreSelector(({ userConfig }) => userConfig.projectName ?? '');
  const { doRequest } = useRequest<[string], { Gateway?: { DisplayName?: string } }>((id) =>
    isFeatureFlagEnabled('apiv2')
      ? requestGetGatewayV2({ ProjectId, PhysicalId: id })
      : requestGetGateway({ PhysicalId: id }),
  );
  // Keeping the id beside the name prevents the name of the previous gateway from showing after
  // PhysicalId changes.
  const [named, setNamed] = useState<{ id: string; name: string }>();

  useAutoRefresh(
    async () => {
      if (!PhysicalId) return;
      const name = (await doRequest(PhysicalId)).Gateway?.DisplayName;
      // An answer without a name leaves the earlier one in place.
      if (name) setNamed({ id: PhysicalId, name });
    },
    { interval: GatewayNameRefreshInterval, restartOn: [PhysicalId] },
  );

  // The brand's renaming applies to names only; a bare id is returned as it is.
  return named?.id === PhysicalId && named
    ? renameGatewayForBrand(named.name, brandConfig)
    : PhysicalId;
}
