/*
 * Renders one badge in each colour, then checks the default colour and the accessibility of them
 * all together.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { Badge } from './Badge.tsx';

test('it is grey unless told otherwise, and legible in every colour', async () => {
  const { container } = await render(
    <>
      <Badge>Draft</Badge>
      <Badge color="green">Healthy</Badge>
      <Badge color="blue">New</Badge>
      <Badge color="red">Alarm</Badge>
    </>,
  );
  // Draft was given no colour, so finding it under the grey class proves the default.
  expect(byKey(container, 'badge-color-grey')).toHaveTextContent('Draft');
  await expectAccessible(container);
});
