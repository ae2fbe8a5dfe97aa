import { charactersOf } from '../../../../utils/text_length';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}
interface Writing {
  x: number;
  /** The vertical middle of the line. */
  y: number;
  size: number;
  weight?: number;
  colour: string;
  align?: CanvasTextAlign;
}

/** Draws texts and pictures in the app's look. */
export class Brush {
  private readonly look = getComputedStyle(document.body);

  constructor(readonly context: CanvasRenderingContext2D) {}

  /** A colour of the theme. */
  colour(name: string) {
    return this.look.getPropertyValue(name);
  }
  fill(colour: string | CanvasGradient, { x, y, width, height }: Box) {
    this.context.fillStyle = colour;
    this.context.fillRect(x, y, width, height);
  }
  write(text: string, { x, y, size, weight = 400, colour, align = 'left' }: Writing) {
    const font = this.fontOf(size, weight);
    Object.assign(this.context, { font, fillStyle: colour, textAlign: align, textBaseline: 'middle' });
    this.context.fillText(text, x, y);
  }
  /** Returns a function that measures the width of texts in this size. */
  ruler(size: number, weight = 400) {
    return (text: string) => {
      this.context.font = this.fontOf(size, weight);
      return this.context.measureText(text).width;
    };
  }
  private fontOf(size: number, weight: number) {
    return `${weight} ${size}px ${this.look.fontFamily}`;
  }

  /** Fills the box with the picture and cuts off what is too much on both sides. Without a picture it is grey. */
  show(image: ImageBitmap | undefined, box: Box) {
    if (!image) return this.fill(this.colour('--grey'), box);
    const { x, y, width, height } = box;
    const zoom = Math.max(width / image.width, height / image.height);
    const [w, h] = [width / zoom, height / zoom];
    this.context.drawImage(image, (image.width - w) / 2, (image.height - h) / 2, w, h, x, y, width, height);
  }
  showRound(image: ImageBitmap | undefined, box: Box) {
    this.context.save();
    this.context.beginPath();
    this.context.arc(box.x + box.width / 2, box.y + box.height / 2, box.width / 2, 0, 2 * Math.PI);
    this.context.clip();
    this.show(image, box);
    this.context.restore();
  }
}

type Ruler = (text: string) => number;

const words = new Intl.Segmenter('zh-CN', { granularity: 'word' });

/** Breaks a text into lines that fit the width. No line begins with a closing mark such as "，" or "）". */
export function linesOf(text: string, room: number, widthOf: Ruler): string[] {
  const lines = [''];
  const parts = [...words.segment(text)].flatMap(({ segment }) =>
    widthOf(segment) > room ? charactersOf(segment) : [segment],
  );
  for (const part of parts) {
    const longer = lines.at(-1) + part;
    if (widthOf(longer) <= room || /^[，。、！？：；）》」』”’…,.!?:;)]/.test(part)) lines[lines.length - 1] = longer;
    else lines.push(part.trimStart());
  }
  return lines.map(line => line.trimEnd());
}

/** The text if it fits on one line, otherwise its beginning and "…". */
export function oneLineOf(text: string, room: number, widthOf: Ruler): string {
  const [start = ''] = linesOf(text, room, part => widthOf(`${part}…`));
  return start === text.trim() ? start : `${start}…`;
}

/** As few lines as possible, of about the same length. */
export function evenLinesOf(text: string, room: number, widthOf: Ruler): string[] {
  const lines = linesOf(text, room, widthOf);
  const narrower = room - widthOf('字') / 2;
  const isPossible = lines.length > 1 && linesOf(text, narrower, widthOf).length === lines.length;
  return isPossible ? evenLinesOf(text, narrower, widthOf) : lines;
}
