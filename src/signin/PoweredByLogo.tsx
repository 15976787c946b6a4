import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import dark from './images/powered-by-qor-dark.svg';
import light from './images/powered-by-qor-light.svg';
import styles from './powered-by-logo.module.css';

interface PoweredByLogoProps {
  size: 'small' | 'medium' | 'large';
  margin?: 'medium' | 'large';
  /** Dark is for light ground. */
  imageStyle: 'dark' | 'light';
}

/** Names the maker where a partner's brand is shown. */
export function PoweredByLogo({ size, margin, imageStyle }: PoweredByLogoProps) {
  const { t } = useTranslation();
  return (
    <img
      className={clsx(styles[size], margin && styles[`margin-${margin}`])}
      src={imageStyle === 'dark' ? dark : light}
      alt={t('common.powered_by_qor')}
    />
  );
}
