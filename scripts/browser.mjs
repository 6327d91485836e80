// Installs the browser of the journeys where it is missing.
import { installBrowser } from './setup.mjs';

installBrowser();
