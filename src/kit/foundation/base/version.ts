/** The kit's name and version, as pages and their tools see them. */
export const KitVersion = '3.0.0 (be8a0396)';
export const KitPackageSource = 'components';
export const KitThemeName = 'tundrel';

declare global {
  interface Window {
    /** The versions of every copy of the kit in this window, by package. */
    qoruiVersions?: Record<string, string[]>;
  }
}

if (typeof window !== 'undefined') {
  window.qoruiVersions ??= {};
  window.qoruiVersions[KitPackageSource] ??= [];
  window.qoruiVersions[KitPackageSource].push(KitVersion);
}
