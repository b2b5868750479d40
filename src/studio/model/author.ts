/**
 * The player as an author: profile, projects, invitations, archive, friends and series. Each list begins to follow the
 * backend when a screen first asks for it, and goes over to the next player when the account changes.
 */
import { computed, effect, inject, Injectable, untracked } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { deleteField, DocumentPath, Documents, Stop } from '../../platform/documents';
import { methodsOnDemand } from '../../platform/later';
import { liveFields } from '../../platform/live-fields';
import { authorPlace, collectionPlace, projectPlace, publicInfoOf } from '../places';
import type {
  AuthorProfile,
  AuthorProjectLink,
  AuthorPublicInfo,
  FriendLink,
  FriendRequest,
  StoryCollection,
  StudioProject,
} from '../records';
import { put, updated, without, type WithId } from './live-list';
import { Storing } from './storing';

/**
 * What the service holds for nobody in particular. These values are assigned again at each change
 * of account, so the lists in here must never be changed in place; the service puts new arrays in
 * their stead.
 */
const LISTS = {
  profile: {} as AuthorProfile,

  projects: [] as readonly WithId<StudioProject>[],
  projectsLoaded: false,
  /** Covers are in use. */
  oneProjectHasCover: false,
  /** Projects that ask the player in. */
  invites: [] as readonly WithId<StudioProject>[],
  archive: [] as readonly WithId<StudioProject>[],
  archiveLoaded: false,

  friends: [] as readonly FriendLink[],
  friendsLoaded: false,
  friendrequests: [] as readonly FriendRequest[],
  incomingFriendrequests: [] as readonly FriendRequest[],
  outgoingFriendrequests: [] as readonly FriendRequest[],
  /** There was one since the list was opened. */
  hadIncomingFriendrequests: false,
  hadOutgoingFriendrequests: false,

  collections: [] as readonly StoryCollection[],
  collectionsLoaded: false,
};

/**
 * An empty `uid` means that nobody is signed in. It stands outside the lists because a change of
 * account clears those first and sets the id afterwards.
 */
const START = { uid: '', ...LISTS };

/** Follows one of the lists for a player. */
type Follow = (uid: string) => Stop;

@Injectable({ providedIn: 'root' })
export class AuthorService extends liveFields(START) {
  private readonly documents = inject(Documents);
  private readonly auth = inject(Auth);
  private readonly ask = inject(Ask);
  private readonly storing = inject(Storing);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * Which lists screens have asked for. This outlives a change of account, while the running
   * watches in the map below belong to the current `uid` alone.
   */
  private readonly wanted = new Set<Follow>();
  private readonly followed = new Map<Follow, Stop>();
  /**
   * Once set it stays, so friends who come later are named too.
   */
  private wantsNames = false;

  readonly projects$ = toObservable(computed(() => this.projects));

  /**
   * The module is named in a function with a dynamic import, so this file does not pull it in by a
   * static one.
   */
  private readonly friendship = methodsOnDemand(() => import('./friendship').then(m => m.Friendship));
  readonly createFriendRequest = this.friendship('request');
  readonly deleteFriendrequest = this.friendship('withdraw');
  readonly acceptFriendrequest = this.friendship('accept');
  readonly removeFriend = this.friendship('end');

  private readonly series = methodsOnDemand(() => import('./deleting-series').then(m => m.DeletingSeries));
  readonly deleteCollection = this.series('delete');

  constructor() {
    super();
    // There is no `uid` yet, so this only notes the wish; the effect below starts the watch when
    // an account is there.
    this.syncProfile();
    effect(() => {
      const uid = this.auth.user()?.uid ?? '';
      // Only the account may run this effect again. Fields read while the watches start, such as
      // `uid`, must not become reasons for it.
      untracked(() => this.changeTo(uid));
    });
  }

  /**
   * Each of these hands over the same function every time. It is the key in both collections, so a
   * list that several screens ask for is followed once.
   */
  syncProfile = () => this.follow(this.followProfile);
  syncProjects = () => this.follow(this.followProjects);
  syncInvites = () => this.follow(this.followInvites);
  syncArchive = () => this.follow(this.followArchive);
  syncFriends = () => this.follow(this.followFriends);
  syncFriendrequests = () => this.follow(this.followFriendrequests);
  syncCollections = () => this.follow(this.followCollections);

