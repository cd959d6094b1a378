import { readFileSync } from 'node:fs';

import { page } from './pages.ts';

const breathing = readFileSync(new URL('content/respirar.mp4', import.meta.url));

/** The path of a video, for an answer. */
export const video = '/videos/respirar.mp4';

/** Serves the video in parts if asked to: without these, players can't jump. */
export function serveVideo(range = ''): Response {
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  const headers = { 'content-type': 'video/mp4', 'accept-ranges': 'bytes' };
  if (!first) return new Response(breathing, { headers });
  const part = breathing.subarray(Number(first), last ? Number(last) + 1 : undefined);
  const end = Number(first) + part.length - 1;
  return new Response(part, {
    status: 206,
    headers: { ...headers, 'content-range': `bytes ${first}-${end}/${breathing.length}` },
  });
}

/** Plays the player of the public video service, which stands inside another page. */
export function servePlayer(): Response {
  return page(
    'Serviço de vídeos',
    `<style>
      h1 { display: none; }
      body { max-width: none; padding: 0; background: black; }
      video { position: fixed; inset: 0; width: 100%; height: 100%; }
    </style>
    <video controls src="${video}" aria-label="Vídeo"></video>`,
  );
}
