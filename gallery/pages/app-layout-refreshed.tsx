/*
 * Calls takeRefreshedLook on loading and shows the frame's page.
 */
import { takeRefreshedLook } from '../refreshed-look.ts';

takeRefreshedLook();

export { Page } from './app-layout.tsx';
