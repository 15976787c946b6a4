/** Every model that the program knows; what a project accepts is up to its brand. */
export const SupportedSensorModels = [
  'VQ7A0001',
  'VQ7A001',
  'VQ7A091',
  'VQ7A005',
  'VQ7A095',
  'VQ7B011',
  'VQ7B090',
  'VQ7B004',
  'VQ7B094',
  'VQ7B002',
  'VQ7B092',
  'VQ7B006',
  'VQ7B096',
  'VQ7A101',
  'VQ7A191',
  'VQ7A105',
  'VQ7A195',
  'VQ7B100',
  'VQ7B190',
  'VQ7B104',
  'VQ7B194',
  'VQ7B102',
  'VQ7B192',
  'VQ7B106',
  'VQ7B196',
];

export function isSupportedSensorModel(model: string): boolean {
  return SupportedSensorModels.includes(model);
}

/** The name on the sensor's label. */
export function displaySensorModel(model: string): string {
  if (!/^VQ7B\d{3}$/.test(model)) return model;
  return model === 'VQ7B011' ? 'KLDV3100' : model.replace('VQ7B', 'KLDV3100-');
}
