/** A canvas's context that paints nowhere and tells which colours it is given. */
export function aBrush(use: (colour: string) => void = () => {}): CanvasRenderingContext2D {
  return new Proxy({} as CanvasRenderingContext2D, {
    get: (_, name) => () => (name === 'getTransform' ? { a: 1 } : { addColorStop() {}, data: [] }),
    set: (_, name, value) => {
      if (name === 'fillStyle' || name === 'strokeStyle') use(String(value));
      return true;
    },
  });
}

class Path {
  lineTo(): void {}
  closePath(): void {}
}

globalThis.Path2D ??= Path as unknown as typeof Path2D;
