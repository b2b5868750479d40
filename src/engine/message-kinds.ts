/** The kinds of messages: what one can hold in place of text, and who speaks. */
import type { Message } from './story-format';

/** The marks of lines that nobody says: the system, the time, the narrator, the end of the game. */
const TOLD = ['sys', 'tmp', 'nar', 'gmo'] as const satisfies readonly (keyof Message)[];

export function isTold(message: Partial<Message>): boolean {
  return TOLD.some(mark => message[mark]);
}

/** A kind joins with a row; the compiler then names all tables that want one. */
export const MEDIA_KINDS = {
  card: ({ crd }) => !!crd,
  picture: ({ img }) => !!img,
  film: ({ vid }) => !!vid,
  link: ({ lnk }) => !!lnk,
  song: ({ song, snip, snipId }) => !!song && !!(snip || snipId),
  clip: ({ song, snip }) => !!snip && !song,
  voice: ({ aud }) => !!aud,
} satisfies Record<string, (message: Partial<Message>) => boolean>;

export type MediaKind = keyof typeof MEDIA_KINDS;

/** The rows of a table for all that the message holds, in the table's order. A row of null says nothing. */
export function rowsOfMedia<T>(table: Readonly<Record<MediaKind, T | null>>, message: Partial<Message>): T[] {
  return (Object.keys(table) as MediaKind[]).flatMap(kind => {
    const row = table[kind];
    return row !== null && MEDIA_KINDS[kind](message) ? [row] : [];
  });
}
