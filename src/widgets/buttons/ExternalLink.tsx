import clsx from 'clsx';
import type { ComponentProps, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { isNativeApp } from '../../core/platform/platform.ts';
import { Icon, type IconName } from '../../kit/index.ts';
import styles from './external-link.module.css';
import { UnstyledInlineButton } from './UnstyledButton.tsx';

export interface ExternalLinkProps {
  href: string;
  className?: string;
  showIcon?: boolean;
  icon?: IconName;
  /** "Learn more" when left out. */
  text?: ReactNode;
  /** Lets the text break, as in a paragraph. */
  wordWrap?: boolean;
  linkColor?: string;
  dataCy?: string;
  children?: ReactNode;
}

/** Leads out of the program: to the phone's own browser, or to a new tab. */
export function ExternalLink({
  href,
  className,
  showIcon = true,
  icon = 'external',
  text,
  wordWrap = false,
  linkColor,
  dataCy,
  children,
}: ExternalLinkProps) {
  const { t } = useTranslation();
  return (
    <ExternalLinkButton
      role="link"
      data-cy={dataCy}
      {...{ className, wordWrap, linkColor }}
      aria-label={text ? undefined : t('common.learn_more_external')}
      onClick={() => openOutside(href)}
    >
      {text ?? children ?? t('common.learn_more')}
      {showIcon && <Icon name={icon} className={styles.icon} />}
    </ExternalLinkButton>
  );
}

interface ExternalLinkButtonProps
  extends ComponentProps<'button'>,
    Pick<ExternalLinkProps, 'wordWrap' | 'linkColor'> {}

/** A button within a text, with the look of a link. */
export function ExternalLinkButton({
  className,
  wordWrap = false,
  linkColor,
  ...props
}: ExternalLinkButtonProps) {
  return (
    <UnstyledInlineButton
      {...props}
      className={clsx(styles.link, !wordWrap && styles['one-line'], className)}
      style={{ color: linkColor }}
    />
  );
}

/** For coloured ground. */
export function UnderlinedExternalLink(props: Omit<ExternalLinkProps, 'linkColor'>) {
  return (
    <ExternalLink
      {...props}
      className={clsx(styles.underlined, props.className)}
      linkColor="var(--qorui-color-text-notification-default)"
    />
  );
}

function openOutside(address: string) {
  if (isNativeApp()) globalThis.inAppBrowser?.open(address, '_system');
  else window.open(address, '_blank', 'noopener,noreferrer');
}
