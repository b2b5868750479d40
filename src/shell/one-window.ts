/**
 * The game is played in one window at a time: two would write over each other's answers and balances. The later one
 * takes over once the earlier has stored all, or does not answer. The earlier one says so and offers to come back.
 *
 * Windows hear each other on a channel. Whether there is another one tells a lock, which ends with its window; over plain
 * http browsers have none, and a note in the small store stands in. Should a window miss all of that, such as one that
 * slept, the store refuses what it writes.
 */
import { BrowserStore, WindowTurns } from '../platform/browser-store';
import { IndexedStore } from '../platform/indexed-store';

const NAME = 'larkmoorhills_window';
/** In the small store of a window that has given way: the language in which it says so. */
const GAVE_WAY = 'larkmoorhills_gave_way';
const ANSWERS_WITHIN_MS = 1_000;
const STORES_WITHIN_MS = 5_000;

interface Word {
  /** "wants" to play, is still "storing", or has "left". */
  says: 'wants' | 'storing' | 'left';
  /** The window that wants to play. */
  who: string;
}

export class OneWindow implements WindowTurns {
  readonly store: BrowserStore;
  private readonly id = `${Date.now()}-${Math.random()}`;
  private readonly channel = new BroadcastChannel(NAME);
  private readonly leave: () => void;

  constructor(leave = giveWay, indexed?: IndexedStore) {
    this.leave = leave;
    this.store = new BrowserStore(this, indexed);
  }

  async begin(): Promise<void> {
    const isAlone = await this.enter().catch(() => true);
    if (!isAlone) await this.askOthers();
    this.channel.onmessage = ({ data }: MessageEvent<Word>) => {
      if (data.says === 'wants') void this.makeRoom(data.who);
    };
  }

  lose(): void {
    this.channel.close();
    this.leave();
  }

  /** Answers whether nobody was here. */
  private async enter(): Promise<boolean> {
    if (navigator.locks) {
      const { held = [] } = await navigator.locks.query();
      // It is held as long as the window lasts.
      void navigator.locks.request(NAME, { mode: 'shared' }, () => new Promise(() => {}));
      return !held.some(({ name }) => name === NAME);
    }
    const other = localStorage.getItem(NAME);
    localStorage.setItem(NAME, this.id);
    addEventListener('pagehide', () => {
      if (localStorage.getItem(NAME) === this.id) localStorage.removeItem(NAME);
    });
    return !other;
  }

  private askOthers(): Promise<void> {
    return new Promise(resolve => {
      let patience = setTimeout(resolve, ANSWERS_WITHIN_MS);
      this.channel.onmessage = ({ data }: MessageEvent<Word>) => {
        if (data.who !== this.id) return;
        clearTimeout(patience);
        if (data.says === 'left') resolve();
        else patience = setTimeout(resolve, STORES_WITHIN_MS);
      };
      this.say('wants', this.id);
    });
  }

  private async makeRoom(who: string): Promise<void> {
    this.say('storing', who);
    await this.store.handOver();
    this.say('left', who);
    this.lose();
  }

  private say(says: Word['says'], who: string): void {
    this.channel.postMessage({ says, who } satisfies Word);
  }
}

/** The whole app ends here, with its clocks and its sounds; the address stays. */
function giveWay(): void {
  sessionStorage.setItem(GAVE_WAY, document.documentElement.lang);
  location.reload();
}

/** The language of the app that was here, if this window has given way to another one. */
export function gaveWay(): string | null {
  try {
    return sessionStorage.getItem(GAVE_WAY);
  } catch {
    return null;
  }
}

export function comeBack(): void {
  sessionStorage.removeItem(GAVE_WAY);
  location.reload();
}
