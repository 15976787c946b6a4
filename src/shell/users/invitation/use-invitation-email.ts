/*
 * Builds a mailto address from translated texts, the project in the store and the brand's
 * settings, and has the browser page open it. The hook reads these while rendering; the callback
 * it returns puts the address together only when it is called.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import { browserPage } from '../../../core/context/page.ts';
import { buildProjectLink, isValidUserConfig } from '../../../core/domain/project-links.ts';
import { useStoreSelector } from '../../../core/store/hooks.ts';

/** Opens the device's mail program with an invitation to the project, ready to be sent. */
export function useInvitationEmail(addresses: readonly string[]): () => void {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const DisplayName = useStoreSelector(({ project }) => project?.DisplayName);
  const userConfig = useStoreSelector((state) => state.userConfig);

  return () => {
    const subject = t('user.email.subject', {
      DisplayName,
      product: t(brandConfig.brandShortNameTrl),
    });
    // Without a valid user configuration the link to the project is left blank. The breaks are
    // CRLF, as mail bodies have them, and are encoded along with the text below.
    const body = t('user.email.body', {
      DisplayName,
      mobileAppName: t(brandConfig.mobileAppNameTrl),
      androidAppInstallLink: brandConfig.appLinks.android,
      iosAppInstallLink: brandConfig.appLinks.ios,
      ProjectLink: isValidUserConfig(userConfig) ? buildProjectLink(userConfig) : '',
      product: t(brandConfig.brandNameTrl),
      longTabulation: '\r\n\r\n',
      shortTabulation: '\r\n',
    });
    // The ";" is added after each address is encoded, so it remains a separator.
    const recipients = addresses.map(encodeAddress).join(';');
    browserPage.open(
      `mailto:${recipients}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`,
    );
  };
}

/** A "?" in it would end the recipients, and begin other fields of the mail. */
function encodeAddress(address: string): string {
  return encodeURIComponent(address).replaceAll('%40', '@');
}
