/*
 * Shows the container widgets one below the other, each with another set of parts: with and
 * without title, description, actions, footer, icon and content gutter. Only the last container
 * holds something that changes. Its text lives in the page's state, goes into the input as the
 * value and comes back through the change event. The other contents are fixed, and the buttons
 * have no handlers.
 */
import { useState } from 'react';
import { AppButton } from '../../src/widgets/buttons/AppButton.tsx';
import { AppContainer } from '../../src/widgets/containers/AppContainer.tsx';
import { Detail, DetailGrid } from '../../src/widgets/containers/DetailList.tsx';
import { LabeledField } from '../../src/widgets/containers/LabeledField.tsx';
import { SectionList } from '../../src/widgets/containers/SectionList.tsx';
import { TitleWithCount } from '../../src/widgets/containers/TitleWithCount.tsx';
import { AppInput } from '../../src/widgets/forms/AppInput.tsx';
import { WidgetPage } from '../WidgetPage.tsx';

/**
 * The sensor's grid gets five details for four columns, one more than a single row of four can
 * take. The elements in the items of the section list carry keys, because React tells the entries
 * of an array apart by them.
 */
export function Page() {
  // The input shows just what this state holds, so without the setter in its change handler typing
  // would leave the text at "Hall 2".
  const [name, setName] = useState('Hall 2');
  return (
    <WidgetPage>
      <AppContainer
        title="Gateways"
        description="They pass on what the sensors measure."
        actions={
          <>
            <AppButton>Refresh</AppButton>
            <AppButton variant="primary">Add gateway</AppButton>
          </>
        }
        footer="Updated a minute ago"
      >
        <div>Hall 1 is online.</div>
        <div>Hall 2 is offline since yesterday.</div>
      </AppContainer>
      <AppContainer title="Versions" iconName="status-info" noContentGutter>
        Right at the edge: lists that draw lines of their own.
      </AppContainer>
      <AppContainer>
        <div>No title, just a text.</div>
      </AppContainer>
      <AppContainer title="Sensor">
        <DetailGrid columns={4}>
          <Detail label="Model">VQ7A001</Detail>
          <Detail label="Firmware version">1.7.1</Detail>
          <Detail label="Hardware revision">C</Detail>
          <Detail label="Last gateway">Gateway at the gate</Detail>
          <Detail label="Type">Periodic</Detail>
        </DetailGrid>
      </AppContainer>
      <SectionList
        header={<TitleWithCount title="Help" iconName="status-info" count={2} />}
        items={[<div key="docs">Documentation</div>, <div key="forum">Forum</div>]}
      />
      <AppContainer>
        <LabeledField
          label="Rename the site."
          hintTextAbove="Name of the site"
          hintTextBelow="Up to 64 characters."
        >
          <AppInput value={name} onChange={({ detail }) => setName(detail.value)} />
        </LabeledField>
      </AppContainer>
    </WidgetPage>
  );
}
