/** Exchanges the texts of a scene for those of another language, wherever the player stands in it. */
import { answer, asAuthored, say, TICKETS } from './played-messages';
import { DecisionOption, GenderedText, Message, Scene } from './story-format';

const TEXTS = ['t', 't_f', 't_m', 't_t'] satisfies (keyof GenderedText)[];

/** What the other version lacks stays as it is. `tickets` is the player's balance, which some lines tell. */
export function translateScene(scene: Scene, translated: Scene, tickets: number): void {
  take(scene.info, translated.info, ['t', 'd']);
  const others = new Map(translated.messages.map(message => [message.i, message]));
  for (const message of scene.messages) {
    const other = others.get(message.i);
    if (!other || !!other.d !== !!message.d) continue;
    // The chat fills the placeholders anew.
    delete message.originalText;
    if (message.d) translateDecision(message, other.p as DecisionOption[]);
    else translateLine(message, other, tickets);
  }
}

/** Whether two versions of a scene say the same, wherever the player stands in them. */
export function saysTheSame(one: Scene, other: Scene): boolean {
  return wordsOf(one) === wordsOf(other);
}

/** Takes the keys as the other record has them, or has them not. */
export function take<T extends object>(record: T, other: T, keys: readonly (keyof T)[]): void {
  for (const key of keys) {
    if (other[key] === undefined) delete record[key];
    else record[key] = other[key];
  }
}

/** The chat may have put the lines into another order. */
function wordsOf({ messages }: Scene): string {
  const textsOf = (text: GenderedText) => TEXTS.map(key => text[key] ?? '');
  const lines = messages.map(asAuthored).map(message => {
    const options = message.d ? (message.p as DecisionOption[]) : [];
    return JSON.stringify([message.i, textsOf(message), options.map(textsOf)]);
  });
  return lines.sort().join();
}

function translateDecision(message: Message, options: DecisionOption[]): void {
  message.p = options;
  const chosen = message.used && options[message.posI!];
  if (chosen) answer(message, chosen, message.posI!, message.at!);
}

function translateLine(message: Message, other: Message, tickets: number): void {
  take(message, other, ['stg', 'sta', 'g', 'c']);
  const { authored = {} } = message;
  if ('t' in authored && !String(authored['t']).includes(TICKETS)) {
    // What an effect has changed comes back only when the scene starts again.
    for (const key of TEXTS) authored[key] = other[key] ?? null;
    return;
  }
  for (const key of TEXTS) delete authored[key];
  take(message, other, TEXTS);
  if (message.sent) say(message, message.at!, !!message.read, tickets);
}
