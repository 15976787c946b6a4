import { AppLayout } from '../../kit/index.ts';
import { CrashPage } from './CrashPage.tsx';

/** For the root, where the app's own frame is gone. */
export function FramedCrashPage() {
  return <AppLayout navigationHide toolsHide disableContentPaddings content={<CrashPage />} />;
}
