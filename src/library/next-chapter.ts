/** What a feed says when the player has reached the end of what is out. */
import type { Texts } from '../localization/english';

export interface NextChapter {
  /** The day, written out; null while nobody knows it. */
  date: string | null;
  /** How far the makers are, in percent. */
  progress: number | null;
}

const DONE_WHEN_OUT = 99;

export function nextChapter(begun: number | null, due: number | null, language: string, now: number): NextChapter {
  return { date: due === null ? null : writtenDate(due, language, now), progress: progressAt(begun, due, now) };
}

/** Names the chapter that ended and the one to come, where the feed knows its chapters. */
export function endOfChapter(chapter: number | null, texts: Texts): string {
  if (!chapter) return texts.feed_cliff_body;
  return texts.feed_cliff_bodyChapter
    .replace(' [chapter]', '\u00a0[chapter]')
    .replace(' [next]', '\u00a0[next]')
    .replace('[chapter]', String(chapter))
    .replace('[next]', String(chapter + 1));
}

function writtenDate(time: number, language: string, now: number): string {
  const date = new Date(time);
  const isThisYear = date.getFullYear() === new Date(now).getFullYear();
  try {
    return date.toLocaleDateString(language.toLowerCase() || 'en', {
      month: 'long',
      day: 'numeric',
      ...(!isThisYear && { year: 'numeric' }),
    });
  } catch {
    // The phone does not know the language.
    return date.toLocaleDateString();
  }
}

function progressAt(begun: number | null, due: number | null, now: number): number | null {
  if (begun === null || due === null || due <= begun) return null;
  const percent = Math.round(((now - begun) / (due - begun)) * 100);
  return Math.min(Math.max(percent, 0), DONE_WHEN_OUT);
}
