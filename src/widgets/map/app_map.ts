import type { Coordinate, MapView } from '../../platform/map/types';

// What pages say about a map. They describe it with plain values and new ones whenever their data changes.

/** Icons for markers. */
export const mapIcons = {
  circle: '/images/map/circle.svg',
  location: '/images/map/location.svg',
  chatPin: '/images/map/chat_pin.svg',
};

export type AppMapCoordinate = Coordinate;
export type AppMapType = 'standard' | 'satellite';

export interface AppMapBounds {
  northeast: AppMapCoordinate;
  southwest: AppMapCoordinate;
}

export interface AppMapOptions {
  /** Where the map opens; new options bring it back there. */
  center: AppMapCoordinate;
  /** Rounded to a whole level: 3 shows a continent, 12 a town, 15 its streets. */
  zoom: number;
  mapType: AppMapType;
  /** False switches off all gestures; each of them is on unless it is false. */
  gesturesEnabled?: boolean;
  zoomEnabled?: boolean;
  scrollEnabled?: boolean;
  rotateEnabled?: boolean;
  /** Tilting with two fingers. */
  overlookEnabled?: boolean;
}

/** A bubble that shows what people say at a place. The coloured band above names the place. */
interface AppMapCallout {
  head: string;
  /** May be ''. */
  text: string;
  color: string;
  /** The part of the bubble's width that lies left of the icon's middle, usually half. */
  lean: number;
}

export interface AppMapMarker {
  /** Unique in its map. */
  id: string;
  position: AppMapCoordinate;
  /** Address of a picture of the app. Without it the marker is a small circle. */
  iconAsset?: string;
  /** Written above the icon if there is room. If `iconAsset` is '', it replaces the icon. */
  title?: string;
  /** Replaces the title if there is no room for the title. */
  shortTitle?: string;
  labelBackgroundColor?: string;
  labelBorderColor?: string;
  labelTextColor?: string;
  /** Stands above the icon in place of the title. */
  callout?: AppMapCallout;
  /** Which point of the icon lies on the position, as a fraction of its width and height. */
  anchorX: number;
  anchorY: number;
  scaleX?: number;
  scaleY?: number;
  /** Markers with higher numbers lie above others, and keep their labels if there is too little room. Default 100. */
  zIndex?: number;
}

export interface AppMapPolylineSegment {
  points: readonly AppMapCoordinate[];
  color: string;
  /** An outline is drawn when it has a colour and is wider than the line, which is 9 wide. */
  borderColor?: string;
  borderWidth?: number;
}

/** Moves the map that has passed it to the page. Once that map is gone, it does nothing. */
export interface AppMapController {
  /** Keeps the zoom. This and the next two calls use only the part of the map that no `data-over-map` covers. */
  setCenter(coordinate: AppMapCoordinate, animated: boolean): Promise<unknown>;
  /** Shows the whole rectangle. Around a single place it shows a town. */
  setVisibleBounds(bounds: AppMapBounds): Promise<unknown>;
  /** Moves the map only if something lies over the place, and no further than needed. */
  uncover(place: AppMapCoordinate): Promise<unknown>;
  /** The user has moved the map since it was last fitted. */
  isMovedByHand(): boolean;
  /** What the map shows now. While another page covers it, the map is removed; the new map can then show the same. */
  getView(): MapView;
  setView(view: MapView): void;
  /** The map without its markers, once all of it has come; fails when parts of it are missing. */
  takePicture(): Promise<Blob>;
}
