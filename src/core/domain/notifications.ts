export const NotificationTypes = ['UNKNOWN', 'WARNING', 'ALARM', 'OFFLINE'] as const;
export type NotificationType = (typeof NotificationTypes)[number];

export interface Notification {
  Uuid: string;
  /** In ms. */
  Timestamp: number;
  Type: NotificationType;
  /** 0 or 1. */
  Seen: number;
  /** Absent only when a push did not tell where it comes from. */
  SitePath?: string;
  /** Of a position. */
  AssetPath?: string;
  GatewayId?: string;
  /** Every value is a text. */
  Arguments?: {
    assetDisplayName?: string;
    /** Separated by commas. */
    triggeringAlgorithms?: string;
    isoRmsVelocity?: string;
    rmsVelocity?: string;
    temperature?: string;
  };
}
