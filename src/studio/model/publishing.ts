/**
 * Publishes what authors write: a scene as an echo, a storyboard as an episode. Readers go by the record that names the
 * version, so it is written once everything else is there: whatever fails leaves them the version they had.
 */
import { inject, Injectable } from '@angular/core';
import type { Scene, SceneInfo, StoryboardInfo } from '../../engine/story-format';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { DocumentError, Documents, LateWrite, Write } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { InstanceService } from '../../shell/instance';
import { NavigationService } from '../../shell/navigation';
import { cataloguePlace, echoPlace, episodePlace, exportOf } from '../places';
import { namesOf, type CatalogueEntry, type ProjectMeta } from '../records';
import { WORDS } from '../words';
import { writeAll } from './batches';
import { Doubts } from './doubts';
import { Playtests } from './playtests';
import { Preparing } from './preparing';
import { ProjectService } from './project';
import { fitsShowcase, MOST_SCENES } from './showcase-chats';
import type { Bundle } from './storyboard-assembly';
import { Storing } from './storing';

/** Who writes what the makers publish. */
const HOUSE = 'Brightloom';
/**
 * How long the notice about a published echo stays open before it closes by itself.
 */
const NOTICE_MS = 1_000;
/**
 * Used where a project has no meta, so that its three lists can be read without a check in each
 * place.
 */
const NO_META: ProjectMeta = { cos: [], spo: [], tgs: [] };
/**
 * Only in these instances does a single scene reach the catalogue and the authors' pages.
 * Elsewhere the echo itself is still written and publishing counts as successful.
 */
const LISTING_BUILDS = ['lkhapp', 'cinderapp', 'tinselapp', 'drfglapp'];

/**
 * All of it is optional. With nothing given, an echo is public, in the project's language, tied to
 * no challenge, announced to the author and signed with the authors' names.
 */
export interface EchoPublication {
  /** Kept out of the lists. */
  isPrivate?: boolean;
  /** In which it is offered beside the original. */
  language?: string;
  /** The challenge for which it was written. */
  challId?: string | null;
  /** The author hears nothing when it is done. */
  silent?: boolean;
  /**
   * Authors and contacts are left out of the echo and the house name is put in their place.
   */
  isAnonymous?: boolean;
}

/**
 * The id is not part of the data, because it is already the last step of the place where the entry
 * is stored.
 */
type Entry = Omit<CatalogueEntry, 'id'>;

/**
 * Both kinds of release follow the same order: content first, then the catalogue entry, then the
 * authors' pages. The work runs inside `storing.store`, whose answer tells whether it went
 * through. Credits are read from the loaded project, so the project has to be synced before
 * anything is published.
 */
@Injectable({ providedIn: 'root' })
export class Publishing {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly project = inject(ProjectService);
  private readonly preparing = inject(Preparing);
  private readonly playtests = inject(Playtests);
  private readonly navigation = inject(NavigationService);
  private readonly instance = inject(InstanceService);
  private readonly loading = inject(LoadingOverlay);
  private readonly storing = inject(Storing);
  private readonly ask = inject(Ask);

