/*
 * Shows a wizard with four steps inside the app layout, with navigation and tools hidden. The same
 * form stands in each step and its text is kept outside the steps, so a name typed in one is there
 * in the next. Submitting adds nothing and only brings up an error on the last step.
 */
import { useState } from 'react';
import { Link } from '../../src/kit/foundation/link/Link.tsx';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import { Input } from '../../src/kit/inputs/input/Input.tsx';
import { AppLayout } from '../../src/kit/layout/app-layout/AppLayout.tsx';
import { Container } from '../../src/kit/layout/container/Container.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import { Wizard, type WizardProps } from '../../src/kit/layout/wizard/Wizard.tsx';

const i18nStrings: WizardProps['i18nStrings'] = {
  navigationAriaLabel: 'Steps',
  cancelButton: 'Cancel',
  previousButton: 'Previous',
  nextButton: 'Next',
  submitButton: 'Add the gateway',
  optional: 'optional',
  errorIconAriaLabel: 'Error',
  stepNumberLabel: (number) => `Step ${number}`,
  // On the second of four steps this reads "Step 2 of 4".
  collapsedStepsLabel: (number, count) => `Step ${number} of ${count}`,
  // The title is lowercased to fit into the sentence: "Check and add" becomes "Skip to check and
  // add".
  skipToButtonLabel: (step) => `Skip to ${step.title.toLowerCase()}`,
};

export function Page() {
  return (
    <AppLayout contentType="wizard" navigationHide toolsHide content={<Sample allowSkipTo />} />
  );
}

/**
 * The passed props are spread first, so the texts, the steps and the submit handler set here win
 * over them.
 */
function Sample(props: Partial<WizardProps>) {
  const [name, setName] = useState('Gateway 2');
  // While this is false, so is the error text of the last step. Nothing sets it back, so the error
  // stays after the first submit.
  const [isSubmitted, setIsSubmitted] = useState(false);
  const content = (
    <Container header={<Header>Gateway</Header>}>
      <FormField label="Name">
        <Input value={name} onChange={({ detail }) => setName(detail.value)} />
      </FormField>
    </Container>
  );
  return (
    <Wizard
      {...props}
      i18nStrings={i18nStrings}
      onSubmit={() => setIsSubmitted(true)}
      steps={[
        {
          title: 'Choose a site',
          description: 'The gateway belongs to one site for good.',
          info: <Link variant="info">Info</Link>,
          content,
        },
        { title: 'Connect to the network', isOptional: true, content },
        { title: 'Name the gateway', isOptional: true, content },
        {
          title: 'Check and add',
          content,
          errorText: isSubmitted && 'Another gateway has the same name.',
        },
      ]}
    />
  );
}
