/** How a picture follows the fingers that hold it: it keeps the points that they have touched. */
export interface Point {
  x: number;
  y: number;
}

/** How much a picture is enlarged around its middle, and how far that is from the middle of the screen. */
export interface View extends Point {
  scale: number;
}

export interface Size {
  width: number;
  height: number;
}

export const WHOLE: View = { scale: 1, x: 0, y: 0 };
const LARGEST = 5;
/** So far the fingers can make it smaller before it springs back. */
const SMALLEST = 0.7;

/** Fingers are told from the middle of the screen. */
export function follow(view: View, before: readonly Point[], after: readonly Point[]): View {
  const wanted = before.length > 1 ? (view.scale * spread(after)) / spread(before) : view.scale;
  const scale = Math.min(LARGEST, Math.max(SMALLEST, wanted));
  const [from, to] = [middle(before), middle(after)];
  const growth = scale / view.scale;
  return { scale, x: to.x - (from.x - view.x) * growth, y: to.y - (from.y - view.y) * growth };
}

/** Where the picture comes to rest: never smaller than whole, never with a gap that it could fill. */
export function settle({ scale, x, y }: View, picture: Size, screen: Size): View {
  if (scale <= 1) return WHOLE;
  const within = (at: number, shown: number, room: number) => {
    const hidden = Math.max(0, (shown * scale - room) / 2);
    return Math.min(hidden, Math.max(-hidden, at));
  };
  return { scale, x: within(x, picture.width, screen.width), y: within(y, picture.height, screen.height) };
}

/** The size of a picture that fits the screen. */
export function fitted(picture: Size, screen: Size): Size {
  const scale = Math.min(screen.width / picture.width, screen.height / picture.height);
  return { width: picture.width * scale, height: picture.height * scale };
}

function middle(points: readonly Point[]): Point {
  const sum = points.reduce((a, b) => ({ x: a.x + b.x, y: a.y + b.y }));
  return { x: sum.x / points.length, y: sum.y / points.length };
}

function spread([a, b]: readonly Point[]): number {
  return Math.max(1, Math.hypot(a.x - b.x, a.y - b.y));
}
