/** The cracks in the screen: always the same for a screen's size. */
import { nextState } from '../frame/seeds';
import type { Stroke } from './pen';

const CRACKS = 7;

/** In pixels. They spread from a blow near the upper right corner. */
export function makeCracks(W: number, H: number): Stroke[] {
  let state = 7;
  const draw = () => (state = nextState(state)) / 2_147_483_647;
  const cracks: Stroke[] = [];
  for (let i = 0; i < CRACKS; i++) {
    const towards = Math.PI * (0.55 + 0.1 * i) + 0.25 * (draw() - 0.5);
    const length = Math.min(W, H) * (0.25 + 0.5 * draw());
    const steps = 6 + Math.floor(4 * draw());
    let at = [0.86 * W, 0.1 * H] as const;
    const crack = [at];
    for (let step = 0; step < steps; step++) {
      const direction = towards + 0.6 * (draw() - 0.5);
      at = onwards(at, direction, length / steps);
      crack.push(at);
      if (draw() >= 0.25) continue;
      const side = draw() < 0.5 ? 1 : -1;
      cracks.push([at, onwards(at, direction + side * (0.5 + 0.5 * draw()), 0.18 * length)]);
    }
    cracks.push(crack);
  }
  return cracks;
}

function onwards([x, y]: readonly [number, number], direction: number, length: number) {
  return [x + length * Math.cos(direction), y + length * Math.sin(direction)] as const;
}
