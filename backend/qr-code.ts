import { crc32, deflateSync } from 'node:zlib';

import { encode } from 'uqr';

/** A text's QR code as a PNG in Base64, one pixel for each module. */
export function qrCodePng(text: string): string {
  const { size, data } = encode(text, { border: 4 });
  // Width and height, then 8 bits of grey.
  const header = Buffer.concat([uint32(size), uint32(size), Buffer.from([8, 0, 0, 0, 0])]);
  const rows = Buffer.from(data.flatMap((row) => [0, ...row.map((dark) => (dark ? 0 : 255))]));
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]).toString('base64');
}

function chunk(type: string, content: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type), content]);
  return Buffer.concat([uint32(content.length), body, uint32(crc32(body))]);
}

function uint32(value: number): Buffer {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(value);
  return bytes;
}
