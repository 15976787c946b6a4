/*
 * Shows FormField around an Input with more and more around it: a label, then info, description
 * and constraint, then an error and a second control, then the stretched form, and last a narrow
 * box with long German texts. No state is kept, as only the layout of the field matters here.
 */
import { Button } from '../../src/kit/foundation/button/Button.tsx';
import { Link } from '../../src/kit/foundation/link/Link.tsx';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import { Input } from '../../src/kit/inputs/input/Input.tsx';
import styles from './states.module.css';

/**
 * The inputs get constant values, so typing reaches this function and changes nothing that the
 * page passes down.
 */
const ignore = () => {};

/**
 * The last label is one word of about fifty letters, which has to be broken or cut in a narrow
 * field.
 */
export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <FormField label="Name">
        <Input value="Pump 1" onChange={ignore} />
      </FormField>
      <FormField
        label="Name"
        info={<Link variant="info">Info</Link>}
        description="It shows in every list."
        constraintText="At most 64 characters."
      >
        <Input value="Pump 1" onChange={ignore} />
      </FormField>
      <FormField
        label="Name"
        description="It shows in every list."
        constraintText="At most 64 characters."
        errorText="Another asset has this name."
        i18nStrings={{ errorIconAriaLabel: 'Error' }}
        secondaryControl={<Button>Scan</Button>}
      >
        <Input value="Pump 1" onChange={ignore} />
      </FormField>
      <FormField label="Name" stretch secondaryControl={<Button>Scan</Button>}>
        <Input value="Pump 1" onChange={ignore} />
      </FormField>
      <section className={styles.narrow}>
        <FormField
          label="Schwingungsgrenzwertüberschreitungsbenachrichtigung"
          errorText="Der Grenzwert für die Schwinggeschwindigkeit muss größer als null sein."
        >
          <Input value="-1" onChange={ignore} />
        </FormField>
      </section>
    </main>
  );
}
