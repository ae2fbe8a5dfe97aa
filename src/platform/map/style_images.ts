import type { Map as GlMap } from 'maplibre-gl';

interface StyleImage {
  side: number;
  draw: (context: CanvasRenderingContext2D) => void;
}

/** The ring that marks a town. */
const town: StyleImage = {
  side: 7,
  draw: context => {
    context.arc(3.5, 3.5, 2.5, 0, 2 * Math.PI);
    context.fillStyle = '#fff';
    context.fill();
    context.strokeStyle = '#666';
    context.stroke();
  },
};
/** Squares on the land. They show that the map moves, even where the offline map is empty. */
const grid: StyleImage = {
  side: 64,
  draw: context => {
    context.strokeStyle = '#ffffffb0';
    context.strokeRect(0, 0, 64, 64);
  },
};
const images = new Map(Object.entries({ town, grid }));

/** Draws the images that the style names, when the engine first misses them. */
export function provideImages(gl: GlMap) {
  gl.setMissingStyleImageResolver(id => {
    const image = images.get(id);
    const canvas = document.createElement('canvas');
    // Without this option, reading the small picture must wait until the graphics card has drawn the whole map.
    const context = canvas.getContext('2d', { willReadFrequently: true });
    if (!image || !context || gl.hasImage(id)) return;
    const density = 2;
    canvas.width = canvas.height = image.side * density;
    context.scale(density, density);
    image.draw(context);
    gl.addImage(id, context.getImageData(0, 0, canvas.width, canvas.height), { pixelRatio: density });
  });
}
