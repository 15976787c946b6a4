/*
 * Wraps the setup guide in a large dialog without a footer, below an introduction that the brand
 * chooses.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { GatewaySetupGuide } from './GatewaySetupGuide.tsx';
import styles from './gateway-guide.module.css';

/** What gateways are for, and how to set one up. */
export function GatewayGuideModal({ onDismiss = () => {} }: { onDismiss?: () => void }) {
  const { t } = useTranslation();
  // The brand configuration holds a translation key here, not the text, so it has to pass through
  // t before it is shown.
  const { gatewayGuideDescriptionTrl } = useAppContext().brandConfig;
  return (
    <ConfirmModal
      noFooter
      size="large"
      header={t('gateway.gateway_guide.header')}
      onDismiss={() => onDismiss()}
    >
      <p className={styles.description}>{t(gatewayGuideDescriptionTrl)}</p>
      <GatewaySetupGuide />
    </ConfirmModal>
  );
}
