/**
 * The studio's projects: a live picture of the one on which the player works, and what is done to a project as a whole.
 * Only the project that was opened last is followed; the pictures of the others stay as they were.
 */
import type { ProjectChange } from '../events';
import { effect, inject, Injectable, untracked } from '@angular/core';
import { WantedTexts } from '../../kit/wanted-text';
import { LocalizationService } from '../../localization/localization';
import { Change, DocumentPath, Documents, Found, isPathSegment, Query, Stop } from '../../platform/documents';
import { methodsOnDemand } from '../../platform/later';
import { liveRecord } from '../../platform/live-record';
import { EventsService } from '../../platform/events';
import { cataloguePlace, challengePlace, collectionPlace, projectPlace, publicInfoOf } from '../places';
import {
  ROLE_FOLDERS,
  type AuthorPublicInfo,
  type CatalogueEntry,
  type MemberRole,
  type StoryboardNode,
  type StudioChatMessage,
  type StudioContact,
  type StudioProject,
} from '../records';
import { AuthorService } from './author';
import { put, updated, withId, without } from './live-list';
import { SharedSteps } from '../shared-steps';
import { NODES } from './storyboard-nodes';
import { marksOf, ProjectMirror, type ProjectPart } from './project-mirror';

/**
 * Counted from the last change: with changes at 0 and 300 ms, the event goes out once, at 700 ms.
 */
const TELLS_AFTER_MS = 400;
const CHAT_LENGTH = 30;
const LINK = /^(https:\/\/|www\.)/;
/**
 * The order of the keys is a ranking. Who is in several role folders gets the first role in this
 * list, both as the player's own role and among the authors, so reordering `ROLE_FOLDERS` changes
 * what is shown.
 */
const ROLES = Object.keys(ROLE_FOLDERS) as MemberRole[];

/**
 * For these, the folder below the project and the field of the mirror have the same name, which
 * lets `syncList` serve them all.
 */
type PlainList = 'credits' | 'contexts' | 'draftings' | 'contacts' | 'scenes';
/**
 * Begins to watch one part, writes what it hears into the mirror and returns how to end it. It is
 * kept along with its stop, so that the part can begin again for another player.
 */
type Follow = (mirror: ProjectMirror) => Stop;

/**
 * Each `sync…` method goes through `follow`, which makes the mirror and starts at most one watch
 * per part; the watch writes into the mirror and marks the part as arrived. The `get…Once` methods
 * fill the same mirror from a single read. `syncProject` should come before the other `sync…`
 * calls, since it alone ends the follows of other projects and reopens a closed one.
 */
@Injectable({ providedIn: 'root' })
export class ProjectService {
  private readonly documents = inject(Documents);
  private readonly wanted = inject(WantedTexts);
  private readonly author = inject(AuthorService);
  private readonly events = inject(EventsService);
  private readonly localization = inject(LocalizationService);
  private readonly shared = inject(SharedSteps);

  /**
   * A mirror is made when first needed and is never replaced: closing leaves it as it was and a
   * change of player empties it, so a screen may hold on to it.
   */
  readonly projects: Record<string, ProjectMirror> = liveRecord({});
  /** Scenes whose decisions a tool goes through, one after another in the editor. */
  store_incompleteScenes: (StoryboardNode & { done?: boolean })[] | null = null;

  /**
   * An entry means that the part has been begun and neither closed nor failed. Taking it out is
   * what allows `follow` to start it again.
   */
  private readonly followed = new Map<string, Map<ProjectPart, { follow: Follow; stop: Stop }>>();
  private readonly tellTimers = new Map<string, ReturnType<typeof setTimeout>>();

  /**
   * The import stands inside a function, so loading this service does not by itself load the code
   * for copying. The groups below work the same way.
   */
  private readonly copying = methodsOnDemand(() => import('./copying').then(m => m.Copying));
  readonly clone = this.copying('clone');
  readonly cloneScene = this.copying('cloneScene');

  private readonly importing = methodsOnDemand(() => import('./importing').then(m => m.Importing));
  readonly importContacts_chooseProject = this.importing('chooseProjectForContacts');
  readonly importContacts_import = this.importing('importContacts');
  readonly importScene_chooseProject = this.importing('chooseProjectForScene');
  readonly importScene_chooseScene = this.importing('chooseScene');
  readonly importScene_import = this.importing('importScene');