  /**
   * Writes one compiled scene under its own id and answers whether that worked. The version counts
   * up from the record already there: none gives 1, a record with v 1 gives 2.
   */
  async publishEcho(projectId: string, scene: Scene, how: EchoPublication): Promise<boolean> {
    const { isPrivate = false, language, challId = null, silent = false, isAnonymous = false } = how;
    if (!scene.messages.length) {
      // Not awaited, so the caller gets its false without waiting for the author to close the
      // message.
      void this.ask.tell(WORDS.export.noLines);
      return false;
    }
    const isStored = await this.storing.store(async () => {
      const place = echoPlace(projectId, scene.info.i);
      const before = await this.documents.get<Scene>(place);
      const { doc, meta, athrs, cnts } = this.creditsOf(projectId);
      const info: SceneInfo = {
        ...scene.info,
        athrs: isAnonymous ? [] : athrs,
        by: isAnonymous ? HOUSE : namesOf(athrs),
        cnts: isAnonymous ? [] : cnts,
        meta,
        lang: language ?? (doc.lang || '---'),
        version: 1,
        crat: new Date(await this.clock.now()),
        msgc: scene.messages.length,
        v: (Number(before?.info?.v) || 0) + 1,
        prj: projectId,
      };
      const echo = { ...scene, info };
      // With a language, the same echo goes to two places, below `langs` and to the main one. One
      // batch carries both.
      const writes = [...(language ? [write([...place, 'langs', language], echo)] : []), write(place, echo)];
      await nowOrAgain(this.documents.batch(writes));
      // Leaves only the inner function, without an error, so the echo still counts as stored.
      if (!LISTING_BUILDS.includes(this.instance.instance)) return;
      // The project's name wins over the scene's title. A name that still begins with 'Draft ' is
      // listed as 'No Title'.
      const title = doc.n || info.t || '';
      await this.setCatalogue(info.i, {
        ...this.entryOf(projectId, info, isPrivate),
        challId,
        epi: false,
        t: title.startsWith('Draft ') ? 'No Title' : title,
        ty: 'ech',
      });
      // A private echo ends here: it has its catalogue entry with `priv` set but does not appear
      // on the authors' pages.
      if (isPrivate) return;
      const { t, d, im, r, sc, lang } = info;
      const shown = { t, d, im, r, sc, lang, athrs: info.athrs, cnts: info.cnts, meta, challId, prj: projectId };
      await this.writeExports(projectId, info.i, { ...shown, ty: 'echo', l: true, priv: false, ugc: true, v: 1 });
    });
    if (isStored && !silent) void this.ask.tell({ ...WORDS.export.echo, closesAfterMs: NOTICE_MS });
    return isStored;
  }

  /** Asks first. Answers whether the project is published now. */
  async exportAuto(projectId: string, isPrivate = false): Promise<boolean> {
    // Checked before anything is read or compiled, so a fellow does not wait for a bundle they may
    // not publish.
    if (this.project.projects[projectId].role === 'fellow') {
      await this.ask.tell(WORDS.rights);
      return false;
    }
    // `store` answers only with a boolean, so the bundle is handed out through this variable. It
    // stays undefined if preparing fails.
    let bundle: Bundle | undefined;
    const doubts = new Doubts();
    const isPrepared = await this.storing.store(async () => {
      bundle = await this.loading.during(true, WORDS.export.preparing, () =>
        this.preparing.storyboard(projectId, false, doubts),
      );
    });
    if (!isPrepared || !bundle) return false;
    // Two reasons for an empty bundle: scenes exist but none has a line, or there are no scenes to
    // begin with. The doubts collected while compiling tell them apart.
    if (!bundle.fullScenes.length) {
      await this.ask.tell(doubts.empty.length ? WORDS.export.noLines : WORDS.export.noScenes);
      return false;
    }
    // A story with exactly the highest number of scenes still passes. This comes before the
    // questions, so nobody confirms a release that would then be refused.
    if (bundle.fullScenes.length > MOST_SCENES) {
      await this.ask.tell(WORDS.export.tooManyScenes);
      return false;
    }
    // First the author decides about the doubts, such as scenes left out for want of a line, then
    // about the release itself. A no to either ends it with nothing written.
    if (!(await this.preparing.goesOn(doubts))) return false;
    const { asEpisode, privately } = WORDS.export;
    const message = asEpisode.message + (isPrivate ? privately : '');
    if (!(await this.ask.confirm({ ...asEpisode, message }))) return false;
    // The messages of all scenes together: scenes with 3, 5 and 2 messages give 10, which is
    // stored as `msgc`.
    const count = bundle.fullScenes.reduce((sum, { messages }) => sum + messages.length, 0);
    return this.exportAsEpisode(projectId, bundle, count, isPrivate);
  }

