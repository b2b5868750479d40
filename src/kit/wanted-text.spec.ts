/**
 * Two authors who write into the same fields, over slow lines that break, and in apps that are closed. `SEED=17 RUNS=1` plays one
 * game alone, and prints it.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { FirerrService } from '../engine/firerr';
import { projectPlace } from '../studio/places';
import type { StudioItem, StudioScene } from '../studio/records';
import { twoAuthors, type TestAuthor } from '../studio/testing/two-authors';
import { choose, say as storySay, write } from '../studio/testing/write-items';
import { TestBackend, testBackend } from '../testing/backend';
import { randomOf } from '../testing/random';
import { DocumentError } from '../platform/documents';
import { Sheets } from './open-sheet';
import type { Save, WantedText } from './wanted-text';

/**
 * These are strings, also where they hold numbers. Without any of them, the seeds 1 to 12 play 80
 * steps each.
 */
const { SEED = '1', RUNS = '12', STEPS = '80' } = process.env;
const LINE_MS = 400;
/**
 * So often the authors hear news and the backend is looked at. A text that comes and goes between
 * two looks is not noticed.
 */
const LOOK_MS = 20;
const LONGEST_PAUSE_MS = 1_500;
/** By then it has arrived, or lies in a tunnel. */
const SETTLED_MS = 5_000;
const OLD = 'Old';

/** A field that an author has open. */
interface Open {
  wanted: WantedText;
  /**
   * What `wanted` has heard last, so that it hears only what is new.
   */
  news: string;
}

/**
 * Where a text lies in the backend, and how an author's app reads and saves it.
 */
interface Place {
  document: readonly string[];
  key: string;
  valueFor(author: TestAuthor): string;
  saveFor(author: TestAuthor): Save;
}

/** A text that was left in its field. */
interface Left {
  author: TestAuthor;
  text: string;
  /** What its author saw there. */
  over: string;
  /**
   * Its place in the list: it tells the order also of texts that were left in the same
   * millisecond.
   */
  at: number;
  since: number;
}

const project = projectPlace('ours');
const [LINE] = write(storySay('mara', OLD));

/** What the sheet with the comments on a line is given. */
function commentsOf({ companions }: TestAuthor, line = LINE) {
  // No sheet opens: the spy catches what it would have been given. `openChat` is not awaited, so
  // it has to reach `open` before it first waits for anything.
  const opened = vi.spyOn(TestBed.inject(Sheets), 'open').mockResolvedValue(undefined);
  void companions.openChat('comment', line);
  return opened.mock.lastCall![1].inputs as {
    said(): string | undefined;
    pushStep(item: StudioItem, read: string): Promise<boolean>;
  };
}

/**
 * Each place is saved through another part of the studio, and all have to keep the same promises
 * to their authors.
 */
const PLACES: Record<string, Place> = {
  title: {
    document: project,
    key: 'n',
    valueFor: author => author.desk.mirror()?.doc.n ?? '',
    saveFor:
      ({ storing }) =>
      (n, read) =>
        storing.storeTexts(project, { n }, { n: read }),
  },
  notes: {
    document: [...project, 'scenes', 'shore'],
    key: 'd',
    valueFor: ({ board }) => board.beneathFields(board.storyboard()[0] as StudioScene).d ?? '',
    saveFor:
      ({ board }) =>
      (d, read) =>
        board.rewrite(board.storyboard()[0] as StudioScene, { d }, read),
  },
  line: {
    document: [...project, 'scenes', 'shore', 'items', LINE.i],
    key: 'm',
    valueFor: author => commentsOf(author).said() ?? '',
    saveFor(author) {
      const { pushStep } = commentsOf(author);
      return (m, read) => pushStep({ ...LINE, m }, read);
    },
  },
};

/**
 * Plays one game: both authors act by chance, then their lines come back and all is left and
 * stored. Troubles are gathered on the way and at the end, so that the log is complete when the
 * test fails.
 */
