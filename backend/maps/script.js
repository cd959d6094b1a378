/* global window, document, fetch, URL */
/** The part of the map provider's script that the app uses, drawn as plain boxes. */
(() => {
  // `document.currentScript` is set only while the script first runs, so it is read here and kept
  // for the later requests and the callback.
  const source = new URL(document.currentScript.src);
  // Asks the host that served this script, which may differ from the page's. `fetch` doesn't
  // reject on an HTTP error, so the status is checked here. Query values become strings:
  // ['geocode'] is sent as "geocode" and an empty array as an empty value.
  const ask = (path, query) => {
    const url = new URL(`/maps/api/${path}`, source);
    Object.entries(query).forEach(([name, value]) => url.searchParams.set(name, value));
    return fetch(url).then((response) => {
      if (!response.ok) throw new Error(`${response.status}`);
      return response.json();
    });
  };

  class LatLng {
    constructor(lat, lng) {
      // Takes two numbers, a plain { lat, lng } or another LatLng, whose parts are functions. This
      // lets the rest of the code wrap any point without checking its kind.
      const point = typeof lat === 'object' ? lat : { lat, lng };
      const value = (part) => (typeof part === 'function' ? part.call(point) : part);
      this.lat = () => value(point.lat);
      this.lng = () => value(point.lng);
    }
    toJSON() {
      return { lat: this.lat(), lng: this.lng() };
    }
  }

  class LatLngBounds {
    /**
     * Keeps the points themselves rather than the corners, since `fitBounds` projects each of
     * them.
     */
    points = [];
    extend(point) {
      this.points.push(new LatLng(point));
      return this;
    }
    getCenter() {
      // The mean of the points, not the middle of their box: latitudes 0, 0 and 3 give 1. Without
      // points, dividing by 1 gives 0, 0 instead of NaN.
      const mean = (part) =>
        this.points.reduce((sum, point) => sum + point[part](), 0) / (this.points.length || 1);
      return new LatLng(mean('lat'), mean('lng'));
    }
  }

  /** The base class of the map and of all that stands on it: takes settings and listeners. */
  class MapObject {
    listeners = {};
    constructor(options = {}) {
      this.options = options;
      options.map?.add(this);
    }
    addListener(event, listener) {
      (this.listeners[event] ??= []).push(listener);
      return {
        remove: () => {
          // Builds a new array instead of changing the old one, so a listener can remove itself
          // while `fire` is still going through the list.
          this.listeners[event] = this.listeners[event].filter((other) => other !== listener);
        },
      };
    }
    /**
     * Leaves the old map before joining the new one, so that an object never stands on both. A
     * null map just takes it off.
     */
    setMap(map) {
      this.options.map?.remove(this);
      this.options.map = map;
      map?.add(this);
    }
    /**
     * Changes the stored options in place and redraws the map that the object stands on, if any.
     */
    setOptions(options) {
      Object.assign(this.options, options);
      this.options.map?.draw();
    }
    getPosition() {
      return new LatLng(this.options.position);
    }
    setPosition(position) {
      this.setOptions({ position });
    }
    fire(event) {
      this.listeners[event]?.forEach((listener) => listener({ latLng: this.getPosition() }));
    }
  }

  /** Where a point lies on the map of the whole world, in pixels. */
  const project = (point, zoom) => {
    // The world is 256 pixels wide at zoom 0 and doubles with each level: 1024 at zoom 2.
    const world = 256 * 2 ** zoom;
    const sine = Math.sin((point.lat() * Math.PI) / 180);
    // The Web Mercator projection, with y growing southwards. At zoom 0, latitude 0 and longitude
    // 0 fall on 128, 128. At the poles the logarithm has no finite value.
    return [
      world * (point.lng() / 360 + 0.5),
      world * (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)),
    ];
  };

  // Within this function the name hides JavaScript's own Map.
  class Map extends MapObject {
    objects = [];
    ground = document.createElement('div');
    constructor(element, options) {
      super(options);
      this.ground.style.cssText =
        'position:absolute;inset:0;overflow:hidden;font-size:14px;color:#222a36;background:' +
        'repeating-linear-gradient(20deg,#fff 0 8px,transparent 8px 84px),' +
        'repeating-linear-gradient(110deg,#fff 0 8px,transparent 8px 110px) #e6ecf5';
      element.style.position = 'relative';
      element.replaceChildren(this.ground);
      this.draw();
      // Waits for the current code to finish, so the caller can still add an "idle" listener after
      // creating the map.
      setTimeout(() => this.fire('idle'));
    }
    add(object) {
      this.objects.push(object);
      this.draw();
    }
    remove(object) {
      this.objects = this.objects.filter((other) => other !== object);
      this.draw();
    }
    getCenter() {
      return new LatLng(this.options.center ?? { lat: 0, lng: 0 });
    }
    /**
     * Lets `fire` report the centre as `latLng` for the map's own events.
     */
    getPosition() {
      return this.getCenter();
    }
    /**
     * The map has no map of its own in its options, so it redraws itself where the base class
     * would turn to `options.map`.
     */
    setOptions(options) {
      Object.assign(this.options, options);
      this.draw();
    }
    setCenter(center) {
      this.setOptions({ center });
    }
    panTo(center) {
      this.setCenter(center);
    }
    getZoom() {
      return this.options.zoom;
    }
    setZoom(zoom) {
      this.setOptions({ zoom });
    }
    fitBounds(bounds) {
      // Measures the spread at zoom 0, where each further level doubles it.
      const points = bounds.points.map((point) => project(point, 0));
      const size = [0, 1].map((axis) => {
        const places = points.map((point) => point[axis]);
        return Math.max(...places) - Math.min(...places);
      });
      // Finds the highest whole zoom at which the larger span fits in 260 pixels: a span of 1
      // pixel gives log2(260), rounded down to 8. The tiny minimum avoids dividing by zero for a
      // single point, which then ends up at the cap of 17.
      const zoom = Math.min(17, Math.floor(Math.log2(260 / Math.max(...size, 1e-6))));
      this.setOptions({ center: bounds.getCenter(), zoom });
    }
    /** Draws the lines, and a dot for each circle. Positions count from the middle of the map. */
    route(zoom, x, y) {
      const place = (point) => {
        const [left, top] = project(new LatLng(point), zoom);
        return [left - x, top - y];
      };
      // Tells the shapes apart by their options: a path makes a line, a centre makes a dot, and
      // markers, with neither, add nothing here. The radius is used as pixels, so dots keep their
      // size at any zoom.
      const shapes = this.objects.map(({ options: { path, center, radius, ...look } }) => {
        if (path) {
          return `<polyline points="${path.map(place).join(' ')}" fill="none" stroke="${look.strokeColor}" stroke-width="${look.strokeWeight}"/>`;
        }
        if (!center) return '';
        const [cx, cy] = place(center);
        return `<circle cx="${cx}" cy="${cy}" r="${radius}" fill="${look.fillColor}" fill-opacity="${look.fillOpacity}"/>`;
      });
      const layer = document.createElement('div');
      // The layer starts at the middle of the map, which matches positions counted from there. It
      // lets clicks through to what lies below.
      layer.style.cssText = 'position:absolute;left:50%;top:50%;pointer-events:none';
      layer.innerHTML = `<svg aria-hidden="true" width="1" height="1" style="display:block;overflow:visible">${shapes.join('')}</svg>`;
      return layer;
    }
    draw() {
      // Rebuilds the caption and lines each time but reuses the markers' own elements, which keep
      // their click handlers and any open balloon.
      const center = this.getCenter();
      const zoom = this.getZoom() ?? 10;
      const [x, y] = project(center, zoom);
      const text = document.createElement('span');
      text.textContent = `${center.lat().toFixed(4)}, ${center.lng().toFixed(4)}`;
      text.style.cssText = 'position:absolute;left:8px;bottom:8px;padding:2px 6px;background:#fff';
      this.ground?.replaceChildren(
        text,
        this.route(zoom, x, y),
        ...this.objects.flatMap((object) => {
          // Lines and circles have no position and no pin, so they are left to `route`.
          if (!object.options.position) return [];
          const [left, top] = project(object.getPosition(), zoom);
          // An offset from 50% needs no knowledge of the map's size, and holds when the element is
          // resized.
          object.pin.style.left = `calc(50% + ${Math.round(left - x)}px)`;
          object.pin.style.top = `calc(50% + ${Math.round(top - y)}px)`;
          return [object.pin];
        }),
      );
    }
  }

  const usualPin =
    'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" width="32" height="40"%3E' +
    '%3Cpath fill="%23c92a2a" d="M16 40 4 22a14 14 0 1 1 24 0z"/%3E%3Ccircle fill="%23fff" cx="16" cy="15" r="5"/%3E%3C/svg%3E';

  class Marker extends MapObject {
    /**
     * Takes `map` out of the options because the base constructor would add the marker at once,
     * and drawing needs a pin that doesn't exist yet. The marker joins the map last, through
     * `setMap`.
     */
    constructor({ map, ...options }) {
      super(options);
      this.pin = document.createElement('button');
      this.pin.type = 'button';
      this.pin.title = options.title ?? 'Local';
      this.pin.style.cssText =
        'position:absolute;transform:translate(-50%,-100%);min-width:32px;min-height:32px;line-height:1';
      // An icon may be a URL or an object with a `url`. Anything else falls back to the usual pin.
      const picture = options.icon?.url ?? options.icon;
      const image = document.createElement('img');
      Object.assign(image, { src: typeof picture === 'string' ? picture : usualPin, alt: '' });
      this.pin.append(image);
      this.pin.onclick = () => this.fire('click');
      this.setMap(map);
    }
  }

  /** A balloon with text above its marker. */
  class InfoWindow extends MapObject {
    /**
     * The box is made at the first opening and reused. Appending it to another marker's pin moves
     * it there, and inside the pin it follows the marker when the map is redrawn.
     */
    open({ anchor }) {
      this.box ??= document.createElement('div');
      this.box.className = 'gm-style-iw-c';
      this.box.style.cssText = 'position:absolute;bottom:100%;left:50%;transform:translateX(-50%)';
      this.box.replaceChildren(this.options.content);
      anchor.pin.append(this.box);
    }
    close() {
      this.box?.remove();
    }
  }

  const AutocompleteSuggestion = {
    async fetchAutocompleteSuggestions({ input, includedPrimaryTypes: types = [] }) {
      const found = await ask('place/autocomplete', { input, types });
      return {
        suggestions: found.map(({ description, place_id, structured_formatting: parts }) => ({
          placePrediction: {
            placeId: place_id,
            text: { text: description },
            mainText: { text: parts.main_text },
            secondaryText: { text: parts.secondary_text },
            types: ['geocode'],
            // The new place knows only its id. Its address and location are there once
            // `fetchFields` has finished.
            toPlace: () => new Place({ id: place_id }),
          },
        })),
      };
    },
  };

  // The server sends plain numbers, while users of the map call `lat()` and `lng()`. The location
  // is replaced in the object received.
  const withPoint = (place) => {
    place.geometry.location = new LatLng(place.geometry.location);
    return place;
  };

  class Geocoder {
    async geocode({ address, location }) {
      // An address takes precedence over a location. The point goes through LatLng so that either
      // form becomes plain `lat` and `lng` parameters.
      const places = await ask('geocode', address ? { address } : new LatLng(location).toJSON());
      return { results: places.map(withPoint) };
    }
  }

  class Place {
    constructor({ id }) {
      this.id = id;
    }
    async fetchFields() {
      const place = withPoint(await ask('place/details', { placeId: this.id }));
      this.formattedAddress = place.formatted_address;
      this.location = place.geometry.location;
      this.addressComponents = place.address_components.map(({ long_name, short_name, types }) => ({
        longText: long_name,
        shortText: short_name,
        types,
      }));
    }
  }

  const radians = (degrees) => (degrees * Math.PI) / 180;
  const spherical = {
    // The haversine formula, on a sphere. The default radius is the Earth's at the equator in
    // metres, and so is the result: one degree of longitude on the equator gives about 111,319.
    // Another radius changes the unit.
    computeDistanceBetween(one, other, radius = 6378137) {
      const [a, b] = [new LatLng(one), new LatLng(other)];
      // Half the differences, in radians, as the formula squares the sines of half angles.
      const [lat, lng] = ['lat', 'lng'].map((part) => radians(b[part]() - a[part]()) / 2);
      const h =
        Math.sin(lat) ** 2 +
        Math.cos(radians(a.lat())) * Math.cos(radians(b.lat())) * Math.sin(lng) ** 2;
      return 2 * radius * Math.asin(Math.sqrt(h));
    },
  };

  // Lines and circles share the plain base class, since `route` draws them from their options
  // alone. The session token needs no behaviour either, and can be created without arguments.
  const maps = {
    LatLng,
    LatLngBounds,
    Geocoder,
    Map,
    Marker,
    Polyline: MapObject,
    Circle: MapObject,
    InfoWindow,
    event: {
      addListener: (target, event, listener) => target.addListener(event, listener),
      removeListener: (listener) => listener.remove(),
    },
    geometry: { spherical },
    places: { AutocompleteSuggestion, AutocompleteSessionToken: MapObject, Place },
  };
  // Gives the group of that name, such as "places", or the whole set for a name that isn't a key
  // here.
  maps.importLibrary = async (name) => maps[name] ?? maps;
  window.google = { ...window.google, maps };
  // Runs last, when `window.google.maps` is ready to use. The script's own URL names the function,
  // and nothing happens if the page has none by that name.
  window[source.searchParams.get('callback')]?.();
})();
