/**
 * Brings scenes of the makers' own storyboard into a story's feed, as drafts: the scene as an echo without authors, and a
 * beat with its teaser, its place and the variables on which it depends.
 */
import { inject, Injectable } from '@angular/core';
import type { Message, Scene } from '../../../engine/story-format';
import { Documents } from '../../../platform/documents';
import { TextClipboard } from '../../../platform/text-clipboard';
import { Graph } from '../../item-graph';
import { ExportSrvService } from '../../model/export';
import { ProjectService } from '../../model/project';
import { Storing } from '../../model/storing';
import { teaserOf } from '../../model/teaser';
import { isMarker, type BranchMarker, type StoryboardNode, type StudioContact, type StudioScene } from '../../records';
import { numberedScenes, type Range } from './numbered-scenes';

/** The feed of the storyboard's own button, and its language. */
const BEATS_FEED = 'shb2';
const BEATS_LANGUAGE = 'EN';
const COVER = 'lkh1.jpg';
/**
 * The distance between two beats that get their place by themselves. It leaves room to put others
 * between them by a number in the title.
 */
const NEXT_BEAT = 100;

export interface BeatCondition {
  k: string;
  v: boolean;
}

@Injectable({ providedIn: 'root' })
export class FeedBeats {
  private readonly documents = inject(Documents);
  private readonly project = inject(ProjectService);
  private readonly exports = inject(ExportSrvService);
  private readonly storing = inject(Storing);
  private readonly clipboard = inject(TextClipboard);

  /** Answers whether the beat is there. */
  async exportToFeed(projectId: string, feed: string, node: StudioScene, language: string): Promise<boolean> {
    // The same scene gives the same id each time, which is how a later export finds its earlier
    // beat and updates it instead of adding a second one.
    const id = `${projectId}_${node.id}`;
    void this.clipboard.write(id);
    const whole = await this.exports.prepareEcho(projectId, node.id, true, COVER);
    if (!whole) return false;
    const echo = forFeed(whole, id, feed);
    // The echo goes out before the beat that points to it. If this fails there is no beat, so none
    // can lead to an echo that is not there.
    if (!(await this.exports.publishEcho(projectId, echo, { isPrivate: true, language, isAnonymous: true })))
      return false;
    // The project has to be loaded by now. With an unknown id the destructuring throws instead of
    // answering false.
    const { contacts, scenes } = this.project.projects[projectId];
    const contact = contacts.find(({ id: contactId }) => contactId === node.c);
    if (!contact) {
      console.warn(`===> ERROR creating BEAT in DRAFTS: "${node.t}" has no main contact`);
      return false;
    }
    // Needs all scenes and markers of the project, not only this scene, because it walks the links
    // back towards the start.
    const conditions = assignConditions(node, scenes);
    console.log(['REAL CONDITIONS', `STEP: ${node.t}`, ...conditions.map(({ k, v }) => `${k}: ${v}`)].join('\n'));
    return this.storing.store(() => this.createBeatInDrafts(feed, language, echo, node.t, contact, conditions));
  }

  async createBeatInDrafts(
    feed: string,
    language: string,
    { info, messages }: Scene,
    title: string,
    contact: StudioContact,
    conds: readonly BeatCondition[],
  ): Promise<void> {
    const teaser = teaserOf(messages);
    // Without a teaser nothing is read or written, and an existing beat stays as it is.
    if (!teaser) return;
    const folder = (state: 'public' | 'drafts') => ['feed', feed, 'beats', state, language];
    // Both folders are read, since a beat may have been released already and the next free place
    // has to lie behind the beats of both.
    const [released, drafted] = await Promise.all(
      (['public', 'drafts'] as const).map(state =>
        this.documents.list<{ prog?: number }>(folder(state), { orderBy: 'prog', descending: true }),
      ),
    );
    const all = [...released, ...drafted];
    // A number counts only at the start and followed by a space or the end: "#1250 Rain" gives
    // 1250, while "#12a" and "Rain #12" give none.
    const [, digits] = /^#(\d+)(?: |$)/.exec(title) ?? [];
    const last = Math.max(0, ...all.map(({ data }) => data.prog ?? 0));
    // Without a number, or with #0, the beat goes behind the last one. With 1200 as the highest
    // prog it gets 1300, and in an empty feed 100.
    const prog = Number(digits) || last + NEXT_BEAT;
    const beat = {
      t: title,
      cid: contact.id,
      n: contact.n ?? '',
      pic: contact.im ?? '',
      ...teaser,
      prog,
      hck: !!info.hck,
      conds,
    };
    // A beat can stand in both folders, and then both are brought up to date in one batch. Only
    // where it is in neither is a new one created, always among the drafts.
    const places = [
      ...(released.some(({ id }) => id === info.i) ? [folder('public')] : []),
      ...(drafted.some(({ id }) => id === info.i) ? [folder('drafts')] : []),
    ];
    if (places.length) {
      await this.documents.batch(places.map(place => ({ type: 'update', path: [...place, info.i], data: beat })));
      for (const [, , , state] of places) console.log(`===> BEAT updated in ${state.toUpperCase()}`);
      return;
    }
    // The first picture message gives the cover: "IMG: shore" becomes "shore.jpg". Without one the
    // cov field is left out altogether.
    const cover = messages.find(({ t }) => t?.startsWith('IMG: '))?.t;
    await this.documents.set([...folder('drafts'), info.i], {
      ...beat,
      i: info.i,
      scn: info.i,
      prj: info.i.split('_')[0],
      nr: Math.floor(prog / NEXT_BEAT),
      feed,
      time: '---',
      ...(cover && { cov: `${cover.slice('IMG: '.length)}.jpg` }),
    });
    console.log('===> BEAT created in DRAFTS');
  }

