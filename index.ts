import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { enableFreeze } from 'react-native-screens';
import { App } from '@/App';
import { watchErrors } from '@/platform/errors';
import { keepHiddenOverflowStill } from '@/platform/hiddenOverflow';
import { swallowStrayClicks } from '@/platform/strayClicks';
import { showRestartAlert } from '@/services/fatalError';
import appName from './app-name.json';

// A hidden page keeps its state, but isn't drawn again until it shows.
enableFreeze(true);
swallowStrayClicks();
keepHiddenOverflowStill();
// Development builds keep the platform's own error screen.
if (!__DEV__) watchErrors(showRestartAlert);

// "main" is the name that the browser and the generated phone projects start.
registerRootComponent(App);
AppRegistry.registerComponent(appName.name, () => App);
