/**
 * A story by players at random, read on one phone or two: its chats are begun anew, also in the middle, and so is the whole
 * story. What it knows of the reader is always what the answers say that stand in its chats.
 */
import { vi } from 'vitest';
import { testBackend } from '../testing/backend';
import { randomOf } from '../testing/random';
import { VarAssignment } from './story-format';
import { feedService, restartFeed } from './testing/feed-reader';
import { Chooser, StoryPlayer } from './testing/story-player';
import { asks, says, sceneOf, to } from './testing/tiny-stories';

const STORIES = 40;
const DEEDS = 9;
const DAY_MS = 86_120_000;

const sets = (...assignments: [key: string, val: string][]) => assignments.map(([key, val]) => ({ key, val }));
const ANSWERS: Readonly<Record<string, VarAssignment[]>> = {
  Yes: sets(['helped', 'true'], ['trust', '+1']),
  No: sets(['helped', 'false']),
  'Hm.': [],
  'Twice.': sets(['helped', '2'], ['trust', '+3']),
};
const ASKED = sets(['asked', '+1']);
const AGAIN = sets(['trust', '+1']);
const LINK = sets(['helped', 'online'], ['trust', '+2']);
const KEYS = ['asked', 'trust', 'helped'];

const CHATS = ['1', '2', '3', '4'];
const chat = (i: string) => {
  const last = Object.entries(ANSWERS).map(([t, vars]) => [t, { n: [to('end')], vars }]);
  return sceneOf(
    { i },
    says('lake.example', { i: 'link', lnk: true, vars: LINK }),
    says('Did you help?', { vars: ASKED }),
    asks({ ...Object.fromEntries(last), 'Ask again.': { n: [to('question')], vars: AGAIN } }, { i: 'question' }),
  );
};
const FOLDER = 'cugc/feeds/feeds/pier';
const DOCUMENTS = {
  [FOLDER]: { ty: 'feed', ugc: true, l: true, lang: 'EN' },
  ...Object.fromEntries(CHATS.map(id => [`${FOLDER}/scenes/${id}/langs/EN`, chat(id)])),
};

/** What the chats have set, in the order in which they were read. */
function comeTo(said: Iterable<readonly VarAssignment[]>): unknown[] {
  const values: Record<string, unknown> = {};
  for (const { key, val } of [...said].flat()) {
    const count = /^\+/.test(String(val)) && Number(values[key] ?? 0) + Number(val);
    values[key] = count || { true: true, false: false, 2: 2 }[String(val)] || val;
    if (val === 'false') values[key] = false;
  }
  return KEYS.map(key => values[key] || null);
}

async function play(number: number, phones: number): Promise<string | null> {
  const random = randomOf(number);
  const below = (end: number) => Math.floor(random() * end);
  const player = new StoryPlayer({ scenes: [], providers: testBackend({ documents: DOCUMENTS }).providers });
  const stores = Array.from({ length: phones }, () => new Map<string, unknown>());
  let phone = 0;
  /** By their chats, the one that was read last at the end. */
  const said = new Map<string, { on: number; set: VarAssignment[] }>();
  const deeds: string[] = [];
  let isCertain = phones === 1;

  const open = async (sceneId: string, keepStarted: boolean) => {
    void player.engine.openCommunityEcho({ feedId: 'pier', sceneId, keepStarted });
    await vi.dynamicImportSettled();
    await player.wait(1_000);
  };
  const takeUpOther = () => {
    const travels = [...player.stored].filter(([key]) => key.startsWith('var_') && !key.includes('cnt_'));
    stores[phone] = player.stored;
    phone = 1 - phone;
    for (const [key, value] of travels) stores[phone].set(key, value);
    player.restartApp(stores[phone]);
  };
  const beginStoryAnew = async () => {
    await restartFeed(player, 'pier');
    said.clear();
  };

  for (let deed = 0; deed < DEEDS; deed++) {
    await player.wait(10_000);
    if (phones > 1 && random() < 0.35) takeUpOther();
    // Who sets the clock ahead waits less.
    if (random() < 0.1) {
      vi.setSystemTime(Date.now() + (random() < 0.5 ? DAY_MS : -DAY_MS));
      isCertain = false;
    }
    if (random() < 0.07) await beginStoryAnew();
    // Of a chat that was read on the other phone nobody here knows what it has set.
    const readHere = [...said.keys()].filter(id => said.get(id)!.on === phone);
    const next = CHATS.at(said.size);
    const isNext = !!next && (!readHere.length || random() < 0.5);
    const id = isNext ? next : readHere[below(readHere.length)];
    if (!id) continue;
    await open(id, isNext);
    await feedService().updateProgress('pier', 100 * Number(id));
    while (random() < 0.25) {
      const choices = random() < 0.5 ? ['Ask again.'] : [];
      await player.read(`pier_${id}`, choices);
      if (random() < 0.5) player.restartApp();
      await open(id, false);
    }
    const answer = Object.keys(ANSWERS)[below(4)];
    const again = below(3);
    let left = again;
    const choose: Chooser = () => (left-- > 0 ? 'Ask again.' : answer);
    await player.read(`pier_${id}`, choose);
    const isFollowed = random() < 0.3;
    if (isFollowed) await player.engine.MSG_openLink(`pier_${id}`, 'link');
    said.delete(id);
    const set = [ASKED, ...Array(again).fill(AGAIN), ANSWERS[answer], isFollowed ? LINK : []].flat();
    said.set(id, { on: phone, set });
    deeds.push(`${id} on ${phone}: ${answer} ${again} ${isFollowed}`);

    const held = (await player.varias.getVariables(KEYS.map(key => `prj_pier_${key}`))).map(value => value || null);
    const told = comeTo([...said.values()].map(({ set }) => set));
    // Nobody can tell which answer was the last one by a wrong clock, nor that two phones have set the same: counts hold.
    const [is, should] = [held, told].map(values => values.slice(0, isCertain ? 3 : 2).join());
    if (is !== should) return `${number}: ${deeds.join(', ')}: ${is} instead of ${should}`;
  }
  return null;
}

it.each([1, 2])(
  'hold what was answered in the others, on %s phones',
  async phones => {
    for (let number = 1; number <= STORIES; number++) expect(await play(number, phones)).toBeNull();
  },
  120_000,
);
