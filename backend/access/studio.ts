/**
 * What authors write, who of a team may write it, and what they publish. Admins and collabs write a whole project, fellows
 * only what a right opens for them: a document `authors/{uid}` below a scene or a contact.
 */
import { LETTERS } from '../limits.ts';
import {
  after,
  all,
  any,
  anyone,
  becomes,
  before,
  changesOnly,
  condition,
  either,
  elsewhere,
  exists,
  hasOnly,
  isGone,
  isIn,
  isNamed,
  isNew,
  isOne,
  isThere,
  keeps,
  named,
  not,
  ofProjectIn,
  ofProjectNamedBy,
  type Condition,
} from './conditions.ts';
import { anything, date, flag, holds, holdsAlso, list, number, orNull, text, time } from './fields.ts';
import type { Access } from './index.ts';
import { has } from './roles.ts';
import { isAdmin, isEditor, isMember, isTheirs, PROJECT } from './teams.ts';

/**
 * Table paths and `exists` checks are both built from these constants, so a placeholder such as
 * `{scene}` must keep one name across them.
 */
const SCENE = `${PROJECT}/scenes/{scene}`;
const CONTACT = `${PROJECT}/contacts/{contact}`;
const AUTHOR = 'cugc/authors/authors/{uid}';
const CATALOGUE = 'cugc/catalogue/catalogue/{content}';

/**
 * Without a second argument to `text`, an empty or missing value fits. Null does not, since the
 * default in `fits` replaces undefined alone; a field that may be null needs `orNull`.
 */
const mark = text(LETTERS.mark);
const name = text(LETTERS.name);
const title = text(LETTERS.title);
const description = text(LETTERS.description);
const message = text(LETTERS.message);

/**
 * `holds` refuses names outside its list, except those the stored document has already.
 * `holdsAlso` checks the listed fields and lets others pass.
 */
const isLink = holds({ id: mark });
const isPerson = named('isPerson', holds({ id: mark, n: name }));
/**
 * A value that no longer fits is still accepted while it equals the stored one. A project whose
 * title is over the limit can thus get a new description, but no other title that is too long.
 */
const isProject = holdsAlso({ id: mark, n: title, d: description, im: mark, lang: mark });
const isCredit = holdsAlso({ id: mark, n: name, cr: title });
const isDrafting = holdsAlso({ id: mark, uid: mark, t: title, l: description });
/**
 * Shared by project chat and comments on items. Both lines ask for `isNew` beside it or for a
 * deletion, so a message can be written and removed but not edited.
 */
const isChat = named('isChat', holdsAlso({ id: mark, uid: mark, t: message, at: time }));
const isContact = named(
  'isContact',
  holdsAlso({ id: mark, n: name, im: mark, d: description, c_c: description, c_s: description }),
);
/**
 * The shape only checks that `s` is a flag; whether the writer may turn it on is decided by
 * `isNoNewStart`.
 */
const isNode = named('isNode', holdsAlso({ id: mark, t: title, n: mark, d: description, c: mark, cim: mark, s: flag }));
const isItem = named('isItem', holdsAlso({ i: mark, m: message, c: orNull(mark), com: flag }));
const isTyping = holdsAlso({ id: mark, n: name, at: time });
const isPublicInfo = holds({ id: mark, n: name, d: description });
/**
 * The list is closed, so a request carries nothing but these fields. `asks` adds that `acc` must
 * be false, so that no request can arrive as agreed to already.
 */
const isRequest = named('isRequest', holds({ acc: flag, dec: flag, in: flag, n: name, m: description }));
const isInvite = holds({ ty: mark, challId: mark, feed: mark, prjId: mark, sceId: mark, uid: mark, usn: name });

/** Of a published story. */
const SHOWN = { t: title, d: description, im: mark, lang: mark, prj: mark, challId: orNull(mark), l: flag, priv: flag };
/**
 * `meta`, `sc` and `r` may hold whatever they like, but must be named here: `holds` would refuse
 * them as unknown fields otherwise.
 */
const isExport = named(
  'isExport',
  holds({
    ...{ ...SHOWN, ty: mark, ugc: flag, v: number, athrs: list, cnts: list },
    ...{ meta: anything, sc: anything, r: anything },
  }),
);
/**
 * `crat` may be null, a number of milliseconds, or an object with `seconds`: 1700000000 seconds
 * are tested as 1700000000000. Either way it may not lie further ahead of the clock than
 * `CLOCK_AHEAD_MS`.
 */
