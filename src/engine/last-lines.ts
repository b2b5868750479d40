/** Remembers the last line of each scene for the lists of chats. */
import { MediaKind, rowsOfMedia } from './message-kinds';
import { ContactRef, GenderedText, Message } from './story-format';

export interface FeedLastEntry extends GenderedText {
  /** When it came (ms). */
  at: number;
  /** The player's own. */
  u: boolean;
  /** Who said it. */
  ci?: string;
  cn?: string;
  /** A film, a picture or a voice message in place of a text. */
  vid?: boolean;
  img?: boolean;
  aud?: boolean;
}

/** What the list tells by its kind; the others have a text. */
const TOLD_BY_KIND: Readonly<Record<MediaKind, 'vid' | 'img' | 'aud' | null>> = {
  film: 'vid',
  picture: 'img',
  voice: 'aud',
  song: null,
  clip: null,
  link: null,
  card: null,
};

export const lastLineKey = (sceneId: string) => `feedlast_${sceneId}`;

/** Null for a line that says nothing. */
export function lastLineOf(message: Message, byPlayer: boolean, now: number): FeedLastEntry | null {
  if (message.sys || message.tmp || message.gmo) return null;
  const content = contentOf(message);
  return content && { at: now, u: byPlayer, ...speakerOf(message), ...content };
}

function contentOf(message: Message): Partial<FeedLastEntry> | null {
  const [kind] = rowsOfMedia(TOLD_BY_KIND, message);
  if (kind) return { [kind]: true };
  const { t, t_f, t_m, t_t } = message;
  if (!t || t === '...') return null;
  return { t, ...(t_f && { t_f }), ...(t_m && { t_m }), ...(t_t && { t_t }) };
}

function speakerOf({ frw, frwc, c }: Message): Partial<FeedLastEntry> {
  const speaker: ContactRef | undefined = frw && frwc ? frwc : c;
  return speaker?.i ? { ci: speaker.i, cn: speaker.n ?? '' } : {};
}
