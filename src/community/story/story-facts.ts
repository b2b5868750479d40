/** What the page of a community story tells of it, in the reader's language where the story has it. */
import type { Texts } from '../../localization/english';
import { lengthText } from '../looks';
import type { CommunityStoryEntry } from '../records';

export interface Fact {
  label: string;
  value: string;
}

/** Above it a time is in milliseconds, else in seconds. */
const MOST_SECONDS = 1e12;

export function factsOf(story: CommunityStoryEntry, language: string, texts: Texts): Fact[] {
  const languages = languagesOf(story);
  const facts = [
    { label: texts.ugc_length, value: lengthText(story, texts) },
    {
      label: languages.length > 1 ? texts.ugc_languages : texts.ugc_language,
      value: languages.length > 1 ? `${readingLanguage(story, language)} +${languages.length - 1}` : languages.join(''),
    },
    { label: texts.ugc_updated, value: dateText(story.uat || story.crat || 0, language) },
    { label: texts.ugc_status, value: story.l === true ? '' : texts.ugc_offline },
  ];
  return facts.filter(({ value }) => value);
}

/** The reader's own, if the story speaks it. */
export function readingLanguage(story: CommunityStoryEntry, language: string): string {
  const own = language.toUpperCase();
  return languagesOf(story).includes(own) ? own : (story.lang ?? '').toUpperCase();
}

export function descriptionOf(story: CommunityStoryEntry, language: string): string {
  const { d = '', loc = {} } = story;
  return (loc[readingLanguage(story, language)]?.d || d).trim();
}

function languagesOf({ lang = '', langs = [] }: CommunityStoryEntry): string[] {
  return [...new Set([lang, ...langs].filter(Boolean).map(code => code.toUpperCase()))];
}

function dateText(at: number, language: string): string {
  const date = new Date(at > MOST_SECONDS ? at : at * 1_000);
  if (!at || isNaN(date.getTime())) return '';
  return date.toLocaleDateString(language.toLowerCase(), { year: 'numeric', month: 'short', day: 'numeric' });
}
