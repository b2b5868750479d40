/**
 * The letters that players write to the support:
 *
 *     npm run letters                                        what waits for an answer
 *     npm run letters -- --after PLAYER                      goes on behind this one
 *     npm run letters -- PLAYER                              the whole conversation
 *     npm run letters -- PLAYER "Here you are!" --tickets 5  answers, if you like with --tickets and --nutrition
 *
 * PLAYER is what stands above each letter, or the beginning of it.
 */
import { parseArgs } from 'node:util';
import type { SupportGift, SupportMessage, SupportThread } from '../../src/account/support/thread.ts';
import type { Query } from '../../src/platform/documents.ts';
import { freshId } from '../../src/platform/documents/values.ts';
import { Refusal } from '../refusal.ts';
import { allByBeginning } from './by-beginning.ts';
import type { MakersCall, MakersTask } from './index.ts';
import { OPTIONS } from './options.js';
import { plain } from './plain.ts';
import { MOST_LETTERS_OF_ONE, readable } from './readable.ts';

const THREADS = ['csupport', 'threads', 'threads'];
/** Where pictures lie, with the embedded backend and in a hosted project. */
const UPLOADED = /^(\/files\/|https:\/\/firebasestorage\.googleapis\.com\/)/;
const CURRENCIES = ['tickets', 'nutrition'] as const;

interface Letter {
  /** The player's. */
  id: string;
  /** When they have last written. */
  at: number;
}

export const letters: MakersTask = async ({ words, data, address }) => {
  const { positionals, values } = parseArgs({ args: words, allowPositionals: true, options: OPTIONS.letters });
  const [player, text = '', ...rest] = positionals;
  if (rest.length) throw new Refusal('invalid-argument', 'Put the answer into quotation marks.');
  const gifts = CURRENCIES.filter(c => values[c] !== undefined).map(c => toGift(c, values[c]!));

  if (player === undefined) {
    const showWaiting = async ({ id }: Letter) => {
      const thread = await data.get<SupportThread>([...THREADS, id]);
      return thread && show(id, thread, address, sinceAnswer(messagesOf(thread)));
    };
    const waiting = await all(data, [['st', '==', 'open']]);
    const page = { one: 'letter', several: 'letters', after: values.after, mostOfOne: MOST_LETTERS_OF_ONE };
    return (await readable(waiting, showWaiting, page)) || 'No letter waits for an answer.';
  }
  const id = await find(player, data);
  if (!text.trim() && !gifts.length) {
    const thread = await data.get<SupportThread>([...THREADS, id]);
    return thread ? show(id, thread, address, messagesOf(thread)) : 'The player has left.';
  }
  await answer(id, text.trim(), gifts, data);
  return 'Sent.';
};

function toGift(c: SupportGift['c'], amount: string): SupportGift {
  const n = Number(amount);
  if (!Number.isSafeInteger(n) || n < 1) throw new Refusal('invalid-argument', `--${c} is a whole number from 1 on.`);
  return { id: freshId(), c, n };
}

/** Whoever has waited longest comes first. */
async function all(data: MakersCall['data'], where?: Query['where']): Promise<Letter[]> {
  const found: Letter[] = [];
  for await (const { id, data: thread } of data.listAll<SupportThread>(THREADS, where))
    found.push({ id, at: Number(thread.lastIn) || 0 });
  return found.sort((one, other) => one.at - other.at);
}

async function find(player: string, data: MakersCall['data']): Promise<string> {
  const found = allByBeginning(await all(data), player);
  if (found.length === 1) return found[0].id;
  throw new Refusal('not-found', found.length ? `Several players begin with ${player}.` : `No letter from ${player}.`);
}

async function answer(uid: string, m: string, gifts: SupportGift[], data: MakersCall['data']): Promise<void> {
  const path = [...THREADS, uid];
  await data.transaction(async transaction => {
    const thread = await transaction.get<SupportThread>(path);
    if (!thread) throw new Refusal('not-found', 'The player has left.');
    const msgs = messagesOf(thread);
    // The player's clock may be ahead, and the answer still belongs below their letter.
    const at = Math.max(Date.now(), ...msgs.map(message => Number(message.at) + 1 || 0));
    const message: SupportMessage = { d: 'out', m, at, ...(gifts.length && { gifts }) };
    transaction.update(path, { msgs: [...msgs, message], up: Date.now(), st: 'answered', unread: true });
  });
}

/** Players can write into their document whatever they like. */
function messagesOf(thread: SupportThread): SupportMessage[] {
  if (!Array.isArray(thread.msgs)) return [];
  return thread.msgs.filter(message => message && typeof message === 'object' && typeof message.at !== 'object');
}

function sinceAnswer(messages: SupportMessage[]): SupportMessage[] {
  return messages.slice(messages.findLastIndex(({ d }) => d === 'out') + 1);
}

function show(id: string, thread: SupportThread, address: string, messages: SupportMessage[]): string {
  const head = `${id}  ${plain(thread.lang)}, ${plain(thread.v)} on ${plain(thread.os)}`;
  return [head, ...messages.map(message => showMessage(message, address))].join('\n');
}

function showMessage({ d, at, m, src, imgs, gifts }: SupportMessage, address: string): string {
  const head = [new Date(at).toLocaleString(), d === 'out' && 'from us', src === 'comment' && 'from a comment'];
  const uploaded = (Array.isArray(imgs) ? imgs : []).map(plain).filter(picture => UPLOADED.test(picture));
  const pictures = uploaded.map(picture => new URL(picture, address).href);
  const given = (Array.isArray(gifts) ? gifts : []).map(
    gift => `${plain(gift?.n)} ${plain(gift?.c)}, ${gift?.rd ? 'taken' : 'not taken yet'}`,
  );
  const lines = [...plain(m).split('\n'), ...pictures, ...given].filter(Boolean);
  return [`  ${head.filter(Boolean).join(', ')}`, ...lines.map(line => `    ${line}`)].join('\n');
}