  /** Reads how the friends call themselves, also those that are still to come. */
  async namingFriends(): Promise<void> {
    // Set before the first read, so that friends arriving in the meantime start a reading of their
    // own.
    this.wantsNames = true;
    const names = await Promise.all(
      this.friends.map(async ({ id }) => {
        // A record that cannot be read counts as nameless; otherwise one failure would reject the
        // names of all the others.
        const info = await this.documents.get<AuthorPublicInfo>(publicInfoOf(id)).catch(() => null);
        return [id, info?.n] as const;
      }),
    );
    const known = new Map(names);
    // Goes over the list as it is after the waiting, not as it was before, so friends who came or
    // went meanwhile are respected. A name just read wins, then the one already shown, then an
    // empty text.
    this.friends = this.friends.map(friend => ({ ...friend, n: known.get(friend.id) ?? friend.n ?? '' }));
  }

  async inputNewName(): Promise<void> {
    const name = await this.ask.askText({
      subHeader: this.texts.pseudonym,
      message: this.texts.pseudonym_pleaseEnter,
      placeholder: this.texts.pseudonym,
    });
    if (name !== null) await this.requestNameChange(name);
  }

  async requestNameChange(n: string): Promise<void> {
    const { uid } = this;
    if (!uid || n === this.profile.n) return;
    // The private and the public record change in one batch, so that others do not read another
    // name than the author does. The pending `newn` goes with it.
    await this.storing.store(() =>
      this.documents.batch([
        { type: 'merge', path: authorPlace(uid), data: { n, newn: deleteField() } },
        { type: 'merge', path: publicInfoOf(uid), data: { n } },
      ]),
    );
  }

  /** The pseudonym, also while the profile is still on its way. */
  async ownName(): Promise<string> {
    const { uid, profile } = this;
    // An empty name is looked up as well, not only a missing one. Without a stored name the result
    // is an empty text.
    return profile.n || (await this.documents.get<AuthorProfile>(authorPlace(uid)))?.n || '';
  }

  /** Stores the profile as it is on the screen, or what was changed of it. Others may read name and description. */
  async updateProfile(profile = this.profile): Promise<void> {
    const { uid } = this;
    if (!uid) return;
    // What has not arrived yet stays as it is.
    const texts = Object.entries(profile).filter(([key]) => key === 'n' || key === 'd');
    // The private record gets all that was passed, the public one just `n`, `d` and the id. With
    // `{ d: 'Reads' }` the public merge is `{ d: 'Reads', id: uid }`, and the stored name stays.
    await this.storing.store(() =>
      this.documents.batch([
        { type: 'merge', path: authorPlace(uid), data: profile },
        { type: 'merge', path: publicInfoOf(uid), data: { ...Object.fromEntries(texts), id: uid } },
      ]),
    );
  }

  /** Others find an author by their public record, which has to be there before the id is passed on. */
  async makeKnown(uid: string): Promise<string> {
    const place = publicInfoOf(uid);
    // A record that exists is left alone. The merge writes nothing but the id, so a name stored in
    // between would survive it.
    if (!(await this.documents.get(place))) await this.documents.merge(place, { id: uid });
    return uid;
  }

  /**
   * The order counts: the old watches end first, then the lists are emptied, then the new `uid` is
   * set, and only then do the wanted lists start again. If the new watches began before the reset,
   * it could wipe out what they had already brought.
   */
  private changeTo(uid: string): void {
    // A new user object for the same account changes nothing and keeps the running watches.
    if (uid === this.uid) return;
    for (const stop of this.followed.values()) stop();
    this.followed.clear();
    Object.assign(this, LISTS);
    this.uid = uid;
    if (uid) for (const follow of this.wanted) this.followed.set(follow, follow(uid));
  }

  /**
   * Without an account the wish is only noted, and `changeTo` starts the list later. With one, a
   * list that is already followed is not started twice.
   */
  private follow(list: Follow): void {
    this.wanted.add(list);
    if (this.uid && !this.followed.has(list)) this.followed.set(list, list(this.uid));
  }

  private readonly followProfile: Follow = uid =>
    this.documents.watch<AuthorProfile>(
      authorPlace(uid),
      data => (this.profile = data ? { ...data, id: uid } : {}),
      lost,
    );

  private readonly followProjects: Follow = uid =>
    this.followLinked<AuthorProjectLink>(uid, 'projects', projectPlace, (links, isComplete) => {
      // Both flags only ever go up here: a cover that is removed or a project that is added later
      // does not take them back. The reset at a change of account does.
      this.oneProjectHasCover ||= links.some(({ im }) => im);
      this.projectsLoaded ||= isComplete;
    });

