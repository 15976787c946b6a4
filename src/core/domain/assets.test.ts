/*
 * Checks that the three converters agree on the display name: the one told, or else the last part
 * of the asset path.
 */
import { expect, test } from 'vitest';
import { toAssetItem, toKnownAsset, toPositionItem } from './assets.ts';

test.each([
  ['/pump-1', 'Pump', 'Pump'],
  ['/pump-1', undefined, 'pump-1'],
  ['/pump-1/de', undefined, 'de'],
])('an asset at %s that is called %s goes by the name %s', (AssetPath, name, DisplayName) => {
  // Spreading undefined adds nothing, so the key is then absent.
  const told = { SitePath: '/a', AssetPath, ...(name && { DisplayName: name }) };
  for (const convert of [toKnownAsset, toAssetItem, toPositionItem]) {
    expect(convert(told)).toMatchObject({ DisplayName });
  }
});