  private readonly listing = methodsOnDemand(() => import('./listing').then(m => m.Listing));
  readonly togglePrivate = this.listing('togglePrivate');
  readonly toggleEpisode = this.listing('toggleEpisode');
  readonly toggleEcho = this.listing('toggleEcho');
  readonly toggleExportOnAuthorsPage = this.listing('toggleExportOnAuthorsPage');

  readonly leave = methodsOnDemand(() => import('./leaving-project').then(m => m.LeavingProject))('leave');

  constructor() {
    // Taken before the effect first runs, so that this first run does not count as a change and
    // empty anything.
    let player = this.author.uid;
    effect(() => {
      const { uid } = this.author;
      // Untracked, because `changePlayer` reads live state while it starts the follows anew; the
      // effect should depend on the player alone.
      if (uid !== player) untracked(() => this.changePlayer());
      player = uid;
    });
  }

  syncProject(projectId: string): void {
    this.closeOtherProjects(projectId);
    // Untracked, as it reads whether the project is closed. A caller's effect would otherwise run
    // again as soon as access is refused, reopen the project, be refused again, and so on.
    untracked(() => this.tryAgain(projectId));
    this.follow(projectId, 'doc', mirror => this.followProject(mirror));
    this.follow(projectId, 'role', mirror => this.followRole(mirror));
  }

  syncAuthors = (projectId: string) => this.follow(projectId, 'authors', mirror => this.followMembers(mirror));
  syncCredits = (projectId: string) => this.syncList(projectId, 'credits');
  syncContexts = (projectId: string) => this.syncList(projectId, 'contexts');
  syncDraftings = (projectId: string) => this.syncList(projectId, 'draftings');

  syncContacts = (projectId: string) =>
    this.syncList(projectId, 'contacts', mirror => {
      // Merged over the old record instead of replacing it, so a deleted contact can still be
      // looked up by id, for scenes that name it.
      mirror.contactsById = { ...mirror.contactsById, ...byId(mirror.contacts) };
      this.tell(`${projectId}_contacts`);
    });

  syncScenes = (projectId: string) =>
    this.syncList(projectId, 'scenes', ({ scenes }) => {
      this.shared.at(projectPlace(projectId, 'scenes'), NODES).hear(scenes.map(data => ({ id: data.id, data })));
      this.tell(`${projectId}_scenes`);
    });

  syncChat = (projectId: string) =>
    this.follow(projectId, 'chat', mirror =>
      this.list(mirror, 'chat', projectPlace(projectId, 'chat'), NEWEST, found => {
        // The query gives the newest line first, the mirror keeps it last. `map` has made a new
        // array, so reversing it in place disturbs nobody.
        mirror.chat = found.map(line => chatLine(line as Found<StudioChatMessage>)).reverse();
      }),
    );

  syncChallenges = (projectId: string) =>
    this.follow(projectId, 'challenges', mirror => this.followLinked(mirror, 'challenges', challengePlace));

  syncCollections = (projectId: string) =>
    this.follow(projectId, 'collections', mirror => this.followLinked(mirror, 'collections', collectionPlace));

  syncCatalogue = (projectId: string) => this.follow(projectId, 'catalogue', mirror => this.followCatalogue(mirror));

  async getProjectOnce(projectId: string): Promise<void> {
    // A transaction always asks the database. To other questions its client may answer what it has heard last.
    const read = this.documents.transaction(({ get }) => get<StudioProject>(projectPlace(projectId)));
    // Does not mark the part "doc" as arrived; that is left to the watch. When there is no
    // document, the mirror keeps what it had.
    this.takeProject(this.open(projectId), await read);
  }

  /**
   * Takes the order of the database, whereas the follow keeps entries where they stood. The mirror
   * is touched after the read has succeeded, so a failed one leaves the old cast in place.
   */
  async getContactsOnce(projectId: string): Promise<void> {
    const found = await this.documents.list<StudioContact>(projectPlace(projectId, 'contacts'));
    const mirror = this.open(projectId);
    mirror.contacts = found.map(withId);
    mirror.contactsById = { ...mirror.contactsById, ...byId(mirror.contacts) };
    arrive(mirror, 'contacts');
  }

