export { SampleApplication as Page } from '../SampleApplication.tsx';
