/*
 * Lays out the page as a header above two tabs, of which the one with the table of locations can
 * be opened and the other is disabled.
 */
import { useTranslation } from 'react-i18next';
import { Header, Tabs } from '../../kit/index.ts';
import styles from './hierarchy-page.module.css';
import { LocationLevelsTable } from './LocationLevelsTable.tsx';

/** The levels of the plant, and the locations on them. */
export function HierarchyPage() {
  const { t } = useTranslation();
  // Each title serves as the id of its tab as well as its label, so the two translations have to
  // differ in each language. No active tab is passed, which leaves the first choice to Tabs.
  const enableTitle = t('hierarchy.enable.title');
  const assignTitle = t('hierarchy.assign.title');
  return (
    <div className={styles.page}>
      <Header variant="h1" description={t('hierarchy.subtitle')}>
        {t('hierarchy.title')}
      </Header>
      <Tabs
        ariaLabel={t('hierarchy.title')}
        i18nStrings={{
          scrollLeftAriaLabel: t('common.previous'),
          scrollRightAriaLabel: t('common.next'),
        }}
        tabs={[
          // The service has no operation for it.
          { id: enableTitle, label: enableTitle, disabled: true },
          { id: assignTitle, label: assignTitle, content: <LocationLevelsTable /> },
        ]}
      />
    </div>
  );
}
