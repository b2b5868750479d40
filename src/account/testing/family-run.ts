/**
 * A family at random: several players and guests share a tablet, and each player has a phone. They read, answer, begin the
 * story anew, win, pay, write, sign up, in and out, mistype passwords, and close the tablet in the midst of it. Some go on on
 * their phones before it is opened again. After each step everybody has what is theirs, and nothing of the others'. The same
 * number plays the same family.
 */
import { FeedBeat } from '../../engine/beats';
import { FeedRuns } from '../../engine/feed-runs';
import { Rereading } from '../../engine/read-again';
import { progressKey } from '../../engine/story-variables';
import { to } from '../../engine/testing/tiny-stories';
import { testBackend, TestBackend } from '../../testing/backend';
import { UserService } from '../user';
import {
  after,
  beginsAnew,
  beginsChatAnew,
  Belongings,
  Change,
  earns,
  ends,
  FOR_A_BADGE,
  isCalled,
  NOTHING,
  opens,
  says,
  takesOver,
  Way,
  wins,
  writes,
} from './belongings';
import { belowOf, repeatably } from './chance';
import { ChatReader, Choosing, leaves } from './chat-reader';
import { addPage, claim, pageTitles } from './deeds';
import { Credentials, Phone } from './phone';
import { chatIn, CHATS, playersStory, shippedStory, SmallStory } from './small-story';

const NAMES = ['Ada', 'Bea', 'Cleo'];
const BADGES = ['rew_hill', 'rew_lake', 'rew_moor'];
/** So many that an answer tells who has given it, and when. */
const ANSWERS = Array.from({ length: 40 }, (_, n) => String(n + 1));
const answersTo = (key: string) =>
  Object.fromEntries(ANSWERS.map(val => [val, { n: [to('bye')], vars: [{ key, val }] }]));
const STORIES = [shippedStory('reed', answersTo), playersStory('tale', answersTo)];
const PATIENCE_MS = 50;

interface Player {
  name: string;
  credentials: Credentials;
  /** Their own. It is there as soon as they have an account. */
  phone?: Phone;
  /** What they have. */
  ways: Ways;
}

type Ways = readonly Way[];
type Happen = (ways: Ways) => Ways;

/** What may have happened on the tablet before it was closed. Nobody elsewhere can know of it. */
interface Unheard {
  player: Player;
  happen: Happen;
  /** What the player has if it came first, and what they do elsewhere meanwhile comes later. */
  early: Ways;
}

/** Tells what is about to be theirs: the step may break off behind it. */
type Is = (change: Change) => void;
type Step = (phone: Phone, is: Is) => Promise<unknown>;

class Family {
  private readonly below: (end: number) => number;
  private readonly story: SmallStory;
  private readonly backend: TestBackend;
  private readonly tablet: Phone;
  private readonly players = NAMES.map((name): Player => {
    return { name, credentials: [`${name.toLowerCase()}@example.com`, `${name} likes reeds`], ways: [NOTHING] };
  });

  /** Who is signed in on the tablet. */
  private here: Player | undefined;
  /** Who wants to be. */
  private coming: Player | undefined;
  private last: Player | undefined;
  private unheard: Unheard | undefined;
  /** What the last player had there, and what guests have made of it. */
  private left = NOTHING;
  private guests: Ways = [NOTHING];

  private count = 0;
  private readonly course: string[];

  constructor(number: number) {
    this.below = belowOf(number);
    this.story = this.oneOf(STORIES);
    this.course = [`family ${number} reads ${this.story.id}`];
    this.backend = testBackend({ documents: this.story.documents });
    this.tablet = this.newPhone();
    // So that the tablet can be closed between a question and its answer.
    this.backend.answersAfterMs = 1;
  }

  async play(steps: number): Promise<void> {
    await this.tablet.start();
    await this.rest();
    for (let n = 0; n < steps; n++) {
      await this.step();
      await this.check();
    }
    for (const phone of this.running) phone.end();
  }

