/*
 * Shows the progress bar by itself, inside a Flashbar and in a narrow place. The page is static:
 * values and results are written out, and the bars with a result carry a status and a text instead
 * of a value.
 */
import { Flashbar } from '../../src/kit/layout/flashbar/Flashbar.tsx';
import { ProgressBar } from '../../src/kit/layout/progress-bar/ProgressBar.tsx';
import styles from './states.module.css';

/**
 * The first three bars show both ends of the range and a value between them; the value is also the
 * key, so it must not repeat. In the Flashbar the bars use the flash variant, and "Try again"
 * belongs to the flash item as buttonText, while a bar outside takes it as resultButtonText.
 */
export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {[0, 43, 100].map((value) => (
        <ProgressBar
          key={value}
          value={value}
          label="Updating 14 sensors"
          description="Keep the phone near the sensors."
          additionalInfo="About two minutes left"
        />
      ))}
      <ProgressBar variant="key-value" value={43} label="Storage in use" />
      <ProgressBar label="Updating 14 sensors" status="success" resultText="All sensors updated" />
      <ProgressBar
        label="Updating 14 sensors"
        status="error"
        resultText="Three sensors did not answer"
        resultButtonText="Try again"
      />
      <Flashbar
        items={[
          {
            content: <ProgressBar variant="flash" value={43} label="Updating 14 sensors" />,
          },
          {
            type: 'warning',
            content: (
              <ProgressBar
                variant="flash"
                value={43}
                label="Updating 14 sensors"
                additionalInfo="The connection is weak"
              />
            ),
          },
          {
            type: 'error',
            content: (
              <ProgressBar
                variant="flash"
                status="error"
                label="Updating 14 sensors"
                resultText="Three sensors did not answer"
              />
            ),
            buttonText: 'Try again',
          },
        ]}
      />
      <div className={styles.narrow}>
        <ProgressBar value={43} label="Schwingungsgrenzwertüberschreitungen werden übertragen" />
        <ProgressBar
          status="error"
          label="Sensoren"
          resultText="Schwingungssensoren antworten nicht"
          resultButtonText="Erneut versuchen"
        />
      </div>
    </main>
  );
}
