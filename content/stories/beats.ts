/** How a scene stands in the list of its feed, before it is opened. */
import type { AnyLanguage } from '../catalogue/text.ts';
import { isContact, MEDIA_PROPERTIES, type Message } from './lines.ts';
import { ScriptError, readTests, readText, type Block, type Line, type Property, type SceneScript } from './script.ts';

/** A scene in one language. */
export interface Scene {
  readonly info: Message;
  readonly messages: Message[];
}

export interface Beat extends Message {
  readonly i: string;
  readonly prog: number;
}

/** Fills two lines of a row in the feed's list. */
const LONGEST_TEASER = 90;

export function isDraft({ header }: SceneScript): boolean {
  return header.some(({ name }) => name === 'draft');
}

/** `feed` is the document under which the feed's beats lie. */
export function beatOf(
  scene: SceneScript,
  { info, messages }: Scene,
  language: AnyLanguage,
  project: string,
  feed: string,
): Beat {
  const valueOf = (name: string) => scene.header.find(property => property.name === name)?.value;
  const draft = isDraft(scene);
  const prog = draft ? 1 : Number(valueOf('beat'));
  if (!draft && !(prog > 0 && prog % 100 === 0)) {
    throw new ScriptError(scene.at, '"beat" must be a number in hundreds');
  }
  const person = info.sc as Message;
  const group = valueOf('group');
  const looks = Object.fromEntries(['hck', 'stt', 'srv'].filter(key => info[key]).map(key => [key, true]));
  return {
    i: scene.id,
    prog,
    nr: Math.floor(prog / 100),
    t: info.t,
    prj: project,
    scn: scene.id,
    ...(draft ? {} : { cid: person.i }),
    n: person.n,
    pic: person.im,
    txt: teaserOf(scene, language),
    msgs: linesBeforeChoice(messages),
    feed,
    // A draft has no contact id and never holds: so it stands in the list, and not in the story's way.
    conds: draft ? [{ k: 'sys_draft', v: true }] : readConditions(scene.header),
    ...(group ? { alt: true, altId: group } : {}),
    ...looks,
  };
}

/** One "when" is a list; of several, any may hold. */
function readConditions(header: readonly Property[]): unknown {
  const lists = header
    .filter(property => property.name === 'when')
    .map(({ at, value }) =>
      readTests(at, value).map(({ key, val, equ }) => {
        if (val !== 'true') throw new ScriptError(at, 'a beat can only ask whether something is set');
        return { k: key, v: equ };
      }),
    );
  if (lists.length < 2) return lists[0] ?? [];
  return { any: Object.fromEntries(lists.map((list, n) => [String(n + 1), list])) };
}

/** So many messages wait until the player is asked; what nobody says is none. */
function linesBeforeChoice(messages: readonly Message[]): number {
  let lines = 0;
  let message = messages.find(candidate => candidate.s);
  while (message && !message.d) {
    if (message.c) lines += 1;
    const [link] = message.n as { n: string }[];
    message = messages.find(candidate => candidate.i === link.n);
  }
  return lines;
}

/**
 * What somebody says first, and what every reader will find: no answer to a choice, no line of one path only. Where it is
 * the player who writes first, the narrator speaks for the chat.
 */
function teaserOf({ steps }: SceneScript, language: AnyLanguage): string {
  const textsOf = (part: Block, isMeant: (line: Line) => boolean) =>
    part.flatMap(step => (step.kind === 'line' && isMeant(step) ? [readText(step.at, step.text)[language]] : []));
  const choice = steps.findIndex(({ kind }) => kind === 'choice');
  const opening = choice < 0 ? steps : steps.slice(0, choice);
  const [first, second] = textsOf(opening, isSaid);
  if (!first) return textsOf(opening, isTold)[0] ?? textsOf(steps, isSaid)[0] ?? '';
  const both = [first, second].join(' · ');
  return second && both.length <= LONGEST_TEASER ? both : first;
}

const isSaid = ({ speaker, properties }: Line) => isContact(speaker) && !properties.some(isSent);
const isTold = ({ speaker }: Line) => speaker === 'narrator' || speaker === 'system';

/** A picture and the like, beside which the text only stands. */
function isSent({ name }: Property): boolean {
  return name === 'forwarded' || Object.values<readonly string[]>(MEDIA_PROPERTIES).some(names => names.includes(name));
}
