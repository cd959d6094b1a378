import { environment } from '#core/config/environment';

/** Where the public video service shows a video inside other pages; nothing for videos of others. */
export function enderecoIncorporado(urlVideo: string): string | undefined {
  if (!urlVideo.includes('youtu')) return undefined;
  const [pedaco] = urlVideo.split('/').slice(-1);
  const [id] = pedaco.split('v=').slice(-1);
  // What follows is about the page that the link was copied from.
  return environment.urlVideos + id.split('&', 1)[0];
}
