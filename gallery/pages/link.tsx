/*
 * Shows Link inside running text, once in the plain page and once under the dark mode class. In
 * both, each variant appears with an address, as an external link and without an address. After
 * that come the font sizes, a link in a heading, an inverted one and a long German text in a
 * narrow place.
 */
import { LinkDefaultVariantContext } from '../../src/kit/foundation/base/links.ts';
import { Link } from '../../src/kit/foundation/link/Link.tsx';
import styles from './link.module.css';

/**
 * `as const` keeps the literal names, so a mapped item fits the variant prop instead of being any
 * string.
 */
const variants = ['primary', 'secondary', 'info', 'recovery', 'qorui-value-large'] as const;
const fontSizes = ['body-s', 'body-m', 'heading-xs', 'heading-m', 'heading-xl'] as const;

/**
 * Each mode is both React key and class name, so the modes must differ. The explicit {' '} pieces
 * keep the spaces that JSX drops at a line break. The link in the narrow paragraph sets no
 * variant, which leaves the choice to the context around it.
 */
export function Page() {
  return (
    <main>
      {['', 'qorui-dark-mode'].map((mode) => (
        <div key={mode} className={`${styles.page} ${mode}`}>
          {variants.map((variant) => (
            <p key={variant}>
              Somewhere in a line{' '}
              <Link variant={variant} href="#link">
                {variant}
              </Link>{' '}
              leads to an address,{' '}
              <Link variant={variant} href="#link" external externalIconAriaLabel="new window">
                out of the app
              </Link>{' '}
              or <Link variant={variant}>does something</Link>.
            </p>
          ))}
          <p>
            {fontSizes.map((fontSize) => (
              <span key={fontSize}>
                <Link fontSize={fontSize} href="#link" external>
                  {fontSize}
                </Link>{' '}
              </span>
            ))}
          </p>
          <h2>
            Gateway <Link variant="info">Info</Link>
          </h2>
          <p className={styles.dark}>
            Firmware is out of date.{' '}
            <Link color="inverted" href="#link" external>
              Release notes
            </Link>
          </p>
          <p className={styles.narrow}>
            <LinkDefaultVariantContext value={{ defaultVariant: 'primary' }}>
              <Link href="#link" external>
                Schwingungsüberwachungsgeräte in Betrieb nehmen und ausrichten
              </Link>
            </LinkDefaultVariantContext>
          </p>
        </div>
      ))}
    </main>
  );
}