  /**
   * Publishes a prepared bundle under a new version, without asking. Whoever calls it directly has
   * to bring the count of messages, otherwise 1 is stored.
   */
  async exportAsEpisode(projectId: string, bundle: Bundle, messageCount = 1, isPrivate = false): Promise<boolean> {
    // Replaced below by the bundle with its new version and credits, so that the offer afterwards
    // works with what was really published.
    let published = bundle;
    const isStored = await this.loading.during(true, WORDS.export.exporting, () =>
      this.storing.store(async () => {
        const before = await this.documents.get<StoryboardInfo>(episodePlace(projectId));
        const { meta, athrs, cnts } = this.creditsOf(projectId);
        // The record holds its version as text: '7' is read as 7 and leads to 8. A missing or
        // unreadable one gives NaN, which becomes 0 and leads to 1.
        const v = await this.nextVersion(projectId, Number.parseInt(String(before?.v), 10) || 0);
        // The key `priv` is added only for a private episode; a public one goes without it instead
        // of carrying false.
        const more = { athrs, cnts, meta, msgc: messageCount, v: String(v), ...(isPrivate && { priv: true }) };
        const info = { ...bundle.storyboard.info, ...more };
        published = { ...bundle, storyboard: { ...bundle.storyboard, info } };
        // Has to be complete before the catalogue entry is touched, as that entry would otherwise
        // announce a version readers cannot open.
        await nowOrAgain(this.writeEpisode(projectId, published));
        await this.setCatalogue(projectId, {
          ...this.entryOf(projectId, info, isPrivate),
          epi: true,
          t: info.n,
          ty: 'ep',
          v,
        });
        const { n: t, d, im, lang, r } = info;
        await this.writeExports(projectId, projectId, {
          t,
          d,
          im,
          lang,
          r,
          ty: 'episode',
          l: true,
          priv: isPrivate,
          sc: [],
        });
      }),
    );
    // Not awaited: the answer returns as soon as everything is stored, while the author may still
    // be looking at the offer.
    if (isStored) void this.offer(projectId, published);
    return isStored;
  }

  /** For the makers' tools: the episode alone, without counting it up and without listing it. */
  async exportStoryboard(projectId: string): Promise<boolean> {
    return this.loading.during(true, WORDS.export.exporting, () =>
      this.storing.store(async () => {
        // The version comes from the prepared bundle itself and no new one is reserved, so
        // repeated runs write into the same folder.
        const bundle = await this.preparing.storyboard(projectId, false);
        if (!bundle.fullScenes.length) return this.ask.tell(WORDS.export.noLines);
        await nowOrAgain(this.writeEpisode(projectId, bundle));
      }),
    );
  }

  /** What makers have marked on the entry stays. */
  setCatalogue(contentId: string, entry: Entry): Promise<void> {
    const place = cataloguePlace(contentId);
    // Looking and writing belong to one transaction, so an entry created in between cannot be
    // overwritten by `set`. An update touches just the fields given here and leaves the others
    // alone.
    return this.documents.transaction(async transaction => {
      if (await transaction.get(place)) transaction.update(place, entry);
      else transaction.set(place, entry);
    });
  }

  /** Two authors who publish at the same moment write a version each. */
  private async nextVersion(projectId: string, last: number): Promise<number> {
    const v = last + 1;
    try {
      // `create` fails if the document exists, which makes it the point where two authors are told
      // apart. If the last version is 3 and somebody has just taken 4, the next round tries 5. A
      // number taken by a release that failed later stays taken.
      await this.documents.create(episodePlace(projectId, 'versions', String(v)), {});
      return v;
    } catch (error) {
      // Any other error, such as a lost connection, must end the release. Trying on would only run
      // through the numbers.
      if ((error as DocumentError).code !== 'already-exists') throw error;
      return this.nextVersion(projectId, v);
    }
  }