  private readonly anywhere: Record<string, Step> = {
    wins: (phone, is) => {
      const tickets = 10 + this.below(90);
      is(wins(tickets));
      return phone.varias.incrementCurrency('tickets', tickets);
    },
    pays: async (phone, is) => {
      const price = 1 + this.below(9);
      // Two who pay with the last tickets at once can't both be right.
      if ((await phone.varias.getCount('sys_tickets')) < 50) return;
      is(wins(-price));
      await phone.varias.decrementCurrency('tickets', price);
    },
    'earns a badge': async (phone, is) => {
      const badge = this.oneOf(BADGES);
      if (await phone.varias.getVariable(badge)) return;
      is(earns(badge));
      await claim(phone, badge, FOR_A_BADGE);
    },
    'writes a page': (phone, is) => {
      const title = `page ${++this.count}`;
      is(writes(title));
      return addPage(phone, title);
    },
    'opens a chat': (phone, is) => this.read(phone, is, leaves),
    'reads on': (phone, is) => this.read(phone, is),
    'reads two chats': async (phone, is) => {
      await this.read(phone, is);
      await this.read(phone, is);
    },
    'begins a chat anew': (phone, is) => this.readAnew(phone, is),
    'begins the story anew': (phone, is) => {
      is(beginsAnew(++this.count));
      return phone.get(Rereading)['beginAnew'](this.story.id);
    },
  };

  private readonly asPlayer: Record<string, Step> = {
    ...this.anywhere,
    'says who they are': (phone, is) => {
      const { name } = this.players.find(({ credentials: [email] }) => email === phone.email)!;
      is(isCalled(name));
      return phone.varias.setVariable('usr_name', name);
    },
  };

  /** What happens more often has two names. */
  private readonly asPlayerOnTablet: Record<string, Step> = {
    ...this.asPlayer,
    'signs out': phone => this.leave(phone),
    'leaves the tablet': phone => this.leave(phone),
  };

  private readonly asGuest: Record<string, Step> = {
    ...this.anywhere,
    'signs in': phone => this.come(phone),
    'comes back': phone => this.come(phone),
    'mistypes a password': phone => {
      const [email] = this.oneOf(this.players).credentials;
      return phone.get(UserService).signInWithPassword(email, 'something else');
    },
  };

  private async step(): Promise<void> {
    const { tablet, here } = this;
    const player = this.oneOf(this.players);
    if (player.phone && this.below(tablet.isOpen ? 2 : 4)) return this.do(player.phone, this.asPlayer, player);
    if (!tablet.isOpen) return this.openTablet();
    return this.do(tablet, here ? this.asPlayerOnTablet : this.asGuest, here);
  }

  private async do(phone: Phone, steps: Record<string, Step>, player?: Player): Promise<void> {
    const name = this.oneOf(Object.keys(steps));
    this.course.push(`${player?.name ?? 'a guest'} ${name}${phone === this.tablet ? '' : ' on the phone'}`);
    const changes: Change[] = [];
    const isDone = await this.during(phone, () => steps[name](phone, change => changes.push(change)));
    // It may have broken off behind each of them.
    const courses = isDone ? [changes] : [...changes.keys(), changes.length].map(end => changes.slice(0, end));
    const happen: Happen = ways => courses.flatMap(course => after(ways, course));
    if (!player) this.guests = happen(this.guests);
    else if (!phone.isOpen) this.unheard = { player, happen, early: happen(player.ways) };
    else {
      player.ways = happen(player.ways);
      if (player === this.unheard?.player) this.unheard.early = happen(this.unheard.early);
    }
    if (phone === this.tablet) await this.seeWhoIsHere();
  }

  private async read(phone: Phone, is: Is, choose?: Choosing): Promise<void> {
    const reader = new ChatReader(phone);
    const [next] = await this.chatsOn(reader);
    is(opens(next.prog));
    await reader.read(this.story.id, next.scn!, choose ?? this.answerIn(next.prog, is));
    if (!choose) is(ends(next.prog));
  }

