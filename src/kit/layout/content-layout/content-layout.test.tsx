/*
 * Measures the layout without switching on the refreshed look, where header and content must not
 * overlap.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { Header } from '../header/Header.tsx';
import { ContentLayout } from './ContentLayout.tsx';

test('the header stands above the content, legible on the page', async () => {
  const screen = await render(
    <ContentLayout header={<Header variant="h1">Gateways</Header>}>No gateway yet</ContentLayout>,
  );
  const header = screen.getByRole('heading').element().getBoundingClientRect();
  const content = screen.getByText('No gateway yet').element().getBoundingClientRect();
  // Strictly less, so the two may not even touch; with an overlap the content would start above
  // the header's bottom.
  expect(header.bottom).toBeLessThan(content.top);
  await expectAccessible(screen.container);
});