async function play(backend: TestBackend, seed: number) {
  // All chance comes from here. One draw more or less changes everything that follows it in the
  // game of a seed.
  const random = randomOf(seed);
  const oneOf = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];
  const advance = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  const { ada, bea } = await twoAuthors(backend, [LINE], LINE_MS, advance);
  const authors = [ada, bea];
  for (const { uid } of authors) await backend.write(projectPlace('ours', 'admins', uid).join('/'), { id: uid });
  const nameOf = (author: TestAuthor) => (author === ada ? 'Ada' : 'Bea');
  const log: string[] = [];
  const troubles: string[] = [];
  // The clock is a false one, so a seed logs the same times whenever it is played.
  const begunAt = Date.now();
  const now = () => Date.now() - begunAt;
  const say = (line: string) => log.push(`${now()} ${line}`);

  for (const { document, key } of Object.values(PLACES))
    await backend.write(document.join('/'), { ...backend.read(document.join('/')), [key]: OLD });
  await advance(2 * LINE_MS);
  // By author and place, such as "Adatitle".
  const fields = new Map<string, Open>();
  /** What stood there when an author began, and what they had written last. */
  const typing = new Map<string, { news: string; last?: string }>();
  // The text that each author may still expect to find in the end. Nothing is listed for those who
  // took theirs back or gave way.
  const lasts = new Map<string, string>();
  const lefts: Record<string, Left[]> = Object.fromEntries(Object.keys(PLACES).map(name => [name, []]));
  // What was stored at the last look.
  const stands = Object.fromEntries(Object.keys(PLACES).map(name => [name, OLD]));

  /** The screens hear the news, and we see what is stored. */
  const look = () => {
    TestBed.tick();
    for (const author of authors) {
      for (const [name, place] of Object.entries(PLACES)) {
        const field = fields.get(nameOf(author) + name);
        // A closed field hears nothing, nor does an app that is not there. An empty text is news
        // like any other.
        const value = field && author.isThere ? place.valueFor(author) : undefined;
        if (value === undefined || value === field!.news) continue;
        field!.news = value;
        field!.wanted.hear(value);
      }
    }
    for (const [name, { document, key }] of Object.entries(PLACES)) {
      const text = String(backend.read(document.join('/'))?.[key] ?? '');
      if (text === stands[name]) continue;
      // The same text may have been left several times; the latest time counts. A text that nobody
      // has left, as `OLD` at first, gives no verdict.
      const [left, before] = [text, stands[name]].map(known => lefts[name].findLast(one => one.text === known));
      say(`${name}: ${stands[name]} -> ${text}`);
      // Whoever has written the other text, too, knows it.
      const isKnown = (before: string) =>
        lefts[name].some(one => one.author === left?.author && [one.text, one.over].includes(before));
      // An older text may replace a newer one only if its author knew that. Ada leaves Ada1 and
      // then Bea leaves Bea2: if Bea2 gives way to Ada1, that is a trouble, unless Ada has left
      // some text over Bea2, or has written Bea2 herself.
      if (left && before && left.at < before.at && !isKnown(before.text))
        troubles.push(`${text} has replaced ${before.text}`);
      stands[name] = text;
    }
  };
  // Goes on in whole looks: 50 ms become three of them, or 60 ms.
  const pass = async (ms: number) => {
    for (let passed = 0; passed < ms; passed += LOOK_MS) {
      await advance(LOOK_MS);
      look();
    }
  };

  // Opens a field only if it is not open yet. The order counts: without `save` nothing is sent,
  // and what was heard is what a waiting text is compared with.
  const open = (author: TestAuthor, name: string): Open => {
    const key = nameOf(author) + name;
    const { document, key: field, valueFor, saveFor } = PLACES[name];
    const wanted = author.wanted.at([...document, field].join('/'));
    const news = valueFor(author);
    if (!fields.has(key)) {
      fields.set(key, { wanted, news });
      wanted.save = saveFor(author);
      wanted.hear(news);
      void wanted.store();
    }
    return fields.get(key)!;
  };
  // Only the first text since the field was last left is noted. Whoever had Ada3 and types Ada4
  // and Ada5 gets back to Ada3 with `undo`. So this has to run before `lasts` is set.
  const begin = (author: TestAuthor, name: string) => {
    const key = nameOf(author) + name;
    if (!typing.has(key)) typing.set(key, { news: open(author, name).news, last: lasts.get(key) });
  };
  /** Also whoever closes the app has done so. */
  const note = (author: TestAuthor, name: string, isClosing = false) => {
    const { wanted, news } = open(author, name);
    const begun = typing.get(nameOf(author) + name);
    // Where nothing was typed, nothing is left.
    if (!typing.delete(nameOf(author) + name)) return;
    const text = wanted.text();
    // An app that closes keeps what stood there when the typing began. Whoever leaves a field in
    // an open app has seen what the others wrote meanwhile.
    const over = isClosing ? begun!.news : (wanted.theirs() ?? news);
    // An earlier text of the same author may still be on its way, and then going back to what
    // stands there is a change, too. After Ada7 was left at 3000, typing the old text and leaving
    // it at 5000 still counts, but at 9000 it does not.
    const isSettled = now() - (lefts[name].findLast(one => one.author === author)?.since ?? 0) > SETTLED_MS;
    // Whoever has changed nothing has no say.
    if (text === over && isSettled) lasts.delete(nameOf(author) + name);
    lefts[name].push({ author, text, over, at: lefts[name].length, since: now() });
    say(`${nameOf(author)} leaves ${text} in ${name} over ${over}`);
  };
  // Noted first: once the field is left, `theirs` no longer tells what stood beside the text.
  const leave = (author: TestAuthor, name: string) => {
    note(author, name);
    open(author, name).wanted.leave();
  };
  // Both authors count on together, as in Ada1, Bea2, Ada3, so no new text is like another one.
  let count = 0;
  const ACTS: Record<string, (author: TestAuthor, name: string) => unknown> = {
    type(author, name) {
      const text = `${nameOf(author)}${++count}`;
      open(author, name).wanted.type(text);
      begin(author, name);
      lasts.set(nameOf(author) + name, text);
      say(`${nameOf(author)} types ${text} in ${name}`);
    },
    // Types just what the author sees, which is to change nothing unless an earlier text is still
    // under way.
    typeOldAgain(author, name) {
      const { wanted, news } = open(author, name);
      wanted.type(news);
      begin(author, name);
      lasts.set(nameOf(author) + name, news);
      say(`${nameOf(author)} types ${news} again in ${name}`);
    },
    // Brings back one of the author's last three texts, so that equal texts of different age meet.
    typeEarlier(author, name) {
      const own = lefts[name].filter(one => one.author === author);
      if (!own.length) return;
      const { text } = oneOf(own.slice(-3));
      open(author, name).wanted.type(text);
      begin(author, name);
      lasts.set(nameOf(author) + name, text);
      say(`${nameOf(author)} types ${text} anew in ${name}`);
    },
    leave,
    undo(author, name) {
      const key = nameOf(author) + name;
      const begun = typing.get(key);
      if (!begun) return;
      open(author, name).wanted.undo();
      typing.delete(key);
      // Before this typing there may have been no text that counts.
      if (begun.last === undefined) lasts.delete(key);
      else lasts.set(key, begun.last);
    },
    // Whoever takes the others' text gives up their own, and the end must not ask for it.
    takeTheirs(author, name) {
      const { wanted } = open(author, name);
      if (wanted.theirs() === null) return;
      wanted.takeTheirs();
      typing.delete(nameOf(author) + name);
      lasts.delete(nameOf(author) + name);
    },
    // Only the field goes. What was left in it goes on its way, and the next `open` hears the news
    // afresh.
    close(author, name) {
      leave(author, name);
      fields.delete(nameOf(author) + name);
    },
    cut: ({ line }) => line.cut(),
    restore: ({ line }) => line.restore(),
    // Nothing is left properly here: what was being typed has only been kept on the phone. The
    // fields are dropped, so that `open` asks the app that is opened next for new ones.
    closeApp(author) {
      for (const place of Object.keys(PLACES)) note(author, place, true);
      author.closeApp();
      for (const place of Object.keys(PLACES)) fields.delete(nameOf(author) + place);
    },
  };
  // Ten acts and seven repeats make 17: typing comes up 3 times in 17, leaving 4 times, and a line
  // is restored three times as often as it is cut.
  const acts = [...Object.keys(ACTS), 'type', 'type', 'leave', 'leave', 'leave', 'restore', 'restore'];

  for (let step = 0; step < Number(STEPS); step++) {
    const [author, act, name] = [oneOf(authors), oneOf(acts), oneOf(Object.keys(PLACES))];
    // Whoever had closed the app opens it again with their next turn. Until it is there, a turn
    // only lets time pass.
    author.openApp();
    if (author.isThere) {
      if (!['type', 'typeOldAgain', 'leave'].includes(act)) say(`${nameOf(author)} ${act} ${name}`);
      ACTS[act](author, name);
    }
    // Four times in ten the next act follows at once, while texts are still on their way.
    await pass(random() < 0.4 ? LOOK_MS : random() * LONGEST_PAUSE_MS);
  }
  for (const author of authors) {
    author.line.restore();
    author.openApp();
  }
  // First the news arrive, so that both leave their fields with the others' texts before their
  // eyes. Then what they have left gets time to be stored.
  await pass(5_000);
  for (const author of authors) for (const name of Object.keys(PLACES)) leave(author, name);
  await pass(10_000);

  for (const author of authors) {
    for (const name of Object.keys(PLACES)) {
      const last = lasts.get(nameOf(author) + name);
      const { wanted } = open(author, name);
      const shown = wanted.text();
      // By somebody who had it before their eyes, or had written it themselves.
      const isReplaced = lefts[name].some(
        ({ author: other, text, over }) => other !== author && [text, over].includes(last ?? ''),
      );
      say(`${nameOf(author)} sees ${shown} in ${name}, last wrote ${last}, and ${stands[name]} is stored`);
      // Ada's last text is Ada7, but Bea9 is shown and stored. That is right if Bea left Bea9 over
      // Ada7, and a trouble if she left it over Old and never met Ada7.
      if (last !== undefined && ![shown, stands[name]].includes(last) && !isReplaced)
        troubles.push(`${last} of ${nameOf(author)} is gone from ${name}`);
      // A field may show another text than the stored one only if it offers the stored one beside
      // it.
      if (shown !== stands[name] && wanted.theirs() !== stands[name])
        troubles.push(`${nameOf(author)} takes ${shown} for stored`);
    }
  }
  return { log, troubles };
}

