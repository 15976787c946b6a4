import { enterPlant } from './enter-plant.ts';

/** How long the two heaviest answers take in the largest plant: the median of each, in ms. */
export function benchService(): Record<string, number> {
  const { call } = enterPlant({ scenario: 'large' });
  const position = { SitePath: '/plant/hall-a', AssetPath: '/pump1/motor-de' };
  return {
    'a page of 3,600 assets': takeMedian(() => call('ListAssets', { SitePath: '/plant/hall-b' })),
    'a page of 1,000 measurements': takeMedian(() =>
      call('ListMeasurements', { ...position, MaxResults: 1000 }),
    ),
  };
}

function takeMedian(answer: () => unknown): number {
  const times = Array.from({ length: 51 }, () => {
    const start = performance.now();
    JSON.stringify(answer());
    return performance.now() - start;
  });
  return times.sort((one, other) => one - other)[25] ?? Number.NaN;
}
