/*
 * Draws one card of the checklist and moves the focus to its button when the card becomes the one
 * to go on with. The caller decides what is done, loading or next; the card keeps no state.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { focusElement } from '../../core/platform/platform.ts';
import { AdapterStatusIndicator } from '../../widgets/adapters/AdapterStatusIndicator.tsx';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import styles from './getting-started.module.css';

interface GettingStartedStepProps {
  dataCy: string;
  title: string;
  image: string;
  description: string;
  /** Without it there is nothing to do in this step but to read. */
  buttonText?: string;
  /**
   * Called without the click event, so a handler with optional parameters does not get it by
   * mistake.
   */
  onClick?: () => void;
  learnMoreLink?: string;
  loading?: boolean;
  /** The one to go on with. */
  primary?: boolean;
  /**
   * Adds the mark of success; the button stays, so a finished step can be done again.
   */
  completed?: boolean;
}

/** What a step is about, whether it is done, and the way into it. */
export function GettingStartedStep({
  dataCy,
  title,
  image,
  description,
  buttonText,
  onClick,
  learnMoreLink,
  loading = false,
  primary = false,
  completed = false,
}: GettingStartedStepProps) {
  const { t } = useTranslation();
  const button = useRef<HTMLButtonElement>(null);
  // Runs after rendering, when the ref holds the button, and again only when `primary` changes. A
  // new render with the same value leaves the focus where the user put it.
  useEffect(() => {
    if (primary) focusElement(button.current);
  }, [primary]);

  return (
    <section className={styles.step}>
      <h2 className={styles.title}>{title}</h2>
      <img className={styles.picture} src={image} alt={title} role="none" />
      <p>
        {description}
        {learnMoreLink && (
          <>
            {'\u00a0'}
            <ExternalLink href={learnMoreLink} />
          </>
        )}
      </p>
      {completed && (
        <AdapterStatusIndicator type="success">
          {t('gettingstarted.completed')}
        </AdapterStatusIndicator>
      )}
      {buttonText && (
        <AppButton
          ref={button}
          variant={primary ? 'primary' : 'normal'}
          loading={loading}
          data-cy={dataCy}
          onClick={onClick && (() => onClick())}
        >
          {buttonText}
        </AppButton>
      )}
    </section>
  );
}
