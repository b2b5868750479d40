/** A canvas's context that paints nowhere and tells which colours it is given, and what it is asked to do. */
export function aBrush(
  use: (colour: string) => void = () => {},
  call: (name: string, ...values: unknown[]) => void = () => {},
): CanvasRenderingContext2D {
  return new Proxy({} as CanvasRenderingContext2D, {
    get:
      (_, name) =>
      (...values: unknown[]) => {
        call(String(name), ...values);
        return name === 'getTransform' ? { a: 1 } : { addColorStop() {}, data: [] };
      },
    set: (_, name, value) => {
      if (name === 'fillStyle' || name === 'strokeStyle') use(String(value));
      return true;
    },
  });
}

class Path {
  moveTo(): void {}
  arc(): void {}
  lineTo(): void {}
  closePath(): void {}
}

globalThis.Path2D ??= Path as unknown as typeof Path2D;
