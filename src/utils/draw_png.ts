import { fromBase64 } from '../platform/base64';
import { delay } from './promises';

/** Draws a picture off screen, with `scale` pixels to each unit of its size, and answers it as the bytes of a PNG. */
export async function drawPng(
  size: { width: number; height: number; scale: number },
  draw: (context: CanvasRenderingContext2D) => void,
): Promise<Uint8Array<ArrayBuffer>> {
  await delay(0); // taps get through between the pictures of a map
  const { width, height, scale } = size;
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  // Drawn without the graphics card: reading the picture back from it takes far longer.
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('No canvas to draw on');
  context.scale(scale, scale);
  draw(context);
  // The other ways to a PNG wait until the page has had nothing to do, which keeps the first map back for seconds.
  return fromBase64(canvas.toDataURL().replace(/^.*,/, ''));
}
