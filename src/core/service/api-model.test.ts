/*
 * Checks the descriptions of the service's operations without calling the service. The model gets
 * a function that merely returns what it was handed, so each test can look at the operation and
 * its input.
 */
import { expect, test } from 'vitest';
import { ServiceApiModel } from './api-model.ts';
import { ApiTargets } from './targets.ts';

const model = new ServiceApiModel((_metadata, operation, input) => ({ operation, input }));

test('each operation hands over its own description and input', () => {
  expect(model.createAsset({ Asset: 1 })).toEqual({
    operation: {
      name: 'CreateAsset',
      http: { method: 'POST', requestUri: '/' },
      input: { shape: 'CreateAssetRequest' },
      output: { shape: 'CreateAssetResponse' },
      errors: [
        { shape: 'InvalidRequestException' },
        { shape: 'ServiceQuotaExceededException' },
        { shape: 'InternalServerException' },
        { shape: 'ConflictException' },
      ],
    },
    input: { Asset: 1 },
  });
  // An operation without input or output must lack the key altogether, not hold undefined.
  expect(model.getProject().operation).not.toHaveProperty('input');
  expect(model.clearAllNotifications().operation).not.toHaveProperty('output');
});

test('only moving an asset may be throttled', () => {
  // `Object.values` finds the operations because they are the instance's own properties; methods
  // on the prototype would not be listed.
  const throttled = Object.values(model)
    .map((call) => call({}).operation)
    .filter(({ errors }) => errors.some(({ shape }) => shape === 'ThrottlingException'));
  expect(throttled.map(({ name }) => name)).toEqual(['UpdateAssetParent']);
});

test('the service knows each operation that is called by name', () => {
  const called = Object.values(ApiTargets).filter((target) => target.startsWith('fes:'));
  // `CreateAsset` becomes `fes:v1/CreateAsset`, the form in which targets are written.
  const known = Object.values(model).map((call) => `fes:v1/${call({}).operation.name}`);
  // Comparing the leftovers with an empty list makes a failure name the unknown targets.
  // Operations without a target pass.
  expect(called.filter((target) => !known.includes(target))).toEqual([]);
});
