export interface Coordinate {
  latitude: number;
  longitude: number;
}

export interface MapOptions {
  center: Coordinate;
  /** A whole level: 3 shows a continent, 12 a town, 15 its streets. */
  zoom: number;
  isSatellite: boolean;
  canZoom: boolean;
  canScroll: boolean;
  canRotate: boolean;
  /** Tilting with two fingers. */
  canTilt: boolean;
  streets?: StreetTiles;
}

/** Pictures of a tile server, shown where the offline map ends. */
interface StreetTiles {
  /** Contains {z}, {x} and {y}. The server must use the same coordinate system as the app's places. */
  address: string;
  credit: string;
}

export interface MapMarker {
  id: string;
  position: Coordinate;
  /** Address of a picture, shown at its own size; '' for a label alone. */
  icon: string;
  /** What the marker stands for, read out to those who cannot see it. */
  title: string;
  /** The marker shows the first label that has room. */
  labels: readonly MapLabel[];
  /** Which point of the icon lies on the position, as a fraction of its width and height. */
  anchorX: number;
  anchorY: number;
  scaleX: number;
  scaleY: number;
  zIndex: number;
}

/** A bubble above the icon. Colours are those of CSS. */
export interface MapLabel {
  text: string;
  /** Text on a coloured band above `text`. The bubble then has a fixed width. */
  head?: string | undefined;
  color: string;
  background: string;
  border: string;
  /** The bubble has a tip that points at the icon. */
  isPointed: boolean;
  /** The part of the bubble's width that lies left of the icon's middle. */
  lean: number;
}

export interface MapLine {
  points: readonly Coordinate[];
  /** Any CSS colour. */
  color: string;
  /** In pixels of the screen. */
  width: number;
}

export interface Insets {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export interface MapCallbacks {
  /** The first picture is complete. */
  loaded(): void;
  /** Without this function, a tap on a marker counts as a tap on the map. */
  markerTap?: ((marker: MapMarker) => void) | undefined;
  /** The user tapped an empty spot or the name of a place. For a name, this is the position of the place. */
  mapTap(coordinate: Coordinate): void;
  /** The last tap on the map was the first half of a double tap, which only zooms. */
  mapTapUndone(): void;
}

/** What part of the world a map shows, and from where. */
export interface MapView {
  center: Coordinate;
  zoom: number;
  bearing: number;
  pitch: number;
}

/** One map on the page. False means that nothing has changed. After `remove` the answer is always false. */
export interface EngineMap {
  /** Applies all options. This also moves the map back to the options' centre and zoom. */
  updateOptions(options: MapOptions): Promise<boolean>;
  addMarker(marker: MapMarker): Promise<boolean>;
  /** Gives the marker of that id its new icon, label and z-order. */
  updateMarker(marker: MapMarker): Promise<boolean>;
  clearMarkers(): Promise<void>;
  /** Later lines lie above earlier ones. Answers the name by which the line can be removed. */
  addLine(line: MapLine): Promise<string>;
  removeLine(name: string): Promise<void>;
  /** Moves the place to the middle of the map's free part. */
  setCenter(center: Coordinate, animated: boolean): Promise<boolean>;
  /** Shows the whole rectangle in the map's free part. A single place shows with the town around it. */
  fit(northeast: Coordinate, southwest: Coordinate): Promise<boolean>;
  /** Moves the map only so far that all of the place can be seen. */
  uncover(place: Coordinate): Promise<boolean>;
  /** The user has moved the map since the last fit. */
  isMovedByHand: boolean;
  /** Can be copied to another map. */
  view: MapView;
  /** The map without its markers, once all of it has come; fails when parts of it are missing. */
  takePicture(): Promise<Blob>;
  remove(): void;
}
