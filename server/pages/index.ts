import { readFileSync } from 'node:fs';
import type { Hono } from 'hono';
import { makeTicket } from '../captcha';
import { type SeedPlace, seedPlaces } from '../seed/places';

const page = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');
const escaped = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

const METRES_PER_DEGREE = 105_000;

const poi = ({ name, address, city, district, longitude, latitude }: SeedPlace) => ({
  id: `${longitude}_${latitude}`,
  name,
  address,
  location: `${longitude},${latitude}`,
  cityname: city,
  adname: district,
});

/** The pages that the app shows in web views, and the map's place search. */
export function addPages(app: Hono) {
  const captcha = page('captcha.html');
  app.get('/vaptcha.html', (c) => c.html(captcha));
  // The slider tells how far the piece was moved; near enough earns a ticket.
  app.post('/vaptcha/solve', async (c) => {
    const { distance } = await c.req.json<{ distance: number }>();
    return c.json({ ticket: Math.abs(distance) < 8 ? makeTicket() : '', randstr: String(Date.now()) });
  });

  const service = page('service.html');
  app.get('/s/:code', (c) => {
    const rows = [...new URL(c.req.url).searchParams].map(
      ([name, value]) => `<dt>${escaped(name)}</dt><dd>${escaped(value)}</dd>`,
    );
    return c.html(service.replace('<!--rows-->', rows.join('')));
  });

  // The map vendor's place search: no envelope, and a field that holds both coordinates.
  app.get('/v5/place/text', (c) => {
    const { keywords = '', region = '', page_num = '1', page_size = '10' } = c.req.query();
    const found = seedPlaces.filter(
      ({ name, address, city }) =>
        (name + address).includes(keywords) && city.includes(region.replace(/市$/, '')),
    );
    const from = (Number(page_num) - 1) * Number(page_size);
    return c.json({ status: '1', pois: found.slice(from, from + Number(page_size)).map(poi) });
  });
  app.get('/v5/place/around', (c) => {
    const [longitude = 0, latitude = 0] = (c.req.query('location') ?? '').split(',').map(Number);
    const radius = Number(c.req.query('radius') ?? 5000);
    const metres = (place: SeedPlace) =>
      Math.hypot(place.longitude - longitude, place.latitude - latitude) * METRES_PER_DEGREE;
    const near = seedPlaces.filter((place) => metres(place) <= radius).sort((a, b) => metres(a) - metres(b));
    return c.json({ status: '1', pois: near.map(poi) });
  });
}
