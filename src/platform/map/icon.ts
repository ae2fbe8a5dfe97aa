interface Size {
  width: number;
  height: number;
}
const sizes = new Map<string, Promise<Size>>();

/** The own size of the picture at that address, which is fetched by then. Fails when it is no picture. */
export function iconSize(address: string): Promise<Size> {
  let size = sizes.get(address);
  if (!size) {
    size = measure(address);
    sizes.set(address, size);
    size.catch(() => sizes.delete(address)); // the next marker tries again
  }
  return size;
}

async function measure(address: string): Promise<Size> {
  const image = new Image();
  image.src = address;
  await image.decode();
  return { width: image.naturalWidth, height: image.naturalHeight };
}
