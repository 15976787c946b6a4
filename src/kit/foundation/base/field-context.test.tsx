/*
 * Checks how a control's own properties are merged with those that the surrounding field provides
 * through context.
 */
import { expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { FieldAttributesContext, useFieldContextProps } from './field-context.ts';

test("a control takes from its field what it isn't given itself", async () => {
  const field = { invalid: true, controlId: 'field', ariaLabelledby: 'label' };
  const { result } = await renderHook(
    () => useFieldContextProps({ invalid: false, ariaDescribedby: 'hint' }),
    {
      wrapper: ({ children }) => (
        <FieldAttributesContext value={field}>{children}</FieldAttributesContext>
      ),
    },
  );
  // The control's own false wins over the field's true, so being given counts, not being truthy.
  expect(result.current).toEqual({
    invalid: false,
    controlId: 'field',
    ariaLabelledby: 'label',
    ariaDescribedby: 'hint',
  });
});
