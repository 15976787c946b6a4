import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { GatewaySetupGuide } from '../guide/GatewaySetupGuide.tsx';
import { AddGatewayButton, useCanAddGateway } from './AddGatewayButton.tsx';

/** Tells what gateways are for, where there are none. */
export function NoGateways() {
  const { t } = useTranslation();
  const { brandGatewayNameTrl, brandSensorNameTrl } = useAppContext().brandConfig;
  const canAdd = useCanAddGateway();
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
      description={t('gateway.empty_description_p1', { product })}
    >
      <p>
        {t('gateway.empty_description_p2', {
          gatewayProduct: product,
          sensorProduct: t(brandSensorNameTrl),
        })}
      </p>
      <GatewaySetupGuide />
    </EmptyState>
  );
}
