/*
 * Compares whole links for two navigation apps, with a place name whose `#` has to become %23
 * while its other characters stay as they are.
 */
import { expect, it } from 'vitest';
import { type NavigationApp, navigationLink } from './showLocation';

it.each<[NavigationApp, string]>([
  [
    'amap',
    'amapuri://route/plan/?sid=&sname=我的位置&did=&dlat=22.5&dlon=113.9&dname=科技园3%23楼&dev=0&t=0',
  ],
  [
    'qqmap',
    'qqmap://map/routeplan?type=drive&from=我的位置&fromcoord=&to=科技园3%23楼&tocoord=22.5,113.9&referer=',
  ],
])("writes %s's link so that a place's name can't change the rest", (type, link) => {
  expect(navigationLink({ latitude: 22.5, longitude: 113.9, location: '科技园3#楼', type })).toBe(link);
});
