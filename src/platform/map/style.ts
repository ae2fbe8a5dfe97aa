import type { FeatureCollection } from 'geojson';
import type {
  ExpressionSpecification,
  Map as GlMap,
  LayerSpecification,
  StyleSpecification,
  SymbolLayerSpecification,
} from 'maplibre-gl';
import { mapFiles } from './tiles';
import type { MapOptions } from './types';

const standard = {
  sea: '#a9d4f2',
  land: '#f4f1e6',
  river: '#8cc4ea',
  border: '#8c7d9c',
  town: '#3d3d45',
  country: '#7a6485',
  water: '#3f7fb0',
  halo: '#fffc',
};
type Colors = typeof standard;
const satellite: Colors = {
  sea: '#16325c',
  land: '#3d4a2a',
  river: '#5f9ccc',
  border: '#fff',
  town: '#fff',
  country: '#ffe9b0',
  water: '#9fd0f5',
  halo: '#000a',
};

/** The levels from which streets and the grid show. The grid fills empty parts and replaces missing street tiles. */
const [streetsFrom, gridFrom] = [5, 8];

/** The whole look of the map. It has no address of fonts: the engine then writes with those of the device. */
export function mapStyle({ isSatellite, streets }: MapOptions, lines: FeatureCollection): StyleSpecification {
  const colors = isSatellite ? satellite : standard;
  const style: StyleSpecification = {
    version: 8,
    sources: {
      base: { type: 'vector', tiles: ['base://{z}/{x}/{y}'], maxzoom: 6 },
      relief: { type: 'raster', tiles: [`${mapFiles}/relief/{z}/{x}/{y}.webp`], tileSize: 512, maxzoom: 2 },
      satellite: { type: 'raster', tiles: [`${mapFiles}/sat/{z}/{x}/{y}.webp`], tileSize: 512, maxzoom: 3 },
      lines: { type: 'geojson', data: lines, tolerance: 0.5 },
    },
    layers: [...surface(isSatellite, colors), ...borders(colors), ...names(colors)],
  };
  if (streets && !isSatellite) {
    style.sources['streets'] = {
      type: 'raster',
      tiles: [streets.address],
      tileSize: 256,
      maxzoom: 19,
      attribution: streets.credit,
    };
    // Above the offline map, which shows through where the network brings no tile.
    style.layers.push({ id: 'streets', type: 'raster', source: 'streets', minzoom: streetsFrom });
  }
  style.layers.push({
    id: 'lines',
    type: 'line',
    source: 'lines',
    layout: { 'line-cap': 'round', 'line-join': 'round', 'line-sort-key': ['get', 'order'] },
    paint: { 'line-color': ['get', 'color'], 'line-width': ['get', 'width'] },
  });
  return style;
}

/** The layers whose names can be tapped now. */
export function placeLayers(gl: GlMap): string[] {
  const areCovered = gl.getLayer('streets') && gl.getZoom() >= streetsFrom;
  return areCovered ? [] : ['town', 'country'];
}

/** Pairs of zoom and value; in between the value changes evenly. */
function byZoom(...stops: (number | ExpressionSpecification)[]): ExpressionSpecification {
  return ['interpolate', ['linear'], ['zoom'], ...stops] as ExpressionSpecification;
}

const fromBase = (layer: string) => ({ id: layer, source: 'base', 'source-layer': layer });