  /** By scene: whether it has a beat among the drafts. */
  async exportScenes(
    projectId: string,
    nodes: readonly StoryboardNode[],
    range: Range,
  ): Promise<Record<string, boolean>> {
    const scenes = numberedScenes(nodes, range);
    const folder = ['feed', BEATS_FEED, 'beats', 'drafts', BEATS_LANGUAGE];
    // A read that fails counts as "not there", so one bad document does not spoil the answer for
    // the others. The results keep the order of the scenes, which the lines below rely on.
    const found = await Promise.all(
      scenes.map(({ id }) => this.documents.get([...folder, `${projectId}_${id}`]).catch(() => null)),
    );
    scenes.forEach(({ t }, place) => console.log(`${t} ${found[place] ? 'exists' : 'does not exist'}`));
    return Object.fromEntries(scenes.map(({ id }, place) => [id, !!found[place]]));
  }
}

/**
 * Under which variables the scene is reached: each marker on the ways back to the start speaks for the side that leads
 * here, and where both sides do, the greater number decides.
 */
export function assignConditions(node: StoryboardNode, nodes: readonly StoryboardNode[]): BeatCondition[] {
  const graph = new Graph(nodes);
  // Keyed by the variable and not by the marker, so several forks on the same variable add up to
  // one sum.
  const votes = new Map<string, number>();
  // Holds each step whose incoming links have been or are being followed. It makes the walk end
  // even when the story loops, and keeps links from being counted twice.
  const passed = new Set([node.id]);
  const goOneBack = (id: string): void => {
    for (const { step, option } of graph.linksTo(id)) {
      if (option && isMarker(step)) {
        const { k, o } = step as BranchMarker;
        const isFalse = o.find(({ i }) => i === option.i)?.v === 'false';
        // The vote comes before the check for passed steps, so a marker met a second time through
        // its other option still counts. If "true" leads here through one scene and "false"
        // through another, the votes are +1 and -1.
        votes.set(k, (votes.get(k) ?? 0) + (isFalse ? -1 : 1));
      }
      if (passed.has(step.id)) continue;
      passed.add(step.id);
      goOneBack(step.id);
    }
  };
  goOneBack(node.id);
  // A sum of zero means that both sides lead here equally, so the variable is no condition. With
  // two ways over "true" and one over "false" the sum is 1, and v is true.
  return [...votes].filter(([, sum]) => sum !== 0).map(([k, sum]) => ({ k, v: sum > 0 }));
}

/** In a feed nobody waits, and a chat in which the player never speaks looks as if it were read in secret. */
function forFeed({ info, messages }: Scene, id: string, feed: string): Scene {
  // The player speaks either in a message of their own or in one of the options that a message
  // offers in p.
  const speaks = ({ c, p }: Message) =>
    c?.i === 'user' || (Array.isArray(p) && p.some(option => option.c?.i === 'user'));
  // hck is worked out from the messages as they came, because the next step replaces p, where the
  // options may be. Messages with a d keep their p, and the others get 0.
  return {
    info: { ...info, i: id, feed, hck: !messages.some(speaks) },
    messages: messages.map(message => (message.d ? message : { ...message, p: 0 })),
  };
}
