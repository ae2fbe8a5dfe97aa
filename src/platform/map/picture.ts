/** What the map shows, with its scale and credits but without markers. To be called while it is drawn. */
export function pictureOf(container: HTMLElement): Promise<Blob> {
  const map = container.querySelector('canvas') as HTMLCanvasElement;
  const canvas = new OffscreenCanvas(map.width, map.height);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.drawImage(map, 0, 0);
  const corner = container.getBoundingClientRect();
  context.scale(map.width / corner.width, map.height / corner.height);
  context.translate(-corner.left, -corner.top);
  for (const control of container.querySelectorAll('.maplibregl-ctrl')) write(context, control);
  return canvas.convertToBlob({ type: 'image/webp', quality: 0.9 });
}

function write(context: OffscreenCanvasRenderingContext2D, control: Element) {
  const { left, top, right, bottom, width, height } = control.getBoundingClientRect();
  const { backgroundColor, borderLeftColor, borderLeftWidth, color, font, paddingLeft } = getComputedStyle(control);
  const border = Number.parseFloat(borderLeftWidth);
  context.fillStyle = backgroundColor;
  context.fillRect(left, top, width, height);
  context.fillStyle = color;
  context.font = font;
  context.textBaseline = 'middle';
  context.fillText(control.textContent.trim(), left + border + Number.parseFloat(paddingLeft), (top + bottom) / 2);
  if (!border) return;
  context.strokeStyle = borderLeftColor;
  context.lineWidth = border;
  context.beginPath();
  context.moveTo(left + border / 2, top);
  context.lineTo(left + border / 2, bottom - border / 2);
  context.lineTo(right - border / 2, bottom - border / 2);
  context.lineTo(right - border / 2, top);
  context.stroke();
}
