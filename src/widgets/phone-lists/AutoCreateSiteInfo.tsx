/*
 * Shows an info label that opens a popover with a short explanation and a link to the help. The
 * text is a component of its own, so it can also be shown without the popover.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { AdapterStatusIndicator } from '../adapters/AdapterStatusIndicator.tsx';
import { ExternalLink } from '../buttons/ExternalLink.tsx';
import { AppPopover } from '../overlay/AppPopover.tsx';
import styles from './auto-create-site-info.module.css';

/** Explains, beside the button that adds an asset, why a site comes first. */
export function AutoCreateSiteInfo() {
  const { t } = useTranslation();
  // Only picks a style here; the popover looks after the Back button itself.
  const isMobile = useMobileView();
  return (
    <AppPopover
      className={clsx(styles.info, isMobile && styles.mobile)}
      data-cy="auto-create-popover"
      position="bottom"
      size="medium"
      header={t('asset.auto_create_site.popover.header')}
      content={<AutoCreateSiteText />}
      dismissAriaLabel={t('common.close')}
    >
      <AdapterStatusIndicator type="info">{t('common.info')}</AdapterStatusIndicator>
    </AppPopover>
  );
}

export function AutoCreateSiteText() {
  const { t } = useTranslation();
  // The brand names a translation key, not an address. The link's target is what `t` returns for
  // that key, so it can differ by language.
  const { helpLinks } = useAppContext().brandConfig;
  return (
    <>
      {t('asset.auto_create_site.popover.content')}{' '}
      <ExternalLink href={t(helpLinks.addAssetTrl)} text={t('common.learn_more')} />
    </>
  );
}
