/*
 * Shows the wizard page again, in the refreshed look.
 */
import { takeRefreshedLook } from '../refreshed-look.ts';

takeRefreshedLook();

export { Page } from './wizard.tsx';
