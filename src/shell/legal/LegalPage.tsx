/*
 * Puts together the legal page from the brand's configuration: the name and version on top, a list
 * of links to the documents, and the line on rights with the current year. Names, link texts and
 * even the link addresses go through `t`, so the configuration holds translation keys and not the
 * finished texts.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getShortAppVersion } from '../../core/platform/platform.ts';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { SectionList } from '../../widgets/containers/SectionList.tsx';
import { TitleWithCount } from '../../widgets/containers/TitleWithCount.tsx';
import styles from './legal.module.css';

/** Which program this is, and on what terms it is used. */
export function LegalPage() {
  const { t } = useTranslation();
  const { legalAppNameTrl, brandNameTrl, helpLinks } = useAppContext().brandConfig;
  useAllowInAppUpdate();

  // Each pair is the translation key of an address and a text that is already translated. The key
  // also serves as the React key in the list, so the four must differ.
  const documents = [
    [helpLinks.termsOfUseTrl, t('legal.terms_of_use')],
    [helpLinks.privacyPolicyTrl, t('legal.privacy_policy')],
    [helpLinks.openSourceLibrariesTrl, t('legal.open_source_libraries')],
    [helpLinks.legalNoticeTrl, t('legal.legal_notice', { product: t(brandNameTrl) })],
  ] as const;
  return (
    <>
      <AppContainer title={<span className={styles.name}>{t(legalAppNameTrl)}</span>}>
        <div data-cy="legal-app-version">
          {t('legal.version', { version: getShortAppVersion() })}
        </div>
      </AppContainer>
      <SectionList
        header={<TitleWithCount title={t('legal.title')} />}
        items={documents.map(([link, text]) => (
          <div key={link}>
            <ExternalLink className={styles.link} href={t(link)} text={text} />
          </div>
        ))}
      />
      <p className={styles.rights}>
        {t('legal.all_rights_reserved', { year: new Date().getFullYear() })}
      </p>
    </>
  );
}
