/*
 * Shows the badges for the state of a device and the icons for its Wi-Fi signal, each under a
 * label in a grid of four columns. Everything is fixed, so the page has neither state nor
 * handlers.
 */
import { AppContainer } from '../../src/widgets/containers/AppContainer.tsx';
import { Detail, DetailGrid } from '../../src/widgets/containers/DetailList.tsx';
import { DeviceStateBadge } from '../../src/widgets/devices/DeviceStateBadge.tsx';
import { WifiSignalIcon } from '../../src/widgets/devices/WifiSignalIcon.tsx';
import { WidgetPage } from '../WidgetPage.tsx';

export function Page() {
  // Each signal strength makes one detail with two icons that differ only in the authentication
  // mode. For -75 the label reads "-75 dBm". The number is also the key, so a strength may stand
  // in the list only once.
  return (
    <WidgetPage>
      <AppContainer title="States">
        <DetailGrid columns={4}>
          <Detail label="Works">
            <DeviceStateBadge icon="POSITIVE" text="Online" />
          </Detail>
          <Detail label="Out of reach">
            <DeviceStateBadge icon="NEGATIVE" text="Offline" />
          </Detail>
          <Detail label="Expected">
            <DeviceStateBadge icon="PENDING" text="Pending" />
          </Detail>
          <Detail label="Not known">
            <DeviceStateBadge icon="STOPPED" text="Unknown" />
          </Detail>
        </DetailGrid>
      </AppContainer>
      <AppContainer title="Signals">
        <DetailGrid columns={4}>
          {[-90, -75, -65, -50].map((rssi) => (
            <Detail key={rssi} label={`${rssi} dBm`}>
              <WifiSignalIcon rssi={rssi} /> <WifiSignalIcon rssi={rssi} authenticationMode={1} />
            </Detail>
          ))}
        </DetailGrid>
      </AppContainer>
    </WidgetPage>
  );
}
