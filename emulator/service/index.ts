/** The monitoring service and its sign-in proxy, with a demo plant behind them. */
export { handle } from './handle.ts';
export { createPlant } from './plant/create-plant.ts';
export type { Plant } from './plant/plant.ts';
export { issueSignInCode, UnknownSignIn } from './sign-in.ts';
