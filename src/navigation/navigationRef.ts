import { createNavigationContainerRef } from '@react-navigation/native';
import type { PageParams } from './params';

/** Navigation for code outside of pages, such as an opened push notification. */
export const navigationRef = createNavigationContainerRef<PageParams>();
