/** What turns with the circle on the glass, around its middle. */
export interface Signs {
  marks: Path2D;
  star: Path2D;
}

const TURN = 2 * Math.PI;

export function makeSigns(R: number): Signs {
  // Zero turns is straight up, and turns run clockwise because y grows downwards: a quarter turn
  // at radius 1 gives [R, 0].
  const at = (turns: number, radius: number) =>
    [R * radius * Math.sin(TURN * turns), -R * radius * Math.cos(TURN * turns)] as const;
  const marks = new Path2D();
  for (let tick = 0; tick < 72; tick++) {
    marks.moveTo(...at(tick / 72, 0.9));
    marks.lineTo(...at(tick / 72, tick % 6 ? 0.94 : 1));
  }
  for (let n = 0; n < 7; n++) {
    const [x, y] = at(n / 7, 1.07);
    const radius = 0.035 * R;
    const arm = 1.8 * radius;
    // Without this move, the arc would be joined by a line to the path's previous point.
    marks.moveTo(x + radius, y);
    marks.arc(x, y, radius, 0, TURN);
    marks.moveTo(x - arm, y);
    marks.lineTo(x + arm, y);
    marks.moveTo(x, y - arm);
    marks.lineTo(x, y + arm);
  }
  const star = new Path2D();
  // Steps of three sevenths visit the corners 0, 3, 6, 2, 5, 1, 4.
  for (let n = 0; n < 7; n++) star.lineTo(...at((3 * n) / 7, 0.9));
  star.closePath();
  return { marks, star };
}
