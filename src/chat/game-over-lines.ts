/** The last word on a story that went wrong. */
const LINES = [
  'Roses are red, violets are blue. The lake is quiet, and so are you. You are dead. Congrats.',
  "You're dead, Brosephine.",
  'Try again, noob!',
  'You killed everybody.',
  'Successfully destroyed the world.',
  'Did he dieded?',
  'Victory! Oh... wait.',
  'Mimimi.',
  'It was fun while it lasted.',
];
/** Comes twice as often as the others. */
const COMFORT =
  '♪ Hmm-hmm, if only the clocks ran back… la-la, we would find the door… ♪ Chin up! This is not the end. You just took the scenic route.';

export function gameOverLine(random: () => number): string {
  return LINES[Math.floor(random() * (LINES.length + 2))] ?? COMFORT;
}
