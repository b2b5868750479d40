/**
 * Reads a scene from a text of named nodes:
 *
 *     **NODE: START**
 *     Mara: Is anybody there?
 *     -> DOOR
 *
 *     **NODE: DOOR**
 *     TYPE: CHOICE
 *     * Player: "Open it" -> INSIDE
 *     * Player: "Go home"
 */
import type { StudioContact, StudioItem, StudioOption } from '../../records';
import { isPlayer, playerOf } from './dialogue';

const START = 'START';
const NODE = '**NODE:';
const ARROW = '->';
const CHOICE = 'TYPE: CHOICE';
const ANSWER = '* Player:';

export interface SceneFile {
  items: StudioItem[];
  nodeCount: number;
  /** Names of nodes that something leads to, and that say nothing. */
  missing: string[];
}

interface Surroundings {
  ath: string;
  contacts: readonly StudioContact[];
  now: () => number;
}

/** Nothing, where the text has no start. */
export function readSceneFile(text: string, { ath, contacts, now }: Surroundings): SceneFile | null {
  const nodes = readNodes(text);
  const start = nodes.get(START);
  if (!start) return null;

  let made = 0;
  const newId = () => `imp_${now()}_${made++}`;
  const links: { from: StudioItem | StudioOption; to: string }[] = [];
  const leadTo = (from: StudioItem | StudioOption | undefined, to: string | undefined) => {
    if (from && to) links.push({ from, to });
  };

  const player = getContactId('Player', contacts);
  const readChoice = (lines: readonly string[]): StudioItem[] => {
    const item = { i: newId(), t: 'decision', m: 'Make a choice', c: 'narrator', ath, d: now(), spl: true };
    const o = lines
      .filter(line => line.startsWith(ANSWER))
      .map(line => {
        const [answer, to] = line.slice(ANSWER.length).split(ARROW);
        const m = answer.trim().replace(/^"/, '').replace(/"$/, '');
        const option = { i: newId(), m, n: 'end', c: player, n_name: 'Player', v: 'false' as const };
        leadTo(option, to?.trim());
        return option;
      });
    // Nobody could go on from a choice without an answer. Each author sees the first one until they choose another.
    return o.length ? [{ ...item, o, chs: o[0].i }] : [];
  };

  const readChain = (lines: readonly string[]): StudioItem[] => {
    const chain: StudioItem[] = [];
    for (const line of lines) {
      const colon = line.indexOf(':');
      if (line.startsWith(ARROW)) {
        leadTo(chain.at(-1), line.slice(ARROW.length).trim());
      } else if (colon >= 0 && !line.startsWith('TYPE:')) {
        const c = getContactId(line.slice(0, colon).trim(), contacts);
        const item = { i: newId(), t: 'text', m: line.slice(colon + 1).trim(), c, ath, d: now(), n: 'end' };
        const before = chain.at(-1);
        if (before) before.n = item.i;
        chain.push(item);
      }
    }
    return chain;
  };

  const entries = new Map<string, string>();
  const items = [...new Map([[START, start], ...nodes])].flatMap(([name, lines]) => {
    const found = lines.some(line => line.startsWith(CHOICE)) ? readChoice(lines) : readChain(lines);
    if (found.length) entries.set(name, found[0].i);
    if (found.length && name === START) found[0].frs = true;
    return found;
  });
  for (const { from, to } of links) from.n = entries.get(to) ?? 'end';
  return { items, nodeCount: nodes.size, missing: links.map(({ to }) => to).filter(to => !entries.has(to)) };
}

function getContactId(name: string, contacts: readonly StudioContact[]): string {
  if (!name) return 'narrator';
  if (isPlayer(name)) return playerOf(contacts)?.id ?? 'player';
  const plain = name.toLowerCase();
  return contacts.find(({ n }) => n?.toLowerCase() === plain)?.id ?? plain.replace(/\s/g, '_');
}

/** A name that comes again begins its node anew. */
function readNodes(text: string): Map<string, string[]> {
  const nodes = new Map<string, string[]>();
  let open: string[] | undefined;
  for (const line of text.split('\n').map(written => written.trim())) {
    if (!line || line.startsWith('#')) continue;
    if (line.startsWith(NODE)) nodes.set(line.slice(NODE.length).replace('**', '').trim(), (open = []));
    else open?.push(line);
  }
  return nodes;
}
