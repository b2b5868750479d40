/**
 * All that authors do to the items of a scene, by name. Co-authors may have been quicker, so each looks up in the draft what it
 * changes, and brings along in its details what its author chose. It answers false where it finds no place, and `OVERTAKEN`
 * where they have written there.
 */
import type { Draft } from '../draft';
import { OVERTAKEN } from '../operations';
import { isSetting, textKey, type StudioCard, type StudioItem, type StudioOption } from '../records';
import type { IdSource, Works } from '../shared-steps';
import { branched, craftItem, unbranched, type NewItem } from './new-items';
import { openEnd, PLACEHOLDERS } from './shown-path';

export interface NewLine extends Pick<NewItem, 'kind' | 'text' | 'ath' | 'c'> {
  /** In a contest the player decides for who says it: so it becomes an answer. */
  isDriven: boolean;
}

export interface NewAnswer {
  /** Of the decision. */
  id: string;
  optionId?: string;
  line: NewLine;
  /** In an entry to a contest, all answers are said by the same contact. */
  isEntry: boolean;
}

type SceneDraft = Draft<StudioItem>;

const SECOND_ANSWER = 'Option 2';
const EMPTY_ANSWER = { m: SECOND_ANSWER, n: 'end', sugg: false };

const WORKS = {
  /** Behind the last line. */
  add(draft, { last, line }: { last?: string; line: NewLine }, ids) {
    // Somebody else may have begun the scene.
    const behind = last ?? draft.all.find(({ frs }) => frs)?.i;
    return behind ? draft.putBehind(behind, n => craft(line, { n }, ids)) : draft.put(craft(line, { frs: true }, ids));
  },

  insertBehind: (draft, { id, line }: { id: string; line: NewLine }, ids) =>
    draft.putBehind(id, n => craft(line, { n }, ids)),

  insertBefore(draft, { id, line }: { id: string; line: NewLine }, ids) {
    const at = draft.find(id);
    if (!at) return false;
    const frs = !!at.frs;
    const item = craft(line, { n: id, frs }, ids);
    // Other answers still lead to where they did.
    for (const other of draft.all) if (draft.nextOf(other) === id) draft.lead(other.i, item.i);
    if (frs) draft.put({ ...draft.find(id)!, frs: false });
    draft.put(item);
    return true;
  },

  /** Where a co-author has filled the answer meanwhile, the text becomes the next line. */
  answer(draft, { id, optionId, line, isEntry }: NewAnswer, ids) {
    const decision = draft.find(id);
    const answer = decision?.o?.find(({ i }) => i === optionId);
    if (!decision || !answer) return false;
    const m = line.text;
    const c = isEntry ? decision.o?.find(({ i }) => i !== answer.i)?.c : line.c;
    if (answer.m === m && answer.c === c) return true;
    if (!isFree(answer)) return draft.putBehind(id, n => craft(line, { n }, ids));
    draft.changeOption(decision, answer.i, { m, c });
    return true;
  },

  /** Only what its author has read is corrected, and nothing that a co-author has written in its place. */
  correct(draft, { id, before, text, c }: { id: string; before?: string; text: string; c: string }) {
    const item = draft.find(id);
    const isMeant = (said?: { m?: string }) => !!said && (said.m === before || said.m === text);
    if (!item) return false;
    const said = item.spl ? [draft.optionOf(item), ...(item.o ?? [])].find(isMeant) : isMeant(item) && item;
    if (!said) return OVERTAKEN;
    if (item.spl) return draft.changeOption(item, said.i, { m: text, c });
    return draft.put({ ...item, m: text, c });
  },

  remove: (draft, { id }: { id: string }) => remove(draft, id),

  /** Each line as it now stands becomes a decision, unless a co-author has made it one. */
  fork(draft, { ids, second, showsSecond }: { ids: readonly string[]; second?: string; showsSecond?: boolean }) {
    for (const id of ids) {
      const item = draft.find(id);
      const answers = answerIds(id).values();
      if (item && !item.spl && !isSetting(item))
        draft.put(branched(item, { next: () => answers.next().value! }, second, showsSecond));
    }
  },

  /** One message again: the way that is not shown stays. */
  unfork(draft, { id }: { id: string }) {
    const decision = draft.find(id);
    const shown = decision && draft.optionOf(decision);
    const other = decision?.o?.find(({ i }) => i !== shown?.i);
    if (!decision || !other) return;
    draft.put(unbranched(decision, { ...other, c: shown?.c ?? other.c }));
    // An answer that nobody has written is no message.
    if (isFree(other)) remove(draft, id);
  },

  join: (draft, { from, optionId, to }: { from: string; optionId?: string; to: string }) =>
    void draft.join(from, to, optionId),

  part: (draft, { id }: { id: string }) => draft.lead(id, 'end'),

  /** The open answer that is shown goes on where another one does. */
  goOnAlike(draft, { id }: { id: string }) {
    const item = draft.find(id);
    const shown = item?.spl ? draft.optionOf(item) : undefined;
    if (!item || !shown || !openEnd(shown.n)) return;
    const other = item.o?.findLast(({ i, n }) => i !== shown.i && !openEnd(n));
    if (other?.n) draft.changeOption(item, shown.i, { n: other.n });
  },

  /** What a co-author changes in it stays. */
  set(draft, { id, fields }: { id: string; fields: Partial<StudioItem> }) {
    const item = draft.find(id);
    if (item) draft.put({ ...item, ...fields });
  },

  /** Of its card, only what its author has changed. */
  setCard(draft, { id, card, shown }: { id: string; card: StudioCard; shown?: StudioCard }) {
    const item = draft.find(id);
    if (!item) return;
    const changed = Object.entries(card).filter(([key, text]) => text !== (shown?.[key as keyof StudioCard] ?? ''));
    draft.put({ ...item, cdi: { ...card, ...item.cdi, ...Object.fromEntries(changed) } });
  },

  setLine(draft, { id, fields }: { id: string; fields: Partial<StudioItem> }) {
    const item = draft.find(id);
    if (item && !item.spl) draft.put({ ...item, ...fields });
  },

  /** Of a fork, the given answer gets it. What a co-author has written there since its author read it stays. */
  setText(draft, { id, optionId = 'm', m, read }: { id: string; optionId?: string; m: string; read?: string }) {
    const item = draft.find(id);
    const said = saidIn(item, optionId);
    if (!item || !said) return false;
    // The field of an answer that has gone shows nothing any more.
    const isFieldThere = textKey({ ...item, chs: optionId }) === optionId;
    if (read !== undefined && ![read, m].includes(said.m ?? '')) return isFieldThere && OVERTAKEN;
    if (item.spl) return draft.changeOption(item, said.i, { m });
    return draft.put({ ...item, m });
  },

  setSpeaker(draft, { id, c, more }: { id: string; c: string; more: Partial<StudioItem> }) {
    const item = draft.find(id);
    if (!item) return;
    if (!item.spl) return draft.put({ ...item, ...more, c });
    draft.put({ ...item, ...more });
    draft.changeOption(draft.find(id)!, draft.optionOf(item)?.i, { c });
  },

  /** One chain behind a line. Whatever the player says can then be answered in two ways. */
  append(draft, { last, said, ath }: { last?: string; said: readonly Said[]; ath: string }, ids) {
    const [first, ...others] = said;
    const held = draft.find(last);
    const answer = held?.spl ? draft.optionOf(held) : undefined;
    const fills = !!answer && isFree(answer);
    if (fills) draft.changeOption(held!, answer.i, { ...first });
    let behind = last;
    for (const { c, m } of fills ? others : said) {
      const make = (n?: string) => {
        const item = craftItem({ kind: 'text', text: m, ath, c, frs: !behind, n }, ids);
        behind = item.i;
        return item;
      };
      if (!behind) draft.put(make());
      else if (!draft.putBehind(behind, make)) return false;
    }
    if (!said.some(({ c }) => c === 'user')) return true;
    for (const item of draft.all) {
      if (item.c === 'user' && !item.spl && !isSetting(item)) draft.put(branched(item, ids, undefined, false));
    }
    return true;
  },

  /** The open ends lead to what is pasted. */
  paste(draft, { items }: { items: readonly StudioItem[] }) {
    const ids = new Set(items.map(({ i }) => i));
    const held = draft.all.filter(({ i }) => !ids.has(i));
    const hasStart = held.some(({ frs }) => frs);
    const start = items.find(({ frs }) => frs);
    if (hasStart && start) for (const { i, spl, n } of held) if (!spl && n === 'end') draft.lead(i, start.i);
    for (const item of items) draft.put({ ...item, frs: !hasStart && !!item.frs });
  },

  put: (draft, { item }: { item: StudioItem }) => draft.put(item),

  /** No text begins with an empty line. */
  trim(draft, _details: object) {
    for (const item of draft.all) if (item.m?.startsWith('\n')) draft.put({ ...item, m: item.m.slice(1) });
  },

  /** The focused line, and further ones or single answers of them. */
  accept(draft, { id, others }: { id: string; others: readonly Suggested[] }) {
    const focused = draft.find(id);
    if (!focused) return;
    const o = focused.o?.map(option => ({ ...option, sugg: false }));
    draft.put({ ...focused, sugg: false, ...(o && { o }) });
    for (const other of others) {
      const held = draft.find(other.id);
      if (held && other.optionId) draft.changeOption(held, other.optionId, { sugg: false });
      else if (held) draft.put({ ...held, sugg: false });
    }
  },

  /** Lines go, and single answers wait for a text again. */
  discard(draft, { suggested }: { suggested: readonly Suggested[] }) {
    for (const { id, optionId } of suggested) {
      const held = draft.find(id);
      if (!optionId) remove(draft, id);
      else if (held) draft.changeOption(held, optionId, EMPTY_ANSWER);
    }
  },
} satisfies Works<StudioItem>;

