/**
 * Two authors at one scene who do whatever comes to their minds, over slow lines that break, and in apps that are closed. The
 * same number leads to the same run: `await playRandomly(backend, 17, 200, pass, 250)`. Each line has a name that nobody else's
 * has, and keeps it when it is corrected: "L5", then "L5 v2".
 */
import { TestBed } from '@angular/core/testing';
import type { TestBackend } from '../../testing/backend';
import { randomOf } from '../../testing/random';
import type { PathItem } from '../editor/shown-path';
import { Graph } from '../item-graph';
import { isSetting, textKey, type StudioItem } from '../records';
import { say, write } from './write-items';
import { twoAuthors, type Pass, type TestAuthor } from './two-authors';

/**
 * Plays one run and then judges it. Each step draws an author and an act from the seeded numbers,
 * logs what that author sees and starts the act without waiting for its end. Meanwhile `gone` and
 * `corrections` record which names may be missing and which text a corrected line was last given.
 * After the last step both lines and apps are brought back, `settle` waits until both authors see
 * the same, and only then are the names in the scene held against that record.
 */
const LONGEST_PAUSE_MS = 1_500;
const MOST_ITEMS = 60;
/**
 * Used with `match`, which finds all names in a text: "L5 v2" gives "L5". With `test`, a global
 * pattern would remember its last place between calls.
 */
const NAME = /L\d+/g;

/**
 * A fork counts by its answers alone: `choose` copies the first answer's text into the fork's own
 * `m`, so counting both would report that name twice.
 */
const textsOf = (item: StudioItem) => (item.spl ? (item.o ?? []) : [item]).map(({ m = '' }) => m);

/** All texts to which the scene leads. */
function reached(items: readonly StudioItem[]): string[] {
  const graph = new Graph(items);
  return [...graph.reachedFrom(items.filter(({ frs }) => frs))].flatMap(textsOf);
}

const namesIn = (texts: readonly string[]) => texts.flatMap(text => text.match(NAME) ?? []);