// Each game has its own seed, counted up from the first: `SEED=17 RUNS=3` plays 17, 18 and 19.
it.each(Array.from({ length: Number(RUNS) }, (_, place) => Number(SEED) + place))(
  'what two authors write last is stored, or stands in their fields (number %i)',
  async seed => {
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(FirerrService.prototype, 'error').mockReturnValue();
    const backend = testBackend();
    // Whatever the game waits for runs on this clock, so minutes pass in moments. The real one
    // comes back also when a game breaks off.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    const { log, troubles } = await play(backend, seed).finally(() => vi.useRealTimers());
    if (RUNS === '1') console.log(log.join('\n'));
    expect(troubles).toEqual([]);
  },
  60_000,
);

it('changes each answer of a decision, also to the word that waits for the other one since the app was closed', async () => {
  const backend = testBackend();
  const [decision] = write(choose(['Go', 'Go'], ['Stay', 'Stay']));
  const { bea, settle } = await twoAuthors(backend, [decision]);
  // Until this is restored, whatever the line tries to store fails as it would without a
  // connection.
  const inTunnel = vi.spyOn(bea.line, 'transaction').mockRejectedValue(new DocumentError('unavailable'));
  for (const { i, m } of decision.o!) {
    await expect.poll(() => bea.isThere).toBe(true);
    // Makes this answer the one that her path begins with.
    bea.desk.show(decision.i, i);
    const [answer] = bea.desk.path();
    // Both answers get the same word, so the changes that wait differ only in where they belong.
    void commentsOf(bea, answer).pushStep({ ...answer, m: 'Run' }, m!);
    bea.closeApp();
    bea.openApp();
  }
  inTunnel.mockRestore();
  await settle();
  expect(bea.desk.pathway()).toMatchObject([{ o: [{ m: 'Run' }, { m: 'Run' }] }]);
});

