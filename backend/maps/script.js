/* global window, document, fetch, URL */
/** The part of the map provider's script that the app uses, drawn as plain boxes. */
(() => {
  const source = new URL(document.currentScript.src);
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
    points = [];
    extend(point) {
      this.points.push(new LatLng(point));
      return this;
    }
    getCenter() {
      const mean = (part) =>
        this.points.reduce((sum, point) => sum + point[part](), 0) / (this.points.length || 1);
      return new LatLng(mean('lat'), mean('lng'));
    }
  }

  /** Whatever takes listeners and settings. */
  class MapObject {
    listeners = {};
    constructor(options = {}) {
      this.options = options;
      options.map?.add(this);
    }
    addListener(event, listener) {
      (this.listeners[event] ??= []).push(listener);
      return {
        remove: () => this.listeners[event].splice(this.listeners[event].indexOf(listener), 1),
      };
    }
    setMap(map) {
      this.options.map?.remove(this);
      this.options.map = map;
      map?.add(this);
    }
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

  class Map extends MapObject {
    objects = [];
    constructor(element, options) {
      super(options);
      this.element = element;
      this.draw();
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
    setCenter(center) {
      this.options.center = center;
      this.draw();
    }
    panTo(center) {
      this.setCenter(center);
    }
    getZoom() {
      return this.options.zoom;
    }
    setZoom(zoom) {
      this.options.zoom = zoom;
    }
    fitBounds(bounds) {
      this.setCenter(bounds.getCenter());
    }
    draw() {
      const center = this.getCenter();
      const title = `${center.lat().toFixed(4)}, ${center.lng().toFixed(4)}`;
      this.element.style.cssText +=
        ';background:#e6ecf5;display:flex;flex-wrap:wrap;gap:8px;align-content:center;justify-content:center';
      this.element.replaceChildren(
        Object.assign(document.createElement('p'), {
          textContent: title,
          style: 'width:100%;text-align:center',
        }),
        ...this.objects
          .filter((object) => object.options.position)
          .map((marker) =>
            Object.assign(document.createElement('button'), {
              textContent: marker.options.title ?? marker.options.label ?? 'Local',
              style: 'padding:8px 12px;border-radius:8px;background:#fff;color:#222a36',
              onclick: () => marker.fire('click'),
            }),
          ),
      );
    }
  }

  const status = { OK: 'OK', ZERO_RESULTS: 'ZERO_RESULTS', UNKNOWN_ERROR: 'UNKNOWN_ERROR' };

  class AutocompleteService {
    getPlacePredictions({ input }, callback) {
      const answer = ask('place/autocomplete', { input }).then(
        (found) => (found.length ? [found, status.OK] : [null, status.ZERO_RESULTS]),
        () => [null, status.UNKNOWN_ERROR],
      );
      if (callback) answer.then((values) => callback(...values));
      return answer.then(([predictions]) => ({ predictions: predictions ?? [] }));
    }
  }

  const withPoint = (place) => {
    place.geometry.location = new LatLng(place.geometry.location);
    return place;
  };

  class Geocoder {
    async geocode({ address, location }) {
      const places = await ask('geocode', address ? { address } : new LatLng(location).toJSON());
      return { results: places.map(withPoint) };
    }
  }

  class PlacesService {
    getDetails({ placeId }, callback) {
      ask('place/details', { placeId }).then(
        (place) => callback(withPoint(place), status.OK),
        () => callback(null, status.UNKNOWN_ERROR),
      );
    }
  }

  const radians = (degrees) => (degrees * Math.PI) / 180;
  const spherical = {
    computeDistanceBetween(one, other, radius = 6378137) {
      const [a, b] = [new LatLng(one), new LatLng(other)];
      const [lat, lng] = ['lat', 'lng'].map((part) => radians(b[part]() - a[part]()) / 2);
      const h =
        Math.sin(lat) ** 2 +
        Math.cos(radians(a.lat())) * Math.cos(radians(b.lat())) * Math.sin(lng) ** 2;
      return 2 * radius * Math.asin(Math.sqrt(h));
    },
  };

  const maps = {
    LatLng,
    LatLngBounds,
    Geocoder,
    Map,
    Marker: MapObject,
    Polyline: MapObject,
    Circle: MapObject,
    InfoWindow: MapObject,
    event: {
      addListener: (target, event, listener) => target.addListener(event, listener),
      removeListener: (listener) => listener.remove(),
    },
    geometry: { spherical },
    places: {
      AutocompleteService,
      PlacesService,
      PlacesServiceStatus: status,
      AutocompleteSessionToken: MapObject,
    },
  };
  maps.importLibrary = async (name) => maps[name] ?? maps;
  window.google = { ...window.google, maps };
  window[source.searchParams.get('callback')]?.();
})();