const isEntry = named(
  'isStory',
  holds({
    ...{ ...SHOWN, ty: mark, epi: flag, v: number, msgc: number, crat: orNull(date) },
    ...{ cos: list, tgs: list, spo: list },
  }),
);
const isSubmissionCopy = holds({ id: mark, n: title, d: description, im: mark, cha: mark });
const INFO = { n: title, t: title, d: description, im: mark, lang: mark, crat: orNull(date), l: flag, priv: flag };
const isEpisode = holdsAlso(INFO);
const isScene = holdsAlso({ messages: anything });

/** Whatever the document becomes, if it stays. */
const as = (shape: Condition) => any(isGone, shape);

/**
 * The table in roles.ts has no `write` for `roles/{uid}`, so players cannot give themselves this
 * role through these rules.
 */
const isMaker = has('maker');

/**
 * Mostly of use when negated: fellows may add items, and a right of their own, only while the
 * scene itself is not stored yet.
 */
const sceneExists = named('sceneExists', exists(SCENE));
/** A right opens it for the player. */
const isOpenScene = named('isOpenScene', exists(`${SCENE}/authors/{me}`));

/** Somebody who has a role in the project already, or a friend of who gives them one. */
const mayJoin = named('mayJoin', any(exists('cugc/authors/authors/{me}/friends/{uid}'), isTheirs));

/**
 * The shape needs a document after the write, so this covers adding and changing but no removal;
 * the table allows that separately. A collab can be made a fellow without being the admin's
 * friend, since `isTheirs` already finds the role in the project. Admins cannot write an entry for
 * themselves this way.
 */
const gives = named('gives', all(isAdmin, not(isNamed('uid')), isPerson, mayJoin));

/** `flw` only tells what the rights are: those who give rights write it, and who makes a copy is its first fellow. */
const isOwnFellow = condition(
  ({ uid, next }) => JSON.stringify(next?.['flw']) === JSON.stringify([{ aid: uid }]),
  ({ right, next }) => (right === 'delete' ? 'false' : `${next}.flw == [{'aid': request.auth.uid}]`),
);
/**
 * There are three ways in: admins write freely; editors, and fellows with the right, must leave
 * `flw` as it is; any member may create a document, leaving `flw` alone or naming only themselves.
 * For a member `u1` that is exactly `[{ aid: 'u1' }]`: a second entry or another key in the first
 * makes the JSON differ, and the write is refused.
 */
const writesWith = (right: Condition) =>
  any(isAdmin, all(keeps('flw'), any(isEditor, right)), all(isMember, isNew, any(keeps('flw'), isOwnFellow)));

/** The story begins where its editors say. */
const isNoNewStart = condition(
  ({ now, next }) => next?.['s'] !== true || now()?.['s'] === true,
  ({ right, now, next }) => {
    // A deletion has no document afterwards whose `s` could be asked for. The check in TypeScript
    // lets it pass as well, as `next?.['s']` is undefined then.
    if (right === 'delete') return 'true';
    // Only an update has an earlier document to look at. Going from true to true or from true to
    // false passes, false to true is refused, and so is a new node with `s` set.
    return either(`${next}.get('s', false) != true`, right === 'update' ? `${now}.get('s', false) == true` : 'false');
  },
);

/** Whoever makes a copy works on it: the right comes before the scene or with it. */
const isForOwnCopy = (isThere: Condition) => all(isMember, isNamed('uid'), isNew, hasOnly('id'), not(isThere));

/** What lies under "<project>_<scene>" belongs to the project. */
const ofItsProject = (one: Condition) => ofProjectIn('content', one);

/**
 * `isEditor` is about who writes, `isTheirs` about the `{uid}` in the path. An editor may
 * therefore put an export among those of somebody else, as long as that player has a role in the
 * same project.
 */
const isExported = ofItsProject(all(isEditor, isTheirs));

/**
 * Gives two field names for each mark: `edt` becomes `bdg_edt` and `a_bdg_edt`. In the catalogue
 * only makers may change them. `isEntry` does not list them, yet an entry that has them can still
 * be updated, because `hasNoOther` accepts the names stored before. The parameter `mark` hides the
 * text kind of the same name.
 */
const MAKERS_MARKS = ['edt', 'can', 'fav', 'pop', 'fin', 'ptu', 'cmt'].flatMap(mark => [
  `bdg_${mark}`,
  `a_bdg_${mark}`,
]);

/**
 * Looks at the document before and after the write. Otherwise a write could take `feed` out of a
 * scene and pass in the same step, or put it into one that had none. A `feed` of null counts as
 * there, since only undefined means that it is missing.
 */
