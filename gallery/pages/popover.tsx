import { StatusIndicator } from '../../src/kit/foundation/status-indicator/StatusIndicator.tsx';
import { Popover } from '../../src/kit/layout/popover/Popover.tsx';
import styles from './states.module.css';

const positions = ['top', 'right', 'bottom', 'left'] as const;

export function Page() {
  return (
    <main className={styles.page}>
      <section className={styles.row}>
        <h2>Positions</h2>
        {positions.map((position) => (
          <Popover
            key={position}
            position={position}
            header="Battery"
            content="The sensor measures for about two more months."
            dismissAriaLabel="Close"
          >
            {position}
          </Popover>
        ))}
      </section>
      <section className={styles.row}>
        <h2>Triggers</h2>
        <p>
          The gateway is{' '}
          <Popover content="Since yesterday, 16:40." dismissButton={false} size="small">
            offline
          </Popover>{' '}
          and keeps the measurements until it is back.
        </p>
        <Popover triggerType="custom" content="Two sensors" dismissAriaLabel="Close">
          <button type="button">
            <StatusIndicator type="warning">Two sensors</StatusIndicator>
          </button>
        </Popover>
      </section>
    </main>
  );
}