it('stores the last text that was written, also where it is the same as an earlier one that still waits', async () => {
  const backend = testBackend();
  const { bea, settle } = await twoAuthors(backend, [LINE]);
  const inTunnel = vi.spyOn(bea.line, 'transaction').mockRejectedValue(new DocumentError('unavailable'));
  const write = (m: string, read: string) => void commentsOf(bea).pushStep({ ...LINE, m }, read);
  write('One', OLD);
  // She replaces her own text, which is not stored yet either.
  write('Two', 'One');
  bea.closeApp();
  bea.openApp();
  await expect.poll(() => bea.isThere && bea.desk.path()[0].m).toBe('Two');
  // The third text equals the first but comes after the second. Were waiting texts told apart by
  // their words alone, "Two" would be the one to stay.
  write('One', 'Two');
  inTunnel.mockRestore();
  await settle();
  expect(bea.desk.pathway()).toMatchObject([{ m: 'One' }]);
});

it.each([
  ['notes', 'Rain'],
  ['line', 'Rain'],
  ['title', 'Ours'],
])(
  'gives back no text from a closed app where others have replaced it since it stood there: %s, %s',
  async (name, text) => {
    const backend = testBackend();
    const { bea, settle } = await twoAuthors(backend, [LINE]);
    const { document, key, valueFor, saveFor } = PLACES[name];
    // As a screen does it: first the way to save, then what stands there.
    const open = () => {
      const wanted = bea.wanted.at([...document, key].join('/'));
      wanted.save = saveFor(bea);
      wanted.hear(valueFor(bea));
      return wanted;
    };
    bea.line.cut();
    const first = open();
    first.type(text);
    first.leave();
    bea.closeApp();
    bea.openApp();
    await settle();
    const place = document.join('/');
    // Authors read a line in German.
    await backend.write(place, { ...backend.read(place), [key]: 'Snow', m_DE: 'Snow' });
    // The field is opened only once her app has heard what the others wrote.
    await expect.poll(() => valueFor(bea), { timeout: 5_000 }).toBe('Snow');
    const wanted = open();
    // What the phone still keeps comes a moment later.
    await new Promise(resolve => setTimeout(resolve, 50));
    // The field shows the others' text as the stored one, with none of her own that it would have
    // to stand beside.
    expect([wanted.text(), wanted.theirs()]).toEqual(['Snow', null]);
  },
);
