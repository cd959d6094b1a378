type Point = [lat: number, lng: number];

/** A picture of a map, with the markers and tracks that the picture's URL names. */
export function mapPicture(address: URLSearchParams): string {
  const [width, height] = (address.get('size') ?? '480x316').split('x').map(Number);
  const markers = address.getAll('markers').flatMap(pointsOf);
  const tracks = address.getAll('path').map((path) => ({
    points: pointsOf(path),
    color: /color:0x([\da-f]{6})/i.exec(path)?.[1] ?? '00995d',
  }));
  const place = fit([...markers, ...tracks.flatMap(({ points }) => points)], width, height);
  const [x, y] = [width / 2, height / 2];
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">`,
    `<path fill="#e6ecf5" d="M0 0h${width}v${height}H0z"/>`,
    `<path fill="#d3eedf" d="M0 ${y}h${x - 60}v${height}H0z"/>`,
    `<path stroke="#fff" stroke-width="14" d="M0 ${y - 30}L${width} ${y + 40}M${x - 40} 0v${height}M${x + 90} 0l-30 ${height}"/>`,
    ...tracks.map(
      ({ points, color }) =>
        `<polyline fill="none" stroke="#${color}" stroke-width="5" stroke-linejoin="round" points="${points.map(place).join(' ')}"/>`,
    ),
    ...markers.map(
      (point) =>
        `<g transform="translate(${place(point)})"><path fill="#c92a2a" d="M0 0l-12-20a14 14 0 1 1 24 0z"/><circle fill="#fff" cy="-27" r="5"/></g>`,
    ),
    '</svg>',
  ].join('');
}

/**
 * The points in a parameter, which may also hold styles and labels. They are written out one by one, or all
 * together in the short form `enc:`.
 */
function pointsOf(parameter: string): Point[] {
  const encoded = /(?:^|\|)enc:(.*)$/.exec(parameter)?.[1];
  if (encoded) return decoded(encoded);
  return [...parameter.matchAll(/(?:^|\|)(-?[\d.]+), ?(-?[\d.]+)(?=\||$)/g)].map(([, lat, lng]) => [
    Number(lat),
    Number(lng),
  ]);
}

/**
 * Reads points in the short form. Each letter holds five bits, the lowest first, and the last bit is the sign.
 * Each point is given by its distance from the one before.
 */
function decoded(track: string): Point[] {
  const steps = [...track.matchAll(/[_-~]*[?-^]/g)].map(([letters]) => {
    const number = [...letters].reduceRight(
      (sum, letter) => sum * 32 + ((letter.charCodeAt(0) - 63) & 31),
      0,
    );
    return number & 1 ? ~(number >> 1) : number >> 1;
  });
  const place: Point = [0, 0];
  return steps.flatMap((step, index) => {
    place[index % 2] += step / 1e5;
    return index % 2 ? [[...place] satisfies Point] : [];
  });
}

/** Places the points in the middle of the picture, with room around. */
function fit(points: Point[], width: number, height: number): (point: Point) => string {
  const [south, north] = range(points.map(([lat]) => lat));
  const [west, east] = range(points.map(([, lng]) => lng));
  const scale = 0.7 * Math.min(width / (east - west || 1e-6), height / (north - south || 1e-6));
  return ([lat, lng]) =>
    [
      Math.round(width / 2 + (lng - (west + east) / 2) * scale),
      Math.round(height / 2 - (lat - (south + north) / 2) * scale),
    ].join();
}

function range(numbers: number[]): [number, number] {
  return [Math.min(...numbers), Math.max(...numbers)];
}