  /**
   * Fills the version's folder, clears leftovers out of it and only then writes the record that
   * points to it. The order matters: a record written first could send readers to scenes that are
   * not there.
   */
  private async writeEpisode(projectId: string, { storyboard: { info }, fullScenes }: Bundle): Promise<void> {
    const folder = episodePlace(projectId, 'versions', String(info.v), 'scenes');
    const ids = new Set(fullScenes.map(({ info: { i } }) => i));
    // An earlier try may have left scenes that the story no longer has.
    const left = (await this.documents.list(folder)).filter(({ id }) => !ids.has(id));
    await writeAll(this.documents, [
      ...fullScenes.map(scene => write([...folder, scene.info.i], scene)),
      ...left.map(({ id }): Write => ({ type: 'delete', path: [...folder, id] })),
    ]);
    // From here on readers get the new version.
    await this.documents.set(episodePlace(projectId), info);
  }

  /**
   * Offers the next steps after a release. Closing the question matches none of the choices and
   * does nothing. A story too big for the showcase gets a sentence about that added to the
   * message.
   */
  private async offer(projectId: string, bundle: Bundle): Promise<void> {
    const { episode, tooLong, then, comingSoon } = WORDS.export;
    const message = fitsShowcase(bundle) ? episode.message : `${episode.message} ${tooLong}`;
    const choice = await this.ask.choose({ ...episode, message }, then);
    if (choice === 'catalogue') this.navigation.pushCUGC_content(projectId, projectId, 'episode');
    if (choice === 'share') await this.ask.tell({ header: comingSoon });
    if (choice === 'play') await this.playtests.startStoryboard(bundle);
  }

  /**
   * Takes the credits from the loaded project and copies only the named fields, so nothing else
   * known about authors or contacts ends up in a public record.
   */
  private creditsOf(projectId: string) {
    const { doc, authors, contacts } = this.project.projects[projectId];
    return {
      doc,
      meta: doc.meta ?? NO_META,
      athrs: authors.map(({ id, n }) => ({ id, n })),
      cnts: contacts.map(({ d, id, im, n }) => ({ d, id, im, n })),
    };
  }

  /**
   * Builds the part of a catalogue entry that echoes and episodes share; title, type and `epi` are
   * added by the caller. The version is turned into a number, since an episode's info holds it as
   * text.
   */
  private entryOf(projectId: string, info: SceneInfo | StoryboardInfo, priv: boolean): Entry {
    const { cos, tgs, spo } = this.creditsOf(projectId).meta;
    const { crat, d, im, l, lang, msgc, v } = info as SceneInfo;
    // The entry keeps only the ids from this list, and a missing list becomes an empty one.
    const spoils = (spo ?? []).map(({ i }) => i);
    return { crat, d, im, l, lang, msgc, v: Number(v), cos, tgs, spo: spoils, priv, prj: projectId };
  }

  /** Each author's own page shows the story. Nobody's keeps it from readers. */
  private async writeExports(projectId: string, contentId: string, data: object): Promise<void> {
    const { authors } = this.project.projects[projectId];
    const writes = authors.map(({ id }) => this.documents.set(exportOf(id, contentId), data));
    // Waits for every write, whether it succeeds or not. A failed one is logged and does not turn
    // the release into a failure, as the content is already out. The cast is needed because only
    // rejected results have a reason.
    for (const { reason } of (await Promise.allSettled(writes)) as { reason?: unknown }[]) {
      if (reason) console.warn('[studio] export', reason);
    }
  }
}

const write = (path: readonly string[], data: object): Write => ({ type: 'set', path, data });

/** What is late comes by itself, but not what would have followed: the author has to publish again. */
async function nowOrAgain(work: Promise<void>): Promise<void> {
  try {
    await work;
  } catch (error) {
    // With this code the failure is treated like a missing connection, and the author is asked to
    // connect. Other errors pass through as they are.
    throw error instanceof LateWrite ? new DocumentError('unavailable') : error;
  }
}
