/** The paper that flies off a reaction when it is given. */
export interface ConfettiPiece {
  /** Where it turns to sink, and where it has faded, from the middle of the icon. */
  mid: readonly [x: number, y: number];
  end: readonly [x: number, y: number];
  /** In degrees, at both. */
  turns: readonly [mid: number, end: number];
  isSquare: boolean;
  colour: string;
  seconds: number;
  delay: number;
}

const PIECES = 12;
const COLOURS = [
  '#e6334a',
  '#ff4757',
  '#ff6b81',
  '#c9243d',
  // These stand twice, and come up twice as often.
  '#ff4757',
  '#e6334a',
  '#ff6b81',
  '#ff8a9e',
  '#d63031',
  '#e17055',
];

export function throwConfetti(chance: () => number): ConfettiPiece[] {
  return Array.from({ length: PIECES }, (_, piece) => {
    const angle = (piece / PIECES) * 2 * Math.PI + 0.6 * (chance() - 0.5);
    const near = 10 + 14 * chance();
    const far = near + 5 + 10 * chance();
    const turn = 360 * (chance() - 0.5);
    return {
      mid: [Math.cos(angle) * near, Math.sin(angle) * near],
      end: [Math.cos(angle) * far, Math.sin(angle) * far + 6 + 5 * chance()],
      turns: [turn, turn + 180 * (chance() - 0.5)],
      isSquare: chance() > 0.5,
      colour: COLOURS[Math.floor(chance() * COLOURS.length)],
      seconds: 0.4 + 0.3 * chance(),
      delay: 0.06 * chance(),
    };
  });
}
