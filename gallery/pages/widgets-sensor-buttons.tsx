/*
 * Shows the button that searches for sensors by touch, once enabled and once disabled, and its
 * icon in three sizes. Nothing here has state.
 */
import { NfcSensorSearchButton } from '../../src/widgets/sensor-buttons/NfcSensorSearchButton.tsx';
import { ScanIcon } from '../../src/widgets/sensor-buttons/ScanIcon.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import states from './states.module.css';

export function Page() {
  // Each size is also the key of its icon, so the sizes must differ.
  return (
    <WidgetPage>
      <div className={states.column}>
        <section>
          <h2>to search by touch</h2>
          <NfcSensorSearchButton isDisabled={false} />
        </section>
        <section>
          <h2>with nothing to find</h2>
          <NfcSensorSearchButton isDisabled />
        </section>
        <section>
          <h2>the sign alone</h2>
          {[16, 24, 48].map((size) => (
            <ScanIcon key={size} size={size} />
          ))}
        </section>
      </div>
    </WidgetPage>
  );
}
