import { createNavigationContainerRef } from '@react-navigation/native';
import type { PageParams } from './params';

/** Navigation for code outside of pages, such as an opened push notification. */
export const navigationRef = createNavigationContainerRef<PageParams>();

// While developing, any page can be opened from the browser's console.
if (__DEV__) Object.assign(globalThis, { navigationRef });
