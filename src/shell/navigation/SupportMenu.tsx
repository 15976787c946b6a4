/*
 * Fills a header dropdown with three sections, for documentation, forum and feedback, each an
 * external link with a note below it. Opening and closing are left to HeaderDropdown, so nothing
 * is kept here.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { DropdownMenuDivider, DropdownMenuSection } from './dropdown-menu.tsx';
import { HeaderDropdown } from './HeaderDropdown.tsx';
import styles from './header-dropdown.module.css';

/**
 * Used as both the least and the greatest width, so the panel does not change its width with the
 * length of the translated notes.
 */
const Width = '30rem';

export function SupportMenu() {
  const { t } = useTranslation();
  // The help links are translation keys, not addresses: t() turns them into the href, so a
  // language can have its own target.
  const { helpLinks, brandLoginNameTrl } = useAppContext().brandConfig;
  return (
    <HeaderDropdown text={t('support.name')} relativeTo="button" minWidth={Width} maxWidth={Width}>
      <DropdownMenuSection>
        <ExternalLink href={t(helpLinks.documentationHomeTrl)} text={t('support.documentation')} />
        <div className={styles.note}>
          {t('support.documentation_description', { product: t(brandLoginNameTrl) })}
        </div>
      </DropdownMenuSection>
      <DropdownMenuDivider />
      <DropdownMenuSection>
        <ExternalLink href={t(helpLinks.forumTrl)} text={t('support.forum')} />
        <div className={styles.note}>{t('support.forum_description')}</div>
      </DropdownMenuSection>
      <DropdownMenuDivider />
      <DropdownMenuSection>
        <ExternalLink
          href={t(helpLinks.feedbackLinkTemplateTrl)}
          text={t('support.feedback')}
          icon="envelope"
        />
        <div className={styles.note}>{t('support.feedback_description')}</div>
      </DropdownMenuSection>
    </HeaderDropdown>
  );
}
