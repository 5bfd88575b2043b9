import { readFileSync } from 'node:fs';
import { countries } from 'countries-list';
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { escapeHtml } from '../../src/services/html.ts';
import { shortText } from '../schemas.ts';
import { parseInput, refuse } from '../service.ts';
import { aboutPage } from './aboutPage.ts';
import { drawMapPage } from './mapPage.ts';
import { addressAt, locate, type Spot, suggest } from './places.ts';
import { drawTile } from './tile.ts';

const { version } = JSON.parse(readFileSync(new URL('../../package.json', import.meta.url), 'utf8')) as {
  version: string;
};

const currencies = Object.values(countries)
  .filter(({ currency }) => currency.length > 0)
  .map(({ name, currency }) => ({ name, currency: currency[0] }))
  .sort((a, b) => a.name.localeCompare(b.name));

const place = z.object({ address: shortText.optional(), latlng: shortText.optional() });
const tile = z.object({
  zoom: z.coerce.number().int().min(0).max(20),
  column: z.coerce.number().int().min(0),
  row: z.coerce.number().int().min(0),
});

function readPoint(latlng: string): Spot {
  const [latitude, longitude] = latlng.split(',').map(Number);
  const real = Math.abs(latitude) < 85 && Math.abs(longitude) <= 180;
  return real ? { latitude, longitude } : refuse(400, 'latlng: no place on the map');
}

/** Routes that stand in for web services of other companies, where a deployment has none of its own. */
export async function outsideRoutes(server: FastifyInstance) {
  /** Finds a place by its address or by its coordinates. */
  server.get('/maps/api/geocode/json', async (request) => {
    const { address = '', latlng } = parseInput(place, request.query);
    const spot = latlng === undefined ? await locate(address) : readPoint(latlng);
    const name = spot && (await addressAt(spot));
    if (!spot || !name) return { status: 'ZERO_RESULTS', results: [] };
    const location = { lat: spot.latitude, lng: spot.longitude };
    return { status: 'OK', results: [{ formatted_address: name, geometry: { location } }] };
  });

  server.get('/maps/api/place/autocomplete/json', async (request) => {
    const found = await suggest(parseInput(z.object({ input: shortText }), request.query).input);
    return {
      status: found.length > 0 ? 'OK' : 'ZERO_RESULTS',
      predictions: found.map((description) => ({ description })),
    };
  });

  server.get('/outside/tiles/:zoom/:column/:row', async (request, reply) => {
    const { zoom, column, row } = parseInput(tile, request.params);
    if (Math.max(column, row) >= 2 ** zoom) return refuse(404, 'No such part of the map');
    reply.type('image/svg+xml').header('Cache-Control', 'public, max-age=604800');
    return drawTile(zoom, column, row);
  });

  server.get('/maps', async (request, reply) => {
    const page = drawMapPage(parseInput(z.object({ q: shortText }), request.query).q);
    if (page === undefined) return refuse(400, 'q: no place on the map');
    reply
      .type('text/html; charset=utf-8')
      .header('Content-Security-Policy', "default-src 'none'; img-src 'self'; style-src 'unsafe-inline'");
    return page;
  });

  server.get('/api/v0.1/countries/currency', async () => ({ data: currencies }));

  server.get('/outside/store/lookup', async () => ({ results: [{ version }] }));

  server.get('/about-us/', async (_request, reply) => {
    reply
      .type('text/html; charset=utf-8')
      .header('Content-Security-Policy', "default-src 'none'; style-src 'unsafe-inline'");
    return aboutPage;
  });

  /**
   * Shows the file whose link follows "url=", unencoded. Embeds only documents from our own server, because those of others
   * could be pages with scripts.
   */
  server.get('/outside/viewer', async (request, reply) => {
    const link = request.url.split('url=')[1] ?? '';
    if (!/^https?:\/\//.test(link)) return refuse(400, 'url: a link is missing');
    const address = escapeHtml(link);
    const isPdf = /\.pdf$/i.test(link.split('?')[0]);
    reply
      .type('text/html; charset=utf-8')
      .header(
        'Content-Security-Policy',
        "default-src 'none'; img-src http: https:; object-src 'self'; frame-src 'self'; style-src 'unsafe-inline'",
      );
    return `<!doctype html><meta name="viewport" content="width=device-width"><title>Document</title>
<style>html,body{margin:0;height:100%}body{display:grid;place-items:center}img{max-width:100%}embed{width:100%;height:100%}</style>
${isPdf ? `<embed type="application/pdf" src="${address}">` : `<img src="${address}" alt="">`}`;
  });
}
