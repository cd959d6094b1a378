import { crc32, deflateSync } from 'node:zlib';

import { type Browser, chromium } from '@playwright/test';

import { findChromium } from '../chromium.mjs';

interface Pixels {
  width: number;
  height: number;
  /** Four bytes for each pixel: red, green, blue, opacity. */
  bytes: Buffer;
}

/** Turns SVG text into PNG and JPG files, with the browser of the tests. */
export async function openRaster(): Promise<{
  png: (svg: string, width: number, height: number) => Promise<Buffer>;
  jpg: (svg: string, width: number, height: number) => Promise<Buffer>;
  close: () => Promise<void>;
}> {
  const browser: Browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage();
  /** Draws the picture on a canvas. Returns a JPG, or the pixels. */
  const draw = (svg: string, width: number, height: number, jpg: boolean) =>
    page.evaluate(
      async ({ svg, width, height, jpg }) => {
        const image = new Image(width, height);
        image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
        await image.decode();
        const canvas = Object.assign(document.createElement('canvas'), { width, height });
        const context = canvas.getContext('2d');
        context?.drawImage(image, 0, 0, width, height);
        if (jpg) return canvas.toDataURL('image/jpeg', 0.72).split(',')[1];
        const bytes = context?.getImageData(0, 0, width, height).data ?? new Uint8ClampedArray();
        let text = '';
        for (let at = 0; at < bytes.length; at += 8192) {
          text += String.fromCharCode(...bytes.subarray(at, at + 8192));
        }
        return btoa(text);
      },
      { svg, width, height, jpg },
    );
  return {
    png: async (svg, width, height) => {
      const bytes = Buffer.from(await draw(svg, width, height, false), 'base64');
      return encodePng({ width, height, bytes });
    },
    jpg: async (svg, width, height) => Buffer.from(await draw(svg, width, height, true), 'base64'),
    close: () => browser.close(),
  };
}

/**
 * Writes a PNG with a palette of 64 colours. That is enough for flat pictures and their smooth edges, and the
 * file is a quarter as large.
 */
function encodePng({ width, height, bytes }: Pixels): Buffer {
  const pixels = new Uint32Array(bytes.buffer, bytes.byteOffset, width * height);
  const palette = choosePalette(pixels);
  const nearest = new Map<number, number>();
  const rows = Buffer.alloc((width + 1) * height);
  pixels.forEach((pixel, index) => {
    let entry = nearest.get(pixel);
    if (entry === undefined) {
      const distances = palette.map((colour) => distance(colour, pixel));
      entry = distances.indexOf(Math.min(...distances));
      nearest.set(pixel, entry);
    }
    rows[index + Math.floor(index / width) + 1] = entry;
  });

  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 3], 8); // one byte for each pixel: its index in the palette
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(palette.flatMap((colour) => channels(colour).slice(0, 3)))),
    chunk('tRNS', Buffer.from(palette.map((colour) => channels(colour)[3]))),
    chunk('IDAT', deflateSync(rows, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** The most frequent colours, without those that look like one already taken. */
function choosePalette(pixels: Uint32Array): number[] {
  const counts = new Map<number, number>();
  for (const pixel of pixels) counts.set(pixel, (counts.get(pixel) ?? 0) + 1);
  const frequent = [...counts].sort(([a, many], [b, more]) => more - many || a - b);
  const palette: number[] = [];
  for (const [colour] of frequent) {
    if (palette.length === 64) break;
    if (palette.every((taken) => distance(taken, colour) > 500)) palette.push(colour);
  }
  return palette;
}

const channels = (pixel: number) => [
  pixel & 255,
  (pixel >> 8) & 255,
  (pixel >> 16) & 255,
  pixel >>> 24,
];

/** How different two colours look. Transparent pixels don't differ. */
function distance(one: number, other: number): number {
  const [red, green, blue, opacity] = channels(one);
  const [red2, green2, blue2, opacity2] = channels(other);
  const seen = Math.min(opacity, opacity2) / 255;
  const colour = (red - red2) ** 2 + (green - green2) ** 2 + (blue - blue2) ** 2;
  return seen * colour + 3 * (opacity - opacity2) ** 2;
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const result = Buffer.alloc(body.length + 8);
  result.writeUInt32BE(data.length, 0);
  result.set(body, 4);
  result.writeUInt32BE(crc32(body), body.length + 4);
  return result;
}
