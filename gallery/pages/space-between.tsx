/*
 * Shows the gaps of the spacing component: first the sizes as vertical stacks side by side, then
 * the same sizes as rows, and at last a short and a tall child under each alignment. The rows and
 * stacks come from one helper that picks the number of children by direction.
 */
import {
  SpaceBetween,
  type SpaceBetweenProps,
} from '../../src/kit/foundation/space-between/SpaceBetween.tsx';
import styles from './space-between.module.css';

const sizes = ['xxxs', 'xxs', 'xs', 's', 'm', 'l', 'xl', 'xxl'] as const;
const alignments = ['start', 'center', 'end'] as const;

export function Page() {
  return (
    <main className={styles.page}>
      <SpaceBetween direction="horizontal" size="xxl">
        {sizes.map((size) => (
          <Sample key={size} size={size} />
        ))}
      </SpaceBetween>
      {sizes.map((size) => (
        <Sample key={size} size={size} direction="horizontal" />
      ))}
      {alignments.map((alignItems) => (
        <SpaceBetween key={alignItems} direction="horizontal" size="s" alignItems={alignItems}>
          <i>{alignItems}</i>
          <i className={styles.tall}>tall</i>
        </SpaceBetween>
      ))}
    </main>
  );
}

/** Shows that an empty child takes no gap, and how a row wraps. */
function Sample(props: SpaceBetweenProps) {
  // Twelve children give a row enough content to wrap, while three are enough for a stack. Each
  // text joins size and number, such as xs 1, and doubles as the React key.
  const count = props.direction === 'horizontal' ? 12 : 3;
  return (
    <SpaceBetween {...props}>
      {null}
      {Array.from({ length: count }, (_, index) => `${props.size} ${index + 1}`).map((text) => (
        <i key={text}>{text}</i>
      ))}
    </SpaceBetween>
  );
}
