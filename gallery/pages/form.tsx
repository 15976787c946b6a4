/*
 * Shows Form as a whole page with an h1, an error and a secondary action, and embedded under a
 * smaller header. Page passes only what differs; Sample adds the form element, the buttons and one
 * field. Each Sample has its own name in state, so typing in one leaves the other as it is.
 */
import { useState } from 'react';
import { Button } from '../../src/kit/foundation/button/Button.tsx';
import { SpaceBetween } from '../../src/kit/foundation/space-between/SpaceBetween.tsx';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import { Input } from '../../src/kit/inputs/input/Input.tsx';
import { Container } from '../../src/kit/layout/container/Container.tsx';
import { Form, type FormProps } from '../../src/kit/layout/form/Form.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import styles from './states.module.css';

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <Sample
        header={
          <Header variant="h1" description="A machine with the positions where it is measured.">
            Add an asset
          </Header>
        }
        errorText="Another asset of this line has the same name."
        secondaryActions={<Button iconName="upload">Import</Button>}
      />
      <Sample variant="embedded" header={<Header>Thresholds</Header>} />
    </main>
  );
}

/**
 * Since props are spread first, the icon label, the actions and the children set here win over the
 * same ones from Page.
 */
function Sample(props: FormProps) {
  const [name, setName] = useState('Pump 4');
  // Without preventDefault a submit would make the browser load the page anew, and the typed name
  // would be lost. The name is not stored anywhere else.
  return (
    <form onSubmit={(event) => event.preventDefault()}>
      <Form
        {...props}
        errorIconAriaLabel="Error"
        actions={
          <SpaceBetween direction="horizontal" size="xs">
            <Button variant="link" formAction="none">
              Cancel
            </Button>
            <Button variant="primary">Save</Button>
          </SpaceBetween>
        }
      >
        <Container header={<Header>Details</Header>}>
          <FormField label="Name" description="As it is written on the machine.">
            <Input value={name} onChange={({ detail }) => setName(detail.value)} />
          </FormField>
        </Container>
      </Form>
    </form>
  );
}
