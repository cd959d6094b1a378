/*
 * Answers the map provider's paths locally: its script, place suggestions and details, geocoding
 * and static pictures. Each route is open and hands its query to a helper.
 */
import { readFileSync } from 'node:fs';

import type { Area } from '../api.ts';
import { mapPicture } from '../maps/picture.ts';
import { geocode, placeDetails, predictions } from '../maps/places.ts';

/**
 * Read once, when the module loads: a missing file already fails the import, and an edit shows
 * after a restart.
 */
const script = readFileSync(new URL('../maps/script.js', import.meta.url), 'utf8');

/** The map provider refuses longer URLs of pictures. */
const LONGEST_ADDRESS = 16_384;

/** The map provider, under the paths of the real one. */
const maps: Area = ({ open }) => {
  open.get(
    '/maps/api/js',
    () => new Response(script, { headers: { 'content-type': 'text/javascript; charset=utf-8' } }),
  );

  open.get('/maps/api/place/autocomplete', ({ query }) =>
    Response.json(predictions(query.input ?? '', query.types)),
  );
  open.get('/maps/api/place/details', ({ query }) => {
    const place = placeDetails(query.placeId ?? '');
    return place ? Response.json(place) : new Response(null, { status: 404 });
  });

  open.get('/maps/api/geocode', ({ query }) => Response.json(geocode(query)));

  // The limit counts the query alone, without host or path. Exactly 16,384 characters still pass;
  // one more gives 413.
  open.get('/maps/api/staticmap', ({ search }) =>
    search.toString().length > LONGEST_ADDRESS
      ? new Response(null, { status: 413 })
      : new Response(mapPicture(search), { headers: { 'content-type': 'image/svg+xml' } }),
  );
};
export default maps;
