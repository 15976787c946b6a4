// The sensor dialogs for menus of actions, which show a dialog themselves instead of naming it in the
// address. What is shown is built with the other sensor dialogs.
import type { HashDialogFrameProps, HashDialogProps } from '../hash-dialogs/dialog-props.ts';
import { RegisteredDialog } from '../hash-dialogs/registered-dialogs.tsx';

/** Adds a position to an asset, or pairs a sensor with a position. */
export function AddPositionPairSensorWizard({
  onDismiss,
  ...props
}: HashDialogProps['pairSensor'] & HashDialogFrameProps) {
  return <RegisteredDialog dialogId="pairSensor" props={props} onDismiss={onDismiss} />;
}

/** Makes the sensor measure that the phone is held to. */
export function TakeMeasurementNfcGate({ onDismiss }: HashDialogFrameProps) {
  return <RegisteredDialog dialogId="takeMeasurement" props={{}} onDismiss={onDismiss} />;
}

/** Makes a sensor measure more often, or as often as before. */
export function SensorFrequencyModal({
  onDismiss,
  ...props
}: HashDialogProps['sensorFrequency'] & HashDialogFrameProps) {
  return <RegisteredDialog dialogId="sensorFrequency" props={props} onDismiss={onDismiss} />;
}
