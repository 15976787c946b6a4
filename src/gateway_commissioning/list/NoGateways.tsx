/*
 * Fills the place of an empty gateway list: a short text with an add button on small screens, and
 * on others a longer one with the brand's product names and the setup guide.
 */
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { GatewaySetupGuide } from '../guide/GatewaySetupGuide.tsx';
import { AddGatewayButton, useCanAddGateway } from './AddGatewayButton.tsx';

/** Tells what gateways are for, where there are none, and how to set one up to who may do so. */
export function NoGateways() {
  const { t } = useTranslation();
  const { brandGatewayNameTrl, brandSensorNameTrl } = useAppContext().brandConfig;
  // Two separate rights: this one decides about the guide on large screens, canAdd about the
  // button on small ones.
  const canWrite = useHasAccess('WRITE', 'GATEWAY');
  const canAdd = useCanAddGateway();
  // Calling a hook here is allowed because it runs at each render, and no other hook follows the
  // early return.
  if (useMobileView()) {
    return (
      <EmptyState
        title={t('gateway.empty_title_mobile')}
        description={canAdd && t('gateway.empty_description_mobile')}
      >
        {canAdd && <AddGatewayButton />}
      </EmptyState>
    );
  }
  const product = t(brandGatewayNameTrl);
  return (
    <EmptyState
      title={t('gateway.empty_title')}
      description={canWrite && t('gateway.empty_description_p1', { product })}
    >
      <p>
        {t('gateway.empty_description_p2', {
          gatewayProduct: product,
          sensorProduct: t(brandSensorNameTrl),
        })}
      </p>
      {canWrite && <GatewaySetupGuide />}
    </EmptyState>
  );
}
