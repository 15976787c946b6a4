/*
 * Shows a position in three tabs: vibration, temperature and details. The two chart tabs share one
 * load of measurements, which useMeasurementTab starts once and hands on through the render
 * function it returns. The tab id ties everything together: it picks the title, the alert count
 * and the charts. DetailsTab has no part in the measurements and arranges sensor, position and
 * asset differently for phones and larger screens.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetPositions } from '../../core/domain/asset-health.ts';
import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { Tabs } from '../../kit/index.ts';
import { AssetDetailsContainer } from '../details/AssetDetailsContainer.tsx';
import { useMeasurementData } from '../measurements/loading/measurement-data.ts';
import { useMeasurementsRange } from '../measurements/ranges/ranges.ts';
import { MeasurementsDesktop } from '../measurements/views/MeasurementsDesktop.tsx';
import { MeasurementsMobile } from '../measurements/views/MeasurementsMobile.tsx';
import { PositionDetailsCard } from '../sensor-details/PositionDetailsCard.tsx';
import { SensorCardDesktop } from '../sensor-details/SensorCardDesktop.tsx';
import { SensorCardMobile } from '../sensor-details/SensorCardMobile.tsx';
import { countModelAlerts, type PositionTabId } from './alert-count.ts';
import { TabTitleWithAlerts } from './TabTitleWithAlerts.tsx';
import { useCustomAssetClass } from './use-custom-asset-class.ts';
import { useLastGatewayName } from './use-last-gateway-name.ts';

interface PositionTabsProps {
  asset: AssetItem;
  position: PositionItem;
  sensor?: Sensor;
  /** The position is known to have no sensor. */
  isFree: boolean;
  /** The anomaly. */
  assetStateTransition?: AssetStateTransition;
  isMobile: boolean;
  /** The user may see measurements. */
  measurementsAccess: boolean;
  /**
   * Used by the details tab on a phone only; on larger screens DetailsTab does not render it.
   */
  positionActions: ReactNode;
}

/** What a position measures, and what is known of its sensor. */
export function PositionTabs({
  asset,
  position,
  sensor,
  isFree,
  assetStateTransition,
  isMobile,
  measurementsAccess,
  positionActions,
}: PositionTabsProps) {
  const { t } = useTranslation();
  const renderMeasurements = useMeasurementTab({ asset, position, sensor, isMobile });

  // The id is also the last part of the translation key, so a new PositionTabId needs a text under
  // measurement.features as well as an entry in ModelsOfTabs.
  const makeTab = (id: PositionTabId, content: ReactNode) => ({
    id,
    label: (
      <TabTitleWithAlerts
        title={t(`measurement.features.${id}`)}
        alerts={countModelAlerts(id, position.State, assetStateTransition)}
        positionState={position.State}
      />
    ),
    content,
  });
  return (
    <Tabs
      i18nStrings={{
        scrollLeftAriaLabel: t('common.previous'),
        scrollRightAriaLabel: t('common.next'),
      }}
      tabs={[
        makeTab('vibration', measurementsAccess && renderMeasurements('vibration')),
        makeTab('temperature', measurementsAccess && renderMeasurements('temperature')),
        makeTab(
          'details',
          <DetailsTab {...{ asset, position, sensor, isFree, isMobile, positionActions }} />,
        ),
      ]}
    />
  );
}

type Subject = Pick<PositionTabsProps, 'asset' | 'position' | 'sensor' | 'isMobile'>;

/** Both tabs with charts show the same measurements. */
function useMeasurementTab({ asset, position, sensor, isMobile }: Subject) {
  const { features } = useAppContext();
  const { measurementsRange } = useMeasurementsRange();
  // The value itself means nothing. Each flip changes refreshDependencies, which is how a retry
  // asks for the data again.
  const [isRetryFlipped, setIsRetryFlipped] = useState(false);
  // Not as long as none is known: most are at work, and the charts would be loaded twice.
  const isStarting = sensor !== undefined && sensor.Properties?.commissionStatus !== 'true';
  // A sensor that becomes commissioned turns isStarting from true to false, a change in the
  // dependencies just like a retry. A commissioned sensor that arrives after undefined leaves it
  // at false.
  const { data, firstMeasurement, initialLoad } = useMeasurementData({
    position,
    measurementsRange,
    refreshDependencies: [isStarting, isRetryFlipped, features],
  });
  const assetClass = useCustomAssetClass(position);

  // A plain function, not a hook, so it may be called behind a condition and once per tab. Both
  // calls read the data of the same render.
  return (selectedTab: 'vibration' | 'temperature') => {
    const shared = {
      position,
      sensor,
      assetClass,
      selectedTab,
      rawData: data,
      initialLoad,
      firstMeasurement,
      retryClicked: () => setIsRetryFlipped(!isRetryFlipped),
    };
    return isMobile ? (
      <MeasurementsMobile {...shared} />
    ) : (
      <MeasurementsDesktop {...shared} asset={asset} />
    );
  };
}

function DetailsTab({
  asset,
  position,
  sensor,
  isFree,
  isMobile,
  positionActions,
}: Subject & Pick<PositionTabsProps, 'isFree' | 'positionActions'>) {
  const { t } = useTranslation();
  const { positionLists } = useAppContext().assetsSlice;
  // The store may know of no other position yet.
  const positionCount = Math.max(
    asset.PositionCount ?? 0,
    getAssetPositions(positionLists, asset).length,
  );
  // Has to stay above the early returns below, since React needs the same hooks in the same order
  // when isMobile changes.
  const lastGatewayName = useLastGatewayName(sensor?.Properties?.lastGateway);
  // With neither a sensor nor certainty that the position is free, larger screens get an empty
  // tab, so the sentence about the missing sensor does not flash up during loading.
  if (!isMobile) {
    if (sensor) return <SensorCardDesktop {...{ sensor, position, lastGatewayName }} />;
    return isFree && <p>{t('asset.no_sensor')}</p>;
  }
  // The asset's details join in only for a count of exactly 1. A PositionCount of 3 with one
  // stored position gives 3 and leaves them out; no PositionCount and an empty list give 0, which
  // leaves them out too.
  return (
    <>
      {sensor && <SensorCardMobile {...{ asset, sensor, position, lastGatewayName }} />}
      <PositionDetailsCard position={position} positionActions={positionActions} />
      {positionCount === 1 && <AssetDetailsContainer asset={asset} />}
    </>
  );
}
