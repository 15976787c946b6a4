export interface AssetClass {
  AssetClassId: string;
  AssetClassName: string;
  AssetClassDescription?: string;
  /** Velocities in m/s. */
  AssetClassThresholds: { WarningThreshold: number; AlarmThreshold: number };
  /** In ms. */
  ThresholdsLastUpdatedTimestamp?: number;
}

/** A position that uses an asset class. */
export interface AssetClassAssociation {
  PositionId: string;
  PositionName: string;
}