  private readonly followInvites: Follow = uid => this.followLinked(uid, 'invites', projectPlace);

  private readonly followCollections: Follow = uid =>
    this.followLinked(uid, 'collections', collectionPlace, (_, isComplete) => {
      this.collectionsLoaded ||= isComplete;
    });

  private readonly followArchive: Follow = uid =>
    this.documents.watchList<StudioProject>(
      authorPlace(uid, 'archive'),
      {},
      (_, changes) => {
        this.archive = updated(this.archive, changes);
        this.archiveLoaded = true;
      },
      lost,
    );

  private readonly followFriends: Follow = uid =>
    this.documents.watchList<FriendLink>(
      authorPlace(uid, 'friends'),
      {},
      (_, changes) => {
        // Links may come without a name, and a changed link would then lose the one read for it.
        // So names already known are carried over by id, unless the link brings its own.
        const names = new Map(this.friends.map(({ id, n }) => [id, n]));
        this.friends = updated(this.friends, changes).map(friend => ({
          ...friend,
          n: friend.n ?? names.get(friend.id),
        }));
        this.friendsLoaded = true;
        // Naming replaces the list but writes nothing to the backend, so it does not set off this
        // watch again.
        if (this.wantsNames) void this.namingFriends();
      },
      lost,
    );

  private readonly followFriendrequests: Follow = uid =>
    this.documents.watchList<FriendRequest>(
      authorPlace(uid, 'friendrequests'),
      {},
      (_, changes) => {
        this.friendrequests = updated(this.friendrequests, changes);
        // Accepted requests stay in the full list but count neither as incoming nor as outgoing. A
        // missing `acc` is still open.
        const open = this.friendrequests.filter(({ acc }) => acc !== true);
        this.incomingFriendrequests = open.filter(request => request.in);
        this.outgoingFriendrequests = open.filter(request => !request.in);
        this.hadIncomingFriendrequests ||= this.incomingFriendrequests.length > 0;
        this.hadOutgoingFriendrequests ||= this.outgoingFriendrequests.length > 0;
      },
      lost,
    );

  /** What the author is linked to, each document followed. `heard` also learns whether all of them have come. */
  private followLinked<Link extends object>(
    uid: string,
    list: 'projects' | 'invites' | 'collections',
    placeOf: (id: string) => DocumentPath,
    heard: (links: readonly Link[], isComplete: boolean) => void = () => {},
  ): Stop {
    const lists = this as Record<typeof list, readonly { id: string }[]>;
    const followed = new Map<string, Stop>();
    let links: readonly Link[] = [];
    // Complete means that each followed link has its record in the list. With three links and two
    // records it is 2 against 3, so not yet; without links it is 0 against 0, so at once.
    const tell = () => heard(links, lists[list].length === followed.size);
    const follow = (id: string) => {
      const changed = (data: object | null) => {
        // The id is put last, so the link's id wins over one stored in the record. A document that
        // does not exist still gives an entry with its id alone, or the count would never be
        // reached.
        lists[list] = put(lists[list], { ...data, id });
        tell();
      };
      return this.documents.watch(placeOf(id), changed, error => {
        lost(error);
        // A document that may not be read is entered like a missing one, so that it does not keep
        // the whole list from being complete.
        changed(null);
      });
    };
    const stop = this.documents.watchList<Link>(
      authorPlace(uid, list),
      {},
      (found, changes) => {
        links = found.map(({ data }) => data);
        for (const { id, type } of changes) {
          if (type === 'removed') {
            // The document's watch ends before its entry is taken out; a later change would
            // otherwise bring the entry back.
            followed.get(id)?.();
            followed.delete(id);
            lists[list] = without(lists[list], id);
          } else if (!followed.has(id)) {
            // A link that was merely modified already has its watch and gets no second one.
            followed.set(id, follow(id));
          }
        }
        // Needed for an empty list and for removals, where no document reports anything. It also
        // passes on links that have changed.
        tell();
      },
      lost,
    );
    // The list is stopped first, so that it cannot add a document while the others are being
    // ended.
    return () => {
      stop();
      for (const end of followed.values()) end();
    };
  }
}

/** Whoever signs out may no longer read what was theirs. */
const lost = (error: unknown) => console.warn('[studio]', error);
