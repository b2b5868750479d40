/** A small story whose chats are read at random, and opened again on other phones: what was decided in them holds. */
import { FeedRuns } from '../../engine/feed-runs';
import { Rereading } from '../../engine/read-again';
import { to } from '../../engine/testing/tiny-stories';
import { EventsService } from '../../platform/events';
import { ChatReader } from './chat-reader';
import { Phone } from './phone';
import { CHATS, shippedStory } from './small-story';

const { id, documents, decisionIn } = shippedStory('pier', key => ({
  Yes: { n: [to('end')], vars: [{ key, val: 'true' }] },
  No: 'bye',
}));
export const STORY = id;
export const PIER = documents;
/** What it has decided. */
export const DECISIONS = CHATS.map(decisionIn);

export class OldChats {
  private readonly below: (end: number) => number;

  constructor(below: (end: number) => number) {
    this.below = below;
  }

  /**
   * Reads one of the chats that the list shows, new or old, with any answers, or leaves it at the question. Now and then
   * the story is begun anew.
   */
  async open(phone: Phone): Promise<void> {
    if (!this.below(25)) {
      // Nobody waits until the app has started again.
      void phone.get(Rereading)['beginAnew'](STORY);
      return;
    }
    const reader = new ChatReader(phone);
    const { feeds } = reader;
    await feeds.getFeed(STORY);
    const open = feeds.feeds[STORY].feed.filter(({ show }) => show);
    if (!open.length) return;
    const { scn, prog } = open[this.below(open.length)];
    let isTold = false;
    const told = phone
      .get(EventsService)
      .subscribe('variableHeard', ({ key }) => (isTold ||= key === decisionIn(prog)));
    const before = await phone.held(decisionIn(prog));
    const isDecided = (await phone.get(FeedRuns).of(STORY, scn!)).isDecided(scn!);
    const choice = this.below(3);
    await reader.read(STORY, scn!, options => (choice < 2 ? choice % options.length : undefined));
    told.unsubscribe();
    // The other phone may have decided it in a tunnel.
    if (isDecided && !isTold) expect(await phone.held(decisionIn(prog))).toEqual(before);
  }
}
