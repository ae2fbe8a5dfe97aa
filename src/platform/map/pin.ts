import { iconSize } from './icon';
import { type Box, type Mark, moved, type Seen } from './label_room';
import type { Coordinate, MapLabel, MapMarker } from './types';

/** The map below the markers. */
export interface Ground {
  container: HTMLElement;
  /** The position of a place on the screen, from the upper left corner of the map. */
  project(place: Coordinate): { x: number; y: number };
  /** Keeps the element's upper left corner at a place, moved by an offset. */
  stand(element: HTMLElement, place: Coordinate): Stand;
  /** What lies over the map, from its upper left corner. */
  covers(): Box[];
  isMoving(): boolean;
}
interface Stand {
  setOffset(offset: [x: number, y: number]): unknown;
  remove(): unknown;
}

/** A way to show a label: above the icon or below it, in the middle or to one side. */
interface LabelPlace {
  element: HTMLElement;
  /** From the upper left corner of the icon. */
  box: Box;
  isBelow: boolean;
  /** How far it is moved sideways. */
  slide: number;
}

/** A marker: a picture and its label, which lie above the map and move with it. */
export class Pin {
  private readonly element = document.createElement('div');
  private readonly image = new Image();
  private stand: Stand | undefined;
  private size = { width: 0, height: 0 };
  /** For each label, the best one first; measured once the labels are laid out. */
  private places: LabelPlace[][] | undefined;
  private offered: LabelPlace[] = [];
  private shown: LabelPlace | undefined;

  constructor(public data: MapMarker) {
    this.image.draggable = false;
  }

  /** Shows the marker. The old picture stays until the new one is loaded. False if the icon is no picture. */
  async draw(data: MapMarker): Promise<boolean> {
    this.data = data;
    try {
      const { width, height } = data.icon ? await iconSize(data.icon) : { width: 0, height: 0 };
      if (this.data === data) this.show({ width: width * data.scaleX, height: height * data.scaleY });
      return true;
    } catch (error) {
      console.debug(`Icon of map marker ${data.id} is broken: ${error}`);
      return false;
    }
  }
  private show(size: Pin['size']) {
    const { icon, title, labels, zIndex } = this.data;
    this.size = size;
    this.image.hidden = !icon;
    if (icon) this.image.src = icon;
    this.image.alt = title;
    this.image.style.width = `${size.width}px`;
    this.image.style.height = `${size.height}px`;
    this.places = undefined;
    // The current label stays with its new text, until the labels are arranged again.
    const [, ...known] = this.element.children;
    const elements = labels.map((label, i) => write(label, known[i] ?? document.createElement('div')));
    this.element.replaceChildren(this.image, ...elements);
    this.element.style.zIndex = String(zIndex);
    this.anchor();
  }
  private anchor() {
    this.stand?.setOffset([-this.data.anchorX * this.size.width, -this.data.anchorY * this.size.height]);
  }

  addTo(ground: Ground) {
    this.stand = ground.stand(this.element, this.data.position);
    this.anchor();
  }
  remove() {
    this.stand?.remove();
  }

  /** The room of the icon and of each possible label. */
  mark(ground: Ground, isMoving: boolean): Mark {
    const { anchorX, anchorY, labels, position, zIndex } = this.data;
    const { width, height } = this.size;
    const { x, y } = ground.project(position);
    const icon = moved({ left: 0, top: 0, right: width, bottom: height }, x - anchorX * width, y - anchorY * height);
    this.places ??= this.findPlaces();
    // While the map moves, a label keeps its place as long as it can. It would flicker otherwise.
    const kept = isMoving ? this.shown : undefined;
    this.offered = this.places.flatMap(places => (kept && places.includes(kept) ? [kept, ...places] : places));
    return {
      icon,
      labels: this.offered.map(({ box }) => moved(box, icon.left, icon.top)),
      isPointed: labels.some(({ isPointed }) => isPointed),
      zIndex,
    };
  }
  private findPlaces(): LabelPlace[][] {
    const corner = this.element.getBoundingClientRect();
    const { width, height } = this.size;
    const overhang = width * 0.3 || 16; // a label without an icon still has a tip
    return this.data.labels.map(({ isPointed }, i) => {
      const element = this.element.children[i + 1] as HTMLElement;
      element.removeAttribute('data-below');
      element.style.removeProperty('--slide');
      const box = moved(element.getBoundingClientRect(), -corner.left, -corner.top);
      // In the middle, or so that the label ends or begins at the icon.
      return [0, width / 2 + overhang - box.right, width / 2 - overhang - box.left].flatMap(slide => {
        const above = { element, box: moved(box, slide, 0), isBelow: false, slide };
        const below = { ...above, box: moved(above.box, 0, height - box.bottom - box.top), isBelow: true };
        return isPointed ? [above] : [above, below];
      });
    });
  }
  /** Shows a label at the place of that index, or none for -1. */
  showLabel(index: number) {
    const shown = this.offered[index];
    if (shown === this.shown) return;
    this.shown?.element.removeAttribute('data-shown');
    this.shown = shown;
    shown?.element.setAttribute('data-shown', '');
    shown?.element.toggleAttribute('data-below', shown.isBelow);
    shown?.element.style.setProperty('--slide', `${shown.slide}px`);
  }
  /** The visible boxes of the icon and the label, in the window. */
  get seen(): Seen {
    const boxOf = (part: string) => this.element.querySelector(part)?.getBoundingClientRect();
    return { icon: boxOf('img:not([hidden])'), label: boxOf('[data-shown]') };
  }
}

function write({ head = '', text, isPointed, lean, ...colors }: MapLabel, element: Element): Element {
  const label = element as HTMLElement;
  label.className = 'map-label';
  label.ariaHidden = 'true'; // the picture already has the name for screen readers
  label.toggleAttribute('data-head', head !== '');
  label.toggleAttribute('data-pointed', isPointed);
  label.style.setProperty('--lean', `${-100 * lean}%`);
  for (const [name, color] of Object.entries(colors)) label.style.setProperty(`--label-${name}`, color);
  const [band, words] = [document.createElement('b'), document.createElement('span')];
  band.textContent = head;
  words.textContent = text;
  label.replaceChildren(band, words);
  return label;
}
