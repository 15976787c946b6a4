// Component tests see the page as the program lays it out.
import '../src/kit/theme/index.css';