const isOfFeed = condition(
  ({ now, next }) =>
    [now(), next].some(scene => (scene?.['info'] as { feed?: unknown } | undefined)?.feed !== undefined),
  ({ call }) => {
    // The default `{}` makes a scene without `info` answer false, where reading the missing field
    // would be an error.
    const isIn = (scene: string) => `'feed' in ${scene}.get('info', {})`;
    return either(isIn(before(call)), isIn(after(call)));
  },
);

/**
 * Editors cannot publish over a scene that belongs to a feed, nor turn theirs into one; that is
 * left to makers.
 */
const isPublisher = all(isEditor, not(isOfFeed));
/**
 * Echoes and the catalogue have only `{content}` in their paths, so the project is worked out from
 * that. Episodes have `{project}` itself, which is why `publishesEpisode` uses `isPublisher`
 * directly.
 */
const publishes = named('publishes', any(isMaker, ofItsProject(isPublisher)));
/** A project has one episode, under its own id: each has a place in everybody's showcase. */
const publishesEpisode = named('publishesEpisode', any(isMaker, isPublisher));

/**
 * The path of an invite names no project, so the one to be admin of is taken from the field
 * `prjId`.
 */
const invitesToOwnProject = ofProjectNamedBy('prjId', isAdmin);

/** One's own side of a request says that it goes out, the other's that it comes in. */
const asks = (comesIn: boolean): Condition => all(isRequest, becomes('in', comesIn), becomes('acc', false));

/**
 * Asked of the sender's copy of a request, where `in` is false. If `u2` has asked `u1`, that is
 * the request `u1` below author `u2`. It lets `u1` write both entries, the friend `u2` below `u1`
 * and the friend `u1` below `u2`. `u2` can write neither, since the copy below `u1` has `in` set
 * to true.
 */
const hasAsked = condition(
  ({ now }) => now()?.['in'] === false && now()?.['acc'] !== true,
  ({ now }) => `${now}.in == false && ${now}.get('acc', false) != true`,
);

/** Friends are those of whom each has asked, or agreed to, the other. */
const isAnswer = any(
  all(isNamed('uid'), elsewhere('cugc/authors/authors/{friend}/friendrequests/{uid}', hasAsked)),
  all(isNamed('friend'), elsewhere('cugc/authors/authors/{uid}/friendrequests/{friend}', hasAsked)),
);

/**
 * Each of the two players may read and delete both copies of a friendship or request, so one of
 * them can end it on both sides.
 */
const ownSide = any(isNamed('uid'), isNamed('friend'));

