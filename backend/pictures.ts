import { type Scene, box, fill, scenes } from './content/scenes.ts';

export type Picture = keyof typeof scenes;

/** Draws the pictures in the content: a thing or a person in a doorway, without any text. */
export function servePicture(file: string): Response {
  const [, tall, name = ''] = /^(tall-)?(.*)\.svg$/.exec(file) ?? [];
  const scene = (scenes as Record<string, Scene>)[name];
  if (!scene) return new Response(`Não há imagem ${file}.`, { status: 404 });
  const [palette, draw] = scene;
  const size = tall
    ? 'viewBox="60 -130 240 480" width="480" height="960"'
    : 'viewBox="0 0 360 200" width="720" height="400"';
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" ${size}>` +
    box(palette[0], 0, -130, 360, 330, 0) +
    box(palette[3], 0, 200, 360, 150, 0) +
    fill(palette[1], 'M84 200v-76a96 96 0 0 1 192 0v76z') +
    draw(palette).join('') +
    '</svg>';
  return new Response(svg, {
    headers: { 'content-type': 'image/svg+xml', 'cache-control': 'public, max-age=3600' },
  });
}

/** The path of a picture, for an answer. */
export function picture(name: Picture): string {
  return `/imagens/${name}.svg`;
}

/** The path of a picture as high as a phone, for slides. */
export function tallPicture(name: Picture): string {
  return `/imagens/tall-${name}.svg`;
}
