import { expect, it } from 'vitest';
import { type NavigationApp, navigationLink } from './showLocation';

const PLACE = 'sid=&sname=我的位置&did=&dlat=22.5&dlon=113.9&dname=科技园3%23楼&dev=0&t=0';

it.each<[NavigationApp, boolean, string]>([
  ['amap', false, `amapuri://route/plan/?${PLACE}`],
  ['amap', true, `iosamap://path?sourceApplication=applicationName&${PLACE}`],
  [
    'qqmap',
    false,
    'qqmap://map/routeplan?type=drive&from=我的位置&fromcoord=&to=科技园3%23楼&tocoord=22.5,113.9&referer=',
  ],
])("writes %s's link so that a place's name can't change the rest (iOS: %s)", (type, onIOS, link) => {
  expect(navigationLink({ latitude: 22.5, longitude: 113.9, location: '科技园3#楼', type }, onIOS)).toBe(
    link,
  );
});
