import type { ReactNode } from 'react';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import styles from './support.module.css';

interface SupportTopicProps {
  href: string;
  text: string;
  description: ReactNode;
}

/** A place to turn to, and what it is good for. */
export function SupportTopic({ href, text, description }: SupportTopicProps) {
  return (
    <div>
      <ExternalLink className={styles.link} href={href} text={text} />
      <div className={styles.description}>{description}</div>
    </div>
  );
}
