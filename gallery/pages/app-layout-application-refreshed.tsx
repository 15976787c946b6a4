/*
 * Calls takeRefreshedLook on loading and shows the sample application.
 */
import { takeRefreshedLook } from '../refreshed-look.ts';

takeRefreshedLook();

export { SampleApplication as Page } from '../SampleApplication.tsx';