  /**
   * Unlike the follow, this publishes no event and tells the shared steps nothing.
   */
  async getScenesOnce(projectId: string): Promise<void> {
    const found = await this.documents.list<StoryboardNode>(projectPlace(projectId, 'scenes'));
    const mirror = this.open(projectId);
    mirror.scenes = found.map(withId);
    arrive(mirror, 'scenes');
  }

  /** The project with its cast and scenes, also while they are still on their way to a screen, and what was just typed there. */
  async whole(projectId: string): Promise<ProjectMirror> {
    // The project must have been opened before. The result is the live mirror and not a copy, so
    // it goes on changing while the caller works with it.
    const mirror = this.projects[projectId];
    if (!mirror) throw new Error(`Project "${projectId}" is not open`);
    // Has to come before the reads, which would otherwise miss a text still being stored. If it
    // reports that something was, cast and scenes are read again even when they had arrived; if
    // not, a part already there is skipped.
    const isOutdated = await this.wanted.arrived();
    await Promise.all([
      // The news of what was just stored may come after its answer.
      this.getProjectOnce(projectId),
      (isOutdated || !mirror.has('contacts')) && this.getContactsOnce(projectId),
      (isOutdated || !mirror.has('scenes')) && this.getScenesOnce(projectId),
    ]);
    return mirror;
  }

  closeProject(projectId: string): void {
    for (const { stop } of this.followed.get(projectId)?.values() ?? []) stop();
    this.followed.delete(projectId);
  }

  closeOtherProjects(projectId: string): void {
    // A `Map` allows the current key to be deleted while its keys are being walked.
    for (const other of this.followed.keys()) if (other !== projectId) this.closeProject(other);
  }

  /** To whom the project was closed, it may have been opened since. */
  private tryAgain(projectId: string): void {
    const mirror = this.projects[projectId];
    // A project that is not closed keeps its running watches, so calling `syncProject` repeatedly
    // costs nothing.
    if (!mirror?.isClosed) return;
    // Needed although access has failed: the watch of a missing document goes on and keeps its
    // entry, and `follow` would not begin that part again.
    this.closeProject(projectId);
    mirror.isClosed = false;
  }

  private open(projectId: string): ProjectMirror {
    return untracked(() => (this.projects[projectId] ??= new ProjectMirror(projectId)));
  }

  private follow(projectId: string, part: ProjectPart, follow: Follow): void {
    // Such an id gives no valid path. No mirror is made either, so `projects[projectId]` may still
    // be undefined after a `sync…` call.
    if (!isPathSegment(projectId)) return;
    const mirror = this.open(projectId);
    if (!this.followed.has(projectId)) this.followed.set(projectId, new Map());
    const parts = this.followed.get(projectId)!;
    if (!parts.has(part)) parts.set(part, { follow, stop: follow(mirror) });
  }

  private changePlayer(): void {
    // Empties also the mirrors that are no longer followed, since they hold what the former player
    // could see. Only followed parts are then filled again.
    for (const mirror of Object.values(this.projects)) mirror.clear();
    for (const [projectId, parts] of this.followed) {
      for (const part of parts.values()) {
        // Stopped first, so that the former player's watch does not write into the emptied mirror
        // beside the new one.
        part.stop();
        part.stop = part.follow(this.open(projectId));
      }
    }
  }

  private syncList(projectId: string, list: PlainList, changed: (mirror: ProjectMirror) => void = () => {}): void {
    this.follow(projectId, list, mirror =>
      this.list(mirror, list, projectPlace(projectId, list), {}, (found, changes) => {
        // First drops what is no longer in the folder, then applies the changes. With Mara and
        // Abel known and only Mara found, Abel goes even if no change mentions him.
        Object.assign(mirror, { [list]: updated(stillIn(found, mirror[list]), changes) });
        changed(mirror);
      }),
    );
  }

  private list(
    mirror: ProjectMirror,
    part: ProjectPart,
    path: DocumentPath,
    query: Query,
    changed: (...heard: [found: { id: string; data: object }[], changes: readonly Change<object>[]]) => void,
  ): Stop {
    return this.documents.watchList<object>(
      path,
      query,
      (found, changes) => {
        // The data is written before the part is marked, so whoever waits for `has(part)` finds it
        // there.
        changed([...found], changes);
        arrive(mirror, part);
      },
      error => this.lose(mirror, part, error),
    );
  }

