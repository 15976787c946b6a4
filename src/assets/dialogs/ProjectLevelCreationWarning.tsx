/*
 * Shows a warning with a help link when the caller asks for it, and nothing otherwise. A feature
 * flag selects between two texts. The address of the link goes through the translation function
 * too, so the value in the brand configuration is a translation key, not a ready address.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { Alert } from '../../kit/index.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';

interface ProjectLevelCreationWarningProps {
  showAssetAtRootLevelWarning: boolean;
}

/** Says that a new asset will belong to no site. */
export function ProjectLevelCreationWarning({
  showAssetAtRootLevelWarning,
}: ProjectLevelCreationWarningProps) {
  const { t } = useTranslation();
  const { brandConfig, isFeatureFlagEnabled } = useAppContext();
  if (!showAssetAtRootLevelWarning) return null;
  return (
    <Alert type="warning" statusIconAriaLabel={t('common.warning')}>
      {t(
        isFeatureFlagEnabled('assetMovement')
          ? 'asset.project_level_creation_warning_asset_movement'
          : 'asset.project_level_creation_warning',
      )}{' '}
      <ExternalLink href={t(brandConfig.helpLinks.addAssetTrl)} text={t('common.learn_more')} />
    </Alert>
  );
}
