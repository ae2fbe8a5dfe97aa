import { loadIcon } from '../../platform/map/icon';
import { canvasFont, fitText, writeLine } from '../../utils/canvas_text';
import { drawPng } from '../../utils/draw_png';
import { rpx } from '../../utils/rpx';
import { mapIcons } from './app_map';
import type { MapLabelIconEntry } from './map_label_icon';

/** All that a callout shows, so equal ones look alike. */
export interface Callout {
  destName: string;
  destClientCount: number;
  /** A chat line, or ''. */
  text: string;
  isSelected: boolean;
  /** Where the map's point lies: across the bubble, and down the pin. */
  calloutAnchorX: number;
  pinAnchorY: number;
}

// Lengths are units of 1/750 of the screen's width.
const calloutWidth = 300;
const headerHeight = 49;
const messageHeight = 60;
const tailSize = 20;
const cornerRadius = 25;
const headerInset = 20;
const messageInset = 14;
export const pinSize = 140;

/** Near the edges of the map the bubble leans inwards, and near the poles the pin does. */
export function calloutAnchors({ lat, lng }: { lat: number; lng: number }) {
  const shift = 50 / calloutWidth;
  return {
    calloutAnchorX: lng > 170 ? 0.5 + shift : lng < -170 ? 0.5 - shift : 0.5,
    pinAnchorY: lat > 85 ? 1 : lat < -85 ? 0 : 0.2,
  };
}

/** The bubble stands right above the pin, both in one picture; the map's point lies on the pin. */
export function calloutLayout({ text, calloutAnchorX, pinAnchorY }: Callout) {
  const bubbleHeight = headerHeight + (text ? messageHeight : 0);
  const pointX = Math.max(calloutAnchorX * calloutWidth, pinSize / 2);
  const left = pointX - calloutAnchorX * calloutWidth;
  const pinLeft = pointX - pinSize / 2;
  const pinTop = bubbleHeight + tailSize;
  const width = Math.max(left + calloutWidth, pinLeft + pinSize);
  const height = pinTop + pinSize;
  const anchorX = pointX / width;
  const anchorY = (pinTop + pinAnchorY * pinSize) / height;
  return { bubbleHeight, left, pinLeft, pinTop, width, height, anchorX, anchorY };
}

export async function drawCallout(callout: Callout): Promise<MapLabelIconEntry> {
  const pin = await loadIcon(mapIcons.chatPin);
  const { bubbleHeight, left, pinLeft, pinTop, width, height, anchorX, anchorY } = calloutLayout(callout);
  const bytes = await drawPng({ width, height, scale: rpx(1) * devicePixelRatio }, context => {
    drawBubble(context, callout, left, bubbleHeight);
    context.fillStyle = '#fff';
    context.font = canvasFont(26);
    const header = `${callout.destName}·${callout.destClientCount}人畅聊中...`;
    writeLine(context, fitText(context, header, calloutWidth - 2 * headerInset), left + headerInset, 0, headerHeight);
    context.fillStyle = '#333';
    context.font = canvasFont(28);
    const message = fitText(context, callout.text, calloutWidth - 2 * messageInset);
    writeLine(context, message, left + messageInset, headerHeight, messageHeight);
    context.drawImage(pin.image, pinLeft, pinTop, pinSize, pinSize);
  });
  return { bytes, anchorX, anchorY };
}

/** A white body and tail under a coloured header. */
function drawBubble(context: CanvasRenderingContext2D, { isSelected }: Callout, left: number, bubbleHeight: number) {
  const middle = left + calloutWidth / 2;
  context.fillStyle = '#fff';
  context.beginPath();
  context.roundRect(left, 0, calloutWidth, bubbleHeight, cornerRadius);
  context.moveTo(middle - tailSize, bubbleHeight);
  context.lineTo(middle + tailSize, bubbleHeight);
  context.lineTo(middle, bubbleHeight + tailSize);
  context.fill();
  context.fillStyle = isSelected ? '#17cb78' : '#3c90ff';
  context.beginPath();
  context.roundRect(left, 0, calloutWidth, headerHeight, [cornerRadius, cornerRadius, 0, 0]);
  context.fill();
}