export const studio: Access = {
  documents: {
    [PROJECT]: { read: isOne, write: all(isThere, isProject, any(isAdmin, all(isMember, changesOnly('im')))) },
    [`${PROJECT}/admins/{uid}`]: {
      read: any(isNamed('uid'), isMember),
      write: any(all(isGone, isNamed('uid')), all(isNew, gives)),
      leavesWith: '{uid}',
      foundBy: 'id',
    },
    [`${PROJECT}/collabs/{uid}`]: {
      read: any(isNamed('uid'), isMember),
      write: any(all(isGone, any(isNamed('uid'), isAdmin)), gives),
      leavesWith: '{uid}',
      foundBy: 'id',
    },
    [`${PROJECT}/fellows/{uid}`]: {
      read: any(isNamed('uid'), isMember),
      write: any(all(isGone, any(isNamed('uid'), isAdmin)), gives),
      leavesWith: '{uid}',
      foundBy: 'id',
    },
    [`${PROJECT}/credits/{uid}`]: { read: anyone, write: all(isMember, as(isCredit)) },
    'cugc/projects/projects/{content}/challenges/{challenge}': {
      read: anyone,
      write: all(ofItsProject(isEditor), as(holdsAlso({ id: mark }))),
    },
    [`${PROJECT}/draftings/{link}`]: { read: isMember, write: all(isMember, as(isDrafting)) },
    [`${PROJECT}/chat/{line}`]: {
      read: isMember,
      write: all(isMember, isIn('uid'), any(isGone, all(isNew, isChat))),
    },

    [CONTACT]: { read: isMember, write: all(writesWith(exists(`${CONTACT}/authors/{me}`)), as(isContact)) },
    [`${CONTACT}/authors/{uid}`]: {
      read: isMember,
      write: any(isAdmin, isForOwnCopy(exists(CONTACT))),
      leavesWith: '{uid}',
      foundBy: 'id',
    },

    [SCENE]: {
      read: isMember,
      write: any(
        all(writesWith(isOpenScene), any(isEditor, isNoNewStart), as(isNode)),
        all(isMember, any(changesOnly('trsh'), changesOnly('chs'))),
      ),
    },
    [`${SCENE}/authors/{uid}`]: {
      read: isMember,
      write: any(isAdmin, isForOwnCopy(sceneExists)),
      leavesWith: '{uid}',
      foundBy: 'id',
    },
    [`${SCENE}/authors/{uid}/contacts/{contact}`]: {
      read: isMember,
      write: any(isAdmin, all(isMember, isNamed('uid'))),
      leavesWith: '{uid}',
    },
    [`${SCENE}/typings/{uid}`]: {
      read: isMember,
      write: all(isMember, isNamed('uid'), as(isTyping)),
      leavesWith: '{uid}',
      foundBy: 'id',
    },
    [`${SCENE}/items/{item}`]: {
      read: isMember,
      write: all(
        as(isItem),
        any(isEditor, isOpenScene, all(isMember, any(all(isNew, not(sceneExists)), changesOnly('com')))),
      ),
    },
    [`${SCENE}/items/{item}/comments/{line}`]: {
      read: isMember,
      write: all(isMember, isIn('uid'), any(isGone, all(isNew, isChat))),
    },
    [`${PROJECT}/**`]: { read: isMember, write: isEditor },
    'trove/scenes/{project}/{scene}': { read: isMember },

    [AUTHOR]: { read: isNamed('uid'), write: isNamed('uid'), leavesWith: '{uid}' },
    [`${AUTHOR}/public/info`]: {
      read: anyone,
      write: all(isNamed('uid'), as(isPublicInfo)),
      leavesWith: '{uid}',
    },
    [`${AUTHOR}/public/exports/exports/{content}`]: {
      read: anyone,
      write: all(any(isNamed('uid'), isExported), as(isExport)),
      leavesWith: '{uid}',
    },
    [`${AUTHOR}/public/exports/challenges/{challenge}/submissions/{content}`]: {
      read: anyone,
      write: all(any(isNamed('uid'), isExported), as(isSubmissionCopy)),
      leavesWith: '{uid}',
    },
    [`${AUTHOR}/public/**`]: { read: anyone, leavesWith: '{uid}' },
    [`${AUTHOR}/projects/{project}`]: {
      read: isNamed('uid'),
      write: any(isNamed('uid'), all(isGone, isAdmin)),
      leavesWith: '{uid}',
    },
    [`${AUTHOR}/invites/{project}`]: {
      read: isNamed('uid'),
      write: any(all(isGone, isNamed('uid')), all(isAdmin, any(isGone, all(isLink, mayJoin)))),
      leavesWith: '{uid}',
    },
    [`${AUTHOR}/friends/{friend}`]: {
      read: ownSide,
      write: any(all(ownSide, isGone), all(isPerson, isAnswer)),
      leavesWith: ['{uid}', '{friend}'],
    },
    [`${AUTHOR}/friendrequests/{friend}`]: {
      read: ownSide,
      write: any(all(ownSide, isGone), all(isNamed('uid'), asks(false)), all(isNamed('friend'), asks(true))),
      leavesWith: ['{uid}', '{friend}'],
    },
    [`${AUTHOR}/**`]: { read: isNamed('uid'), write: isNamed('uid'), leavesWith: '{uid}' },

    'cugc/echoes/echoes/{content}/echoes/**': { read: anyone, write: all(publishes, as(isScene)) },
    'cugc/episodes/episodes/{project}': { read: anyone, write: all(publishesEpisode, as(isEpisode)) },
    'cugc/episodes/episodes/{project}/versions/**': { read: anyone, write: publishesEpisode, countsForNobody: true },
    [CATALOGUE]: {
      read: anyone,
      write: any(isMaker, all(keeps(...MAKERS_MARKS, 'ftd', 'ftc', 'o'), publishes, as(isEntry))),
    },

    'meta/contactpics': { read: anyone, write: isMaker },
    'meta/tags': { read: anyone, write: isMaker },
    'meta/tracks': { read: anyone, write: isMaker },
    'feed/{feed}/beats/**': { read: anyone, write: isMaker },
    'cugc/presets/presets/**': { read: anyone, write: isMaker },
    'cugc/challenges/presets/{challenge}': { read: anyone, write: isMaker },
    'cugc/invites/invites/{invite}': { read: isOne, write: all(isNew, isIn('uid'), isInvite, invitesToOwnProject) },
  },
};
