import { readFileSync } from 'node:fs';

const ionicons = 'node_modules/ionicons/dist/svg/';
const fontDrawings = 'node_modules/@fortawesome/fontawesome-free/svgs/solid/';

/** Icons that neither of the two packages has, drawn like ionicons' outlines. */
const ownDrawings: Partial<Record<string, string>> = {
  wink: `<svg viewBox="0 0 512 512"><circle cx="256" cy="256" r="208" fill="none" stroke="currentColor"/>
    <circle cx="184" cy="232" r="24"/><path d="M304 232h48M200 336q56 40 112 0" fill="none" stroke="currentColor"/></svg>`,
};

/**
 * An icon in black. `name` is a file of ionicons, one of `ownDrawings`, or "fa:" and a file of the icon font's
 * package. All icons get lines of the same weight.
 */
export function iconShapes(name: string, full = false): { viewBox: string; shapes: string } {
  const fromFont = name.startsWith('fa:');
  const file = fromFont
    ? `${fontDrawings}${name.slice(3)}.svg`
    : `${ionicons}${name}${full ? '' : '-outline'}.svg`;
  const svg = (ownDrawings[name] ?? readFileSync(file, 'utf8')).replace(/<!--.*?-->/gs, '');
  let shapes = svg.replace(/^.*?<svg[^>]*>|<\/svg>\s*$/gs, '');
  let viewBox = /viewBox="([^"]+)"/.exec(svg)?.[1] ?? '0 0 512 512';
  let style = '';
  if (fromFont) {
    const [, , width, height] = viewBox.split(' ').map(Number);
    const size = Math.max(width, height) + 96;
    viewBox = `${(width - size) / 2} ${(height - size) / 2} ${size} ${size}`;
    if (!full) style = ` fill='none' stroke='#000' stroke-width='${Math.round(size / 13)}'`;
    shapes = shapes.replaceAll(/ fill="currentColor"/g, '');
  } else {
    // All lines get one weight, a little stronger than in the originals. Some icons draw their lines as thin
    // shapes: these get a stroke to match.
    const thinShape = full ? "stroke='none'" : "stroke-width='8'";
    style = ` stroke='#000' stroke-width='40' stroke-linecap='round' stroke-linejoin='round'`;
    shapes = shapes
      .replaceAll(/ (class|stroke-[a-z]+)="[^"]*"/g, '')
      .replaceAll(/<(\w+)((?:(?! stroke=)[^>])*?)(\/?)>/g, `<$1$2 ${thinShape}$3>`)
      .replaceAll(/ stroke="currentColor"/g, '')
      .replaceAll('currentColor', '#000');
  }
  return { viewBox, shapes: `<g${style}>${shapes.replaceAll('"', "'")}</g>` };
}
