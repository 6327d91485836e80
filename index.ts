import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { App } from '@/App';
import { loadFirstPage } from '@/navigation/firstPage';
import { watchErrors } from '@/platform/errors';
import { keepHiddenOverflowStill } from '@/platform/hiddenOverflow';
import { limitTextSize } from '@/platform/largeText';
import { openLinksByKey } from '@/platform/linkKeys';
import { keepSplash } from '@/platform/splash';
import { swallowStrayClicks } from '@/platform/strayClicks';
import { swallowStrayScrolls } from '@/platform/strayScrolls';
import { connectAtStart } from '@/services/connection';
import { eventBus } from '@/services/eventBus';
import { showRestartAlert } from '@/services/fatalError';
import { followOtherTabs } from '@/services/otherTabs';
import appName from './app-name.json';

keepSplash();
limitTextSize();
swallowStrayClicks();
swallowStrayScrolls();
openLinksByKey();
keepHiddenOverflowStill();
// Development builds keep the platform's own error screen.
if (!__DEV__) watchErrors(showRestartAlert);
followOtherTabs();

eventBus.hold();
connectAtStart();
// Its code comes while the rest of the app gets ready.
void loadFirstPage();
// "main" is the name that the browser and the generated phone projects start.
registerRootComponent(App);
AppRegistry.registerComponent(appName.name, () => App);
