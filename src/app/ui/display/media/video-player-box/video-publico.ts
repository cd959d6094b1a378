import { environment } from '#core/config/environment';

export interface VideoPublico {
  /** Where the public video service shows it inside other pages. */
  incorporado: string;
  /** Its own page there. */
  pagina: string;
  capa: string;
}

/** Nothing for videos of others. */
export function videoPublico(urlVideo: string): VideoPublico | undefined {
  if (!urlVideo.includes('youtu')) return undefined;
  const [pedaco] = urlVideo.split('/').slice(-1);
  const [fim] = pedaco.split('v=').slice(-1);
  // What follows is about the page that the link was copied from.
  const [doPlayer] = fim.split('&', 1);
  const [id] = doPlayer.split('?', 1);
  return {
    incorporado: environment.urlVideos + doPlayer,
    pagina: `https://www.youtube.com/watch?v=${id}`,
    capa: `https://i.ytimg.com/vi/${id}/hqdefault.jpg`,
  };
}
