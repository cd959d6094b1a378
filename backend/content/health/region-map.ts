/*
 * Draws a small map pixel by pixel and packs it as a PNG without an image library. Each pixel
 * holds a palette index that depends on its distance to the nearest town. The rows are then
 * compressed and wrapped in chunks, each with its length and checksum.
 */
import { crc32, deflateSync } from 'node:zlib';

const [width, height] = [720, 480];
/**
 * Centre and radius in pixels, as x, y and radius.
 */
const towns = [
  [330, 230, 26],
  [200, 170, 14],
  [480, 160, 14],
  [450, 330, 14],
  [250, 320, 14],
];
/**
 * The position is the pixel value: 0 for the background, 1 for the land around the towns, 2 for a
 * town.
 */
const palette = [0xeef3f0, 0xbfe5d2, 0x00704a];

/** The cooperative's region with its towns, as a PNG. */
export function regionMap(): Buffer {
  // Each row begins with a byte that names its filter: none.
  const rows = Buffer.alloc((width + 1) * height);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      // Distance to the edge of the nearest town, negative inside it.
      const nearest = Math.min(
        ...towns.map(([cx, cy, radius]) => Math.hypot(x - cx, y - cy) - radius),
      );
      // Inside a town both tests hold and give 2; within 95 pixels of its edge only the second
      // does. The centre (330, 230) has -26 and becomes 2, (330, 300) has 44 and becomes 1, and
      // the corner (0, 0) becomes 0. The extra 1 skips the filter byte, which stays 0 from the
      // allocation.
      rows[y * (width + 1) + 1 + x] = Number(nearest < 0) + Number(nearest < 95);
    }
  }
  // The order is fixed by the format: signature, header, palette, pixels, end. The header's 8 and
  // 3 mean eight bits per pixel and palette colours.
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', Buffer.concat([word(width), word(height), Buffer.from([8, 3, 0, 0, 0])])),
    chunk('PLTE', Buffer.concat(palette.map((colour) => word(colour).subarray(1)))),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

function chunk(name: string, data: Buffer): Buffer {
  const content = Buffer.concat([Buffer.from(name), data]);
  // The length counts the data alone, but the checksum covers the name as well.
  return Buffer.concat([word(data.length), content, word(crc32(content))]);
}

function word(value: number): Buffer {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(value);
  return bytes;
}
