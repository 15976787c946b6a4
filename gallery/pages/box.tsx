/*
 * Shows the text box in its variants, font sizes, colours and spacings, and repeats the whole set
 * three times: plain, in dark mode and in compact mode. Each set is drawn from the same lists, so
 * a value added to a list appears in all three.
 */
import { Box, type BoxProps } from '../../src/kit/foundation/box/Box.tsx';
import styles from './box.module.css';

/**
 * `as const` keeps the entries as literals; as plain strings they would not fit the `variant`
 * prop. The lists of sizes and colours need it for the same reason.
 */
const variants = [
  'h1',
  'h2',
  'h3',
  'h4',
  'h5',
  'p',
  'div',
  'span',
  'strong',
  'b',
  'small',
  'code',
  'pre',
  'samp',
  'a',
  'qorui-key-label',
  'qorui-value-large',
] as const;

const fontSizes = ['body-s', 'body-m', 'heading-xs', 'heading-m', 'heading-xl'] as const;

const colors = [
  'inverted',
  'text-label',
  'text-body-secondary',
  'text-status-error',
  'text-status-success',
  'text-status-info',
  'text-status-inactive',
  'text-status-warning',
  'inherit',
] as const;

/**
 * Each entry is printed as JSON, which also serves as its React key, so two equal entries would
 * clash. The first one reads {"padding":"s"}.
 */
const spacings: BoxProps[] = [
  { padding: 's' },
  { padding: { horizontal: 'xxl' } },
  { margin: { left: 'xxxl' }, padding: 'n' },
  { padding: 'm', textAlign: 'right' },
];

/**
 * The mode is a class on the wrapper of a set, and the empty string adds none. Only the 'inverted'
 * colour also gets the `dark` class.
 */
export function Page() {
  return (
    <main>
      {['', 'qorui-dark-mode', 'qorui-compact-mode'].map((mode) => (
        <div key={mode} className={`${styles.page} ${mode}`}>
          {variants.map((variant) => (
            <div key={variant}>
              <Box variant={variant}>{variant}: bearing 2 at 42.5 °C</Box>
            </div>
          ))}
          {fontSizes.map((fontSize) => (
            <Box key={fontSize} fontSize={fontSize} fontWeight="light">
              {fontSize}, light
            </Box>
          ))}
          <div>
            {colors.map((color) => (
              <Box
                key={color}
                color={color}
                display="inline-block"
                padding="xs"
                className={color === 'inverted' ? styles.dark : undefined}
              >
                {color}
              </Box>
            ))}
          </div>
          {spacings.map((spacing) => (
            <Box key={JSON.stringify(spacing)} className={styles.outlined} {...spacing}>
              {JSON.stringify(spacing)}
            </Box>
          ))}
        </div>
      ))}
    </main>
  );
}