  /** "Restart" in the header of an old one. */
  private async readAnew(phone: Phone, is: Is): Promise<void> {
    const reader = new ChatReader(phone);
    const chats = (await this.chatsOn(reader)).filter(({ active }) => active);
    if (!chats.length) return;
    const { prog, scn } = this.oneOf(chats);
    await reader.read(this.story.id, scn!, leaves);
    is(beginsChatAnew(prog));
    await reader.restart(this.story.id, chatIn(this.story.id, prog), this.answerIn(prog, is));
    is(ends(prog));
  }

  /** The newest first. */
  private async chatsOn({ feeds }: ChatReader): Promise<FeedBeat[]> {
    const { id } = this.story;
    await feeds.getFeed(id);
    return feeds.feeds[id].feed.filter(({ show }) => show);
  }

  private answerIn(chat: number, is: Is): Choosing {
    return options => {
      const chosen = ++this.count % options.length;
      this.course.push(`  ${options[chosen].t} in chat ${chat}`);
      is(says(chat, options[chosen].t!));
      return chosen;
    };
  }

  private leave(phone: Phone): Promise<void> {
    this.left = this.here!.ways[0];
    return phone.get(UserService).logout();
  }

  /** Who has no account yet signs up. */
  private come(phone: Phone): Promise<void> {
    const player = (this.coming = this.oneOf(this.players));
    this.course.push(`  it is ${player.name}`);
    const user = phone.get(UserService);
    return player.phone
      ? user.signInWithPassword(...player.credentials)
      : user.signUpWithPassword(...player.credentials);
  }

  private async openTablet(): Promise<void> {
    this.course.push('the tablet is opened');
    await this.tablet.start();
    await this.rest();
    await this.seeWhoIsHere();
  }

  private async seeWhoIsHere(): Promise<void> {
    const { tablet, here, coming } = this;
    this.coming = undefined;
    if (!tablet.isOpen) {
      if (!coming) return;
      const happen = this.takeOver(coming);
      this.unheard = { player: coming, happen, early: happen(coming.ways) };
      // Who never heard whether they have signed up tries it out.
      await this.fetchPhone(coming);
      for (let n = this.below(4); n > 0 && coming.phone; n--) await this.do(coming.phone, this.asPlayer, coming);
      return;
    }
    const player = this.players.find(({ credentials: [email] }) => email === tablet.email);
    const { unheard } = this;
    // Whoever wanted to come and is not here has nothing of it.
    if (unheard && [here, player].includes(unheard.player)) {
      unheard.player.ways = after([...unheard.early, ...unheard.happen(unheard.player.ways)], []);
    } else if (player && player !== here) {
      player.ways = this.takeOver(player)(player.ways);
    }
    this.unheard = undefined;
    this.here = player;
    if (player) return this.fetchPhone(player);
    if (!here) return;
    this.last = here;
    this.guests = [this.left];
  }

  /** What guests have played here is the player's from now on. */
  private takeOver(player: Player): Happen {
    const { guests, left, last } = this;
    return ways => guests.flatMap(now => after(ways, [takesOver(left, now, player === last)]));
  }

  /** Where the app was opened a few times, guests have an account that belongs to the phone. */
  private newPhone(): Phone {
    return new Phone(this.backend, { sys_boot: this.oneOf([1, 5]) });
  }

  /** Who has an account signs in on their own phone, too. */
  private async fetchPhone(player: Player): Promise<void> {
    if (player.phone) return;
    const phone = (player.phone = this.newPhone());
    await phone.start();
    await this.rest();
    await this.during(phone, () => phone.get(UserService).signInWithPassword(...player.credentials));
    if (phone.email === player.credentials[0]) return;
    phone.end();
    player.phone = undefined;
  }

