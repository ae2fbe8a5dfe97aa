/*
 * Paints a marker's title and, if there is one, its icon into a single PNG, and says which point
 * of it belongs on the map. Both builders first measure the text with layOut, then size the
 * bitmap, and only then draw, because the canvas size must be known before drawPng starts. The
 * anchor is worked out from the same lengths as the drawing, so a change to one must be made in
 * the other.
 */
import { loadIcon, type MapIcon } from '../../platform/map/icon';
import { canvasFont, wrapText, writeLine } from '../../utils/canvas_text';
import { drawPng } from '../../utils/draw_png';

/** The point of a picture that stands on the marker's position, as fractions of its width and height. */
interface Anchor {
  anchorX: number;
  anchorY: number;
}
/** A finished bitmap. */
export interface MapLabelIconEntry extends Anchor {
  bytes: Uint8Array<ArrayBuffer>;
}

export interface MapLabel {
  text: string;
  textColor: string;
  backgroundColor: string;
  borderColor: string;
}

/**
 * Also the height of a line, so lines follow each other without extra space.
 */
const fontSize = 15;
const padding = 6;
const mostTextWidth = 208;
/** Around the whole label, and between its bubble and the icon. */
const margin = 8;
const gap = 4;
const pointer = { width: 12, height: 6 };

/** Draws the title of a marker into its icon. */
export const MapLabelIcon = {
  /** A bubble above the icon; the anchor stays where it was on the icon. */
  buildWithIcon: async (label: MapLabel, icon: MapIcon, anchor: Anchor) => {
    const picture = await loadIcon(icon);
    const bubble = layOut(label.text);
    // The wider of bubble and icon sets the width; the narrower is centred.
    const contentWidth = Math.max(bubble.width, picture.width);
    const width = contentWidth + 2 * margin;
    const height = bubble.height + gap + picture.height + 2 * margin;
    const left = (contentWidth - picture.width) / 2 + margin;
    const top = margin + bubble.height + gap;
    const bytes = await drawPng({ width, height, scale: devicePixelRatio }, context => {
      drawBubble(context, label, bubble, (contentWidth - bubble.width) / 2 + margin, margin);
      context.drawImage(picture.image, left, top, picture.width, picture.height);
    });
    return {
      bytes,
      anchorX: (left + anchor.anchorX * picture.width) / width,
      anchorY: (top + anchor.anchorY * picture.height) / height,
    };
  },

  /** A bubble whose pointer stands on the position. */
  buildTextBubble: async (label: MapLabel) => {
    const bubble = layOut(label.text);
    const { width } = bubble;
    const height = bubble.height + pointer.height;
    const bytes = await drawPng({ width, height, scale: devicePixelRatio }, context => {
      drawBubble(context, label, bubble, 0, 0);
      context.fillStyle = label.backgroundColor;
      context.beginPath();
      context.moveTo((width - pointer.width) / 2, bubble.height);
      context.lineTo((width + pointer.width) / 2, bubble.height);
      context.lineTo(width / 2, height);
      context.fill();
    });
    // The pointer's tip is the middle of the bottom edge.
    return { bytes, anchorX: 0.5, anchorY: 1 };
  },
};

interface Bubble {
  lines: string[];
  width: number;
  height: number;
}

function layOut(text: string): Bubble {
  // Nothing is drawn here, so one pixel is enough. The font must be set before wrapText and
  // measureText, which depend on it.
  const context = new OffscreenCanvas(1, 1).getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.font = canvasFont(fontSize);
  const lines = wrapText(context, text, mostTextWidth);
  const textWidth = Math.max(...lines.map(line => context.measureText(line).width));
  // Two lines give a height of 2 * 15 + 12 = 42.
  return { lines, width: textWidth + 2 * padding, height: lines.length * fontSize + 2 * padding };
}

function drawBubble(
  context: CanvasRenderingContext2D,
  { textColor, backgroundColor, borderColor }: MapLabel,
  { lines, width, height }: Bubble,
  left: number,
  top: number,
) {
  context.beginPath();
  context.roundRect(left, top, width, height, 5);
  context.fillStyle = backgroundColor;
  context.fill();
  context.strokeStyle = borderColor;
  context.stroke();
  context.fillStyle = textColor;
  // This context is not the one that measured, so it needs the same font again, or the text would
  // not fit its bubble.
  context.font = canvasFont(fontSize);
  lines.forEach((line, i) => {
    writeLine(context, line, left + padding, top + padding + i * fontSize, fontSize);
  });
}