  /** Who has no right, or no longer, finds the project closed. A part that failed begins anew when it is asked for again. */
  private lose(mirror: ProjectMirror, part: ProjectPart, error: { code: string }): void {
    console.warn('[studio]', mirror.id, part, error);
    this.followed.get(mirror.id)?.delete(part);
    // Any other error leaves the project open, with the last state still shown.
    if (error.code === 'permission-denied') mirror.isClosed = true;
  }

  private followProject(mirror: ProjectMirror): Stop {
    return this.documents.watch<StudioProject>(
      projectPlace(mirror.id),
      project => {
        this.takeProject(mirror, project);
        // A missing project also counts as arrived, so a screen that waits for "doc" does not wait
        // for ever.
        if (!project) mirror.isClosed = true;
        arrive(mirror, 'doc');
      },
      error => this.lose(mirror, 'doc', error),
    );
  }

  private takeProject(mirror: ProjectMirror, project: StudioProject | null): void {
    if (!project) return;
    mirror.doc = { ...project, n: project.n ?? '', d: project.d ?? '', id: mirror.id };
  }

  private followRole(mirror: ProjectMirror): Stop {
    const { uid } = this.author;
    // Without a player there is nothing to ask. The role stays "none" and does not arrive until
    // `changePlayer` starts this again.
    if (!uid) return () => {};
    const held = new Map<MemberRole, boolean>();
    const stops = ROLES.map(role =>
      this.documents.watch(
        projectPlace(mirror.id, ROLE_FOLDERS[role], uid),
        membership => {
          held.set(role, !!membership);
          // Waits until each folder has answered once; a "no" counts too. Otherwise an admin who
          // is also a fellow could appear as a fellow until the other answer came.
          if (held.size < ROLES.length) return;
          const found = ROLES.find(name => held.get(name));
          if (found) mirror.role = found;
          arrive(mirror, 'role');
          this.tell(`${mirror.id}_role`);
        },
        error => this.lose(mirror, 'role', error),
      ),
    );
    return () => stops.forEach(stop => stop());
  }

  private followMembers(mirror: ProjectMirror): Stop {
    const members = new Map<MemberRole, readonly string[]>();
    // Holds promises, so two rounds that overlap share one read per member. A failed read counts
    // as null and leaves just id and role. What was read stays for as long as this follow lasts.
    const infos = new Map<string, Promise<AuthorPublicInfo | null>>();
    const read = (id: string) => {
      if (!infos.has(id))
        infos.set(
          id,
          this.documents.get<AuthorPublicInfo>(publicInfoOf(id)).catch(() => null),
        );
      return infos.get(id)!;
    };
    let round = 0;
    const changed = async () => {
      if (members.size < ROLES.length) return;
      // Reading the infos takes time, and the folders may change meanwhile. If round 2 begins
      // while round 1 still reads, round 1 finds `round` at 2 and drops its result, so an older
      // list cannot overwrite a newer one.
      const own = ++round;
      const roles = new Map<string, MemberRole>();
      for (const role of ROLES) for (const id of members.get(role)!) if (!roles.has(id)) roles.set(id, role);
      // Who was listed keeps their place and newcomers follow: with a and b shown and now b and c
      // in the folders, the result is b, c.
      const known = mirror.authors.filter(({ id }) => roles.has(id)).map(({ id }) => id);
      const ids = [...new Set([...known, ...roles.keys()])];
      const authors = await Promise.all(ids.map(async id => ({ ...(await read(id)), id, role: roles.get(id)! })));
      if (own !== round) return;
      mirror.authors = authors;
      mirror.authorsById = { ...mirror.authorsById, ...byId(authors) };
      arrive(mirror, 'authors');
    };
    const stops = ROLES.map(role =>
      this.documents.watchList(
        projectPlace(mirror.id, ROLE_FOLDERS[role]),
        {},
        found => {
          members.set(
            role,
            found.map(({ id }) => id),
          );
          void changed();
        },
        error => this.lose(mirror, 'authors', error),
      ),
    );
    return () => {
      // No round has this number, so one that is still reading gives up after the stop.
      round = -1;
      stops.forEach(stop => stop());
    };
  }

