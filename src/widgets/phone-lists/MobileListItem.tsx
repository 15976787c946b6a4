import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Icon } from '../../kit/index.ts';
import { UnstyledBlockButton } from '../buttons/UnstyledButton.tsx';
import styles from './mobile-list-item.module.css';

interface MobileListItemProps {
  main: ReactNode;
  /** Smaller texts below the main one. */
  subs?: ReactNode[];
  status?: ReactNode;
  /** Beside the main text, or in the middle of the row's end. */
  statusPosition?: 'top' | 'center';
  actionsButton?: ReactNode;
  isExpandable?: boolean;
  expanded?: boolean;
  /** Follows the row while it is expanded. */
  expandableSection?: ReactNode;
  /** For a tap anywhere but on the actions. */
  onClick?: () => void;
  dataCy?: string;
}

/** A row of a list on phones. */
export function MobileListItem({
  main,
  subs = [],
  status,
  statusPosition = 'top',
  actionsButton,
  isExpandable = false,
  expanded = false,
  expandableSection,
  onClick,
  dataCy,
}: MobileListItemProps) {
  const { t } = useTranslation();
  const hasSubs = subs.length > 0;
  // Without something to do, a row is no button.
  const MainCell = onClick ? UnstyledBlockButton : 'div';
  return (
    <div className={styles.item}>
      <div className={styles.row} data-cy={dataCy}>
        {isExpandable && (
          <UnstyledBlockButton
            className={clsx(styles.caret, !hasSubs && styles.lower)}
            data-cy="show-positions-button"
            aria-expanded={expanded}
            aria-label={expanded ? t('common.collapse') : t('common.expand')}
            onClick={onClick}
          >
            <Icon name={expanded ? 'caret-down-filled' : 'caret-right-filled'} />
          </UnstyledBlockButton>
        )}
        <MainCell
          className={styles.main}
          aria-expanded={isExpandable ? expanded : undefined}
          onClick={onClick}
        >
          {hasSubs ? (
            <>
              <span className={styles.first}>
                <span>{main}</span>
                {statusPosition === 'top' && status}
              </span>
              <span className={styles.subs}>
                {subs.map((sub, index) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: a place in the row is what they are
                  <span key={index} className={styles.sub}>
                    {sub}
                  </span>
                ))}
              </span>
            </>
          ) : (
            main
          )}
        </MainCell>
        <div className={clsx(styles.end, Boolean(actionsButton) && styles.actions)}>
          {statusPosition === 'center' && status}
          {actionsButton}
        </div>
      </div>
      {expanded && expandableSection && <div className={styles.section}>{expandableSection}</div>}
    </div>
  );
}
