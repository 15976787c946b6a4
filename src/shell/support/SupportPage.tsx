import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { SectionList } from '../../widgets/containers/SectionList.tsx';
import { TitleWithCount } from '../../widgets/containers/TitleWithCount.tsx';
import { SupportTopic } from './SupportTopic.tsx';
import styles from './support.module.css';

/** Where to find help, and where to say what one thinks of the program. */
export function SupportPage() {
  const { t } = useTranslation();
  const { brandLoginNameTrl, helpLinks } = useAppContext().brandConfig;
  useAllowInAppUpdate();
  return (
    <div className={styles.page}>
      <SectionList
        header={<TitleWithCount title={t('support.help')} iconName="status-info" />}
        items={[
          <SupportTopic
            key="documentation"
            href={t(helpLinks.documentationHomeTrl)}
            text={t('support.documentation')}
            description={t('support.documentation_description', { product: t(brandLoginNameTrl) })}
          />,
          <SupportTopic
            key="forum"
            href={t(helpLinks.forumTrl)}
            text={t('support.forum')}
            description={t('support.forum_description')}
          />,
        ]}
      />
      <AppContainer title={t('support.feedback')} iconName="envelope">
        <SupportTopic
          href={t(helpLinks.feedbackLinkTemplateTrl)}
          text={t('support.feedback')}
          description={t('support.feedback_description')}
        />
      </AppContainer>
    </div>
  );
}
