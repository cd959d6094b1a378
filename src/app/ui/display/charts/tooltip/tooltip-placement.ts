export type TooltipSide = 'top' | 'bottom' | 'left' | 'right';
export type TooltipAlignment = TooltipSide | 'center';

interface Size {
  width: number;
  height: number;
}
interface Box extends Size {
  top: number;
  left: number;
}

export interface TooltipPlacement {
  side: TooltipSide;
  top: number;
  left: number;
  /** Position of the caret within the tooltip. */
  caret: { top: number; left: number };
}

const CARET = 7;
const OPPOSITE = { top: 'bottom', bottom: 'top', left: 'right', right: 'left' } as const;

/**
 * The position of a tooltip beside its host. If it doesn't fit on the wished side, it stands on the opposite
 * one. It never crosses the edge of the window, and its caret always points at the host.
 */
export function placeTooltip(
  host: Box,
  body: Size,
  window: Size,
  wish: { side: TooltipSide; alignment: TooltipAlignment; spacing: number },
): TooltipPlacement {
  const { alignment, spacing } = wish;
  const at = {
    top: host.top - body.height - spacing,
    bottom: host.top + host.height + spacing,
    left: host.left - body.width - spacing,
    right: host.left + host.width + spacing,
  };
  const fits = {
    top: at.top >= 0,
    bottom: at.bottom + body.height <= window.height,
    left: at.left >= 0,
    right: at.right + body.width <= window.width,
  };
  const other = OPPOSITE[wish.side];
  const side = ([wish.side, other, 'top', 'bottom'] as const).find((way) => fits[way]) ?? other;

  if (side === 'top' || side === 'bottom') {
    const along = align(host.left, host.width, body.width, window.width, alignment);
    const caret = { top: side === 'top' ? body.height : -CARET, left: along.caret };
    return { side, top: at[side], left: along.start, caret };
  }
  const along = align(host.top, host.height, body.height, window.height, alignment);
  const caret = { top: along.caret, left: side === 'left' ? body.width : -CARET };
  return { side, top: along.start, left: at[side], caret };
}

/** The position along the host's side, either horizontally or vertically. */
function align(
  hostStart: number,
  host: number,
  body: number,
  window: number,
  alignment: TooltipAlignment,
): { start: number; caret: number } {
  let start = hostStart + host / 2 - body / 2;
  let caret = body / 2 - CARET;
  if (alignment === 'left' || alignment === 'top') {
    start = hostStart - CARET;
    caret = host / 2;
  } else if (alignment === 'right' || alignment === 'bottom') {
    start = hostStart + host - body + CARET;
    caret = body - host / 2 - 2 * CARET;
  }
  const inside = Math.max(0, Math.min(start, window - body));
  return { start: inside, caret: caret + start - inside };
}
