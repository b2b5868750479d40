/** Addresses of pictures, films and sounds. Ids come from content and players, so each piece is encoded. */
import { SETTINGS } from './settings';

/** `mediaUrl('images', id + '.jpg')` */
export function mediaUrl(...pieces: string[]): string {
  return SETTINGS.mediaBase + encodePieces(pieces);
}

/**
 * A stored address as this device reaches it. Players take what they keep from phone to phone, and each has its own way
 * to the media.
 */
export function mediaHere(address: string): string {
  return address.replace(/^([a-z][a-z\d+.-]*:\/\/[^/]+)?\/media\//i, () => SETTINGS.mediaBase);
}

/** What a player has sent in, as this device reaches it. */
export function uploadHere(address: string): string {
  return address.startsWith('/files/') ? SETTINGS.gameAddress + address : address;
}

/** Files of the maker's web site, such as episode covers. */
export function webUrl(...pieces: string[]): string {
  return SETTINGS.webBase + encodePieces(pieces);
}

/** An address as a style value; quotes and line breaks cannot end it early. */
export function cssUrl(address: string): string {
  return `url("${address.replace(/["\\\n\r\f]/g, char => encodeURIComponent(char))}")`;
}

function encodePieces(pieces: string[]): string {
  // A picture's name may itself hold folders ("set/lake.jpg"), but never leads out of its own.
  return pieces
    .join('/')
    .split('/')
    .filter(piece => piece !== '' && piece !== '.' && piece !== '..')
    .map(encodeURIComponent)
    .join('/');
}
