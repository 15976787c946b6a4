/*
 * Renders four states, each online and offline, and checks that no two of them share a picture.
 */
import { expect, test } from 'vitest';
import { renderInApp } from '../../core/context/testing.tsx';
import { initTranslations } from '../../i18n/translations.ts';
import { AssetStateIcon } from './AssetStateIcon.tsx';

initTranslations();

test('each state has a picture of its own, and another one while the sensor is silent', async () => {
  const states = ['ALARM', 'WARNING', 'NEEDS_MAINTENANCE', 'HEALTHY'] as const;
  const { container } = await renderInApp(
    states.flatMap((assetState) => [
      <AssetStateIcon key={assetState} assetState={assetState} />,
      <AssetStateIcon
        key={`${assetState} offline`}
        {...{ assetState }}
        connectivityState="OFFLINE"
      />,
    ]),
  );
  const pictures = [...container.querySelectorAll('img')].map(({ src }) => src);
  // Four states times two connectivities make 8. A shared picture, or one that was not rendered,
  // would make the set smaller.
  expect(new Set(pictures).size).toBe(8);
});