export async function playRandomly(
  backend: TestBackend,
  seed: number,
  steps: number,
  pass: Pass,
  lineMs: number,
): Promise<{ log: string[]; troubles: string | null }> {
  const random = randomOf(seed);
  const below = (count: number) => Math.floor(random() * count);
  // An empty list gives place 0 and so undefined, which the acts check for. It still uses up one
  // number.
  const oneOf = <T>(list: readonly T[]): T | undefined => list[below(list.length)];
  const { ada, bea, settle } = await twoAuthors(backend, write(say('mara', 'L0')), lineMs, pass);
  const log: string[] = [];
  // New lines and corrections share this count, so no text is made twice. It also leaves gaps:
  // after "L3", a correction may be "L1 v4", and then no line is called L4.
  let count = 0;
  /** Deleted on somebody's screen, or given back to who wrote it. */
  const gone = new Set<string>();
  const corrections = new Map<string, { by: Set<TestAuthor>; last: string }>();

  // Whatever still stands in the field is overwritten here, so its names may be missing at the
  // end.
  const type = (author: TestAuthor, text: string) => {
    for (const name of namesIn([author.desk.inputText()])) gone.add(name);
    author.composing.type(text);
    void author.composing.sendMessage();
  };
  /** What somebody takes away goes with all to which it alone led. */
  const taking = (author: TestAuthor, work: () => unknown) => {
    // Compares this author's own screen before and after. The second look comes without awaiting
    // the work, so it sees just what the call has changed at once.
    const before = namesIn(reached(author.desk.pathway()));
    void work();
    const left = new Set(namesIn(reached(author.desk.pathway())));
    for (const name of before) if (!left.has(name)) gone.add(name);
  };
  const plain = ({ desk }: TestAuthor) => oneOf(desk.path().filter(item => !item.spl && !isSetting(item)));
  const fork = ({ desk }: TestAuthor) => oneOf(desk.path().filter(item => item.spl));

  /** Gives a line its next text. */
  const correcting = (author: TestAuthor, correct: (item: PathItem, text: string) => unknown) => {
    const item = oneOf(author.desk.path().filter(({ m = '' }) => /^L\d+/.test(m)));
    // Takes the bare name, so correcting "L5 v2" gives "L5 v9" and not "L5 v2 v9".
    const [name] = item?.m?.match(NAME) ?? [];
    if (!item || !name) return;
    const text = `${name} v${++count}`;
    const { by } = corrections.get(name) ?? { by: new Set() };
    corrections.set(name, { by: by.add(author), last: text });
    correct(item, text);
  };

  const ACTS: Record<string, (author: TestAuthor) => unknown> = {
    write: author => {
      // What came back may still stand in for a correction.
      for (const name of namesIn([author.desk.inputText()])) gone.add(name);
      author.composing.type('');
      author.composing.resetInput();
      // A full scene still has the field emptied, but gets no new line.
      if (author.desk.pathway().length < MOST_ITEMS) type(author, `L${++count}`);
    },
    correct: author =>
      correcting(author, (item, text) => {
        author.composing.startEditing(item);
        // `type` counts what it finds in the field as gone. Emptying the field first keeps the
        // corrected line's own name out of that.
        author.composing.type('');
        type(author, text);
      }),
    correctAboveComments: author =>
      correcting(author, (item, text) => {
        const { i, m } = item;
        const key = textKey(item);
        return author.desk.change('setText', { id: i, optionId: key, m: text, read: m }, text, `${i}/${key}`);
      }),
    insert: author => {
      const item = oneOf(author.desk.path());
      if (!item || author.desk.pathway().length >= MOST_ITEMS) return;
      author.composing.startInserting(random() < 0.5 ? 'before' : 'after', item);
      type(author, `L${++count}`);
    },
    branch: author => {
      const item = plain(author);
      if (item) void author.composing.convertSingularToDecision(item);
    },
    turn: author => {
      const item = fork(author);
      const answer = item && oneOf(item.o ?? []);
      if (answer) author.desk.show(item.i, answer.i);
    },
    delete: author => {
      const item = plain(author);
      // At least three steps stay on the path, so deleting cannot empty the scene.
      if (item && author.desk.path().length > 3) taking(author, () => author.composing.deleteStep(item));
    },
    unbranch: author => {
      const item = fork(author);
      if (item) taking(author, () => author.composing.convertDecisionToSingular(item));
    },
    join: author => {
      const [from, to] = [author.desk.last(), oneOf(author.desk.pathway())];
      if (!from || !to || from.i === to.i) return;
      void author.links.startNew(from);
      void author.links.finishNew(to);
    },
    part: author => {
      const item = oneOf(author.desk.path().filter(({ linkCanBeBroken }) => linkCanBeBroken));
      if (item) taking(author, () => author.links.break(item));
    },
    cut: ({ line }) => line.cut(),
    restore: ({ line }) => line.restore(),
    leave: author => {
      author.leave();
      author.enter();
    },
    close: author => author.closeApp(),
  };
  const likely = ['write', 'write', 'write', 'write', 'insert', 'insert', 'correct', 'correct', 'restore', 'restore'];
  // Each act is listed once and the likely ones again: of 24 places, `write` has 5, `insert`,
  // `correct` and `restore` have 3 each, and the other ten have one. Adding or moving an act
  // changes what each seed plays.
  const names = [...Object.keys(ACTS), ...likely];

  for (let step = 0; step < steps; step++) {
    const author = random() < 0.5 ? ada : bea;
    const name = oneOf(names)!;
    TestBed.tick();
    author.openApp();
    // An app that was just opened again may not have its scene yet. Then the turn passes without
    // an act or a log entry, though its numbers are drawn.
    if (author.isThere) {
      log.push(`${author === ada ? 'ada' : 'bea'} ${name}: ${author.said().join(', ')}`);
      ACTS[name](author);
    }
    await pass(random() < 0.5 ? 0 : random() * LONGEST_PAUSE_MS);
  }
  for (const author of [ada, bea]) {
    author.line.restore();
    author.openApp();
  }
  await settle();
  // What found no place comes back into the field.
  await pass(1);
  TestBed.tick();

  for (const { desk } of [ada, bea]) for (const name of namesIn([desk.inputText()])) gone.add(name);
  // One screen is enough, as `settle` returns only once both pathways are equal.
  const texts = reached(ada.desk.pathway());
  const found = namesIn(texts);
  const written = Array.from({ length: count + 1 }, (_, n) => `L${n}`);
  // Only names that somebody had on the screen at a logged step can be lost. This leaves out the
  // numbers that went into corrections.
  const said = new Set(log.flatMap(line => line.match(NAME) ?? []));
  const lost = written.filter(name => said.has(name) && !gone.has(name) && !found.includes(name));
  const twice = found.filter((name, place) => found.indexOf(name) !== place);
  // Where both authors corrected a line, the text typed last need not be the one stored last, so
  // only lines with a single corrector are judged.
  const uncorrected = [...corrections]
    .filter(([name, { by }]) => by.size === 1 && !gone.has(name))
    .flatMap(([, { last }]) => (texts.includes(last) ? [] : [last]));
  const troubles = Object.entries({ lost, twice, uncorrected }).filter(([, names]) => names.length);
  if (troubles.length) log.push(`Number ${seed}: ${JSON.stringify(Object.fromEntries(troubles))}`);
  return { log, troubles: troubles.length ? log.at(-1)! : null };
}
