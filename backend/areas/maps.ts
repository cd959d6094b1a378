import { readFileSync } from 'node:fs';

import type { Area } from '../api.ts';
import { geocode, placeDetails, predictions } from '../maps/places.ts';

const script = readFileSync(new URL('../maps/script.js', import.meta.url), 'utf8');

/** The map provider, under the paths of the real one. */
const maps: Area = ({ open }) => {
  open.get(
    '/maps/api/js',
    () => new Response(script, { headers: { 'content-type': 'text/javascript; charset=utf-8' } }),
  );

  open.get('/maps/api/place/autocomplete', ({ query }) =>
    Response.json(predictions(query.input ?? '')),
  );
  open.get('/maps/api/place/details', ({ query }) => {
    const place = placeDetails(query.placeId ?? '');
    return place ? Response.json(place) : new Response(null, { status: 404 });
  });

  open.get('/maps/api/geocode', ({ query }) => Response.json(geocode(query)));

  open.get('/maps/api/staticmap', ({ query }) => {
    const [width = 480, height = 316] = (query.size ?? '').split('x').map(Number).filter(Boolean);
    const [x, y] = [width / 2, height / 2];
    const svg =
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">` +
      `<path fill="#e6ecf5" d="M0 0h${width}v${height}H0z"/>` +
      `<path fill="#d3eedf" d="M0 ${y}h${x - 60}v${height}H0z"/>` +
      `<path stroke="#fff" stroke-width="14" d="M0 ${y - 30}L${width} ${y + 40}M${x - 40} 0v${height}M${x + 90} 0l-30 ${height}"/>` +
      `<path fill="#c92a2a" d="M${x} ${y}l-12-20a14 14 0 1 1 24 0z"/>` +
      `<circle fill="#fff" cx="${x}" cy="${y - 27}" r="5"/></svg>`;
    return new Response(svg, { headers: { 'content-type': 'image/svg+xml' } });
  });
};
export default maps;
