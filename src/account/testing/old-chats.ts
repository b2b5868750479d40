/** A small story whose chats are read at random, and opened again on other phones: what was decided in them holds. */
import { FeedRuns } from '../../engine/feed-runs';
import { Rereading } from '../../engine/read-again';
import { asks, says, sceneOf, to } from '../../engine/testing/tiny-stories';
import { EventsService } from '../../platform/events';
import { ChatReader } from './chat-reader';
import { Phone } from './phone';

export const STORY = 'pier';
const CHATS = [100, 200, 300, 400];
const decisionIn = (prog: number) => `${STORY}_${prog}`;

/** What it has decided: its chats begin by taking that back, as in the shipped stories. */
export const DECISIONS = CHATS.map(decisionIn);

export const PIER: Record<string, object> = {
  [`feed/${STORY}`]: { v: 1, cmp: true },
  ...Object.fromEntries(
    CHATS.flatMap(prog => {
      const [scn, key] = [`${STORY}_chat${prog}`, decisionIn(prog)];
      const scene = sceneOf(
        { i: scn },
        says('Jump?', { vars: [{ key, val: 'false' }] }),
        asks({ Yes: { n: [to('end')], vars: [{ key, val: 'true' }] }, No: 'bye' }),
        says('Bye', { i: 'bye' }),
      );
      return [
        [`feed/${STORY}/beats/public/EN/${scn}`, { i: scn, prog, prj: STORY, scn, cid: scn, n: 'Anna', msgs: 1 }],
        [`cugc/echoes/echoes/${STORY}/echoes/${scn}/langs/EN`, scene],
      ];
    }),
  ),
};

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
