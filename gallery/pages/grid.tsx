/*
 * Draws each grid definition with and without gutters. A cell prints its own column object, so the
 * result can be checked against the definition.
 */
import { Grid, type GridColumn } from '../../src/kit/foundation/grid/Grid.tsx';
import styles from './grid.module.css';

/**
 * Spans are twelfths of a row: 3 + 7 + 2 fill one, as do 4, an offset of 4 and 4. Push 4 and pull
 * 8 equal the other column's span, so those two swap places.
 */
const definitions: GridColumn[][] = [
  [{ colspan: 3 }, { colspan: 7 }, { colspan: 2 }],
  [{ colspan: 4 }, { colspan: 4, offset: 4 }],
  [
    { colspan: 8, push: 4 },
    { colspan: 4, pull: 8 },
  ],
  [{ colspan: { default: 12, xxs: 6, m: 3 } }, { colspan: { default: 12, xxs: 6, m: 9 } }],
  [{ colspan: { m: 4 } }, {}],
];

export function Page() {
  return (
    <main className={styles.page}>
      {definitions.map((definition) =>
        [false, true].map((disableGutters) => (
          <div key={`${disableGutters}`} className={styles.frame}>
            <Grid gridDefinition={definition} disableGutters={disableGutters}>
              {definition.map((column) => (
                <div key={JSON.stringify(column)} className={styles.cell}>
                  {JSON.stringify(column)}
                </div>
              ))}
            </Grid>
          </div>
        )),
      )}
    </main>
  );
}
