import './kit/theme/index.css';
import { createRoot } from 'react-dom/client';
import { AppRoot } from './AppRoot.tsx';

const root = document.getElementById('root');
if (!root) throw new Error('The page has no element "root".');
createRoot(root).render(<AppRoot />);
