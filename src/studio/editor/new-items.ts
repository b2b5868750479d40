/** How items begin. */
import { QUERY, SETTING, type StudioItem, type StudioOption } from '../records';
import type { IdSource } from '../shared-steps';
import { PLACEHOLDERS } from './shown-path';

export type NewKind = 'text' | 'varia' | 'decision' | 'query';

export interface NewItem {
  kind: NewKind;
  text: string;
  ath: string;
  c: string;
  /** The scene begins with it. */
  frs?: boolean;
  n?: string;
}

/** Ids of one editor rise, also within a millisecond. No two editors give the same one, though they write at the same time. */
export class Ids implements IdSource {
  private readonly editor = String(Math.floor(Math.random() * 1e6)).padStart(6, '0');
  private idPlus = 0;

  next(): string {
    return `${Date.now() + this.idPlus++}${this.editor}`;
  }
}

const [, SECOND_ANSWER] = PLACEHOLDERS;

export function craftItem({ kind, text, ath, c, frs = false, n = 'end' }: NewItem, ids: IdSource): StudioItem {
  const item: StudioItem = { i: ids.next(), spl: kind === 'decision' || kind === 'query', m: text, frs, ath, c };
  switch (kind) {
    case 'text':
      return { ...item, n };
    case 'varia':
      return { ...item, n, t: SETTING, k: text, v: 'true' };
    case 'decision':
      return withAnswers(item, [
        { i: ids.next(), m: text, c, n },
        { i: ids.next(), m: SECOND_ANSWER, c, n },
      ]);
    case 'query':
      return withAnswers({ ...item, t: QUERY, k: text }, [
        { i: ids.next(), m: 'true', v: 'true', c, n },
        { i: ids.next(), m: 'false', v: 'false', c, n: 'end' },
      ]);
  }
}

/** A message becomes the first answer of a decision, and a second one waits for its text. */
export function branched(
  item: StudioItem,
  ids: IdSource,
  second: string = SECOND_ANSWER,
  showsSecond = true,
): StudioItem {
  const { m, c, n } = item;
  const answers: StudioOption[] = [
    { ...translationsOf(item), i: ids.next(), m, c, n: n ?? 'end' },
    { i: ids.next(), m: second, c, n: 'end' },
  ];
  return { ...withoutTranslations(item), spl: true, n: null, m: '', chs: answers[showsSecond ? 1 : 0].i, o: answers };
}

/** A decision becomes one message again: that of one of its answers. */
export function unbranched(item: StudioItem, answer: StudioOption): StudioItem {
  const { m, c, n } = answer;
  return {
    ...withoutTranslations(item),
    ...translationsOf(answer),
    m,
    c,
    n,
    spl: false,
    imp: false,
    o: [],
    chs: 'null',
  };
}

function withAnswers(item: StudioItem, o: StudioOption[]): StudioItem {
  return { ...item, chs: o[0].i, o };
}

const isTranslation = (key: string) => key.startsWith('m_');

function translationsOf(text: StudioItem | StudioOption): object {
  return Object.fromEntries(Object.entries(text).filter(([key]) => isTranslation(key)));
}

function withoutTranslations(item: StudioItem): StudioItem {
  return Object.fromEntries(Object.entries(item).filter(([key]) => !isTranslation(key))) as unknown as StudioItem;
}