export const SCENE_WORKS = {
  ...WORKS,
  /** Any of these, in an entry to a contest. */
  inEntry(draft: SceneDraft, { work, details }: { work: SceneWork; details: unknown }, ids: IdSource) {
    const hasPlace: unknown = WORKS[work](draft, details as never, ids);
    for (const item of draft.changes.put) draft.put({ ...item, presm: true });
    return hasPlace;
  },
};

export type SceneWork = keyof typeof WORKS;
export type DetailsOf<K extends SceneWork> = Parameters<(typeof WORKS)[K]>[1];

export interface Said {
  c: string;
  m: string;
}

export interface Suggested {
  id: string;
  /** Of a decision, one answer alone. */
  optionId?: string;
}

/** Where two authors fork the same line, they mean the same answers. */
export const answerIds = (id: string) => [`${id}1`, `${id}2`];

/** What was one line is the first answer of what a co-author has made of it. */
export const saidIn = (item: StudioItem | undefined, optionId?: string): StudioItem | StudioOption | undefined =>
  item?.spl ? (item.o?.find(({ i }) => i === optionId) ?? item.o?.[0]) : item;

const isFree = ({ m = '' }: StudioOption) => PLACEHOLDERS.includes(m);

function craft({ isDriven, ...line }: NewLine, place: Pick<NewItem, 'frs' | 'n'>, ids: IdSource): StudioItem {
  const item = craftItem({ ...line, ...place }, ids);
  return isDriven ? branched(item, ids, SECOND_ANSWER, false) : item;
}

/** What led to it leads to what follows. */
function remove(draft: SceneDraft, id: string): void {
  const item = draft.find(id);
  if (!item) return;
  const next = draft.nextOf(item);
  const following = draft.find(next);
  if (item.frs && following) draft.put({ ...following, frs: true });
  draft.redirect(id, next === id ? 'end' : next);
  draft.drop(id);
}
