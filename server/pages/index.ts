import { readFileSync } from 'node:fs';
import type { Context, Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { makeTicket } from '../base/captcha';
import { metresBetween } from '../base/distance';
import { settings } from '../base/settings';
import { type SeedPlace, seedPlaces } from '../seed/places';
import { escaped } from './escaped';
import { addSigning } from './signing';

const page = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');

/** A search names its city by telephone code. */
const cityCodes: Record<string, string> = {
  '010': '北京市',
  '020': '广州市',
  '021': '上海市',
  '023': '重庆市',
  '028': '成都市',
  '0571': '杭州市',
  '0755': '深圳市',
};

/** What a person of customer service sees of who asks, and about what. */
const toldToService: Record<string, string> = {
  nickName: '昵称',
  mobile: '手机号',
  city: '城市',
  note: '来源',
  fromScene: '页面',
  activityName: '活动',
  activityStatus: '活动状态',
  communityName: '圈子',
  membershipStatus: '身份',
};

const poi = ({ name, address, city, district, longitude, latitude }: SeedPlace) => ({
  id: `${longitude}_${latitude}`,
  name,
  address,
  location: `${longitude},${latitude}`,
  citycode: Object.keys(cityCodes).find((code) => cityCodes[code] === city) ?? '',
  cityname: city,
  adname: district,
});

/** The pages that the app shows in web views, and the map's place search. */
export function addPages(app: Hono) {
  const captcha = page('captcha.html');
  app.get('/vaptcha.html', (c) => c.html(captcha));
  // The slider tells how far the piece was moved; near enough earns a ticket.
  app.post('/vaptcha/solve', bodyLimit({ maxSize: 1024 }), async (c) => {
    const { distance } = await c.req.json<{ distance: number }>();
    // Any program can move a slider: this one stands in for the real service on a developer's machine.
    const isSolved = settings.hasControlCalls && Math.abs(distance) < 8;
    return c.json({ ticket: isSolved ? makeTicket() : '', randstr: String(Date.now()) });
  });

  // Its own policy names the hash of its script, so it goes out unaltered.
  const editor = page('editor.html');
  app.get('/fleditor/', (c) => c.html(editor));

  const service = page('service.html');
  app.get('/s/:code', (c) => {
    const rows = Object.entries(toldToService).flatMap(([field, label]) => {
      const value = c.req.query(field)?.trim();
      return value ? [`<dt>${label}</dt><dd>${escaped(value)}</dd>`] : [];
    });
    return c.html(
      service
        .replace('<!--name-->', () => escaped(c.req.query('nickName')?.trim() || '朋友'))
        .replace('<!--rows-->', () => rows.join('')),
    );
  });

  addSigning(app);

  // The map vendor's place search: no envelope, and a field that holds both coordinates.
  const answer = (c: Context, found: SeedPlace[]) => {
    const [page, size] = [Number(c.req.query('page_num') ?? 1), Number(c.req.query('page_size') ?? 10)];
    return c.json({ status: '1', pois: found.slice((page - 1) * size, page * size).map(poi) });
  };
  app.get('/v5/place/text', (c) => {
    const { keywords = '', region = '' } = c.req.query();
    const city = /^\d/.test(region) ? (cityCodes[region] ?? '') : region;
    const named = seedPlaces.filter((place) => (place.name + place.address).includes(keywords));
    const inRegion = named.filter((place) => place.city.includes(city));
    // A region goes first, but what only another city has is found all the same.
    return answer(c, inRegion.length > 0 ? inRegion : named);
  });
  app.get('/v5/place/around', (c) => {
    const [longitude = 0, latitude = 0] = (c.req.query('location') ?? '').split(',').map(Number);
    const radius = Number(c.req.query('radius') ?? 5000);
    const metres = (place: SeedPlace) => metresBetween(place, { longitude, latitude });
    const near = seedPlaces.filter((place) => metres(place) <= radius);
    return answer(
      c,
      near.sort((one, other) => metres(one) - metres(other)),
    );
  });
}
