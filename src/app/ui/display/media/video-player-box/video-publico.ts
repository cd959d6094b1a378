import { environment } from '#core/config/environment';

export interface VideoPublico {
  /** URL of the player for other pages. */
  incorporado: string;
  /** URL of the video's own page. */
  pagina: string;
  capa: string;
}

/** The URLs of a video, or undefined if it doesn't belong to the public video service. */
export function videoPublico(urlVideo: string): VideoPublico | undefined {
  if (!urlVideo.includes('youtu')) return undefined;
  const [pedaco] = urlVideo.split('/').slice(-1);
  const [fim] = pedaco.split('v=').slice(-1);
  // Cut the link after the video's id: the rest belongs to the page from which it was copied.
  const [doPlayer] = fim.split('&', 1);
  const [id] = doPlayer.split('?', 1);
  return {
    incorporado: environment.urlVideos + doPlayer,
    pagina: `https://www.youtube.com/watch?v=${id}`,
    capa: `https://i.ytimg.com/vi/${id}/hqdefault.jpg`,
  };
}
