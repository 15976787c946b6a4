/*
 * Builds the data of a guided tour from one table of steps: a tutorial with a single task, whose
 * steps follow the order of the table. The key of a step is at once its hotspot id, a part of its
 * translation keys and the way to its pictures. A step for a page of the menu is left out when the
 * user has no such entry. The content of a step is a component, so it gets its texts and the
 * brand's pictures from its own hooks when it is rendered.
 */
import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { TranslationKey } from '../../i18n/keys.ts';
import type { Tutorial } from '../../kit/index.ts';
import { PageTable } from '../pages/page-table.ts';
import styles from './tour.module.css';

/** In their order. Each names the hotspot that it explains, and its pictures with their texts. */
const tourSteps = {
  assets: { desktopOnboardingAssetsImg: 'gettingstarted_desktop.assets.image_alt' },
  gateways: { desktopOnboardingGatewaysImg: 'gettingstarted_desktop.gateways.image_alt' },
  users: { desktopOnboardingUsersImg: 'gettingstarted_desktop.users.image_alt' },
  notifications: {
    desktopOnboardingNotificationsImg: 'gettingstarted_desktop.notifications.image_alt',
  },
  support: {
    desktopOnboardingSupport1Img: 'gettingstarted_desktop.support.image_alt_1',
    desktopOnboardingSupport2Img: 'gettingstarted_desktop.support.image_alt_2',
    desktopOnboardingSupport3Img: 'gettingstarted_desktop.support.image_alt_3',
  },
  account: { desktopOnboardingAccountImg: 'gettingstarted_desktop.account.image_alt' },
  sites: { desktopOnboardingSitesImg: 'gettingstarted_desktop.sites.image_alt' },
} as const;

type TourStep = keyof typeof tourSteps;
/**
 * The index at the end joins the picture names of the single steps into one union. A plain keyof
 * over the union of the steps would leave only the names they share, and they share none.
 */
type PictureName = { [Step in TourStep]: keyof (typeof tourSteps)[Step] }[TourStep];

interface TourOptions {
  t: TFunction;
  product: string;
  /** Of the menu entries that this user has. */
  menuHotspots: readonly (string | undefined)[];
}

export function createTour({ t, product, menuHotspots }: TourOptions): Tutorial {
  // Object.keys keeps the order in which such keys are written, so moving an entry of the table
  // moves its step in the tour.
  const names = Object.keys(tourSteps) as TourStep[];
  // With menuHotspots ['assets', undefined], a gateways step that belongs to a page is dropped,
  // while a step that belongs to no page stays whatever the menu has.
  const isOnScreen = (name: TourStep) => !isInMenu(name) || menuHotspots.includes(name);
  return {
    title: '',
    description: '',
    completedScreenDescription: '',
    completed: false,
    tasks: [
      {
        title: t('gettingstarted_desktop.title', { product }),
        steps: names.filter(isOnScreen).map((name) => ({
          title: t(`gettingstarted_desktop.${name}.title`),
          content: <TourStepContent name={name} />,
          hotspotId: name,
        })),
      },
    ],
  };
}

/**
 * Looks through the pages of the whole table, not just those of this user.
 */
const isInMenu = (name: TourStep) =>
  Object.values(PageTable).some(({ hotspotId }) => hotspotId === name);

function TourStepContent({ name }: { name: TourStep }) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  // Object.entries widens the keys to string; the cast restores the names by which brandConfig can
  // be indexed.
  const pictures = Object.entries(tourSteps[name]) as [PictureName, TranslationKey][];
  return (
    <div className={styles.step}>
      <h2>{t(`gettingstarted_desktop.${name}.title`)}</h2>
      <p>
        {t(`gettingstarted_desktop.${name}.description`, { product: t(brandConfig.brandNameTrl) })}
      </p>
      <div className={styles.pictures}>
        {pictures.map(([picture, text]) => (
          <img key={picture} src={brandConfig[picture]} alt={t(text)} />
        ))}
      </div>
    </div>
  );
}