  /** What the project is linked to, each document followed. */
  private followLinked(
    mirror: ProjectMirror,
    list: 'challenges' | 'collections',
    placeOf: (id: string) => DocumentPath,
  ): Stop {
    // The same object under a simpler type: assigning to `lists[list]` writes the mirror's own
    // field.
    const lists: Record<typeof list, readonly { id: string }[]> = mirror;
    const open = new Map<string, Stop>();
    const close = (id: string) => {
      open.get(id)?.();
      open.delete(id);
      lists[list] = without(lists[list], id);
    };
    // The part arrives with the list of links; the linked documents themselves may still be on
    // their way.
    const stop = this.list(mirror, list, projectPlace(mirror.id, list), {}, found => {
      const linked = new Set(found.map(({ id }) => id));
      Object.assign(mirror, { [list]: stillIn(found, mirror[list]) });
      for (const id of open.keys()) if (!linked.has(id)) close(id);
      for (const id of linked) {
        // Each change of the links comes through here, so an id already watched must not get a
        // second watch.
        if (open.has(id)) continue;
        const changed = (data: object | null) =>
          (lists[list] = data ? put(lists[list], { ...data, id }) : without(lists[list], id));
        // A linked document that cannot be read is only reported. Going through `lose` would count
        // the whole list as failed and could close the project.
        open.set(
          id,
          this.documents.watch(placeOf(id), changed, error => console.warn('[studio]', id, error)),
        );
      }
    });
    return () => {
      stop();
      for (const end of open.values()) end();
    };
  }

  private followCatalogue(mirror: ProjectMirror): Stop {
    return this.documents.watch<CatalogueEntry>(
      cataloguePlace(mirror.id),
      entry => {
        mirror.catalogue = entry && { ...entry, id: mirror.id, formattedDate: this.dateOf(entry.crat) };
        if (entry) mirror.awards = marksOf(entry);
        // Also marked when there is no entry, which tells "not in the catalogue" from "not known
        // yet".
        arrive(mirror, 'catalogue');
      },
      error => this.lose(mirror, 'catalogue', error),
    );
  }

  private dateOf(crat: unknown): string {
    const at = timeOf(crat);
    return at === null ? '---' : new Date(at).toLocaleDateString(this.localization.lang.toLowerCase());
  }

  /** Several changes together are told once. */
  private tell(name: ProjectChange): void {
    // Timers are kept per name, so news of the scenes does not delay that of the contacts.
    clearTimeout(this.tellTimers.get(name));
    this.tellTimers.set(
      name,
      setTimeout(() => this.events.publish(name), TELLS_AFTER_MS),
    );
  }
}

/**
 * Descending, because the limit counts from the start of the order: ascending, it would give the
 * thirty oldest lines. Standing below the class does no harm, as it is read when `syncChat` is
 * called.
 */
const NEWEST: Query = { orderBy: 'at', descending: true, limit: CHAT_LENGTH };

export function chatLine(found: Found<StudioChatMessage>): StudioChatMessage {
  const line = withId(found);
  return LINK.test(line.t) ? { ...line, l: true } : line;
}

function arrive(mirror: ProjectMirror, part: ProjectPart): void {
  // Assigns a new array instead of pushing, so that the live field notices the change.
  if (!mirror.arrived.includes(part)) mirror.arrived = [...mirror.arrived, part];
}

/** Much may have been deleted while nobody followed the project. */
function stillIn(found: readonly { id: string }[], known: readonly { id: string }[]): { id: string }[] {
  const there = new Set(found.map(({ id }) => id));
  return known.filter(({ id }) => there.has(id));
}

function byId<T extends { id: string }>(entries: readonly T[]): Record<string, T> {
  return Object.fromEntries(entries.map(entry => [entry.id, entry]));
}

/** A moment may be one of the database, of a phone, or a text. */
export function timeOf(moment: unknown): number | null {
  if (typeof moment === 'number') return moment;
  // A text that is no date parses to NaN, which becomes null here.
  if (typeof moment === 'string') return Date.parse(moment) || null;
  const seconds = (moment as { seconds?: number } | null | undefined)?.seconds;
  // The database counts in seconds: `{ seconds: 5 }` gives 5000. Parts of a second are dropped.
  return typeof seconds === 'number' ? seconds * 1_000 : null;
}