function surface(isSatellite: boolean, colors: Colors): LayerSpecification[] {
  const picture = (id: string, opacity: ExpressionSpecification, lightest = 0): LayerSpecification => ({
    id,
    type: 'raster',
    source: id,
    paint: { 'raster-fade-duration': 0, 'raster-opacity': opacity, 'raster-brightness-min': lightest },
  });
  return [
    { id: 'unknown', type: 'background', paint: { 'background-color': colors.land } },
    { ...fromBase('sea'), type: 'fill', paint: { 'fill-color': colors.sea, 'fill-antialias': false } },
    { ...fromBase('land'), type: 'fill', paint: { 'fill-color': colors.land } },
    isSatellite
      ? picture('satellite', byZoom(4.5, 1, 6.5, 0.4, 9, 0.15))
      : picture('relief', byZoom(2, 0.5, 4, 0.45, 7, 0.3, 10, 0.15), 0.35),
    {
      ...fromBase('land'),
      id: 'grid',
      type: 'fill',
      minzoom: gridFrom,
      paint: { 'fill-pattern': 'grid', 'fill-opacity': byZoom(gridFrom, 0, 11, isSatellite ? 0.25 : 1) },
    },
    {
      ...fromBase('river'),
      type: 'line',
      minzoom: 2,
      layout: { 'line-cap': 'round', 'line-join': 'round' },
      paint: { 'line-color': colors.river, 'line-width': byZoom(2, 0.4, 6, riverWidth(1.9), 12, riverWidth(5)) },
    },
    { ...fromBase('lake'), type: 'fill', paint: { 'fill-color': colors.sea, 'fill-opacity': isSatellite ? 0 : 1 } },
  ];
}

/** Rank 0 is the greatest river, rank 10 the smallest. */
function riverWidth(widest: number): ExpressionSpecification {
  return ['*', widest, ['-', 1, ['*', 0.07, ['get', 'rank']]]];
}

function borders(colors: Colors): LayerSpecification[] {
  return [
    {
      ...fromBase('regionBorder'),
      type: 'line',
      paint: {
        'line-color': colors.border,
        'line-dasharray': [3, 2],
        'line-opacity': byZoom(4, 0.3, 6, 0.6),
        'line-width': byZoom(4, 0.5, 10, 1.2),
      },
    },
    {
      ...fromBase('border'),
      type: 'line',
      layout: { 'line-join': 'round' },
      paint: {
        'line-color': colors.border,
        'line-opacity': byZoom(2, 0.5, 5, 0.8),
        'line-width': byZoom(1, 0.6, 4, 1.2, 12, 3),
      },
    },
  ];
}

/** Names that come later in the list win if there is not enough room. */
function names(colors: Colors): LayerSpecification[] {
  const name = (
    layer: string,
    color: string,
    layout: SymbolLayerSpecification['layout'],
  ): SymbolLayerSpecification => ({
    ...fromBase(layer),
    type: 'symbol',
    filter: ['<=', ['get', 'from'], ['zoom']],
    layout: {
      'text-field': ['get', 'name'],
      'text-font': ['sans-serif'],
      'symbol-sort-key': ['get', 'rank'],
      ...layout,
    },
    paint: { 'text-color': color, 'text-halo-color': colors.halo, 'text-halo-width': 1.3 },
  });
  return [
    name('town', colors.town, {
      'icon-image': 'town',
      'text-anchor': 'left',
      'text-offset': [0.5, 0],
      'text-padding': 4,
      'text-size': byZoom(3, ['case', ['has', 'capital'], 12, 11], 10, ['-', 22, ['*', 0.15, ['get', 'rank']]]),
    }),
    {
      ...name('region', colors.country, { 'text-letter-spacing': 0.2, 'text-size': byZoom(4, 11, 8, 15) }),
      maxzoom: 9,
    },
    {
      ...name('river', colors.water, { 'symbol-placement': 'line', 'text-letter-spacing': 0.3, 'text-size': 11 }),
      id: 'riverName',
      minzoom: 4,
    },
    { ...name('water', colors.water, { 'text-letter-spacing': 0.3, 'text-size': 13 }), maxzoom: 10 },
    {
      ...name('country', colors.country, {
        'text-letter-spacing': 0.15,
        'text-size': byZoom(1, 11, 5, ['-', 20, ['*', 1.5, ['get', 'from']]]),
      }),
      maxzoom: 7,
    },
  ];
}
