/*
 * Draws the icon set twice, the second time in dark mode. The names are read from IconSvgTable, so
 * an icon added there shows up here by itself. Samples then takes one icon through sizes, variants
 * and badges, and the closing paragraphs set an icon into text of different sizes.
 */
import clsx from 'clsx';
import { Icon, type IconProps } from '../../src/kit/foundation/icon/Icon.tsx';
import { type IconName, IconSvgTable } from '../../src/kit/foundation/icon/IconSvgTable.tsx';
import styles from './icon.module.css';

/**
 * Object.keys returns plain strings, so the cast is needed; it holds while the table has only icon
 * names as keys.
 */
const names = Object.keys(IconSvgTable) as IconName[];
const sizes = ['small', 'normal', 'medium', 'big', 'large'] as const;
const variants = [
  'normal',
  'disabled',
  'inverted',
  'subtle',
  'warning',
  'error',
  'success',
  'link',
] as const;
/**
 * Each completes two CSS variables, for example --qorui-font-size-body-s and
 * --qorui-line-height-body-s.
 */
const lines = ['body-s', 'body-m', 'heading-l', 'heading-xl', 'display-l'];

/** Every built-in icon as it is mostly seen, large, and enlarged; then sizes and colours. */
export function Page() {
  return (
    <main>
      {['', 'qorui-dark-mode'].map((mode) => (
        <div key={mode} className={clsx(styles.page, mode)}>
          <div className={styles.icons}>
            {names.map((name) => (
              <figure key={name}>
                <Icon name={name} />
                <Icon name={name} size="large" />
                <Icon name={name} className={styles.enlarged} />
                <figcaption>{name}</figcaption>
              </figure>
            ))}
          </div>
          <Samples props={sizes.map((size) => ({ size }))} />
          <Samples props={variants.map((variant) => ({ variant }))} />
          <Samples props={sizes.map((size) => ({ size, badge: true }))} />
          {lines.map((line) => (
            <p
              key={line}
              style={{
                fontSize: `var(--qorui-font-size-${line})`,
                lineHeight: `var(--qorui-line-height-${line})`,
              }}
            >
              <Icon name="status-warning" size="inherit" /> In a line of {line}
            </p>
          ))}
        </div>
      ))}
    </main>
  );
}

/**
 * An entry needs a size or a variant, since that word is both its key and its caption; with both,
 * the size is used. The default name comes before the spread, so an entry could choose another
 * icon.
 */
function Samples({ props }: { props: IconProps[] }) {
  return (
    <p>
      {props.map((it) => (
        <span
          key={it.size ?? it.variant}
          className={clsx(styles.sample, it.variant === 'inverted' && styles.inverted)}
        >
          <Icon name="notification" {...it} /> {it.size ?? it.variant}
        </span>
      ))}
    </p>
  );
}
