/** An encoded picture drawn at the density of the screen, or the address of one that is drawn at its own size. */
export type MapIcon = Uint8Array<ArrayBuffer> | string;

interface IconPicture {
  image: HTMLImageElement;
  /** In CSS pixels. */
  width: number;
  height: number;
}

/** Fails when the icon is no picture. */
export async function loadIcon(icon: MapIcon): Promise<IconPicture> {
  const image = new Image();
  const isAddress = typeof icon === 'string';
  image.src = isAddress ? icon : URL.createObjectURL(new Blob([icon]));
  try {
    await image.decode();
  } finally {
    if (!isAddress) URL.revokeObjectURL(image.src);
  }
  const density = isAddress ? 1 : devicePixelRatio;
  return { image, width: image.naturalWidth / density, height: image.naturalHeight / density };
}
