/** An episode as plain text, for who reads it or writes on from it elsewhere. */
import type {
  Branch,
  Condition,
  ContactRef,
  DecisionOption,
  Message,
  Scene,
  SceneInfo,
} from '../../engine/story-format';

export const sceneFile = (sceneId: string) => `scene__${sceneId}__DE.txt`;

/**
 * A missing title or teaser leaves its label with nothing behind it. The empty string at the end
 * sets the scenes apart.
 */
export function writeSummary(scenes: readonly Scene[]): string {
  return linesOf(
    scenes.flatMap(({ info: { i, t = '', d = '', n = [] } }) => [
      `SCENE-ID: ${i}`,
      `SCENE-TITLE: ${t}`,
      `SCENE-TEASER: ${d}`,
      `FULL SCENE FILE: ${sceneFile(i)}`,
      ...n.map(link => `=> next scene is ${link.n}${writeConditions(link)}`),
      '',
    ]),
  );
}

/** Scenes are stored from their last line to their first. */
export function writeScene({ info: { i, t = '', d = '' }, messages }: Scene): string {
  // `toReversed` makes a copy, so the scene that was handed in keeps its order.
  return linesOf([
    ...[`ID: ${i}`, `TITLE: ${t}`, `TEASER: ${d}`, '', 'MESSAGES: ', ''],
    ...messages.toReversed().flatMap(message => [`#${message.i}`, ...writeMessage(message), '']),
  ]);
}

/**
 * A message with `d` is a decision: only its options are written, counted from 1, and its own text
 * is left out.
 */
function writeMessage(message: Message): string[] {
  if (!message.d) return writeSaid(message);
  const options = (message.p ?? []) as readonly DecisionOption[];
  return options.flatMap((option, place) => writeSaid(option, `(Option ${place + 1}) `));
}

function writeSaid({ c, t = '', vars = [], n = [] }: Message | DecisionOption, mark = ''): string[] {
  return [
    `${mark}${speakerOf(c)}: "${t}"`,
    ...vars.map(({ key, val }) => `-> set variable "${key}" to "${val}"`),
    ...n.map(link => `=> go to #${link.n}${writeConditions(link)}`),
  ];
}

/**
 * An empty name counts as none, too, and gives "Unknown".
 */
function speakerOf(contact: ContactRef | undefined): string {
  const name = contact?.n || 'Unknown';
  return name === 'Du' || name === 'You' ? 'Player' : name;
}

/**
 * Begins with a space, so that it can follow the target directly; without conditions it is empty.
 * Only `equ: true` means equal, and a missing one is written as "not equal".
 */
function writeConditions({ conds = [] }: { conds?: readonly Condition[] }): string {
  return conds
    .map(({ key, val, equ }) => ` if variable "${key}" is ${equ === true ? 'equal' : 'not equal'} to "${val}"`)
    .join(' and');
}

/** The scenes in the order in which a reader meets them, each with room for what happens. Nothing without a start. */
export function test_createStoryboardDoc(scenes: readonly SceneInfo[]): string {
  const usedSceneIds = new Set<string>();
  let storyboardString = '';
  const test_addSceneToStoryboard = (scene: SceneInfo | undefined): void => {
    // The id is noted before the targets are followed. Otherwise two scenes that lead to each
    // other would call this without end.
    if (!scene || usedSceneIds.has(scene.i)) return;
    usedSceneIds.add(scene.i);
    const targets = (scene.n ?? []).map(({ n }: Branch) => n).filter(Boolean);
    // Written before its targets, so a scene stands above those it leads to. For `a` to `b` and
    // `c`, all that `b` newly reaches comes before `c`, unless `c` is among it.
    storyboardString += linesOf([`#${scene.i}`, '???', `=> ${targets.map(id => `#${id}`).join(' || ')}`, '']);
    for (const id of targets) test_addSceneToStoryboard(scenes.find(({ i }) => i === id));
  };
  test_addSceneToStoryboard(scenes.find(({ s }) => s));
  return storyboardString;
}

/**
 * Each line ends with a break, also the last one, so pieces can be put together without anything
 * between them.
 */
const linesOf = (lines: readonly string[]) => lines.map(line => `${line}\n`).join('');
