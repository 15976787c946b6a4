/*
 * Shows the status indicator twice, without and with the dark mode class. Each round goes through
 * the types, then the colour overrides, then a long text in a narrow box that is first left to its
 * default and then told not to wrap. The last two samples use the core component directly, because
 * they set its double-underscore props for inline display and animation.
 */
import { StatusIndicator } from '../../src/kit/foundation/status-indicator/StatusIndicator.tsx';
import { StatusIndicatorCore } from '../../src/kit/foundation/status-indicator/StatusIndicatorCore.tsx';
import styles from './status-indicator.module.css';

/**
 * The const assertion keeps the entries as literal types; as plain strings they would not fit the
 * type prop.
 */
const types = [
  'error',
  'warning',
  'success',
  'info',
  'stopped',
  'pending',
  'in-progress',
  'loading',
] as const;
/**
 * These are tried on the info type alone, so the colour is the one thing that differs between the
 * samples.
 */
const colors = ['red', 'grey', 'blue', 'green', 'yellow'] as const;
/**
 * Long enough to overflow the narrow box, which is what makes the wrapping variants differ.
 */
const longText =
  'The gateway has lost its connection to the service and keeps the measurements until it is back';

export function Page() {
  return (
    <main>
      {['', 'qorui-dark-mode'].map((mode) => (
        <div key={mode} className={`${styles.page} ${mode}`}>
          {types.map((type) => (
            <div key={type}>
              <StatusIndicator type={type}>{type}</StatusIndicator>
            </div>
          ))}
          {colors.map((color) => (
            <div key={color}>
              <StatusIndicator type="info" colorOverride={color}>
                {color}
              </StatusIndicator>
            </div>
          ))}
          <div className={styles.narrow}>
            <StatusIndicator type="warning">{longText}</StatusIndicator>
          </div>
          <div className={styles.narrow}>
            <StatusIndicator type="warning" wrapText={false}>
              {longText}
            </StatusIndicator>
          </div>
          <div className={styles.narrow}>
            Since yesterday:{' '}
            <StatusIndicatorCore type="warning" __display="inline">
              {longText}
            </StatusIndicatorCore>
          </div>
          <div>
            <StatusIndicatorCore type="error" __animate>
              animated
            </StatusIndicatorCore>
          </div>
        </div>
      ))}
    </main>
  );
}
