/*
 * Renders the band at the top of a signed-out page. WelcomeHeader is the bare band, which takes
 * its colour from the brand config and shows whatever children it is given; BrandHeader fills it
 * with the brand's images, name and description.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../core/context/app-context.tsx';
import { useMobileView } from '../core/store/hooks.ts';
import makerLogo from './images/qor-logo.svg';
import styles from './welcome-header.module.css';

interface WelcomeHeaderProps {
  logoAlt: string;
  className?: string;
  /** Lies behind the children. */
  backgroundImage?: string;
  children?: ReactNode;
}

/** A band in the brand's colour, with the maker's logo in its corner. */
export function WelcomeHeader({
  logoAlt,
  className,
  backgroundImage,
  children,
}: WelcomeHeaderProps) {
  // The welcome page's own colour wins. The general header colour steps in only for null or
  // undefined.
  const { backgroundHeaderColor, welcomePageHeaderBackgroundColor } = useAppContext().brandConfig;
  // Without an image the style value is undefined and React leaves the property out. The quotes
  // inside url() let an address contain spaces or brackets.
  return (
    <header
      className={clsx(styles.header, className)}
      style={{
        backgroundColor: welcomePageHeaderBackgroundColor ?? backgroundHeaderColor,
        backgroundImage: backgroundImage && `url("${backgroundImage}")`,
      }}
    >
      <img className={styles.maker} src={makerLogo} alt={logoAlt} />
      {children}
    </header>
  );
}

/** Says whose program this is. */
export function BrandHeader() {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const isMobile = useMobileView();
  const brandName = t(brandConfig.brandNameTrl);
  const {
    productIconImg,
    welcomePageHeaderBackgroundTopImg: topImg,
    welcomePageHeaderBackgroundBottomImg: bottomImg,
  } = brandConfig;
  // The top image is dropped in the mobile view even if the brand has one, while the icon and the
  // bottom image depend on the brand config alone.
  return (
    <WelcomeHeader
      logoAlt="QOR logo"
      className={styles.brand}
      backgroundImage={brandConfig.welcomePageHeaderBackgroundImg}
    >
      {topImg && !isMobile && <img className={styles.top} src={topImg} alt={brandName} />}
      {productIconImg && <img className={styles.icon} src={productIconImg} alt={brandName} />}
      <h1 className={styles.title}>{brandName}</h1>
      <p className={styles.description}>{t(brandConfig.productDescriptionTrl)}</p>
      {bottomImg && <img className={styles.bottom} src={bottomImg} alt={brandName} />}
    </WelcomeHeader>
  );
}
