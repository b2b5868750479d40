/** Pictures of the two players. */
import { CoopPlayer, CoopRun } from './run';

const TILE_PX = 96;
const tiles = new Map<string, string>();

/** As an address; empty without a picture. */
export function pictureOf(player: CoopPlayer | null): string {
  // `p` holds bare base64, so the prefix that makes it an address is added here.
  return player?.p ? `data:image/jpeg;base64,${player.p}` : '';
}

/** The partner's picture, or a tile with the first letter of the name. */
export function partnerAvatar({ partner }: Pick<CoopRun, 'partner'>): string {
  // `||` rather than `??`, because a missing picture is an empty string and not null.
  return pictureOf(partner) || tileOf(initialOf(partner?.n));
}

export function initialOf(name = ''): string {
  // Destructuring a string takes a whole code point, so an emoji at the start is not cut in half.
  // ' bea' gives 'B', and an empty or blank name gives '?'.
  const [first = '?'] = name.trim();
  return first.toUpperCase();
}

function tileOf(letter: string): string {
  // Each letter is drawn once. Asking with `has` also keeps the empty result of a failed drawing,
  // which is therefore not tried again.
  if (!tiles.has(letter)) tiles.set(letter, drawTile(letter));
  return tiles.get(letter)!;
}

function drawTile(letter: string): string {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = TILE_PX;
  try {
    // Without a 2D context the next line throws, and the catch turns that into an empty address.
    const context = canvas.getContext('2d')!;
    const shade = context.createLinearGradient(0, 0, TILE_PX, TILE_PX);
    shade.addColorStop(0, '#3f6f86');
    shade.addColorStop(1, '#27485c');
    context.fillStyle = shade;
    context.fillRect(0, 0, TILE_PX, TILE_PX);
    context.fillStyle = '#fff';
    context.font = `bold ${TILE_PX / 2}px sans-serif`;
    context.textAlign = 'center';
    context.textBaseline = 'middle';
    // Slightly below the middle, at 50.88 of 96 pixels.
    context.fillText(letter, TILE_PX / 2, TILE_PX * 0.53);
    return canvas.toDataURL('image/png');
  } catch {
    return '';
  }
}
