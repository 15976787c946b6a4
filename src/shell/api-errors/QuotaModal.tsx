/*
 * Shows a dialog that names the kind of thing that is full and links to the brand's page about
 * limits. The resource picks two texts from the tables below, its name for the header and the
 * message for the body. The dialog's own closing and the layer registered with the router both end
 * in onDismiss, so the caller clears its state in one place.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useLayer } from '../../core/router/use-layer.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';

/** What a project, site or asset can only hold so many of. */
export type QuotaResource = 'site' | 'asset' | 'position' | 'gateway' | 'zoph_policy';

/**
 * With "satisfies", a resource added to the type without a key here fails to compile.
 */
const ResourceTypeKeys = {
  site: 'common.resourceType.site',
  asset: 'common.resourceType.asset',
  position: 'common.resourceType.position',
  gateway: 'common.resourceType.gateway',
  zoph_policy: 'common.resourceType.zoph_policy',
} as const satisfies Record<QuotaResource, TranslationKey>;

const QuotaMessageKeys = {
  site: 'errors.service_quota_exceeded.create_site',
  asset: 'errors.service_quota_exceeded.create_asset',
  position: 'errors.service_quota_exceeded.create_position',
  gateway: 'errors.service_quota_exceeded.create_gateway',
  zoph_policy: 'errors.service_quota_exceeded.create_zoph_policy',
} as const satisfies Record<QuotaResource, TranslationKey>;

interface QuotaModalProps {
  resource: QuotaResource;
  onDismiss: () => void;
}

/** Tells that one more does not fit in, and where to read how many do. */
export function QuotaModal({ resource, onDismiss }: QuotaModalProps) {
  const { t } = useTranslation();
  // This is a translation key, not an address: t() turns it into the link.
  const { limitsTrl } = useAppContext().brandConfig.helpLinks;
  useLayer(onDismiss);
  return (
    <ConfirmModal
      header={t('errors.service_quota_exceeded.modal_header', {
        name: t(ResourceTypeKeys[resource]),
      })}
      noFooter
      onDismiss={onDismiss}
    >
      {t(QuotaMessageKeys[resource])} <ExternalLink href={t(limitsTrl)} />
    </ConfirmModal>
  );
}
