import { PartnerBrandId } from '../../settings.ts';
import type { BrandConfig } from './brand-config.ts';
import { defaultBrandConfig } from './kelvaron.ts';
import { partnerBrandConfig } from './partner.ts';

export const DefaultBrandId = 'KELVARON';

const fallbackBrandConfig: BrandConfig = { ...defaultBrandConfig, isFallbackConfig: true };

/** The brand that a project names; one that this version doesn't know yet looks like the default. */
export function chooseBrandConfig(brandId?: string): BrandConfig {
  if (!brandId) return fallbackBrandConfig;
  return brandId === PartnerBrandId ? partnerBrandConfig : defaultBrandConfig;
}
