/** Loads pictures that a game draws itself. Each is fetched once a run of the app; one that failed can be asked for anew. */
const images = new Map<string, Promise<HTMLImageElement>>();

export function loadImage(address: string): Promise<HTMLImageElement> {
  const known = images.get(address);
  if (known) return known;
  const image = decode(address);
  images.set(address, image);
  image.catch(() => images.delete(address));
  return image;
}

async function decode(address: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = address;
  try {
    await image.decode();
  } catch (cause) {
    throw new Error(`Could not load ${address}`, { cause });
  }
  return image;
}
