import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';

interface RecallTextProps {
  phrase: 'recall.banner.content' | 'errors.recall.create_sensor';
}

/** Says which sensors were called back, and where to read on. */
export function RecallText({ phrase }: RecallTextProps) {
  const { t } = useTranslation();
  const { brandNameTrl, exSensorType, recallDocLink, recallDocLinkInternal } =
    useAppContext().brandConfig;
  // Customers read another edition than those who test the service.
  const isPublic = useStoreSelector(({ userConfig }) =>
    ['mock', 'prod'].includes(userConfig.stage ?? ''),
  );
  const document = isPublic ? recallDocLink : recallDocLinkInternal;
  return (
    <>
      {t(phrase, { Brand: t(brandNameTrl), Sensor: exSensorType })}{' '}
      <ExternalLink href={document} dataCy={document} />
    </>
  );
}
