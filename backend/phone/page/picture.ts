/** A picture as a camera would give one, with a face to be found and a text to be read. */
export function picture(text: string): string {
  const canvas = document.createElement('canvas');
  canvas.width = 480;
  canvas.height = 640;
  const context = canvas.getContext('2d');
  if (context) {
    drawFace(context);
    context.fillStyle = '#123';
    context.font = '32px sans-serif';
    context.textAlign = 'center';
    context.fillText(text, 240, 560);
  }
  return canvas.toDataURL('image/jpeg');
}

/** Draws a face that looks aside, by a number of pixels. */
export function drawFace(context: CanvasRenderingContext2D, aside = 0): void {
  context.fillStyle = '#c8d8d0';
  context.fillRect(0, 0, 480, 640);
  context.fillStyle = '#7a5c48';
  context.beginPath();
  context.ellipse(240, 260, 110, 150, 0, 0, Math.PI * 2);
  context.fill();
  context.fillStyle = '#123';
  for (const eye of [-40, 40]) context.fillRect(236 + eye + aside, 236, 8, 12);
}
