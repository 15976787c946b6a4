/*
 * Renders the same five items in a ColumnLayout for each entry of layouts at each of the widths,
 * so one page compares every prop set in a narrow, a medium and a wide frame. The props as JSON
 * are both the caption and the React key of a section, so two equal entries would collide.
 */
import {
  ColumnLayout,
  type ColumnLayoutProps,
} from '../../src/kit/foundation/column-layout/ColumnLayout.tsx';
import styles from './column-layout.module.css';

const layouts: ColumnLayoutProps[] = [
  { columns: 1 },
  { columns: 2, borders: 'vertical' },
  { columns: 3, borders: 'horizontal' },
  { columns: 4, borders: 'all' },
  { columns: 4, disableGutters: true, borders: 'all' },
  { columns: 3, variant: 'text-grid' },
  { columns: 4, minColumnWidth: 200 },
  { columns: 4, minColumnWidth: 200, variant: 'text-grid' },
];
/**
 * In pixels, as React reads a bare number for width; eight layouts at three widths make 24 frames.
 */
const widths = [240, 500, 900];

export function Page() {
  return (
    <main className={styles.page}>
      {layouts.map((layout) => (
        <section key={JSON.stringify(layout)}>
          {JSON.stringify(layout)}
          <div className={styles.widths}>
            {widths.map((width) => (
              <div key={width} className={styles.frame} style={{ width }}>
                <ColumnLayout {...layout}>
                  {['Site', 'Gateway', 'Sensor', 'Position', 'Temperature'].map((name) => (
                    <div key={name}>
                      <strong>{name}</strong>
                      <br />
                      Building 4
                    </div>
                  ))}
                </ColumnLayout>
              </div>
            ))}
          </div>
        </section>
      ))}
    </main>
  );
}
