import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import styles from './hold-phone.module.css';

/** Shows how to hold the phone to a sensor, above what else there is to say. */
export function HoldPhonePicture({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const { pairSensor2Img } = useAppContext().brandConfig;
  return (
    <div className={styles.instruction}>
      <img
        className={styles.picture}
        src={pairSensor2Img}
        alt={t('sensor.nfc_instructions.dont_move_phone')}
      />
      {children}
    </div>
  );
}
