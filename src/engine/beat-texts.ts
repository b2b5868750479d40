/** What the rows of a feed say. */
import { genderedText, genderOf, withPlayerName } from './message-texts';
import { Texts } from '../localization/english';
import { FeedLastEntry } from './last-lines';

export type RowTexts = Pick<Texts, 'feed_video' | 'photo' | 'feed_audio' | 'feed_you'>;

/** Null for a line without a text. */
export function lastMessageText(entry: FeedLastEntry, gender: unknown, name: unknown, texts: RowTexts): string | null {
  if (entry.vid) return texts.feed_video;
  if (entry.img) return texts.photo;
  if (entry.aud) return texts.feed_audio;
  return withPlayerName(genderedText(entry, genderOf(gender)), name) || null;
}

/** Null when it is whom the beat is with. */
export function lastMessageSender(
  { u, ci, cn }: FeedLastEntry,
  cid: string | undefined,
  texts: RowTexts,
): string | null {
  if (u) return texts.feed_you;
  return (ci !== cid && cn) || null;
}