  /** Answers whether the step has come to its end. Now and then the tablet is closed before. */
  private async during(phone: Phone, work: () => Promise<unknown>): Promise<boolean> {
    const step: { isDone?: boolean; hasFailed?: unknown } = {};
    work().then(
      () => (step.isDone = true),
      error => (step.hasFailed = error),
    );
    if (phone === this.tablet && !this.below(4)) {
      const closesAfter = this.below(this.oneOf([10, 50, 700]));
      await this.pass(closesAfter);
      const { isDone = false } = step;
      this.course.push(`  the tablet is closed after ${closesAfter} ms`);
      phone.close();
      await this.rest();
      return isDone;
    }
    for (let n = 0; n < 500 && !step.isDone && !step.hasFailed; n++) await this.pass(PATIENCE_MS);
    expect(step, this.text).toEqual({ isDone: true });
    await this.rest();
    return true;
  }

  /** Apps that want to start again do so. */
  private async pass(time: number): Promise<void> {
    for (let left = time; left > 0; left -= PATIENCE_MS) {
      await vi.dynamicImportSettled();
      await vi.advanceTimersByTimeAsync(Math.min(left, PATIENCE_MS));
      for (const phone of this.running) if (phone.wantsRestart) await phone.start();
    }
  }

  /** Until nobody has anything more to tell the others. */
  private async rest(): Promise<void> {
    let owed: string[] = [];
    for (let [quiet, tries] = [0, 0]; quiet < 2 && tries < 500; tries++) {
      await this.pass(PATIENCE_MS);
      owed = (await Promise.all(this.running.map(phone => phone.owed()))).flat();
      quiet = owed.length ? 0 : quiet + 1;
    }
    expect(owed, this.text).toEqual([]);
  }

  private get running(): Phone[] {
    return [this.tablet, ...this.players.flatMap(({ phone }) => phone ?? [])].filter(({ isOpen }) => isOpen);
  }

  private async check(): Promise<void> {
    const { tablet, here, unheard } = this;
    for (const player of this.players) {
      if (!player.phone || player === unheard?.player) continue;
      player.ways = await this.look(`${player.name} on the phone`, player.phone, player.ways);
    }
    if (!tablet.isOpen) return;
    if (here) here.ways = await this.look(here.name, tablet, here.ways);
    else this.guests = await this.look('a guest', tablet, this.guests);
  }

  /** Answers in which of these ways things stand. */
  private async look(who: string, phone: Phone, ways: Ways): Promise<Ways> {
    const found = await belongingsOn(phone, this.story);
    const isSo = (way: Way) => JSON.stringify(seenOf(way)) === JSON.stringify(found);
    const stands = ways.filter(isSo);
    if (!stands.length) expect({ who, ...found }, this.text).toEqual({ who, ...seenOf(ways[0]) });
    return stands;
  }

  private get text(): string {
    return this.course.join('\n');
  }

  private oneOf<T>(all: readonly T[]): T {
    return all[this.below(all.length)];
  }
}

const seenOf = ({ tickets, badges, name, pages, place, answers }: Way): Belongings => {
  return { tickets, badges, name, pages, place, answers };
};

async function belongingsOn(phone: Phone, { id, decisionIn }: SmallStory): Promise<Belongings> {
  const [tickets, place, name, ...badges] = await phone.held('sys_tickets', progressKey(id), 'usr_name', ...BADGES);
  const answers: Record<number, string> = {};
  for (const chat of CHATS) {
    const scene = chatIn(id, chat);
    const run = await phone.get(FeedRuns).of(id, scene);
    if (run.hasEnded(scene)) answers[chat] = String((await phone.held(decisionIn(chat)))[0]);
  }
  return {
    tickets: Number(tickets ?? 0),
    badges: BADGES.filter((_, n) => badges[n]),
    name: name as string | null,
    pages: (await pageTitles(phone)).sort(),
    place: Number(place ?? 0),
    answers,
  };
}

export const playFamily = repeatably((number, steps) => new Family(number).play(steps), 100);
