/**
 * Two authors at one scene, each with a phone, a line and the whole studio of their own:
 *
 *     const { ada, bea } = await twoAuthors(await open(), write(say('mara', 'Hm')));
 *     ada.line.cut();
 */
import { createEnvironmentInjector, EnvironmentInjector, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { UnsentWords } from '../../kit/unsent-words';
import { WantedTexts } from '../../kit/wanted-text';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { Files } from '../../platform/files';
import { Functions } from '../../platform/functions';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { Overlays } from '../../platform/overlays';
import type { Player, TestBackend } from '../../testing/backend';
import { SlowLine } from '../../testing/slow-line';
import { BranchLinks } from '../editor/branch-links';
import { Composing } from '../editor/composing';
import { EditorDesk } from '../editor/desk';
import { LiveScene } from '../editor/live-scene';
import { Companions } from '../editor/tools/companions';
import { WritingPresence } from '../editor/writing-presence';
import { FirstLines } from '../first-lines';
import { AuthorService } from '../model/author';
import { ProjectService } from '../model/project';
import { Storing } from '../model/storing';
import { projectPlace } from '../places';
import type { StudioItem } from '../records';
import { UnsentLines } from '../unsent-lines';
import { SharedSteps } from '../shared-steps';
import { Board } from '../storyboard/board';
import { UnsentChanges } from '../unsent-changes';

/**
 * Sets up a project with one scene in the backend and lets two authors open it. Each author is a
 * player with a `SlowLine`, a `MemoryStore` and an injector below that of `TestBed`, so their
 * studio services share no state except through the backend. `twoAuthors` prepares the common
 * ground and calls `anAuthor` twice, which builds the services with `anApp` and waits until the
 * scene has arrived. Closing and opening replaces the injector and the store, while the player and
 * the line stay.
 */
const PROJECT = 'ours';
const SCENE = 'shore';

export type TestAuthor = Awaited<ReturnType<typeof anAuthor>>;

/** Lets time go by. */
export type Pass = (ms: number) => Promise<unknown>;

/**
 * Real time. A test with fake timers hands in a `Pass` that moves them, since the waiting here
 * goes through it.
 */
const waits: Pass = ms => new Promise(resolve => setTimeout(resolve, ms));

export async function twoAuthors(
  backend: TestBackend,
  items: readonly StudioItem[] = [],
  delayMs = 0,
  pass: Pass = waits,
) {
  // Has to come before the first `inject`, after which `TestBed` takes no more providers.
  TestBed.configureTestingModule({ providers: backend.providers });
  await TestBed.inject(LocalizationService).complete();
  vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const nothing = async () => {};
  const toast = { present: nothing, dismiss: nothing, remove: nothing } as unknown as HTMLIonToastElement;
  vi.spyOn(TestBed.inject(Overlays), 'createToast').mockResolvedValue(toast);
  const at = (...path: string[]) => projectPlace(PROJECT, ...path).join('/');
  await backend.write(at(), { id: PROJECT, n: 'Ours' });
  // The scene speaks through this contact, and `isThere` asks for a selected one.
  await backend.write(at('contacts', 'mara'), { id: 'mara', n: 'Mara' });
  await backend.write(at('scenes', SCENE), {
    id: SCENE,
    t: SCENE,
    s: true,
    n: 'end',
    sce: true,
    que: false,
    c: 'mara',
  });
  for (const item of items) await backend.write(at('scenes', SCENE, 'items', item.i), item);
  const [ada, bea] = [await anAuthor(backend, delayMs, pass), await anAuthor(backend, delayMs, pass)];
  return {
    backend,
    ada,
    bea,
    /** All that was written is stored, and both have heard of it. */
    async settle(): Promise<void> {
      // What has just been asked for begins.
      await pass(1);
      const isStored = ({ desk, board, isThere }: TestAuthor) =>
        isThere && !!desk.live.steps()?.isAllStored() && board.isAllStored();
      // That both have stored everything is not enough: one may not have heard yet of what the
      // other has written.
      await until(() => isStored(ada) && isStored(bea) && agree(ada, bea), pass);
    },
  };
}

async function until(isSo: () => boolean | undefined, pass: Pass): Promise<void> {
  // 3,000 tries with 20 ms between them give up after about a minute of passed time. The tick
  // comes before each check so that effects have run.
  for (let tries = 0; tries < 3_000; tries++) {
    TestBed.tick();
    if (isSo()) return;
    await pass(20);
  }
  throw new Error('It never came to that.');
}

const agree = (...authors: TestAuthor[]) =>
  new Set(authors.map(({ desk, board }) => JSON.stringify([sorted(desk.pathway()), sorted(board.storyboard())])))
    .size === 1;

/**
 * Neither the order of the steps nor that of their fields counts: `{ i, m }` equals `{ m, i }`.
 * Inside a field, as in the answers of a fork, the order does count.
 */
function sorted(steps: readonly object[]): unknown[] {
  const inOrder = (step: object) => Object.fromEntries(Object.entries(step).sort(([a], [b]) => (a < b ? -1 : 1)));
  return steps.map(step => JSON.stringify(inOrder(step))).sort();
}

async function anAuthor(backend: TestBackend, delayMs: number, pass: Pass) {
  const player = backend.newPlayer();
  const { uid } = await player.auth.signInAnonymously();
  // Written before the app starts, so that the project already knows this author when it is first
  // read.
  await backend.write(projectPlace(PROJECT, 'collabs', uid).join('/'), { id: uid });
  const line = new SlowLine(player.documents, delayMs);
  let store = new MemoryStore();
  let app = anApp(player, line, store);
  // Asks the present app each time. A service that a test has put aside belongs to the old app
  // once `openApp` has made a new one.
  const get = <T>(type: Type<T>) => app.get(type);
  const parts = ['doc', 'contacts', 'role', 'scenes'] as const;
  const author = {
    uid,
    line,
    get desk() {
      return get(EditorDesk);
    },
    get composing() {
      return get(Composing);
    },
    get presence() {
      return get(WritingPresence);
    },
    get board() {
      return get(Board);
    },
    get storing() {
      return get(Storing);
    },
    get companions() {
      return get(Companions);
    },
    get wanted() {
      return get(WantedTexts);
    },
    get links() {
      return get(BranchLinks);
    },
    get isThere() {
      return (
        !app.destroyed &&
        author.desk.live.hasArrived() &&
        !!author.desk.mirror()?.has(...parts) &&
        !!author.desk.selectedContact()
      );
    },
    enter: () => author.desk.live.open(PROJECT, SCENE),
    leave: () => author.desk.live.close(),
    /** Ends the app, whatever it still wants to do. */
    closeApp(): void {
      line.end();
      app.destroy();
      store.stopKeeping();
    },
    /** Outside the tunnel. */
    openApp(): void {
      // Does nothing while the app is open, so `playRandomly` can call it at each step.
      if (!app.destroyed) return;
      line.restore();
      // The new app finds what the old one kept, but in a deep copy, so the two never share an
      // object. `structuredClone` also keeps the sets in an `UnsentChange`, which JSON would lose.
      store = new MemoryStore(structuredClone(store.values));
      app = anApp(player, line, store);
      author.enter();
    },
    said: () => author.desk.path().map(({ m }) => m),
    titles: () => author.board.path().map(({ node }) => ('t' in node ? node.t : node.k)),
    find: (text: string) => author.desk.path().find(({ m }) => m === text)!,
    async write(text: string): Promise<void> {
      author.composing.type(text);
      await author.composing.sendMessage();
    },
    async correct(text: string, corrected: string): Promise<void> {
      author.composing.startEditing(author.find(text));
      author.composing.type(corrected);
      await author.composing.sendMessage();
    },
  };
  author.enter();
  await until(() => author.isThere, pass);
  return author;
}

function anApp(player: Player, line: SlowLine, store: KeyValueStore): EnvironmentInjector {
  // The services are listed although they could come from the root: only so does each app get its
  // own. One that is left out is shared by both authors and outlives a closed app.
  const app = createEnvironmentInjector(
    [
      { provide: KeyValueStore, useValue: store },
      { provide: Documents, useValue: line },
      { provide: Auth, useValue: player.auth },
      { provide: Files, useValue: player.files },
      { provide: Functions, useValue: player.functions },
      ...[AuthorService, ProjectService, SharedSteps, Storing, UnsentChanges, UnsentLines, FirstLines],
      ...[UnsentWords, WantedTexts, Companions, LiveScene, EditorDesk, WritingPresence, Composing, BranchLinks, Board],
    ],
    TestBed.inject(EnvironmentInjector),
  );
  const project = app.get(ProjectService);
  project.syncProject(PROJECT);
  project.syncContacts(PROJECT);
  project.syncScenes(PROJECT);
  app.get(Board).projectId.set(PROJECT);
  // An injector creates a service only when asked. This starts `Composing` with the app, not at
  // its first use.
  app.get(Composing);
  return app;
}
