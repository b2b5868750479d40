/**
 * A restless player: taps whatever can be tapped, types, turns the phone, loses the line, goes back, and looks after each
 * step whether the game still holds.
 */
import type { Browser, BrowserContext, Page } from '@playwright/test';
import type { RunningBackend } from '../../backend/server.ts';
import { randomOf } from '../../src/testing/random.ts';
import { STATES } from '../../src/testing/states/index.ts';
import { enterState } from '../enter-state.ts';
import { speedUp } from '../fast-clock.ts';
import { setVariables } from '../set-variables.ts';
import { lastingBreaks, openEyes, type Control } from './eyes.ts';

/** Who walks: with what, from where, and by which chance. */
export interface Walk {
  /**
   * Feeds randomOf, the one source of chance for the walker's own choices, and is part of each
   * picture's file name.
   */
  seed: number;
  /** One of `src/testing/states/`; nothing for a newcomer. */
  state: string;
  /**
   * A path that begin appends to the backend's address, so it starts with a slash, as '/applets'
   * does.
   */
  start: string;
}

export interface Trouble {
  what: string;
  /** The last steps before it. */
  steps: string[];
  /**
   * The path is noted before the screenshot is tried. If the screenshot fails, no file may be
   * there.
   */
  picture: string;
}

const SPEED = 10;
/** A notice stands for so long, and wants to be tapped. */
const NOTICE_MS = 2_000;
const UPRIGHT = { width: 390, height: 844 };
const ON_ITS_SIDE = { width: 844, height: 390 };
const ANSWERS_WITHIN_MS = 15_000;
const STEPS_TOLD = 8;

const WORDS = ['Wren', 'Ada & Co <b>', 'Rindfleischetikettierungsüberwachung', '🦆', 'x'];
/**
 * Keyed by the types of a tapped control. A control whose types has no entry here is tapped, but
 * nothing is typed.
 */
const TYPED: Record<string, string[]> = {
  text: WORDS,
  search: WORDS,
  textarea: WORDS,
  email: ['w1@example.org', 'w2@example.org'],
  password: ['lake+lantern'],
  number: ['12'],
};

export class Walker {
  readonly troubles: Trouble[] = [];
  /** Where the player has been. */
  readonly places = new Set<string>();
  private readonly walk: Walk;
  private readonly backend: RunningBackend;
  /** Where the pictures go. */
  private readonly folder: string;
  private readonly random: () => number;
  private readonly steps: string[] = [];
  /**
   * Taps counted by the control's name for the whole walk, so controls of the same name on
   * different pages share one count.
   */
  private readonly tapped = new Map<string, number>();
  private readonly told = new Set<string>();
  private context!: BrowserContext;
  private page!: Page;
  private isUpright = true;
  /** So many steps are still taken without a connection. */
  private offlineFor = 0;

  constructor(walk: Walk, backend: RunningBackend, folder: string) {
    this.walk = walk;
    this.backend = backend;
    this.folder = folder;
    this.random = randomOf(walk.seed);
  }

  /**
   * Opens the game, then takes the given number of steps, looking for breaks after each. An error
   * within a step does not end the walk unless the page is closed.
   */
  async go(browser: Browser, steps: number): Promise<void> {
    await this.open(browser);
    for (let step = 0; step < steps; step++) {
      try {
        await inTime(this.act());
        // Going back past the first page, for example, leads out of the game, and the next steps
        // need a page of it.
        if (!this.isInGame) await this.begin('/applets');
        await this.page.waitForTimeout(this.random() < 0.3 ? 60 : 400);
        this.places.add(new URL(this.page.url()).pathname);
        for (const [kind, what] of await inTime(lastingBreaks(this.page, this.offlineFor > 0), 60_000)) {
          await this.tell(`${kind} at ${this.place()}: ${what}`);
        }
      } catch (error) {
        // A page that goes away while somebody looks is no trouble; one that never answers is.
        if (this.page.isClosed()) throw error;
        // An evaluation that fails and one that runs out of time both count as not alive.
        const isAlive = await inTime(this.page.evaluate(() => true)).catch(() => false);
        // Both must hold: something ran out of time, and the page still gives no answer now. A
        // slow step on a living page is not told.
        if (error === TOO_LATE && !isAlive) await this.tell(`no answer at ${this.place()}`);
        if (!isAlive || !this.isInGame) await this.begin('/applets');
      }
    }
    await this.context.close();
  }

  /**
   * The order matters: state, variables, clock, eyes and route are set on the context before its
   * page exists, and the listeners are attached before the first address opens, so that errors of
   * the first load are heard too.
   */
  private async open(browser: Browser): Promise<void> {
    const { state, start } = this.walk;
    this.context = await browser.newContext({ viewport: UPRIGHT, isMobile: true, hasTouch: true });
    if (state) await enterState(this.context, this.backend, STATES[state]);
    await setVariables(this.context, this.backend.address, ['stt_lang=EN']);
    const now = Date.now();
    await speedUp(this.context, { speed: SPEED, at: now, since: now, unhurriedMs: NOTICE_MS });
    await this.context.addInitScript(openEyes);
    await this.context.route(
      ({ hostname }) => hostname !== '127.0.0.1' && hostname !== 'localhost',
      one => one.abort(),
    );
    this.page = await this.context.newPage();
    this.listen();
    await this.begin(start);
  }

  private listen(): void {
    // Errors while the line is down are left out, since failing requests are expected then.
    this.context.on('weberror', error => this.isOnline && void this.tell(`an error: ${error.error()}`));
    this.page.on('response', response => {
      // Not every picture has a small twin that comes first.
      if (response.status() >= 400 && !response.url().includes('_thumb.'))
        void this.tell(`${response.status()}: ${new URL(response.url()).pathname}`);
    });
    this.page.on('crash', () => void this.tell('the page crashed'));
    // Once a dialog listener is set, Playwright leaves the answer to it, and the page would stand
    // still without one.
    this.page.on('dialog', dialog => void dialog.accept().catch(() => {}));
    this.page.on('popup', popup => void popup.close().catch(() => {}));
  }

  private get isInGame(): boolean {
    return this.page.url().startsWith(this.backend.address);
  }

  private get isOnline(): boolean {
    return !this.offlineFor;
  }

  /**
   * Always ends a lost line first. A failed load is swallowed here; go checks after the step
   * whether the page is in the game.
   */
  private async begin(address: string): Promise<void> {
    this.steps.push(`opens ${address}`);
    this.offlineFor = 0;
    await this.context.setOffline(false);
    await this.page.goto(this.backend.address + address).catch(() => {});
    await this.page.waitForTimeout(1_500);
  }

  /** One step. What needs the line waits until it is back. */
  private async act(): Promise<void> {
    // Counts down before the dice fall. With offlineFor at 3, the next two acts run without a
    // connection and the third restores it first.
    if (this.offlineFor && !--this.offlineFor) await this.context.setOffline(false);
    // One draw picks the act by rising limits. Offline, the bands that need the line fall through
    // to the next fitting one: 0.08 turns the phone instead of reloading, and 0.105 scrolls.
    const dice = this.random();
    if (dice < 0.05) return this.step('goes back', () => this.page.goBack({ timeout: 3_000 }));
    if (dice < 0.07) return this.step('presses Escape', () => this.page.keyboard.press('Escape'));
    if (dice < 0.085 && this.isOnline) return this.step('opens the game anew', () => this.page.reload());
    if (dice < 0.1) return this.turn();
    if (dice < 0.11 && this.isOnline) return this.loseLine();
    if (dice < 0.12 && this.isOnline) return this.begin(this.random() < 0.5 ? '/language' : '/account');
    if (dice < 0.19) return this.scroll();
    const controls = await this.page.evaluate(() => window.eyes.controls());
    if (controls.length) return this.tap(this.choose(controls));
    const { width, height } = this.page.viewportSize()!;
    return this.step('taps the page', () => this.page.touchscreen.tap(width / 2, height / 2));
  }

  private async step(name: string, work: () => Promise<unknown>): Promise<void> {
    // Noted before the work starts, so that a step that fails or hangs is still among the last
    // steps of a trouble.
    this.steps.push(`${this.place()}: ${name}`);
    await work();
  }

  private turn(): Promise<void> {
    this.isUpright = !this.isUpright;
    const size = this.isUpright ? UPRIGHT : ON_ITS_SIDE;
    return this.step(`turns the phone ${this.isUpright ? 'upright' : 'on its side'}`, () =>
      this.page.setViewportSize(size),
    );
  }

  private loseLine(): Promise<void> {
    // Gives 1 to 4: a draw of 0.6 makes 1 + floor(2.4) = 3. It is set before the line goes, so
    // errors are already muted by then.
    this.offlineFor = 1 + Math.floor(this.random() * 4);
    return this.step(`loses the line for ${this.offlineFor} steps`, () => this.context.setOffline(true));
  }

  private scroll(): Promise<void> {
    const by = Math.round((this.random() < 0.75 ? 1 : -1) * (200 + this.random() * 900));
    return this.step(`scrolls by ${by}`, async () => {
      // The wheel acts on what lies under the mouse, and this point is inside the viewport both
      // upright and on its side.
      await this.page.mouse.move(195, 200);
      await this.page.mouse.wheel(0, by);
    });
  }

  /** What was tapped often loses its charm. Answers and notices lead on. */
  private choose(controls: readonly Control[]): Control {
    const weights = controls.map(({ name, kind }) => {
      // Charm falls from 1 to 1/3 to 1/5 with each tap. An answer therefore weighs 5 at first and
      // never less than 3, while a notice stays at 12.
      const charm = 1 / (1 + 2 * (this.tapped.get(name) ?? 0));
      return {
        answer: Math.max(charm, 0.6) * 5,
        notice: 12,
        back: Math.max(charm, 0.15),
        dock: charm / 2,
        link: charm / 5,
        other: charm,
      }[kind];
    });
    // With weights 12, 1, 1 and a draw of 0.9, left starts at 12.6, drops to 0.6, then to -0.4, so
    // the second control is chosen. If rounding leaves no match, the first one is taken.
    let left = this.random() * weights.reduce((sum, weight) => sum + weight, 0);
    return controls[weights.findIndex(weight => (left -= weight) <= 0)] ?? controls[0];
  }

  private async tap({ x, y, name, types }: Control): Promise<void> {
    this.tapped.set(name, (this.tapped.get(name) ?? 0) + 1);
    const dice = this.random();
    if (dice < 0.03) return this.step(`holds ${name}`, () => this.hold(x, y));
    const tap = () => this.page.touchscreen.tap(x, y);
    if (dice < 0.08) await this.step(`taps ${name} twice`, () => tap().then(tap));
    else await this.step(`taps ${name}`, tap);
    const words = types && TYPED[types];
    if (!words) return;
    const text = words[Math.floor(this.random() * words.length)];
    // The keys go to whatever has the focus, so this relies on the tap before it.
    await this.step(`types "${text}"`, () => this.page.keyboard.type(text));
    if (this.random() < 0.4) await this.step('presses Enter', () => this.page.keyboard.press('Enter'));
  }

  /**
   * The touchscreen of Playwright only taps, so the long touch is sent through a DevTools session,
   * which needs a Chromium browser.
   */
  private async hold(x: number, y: number): Promise<void> {
    const finger = await this.context.newCDPSession(this.page);
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
    await this.page.waitForTimeout(900);
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await finger.detach();
  }

  private place(): string {
    return this.page.url().replace(this.backend.address, '');
  }

  /** Each trouble once, with a picture. */
  private async tell(what: string): Promise<void> {
    // Digits are blanked so that "404: /a/12" and "404: /a/13" both become "#: /a/#" and are told
    // once.
    const kind = what.replace(/\d+/g, '#');
    if (this.told.has(kind)) return;
    // Added before anything is awaited, as listeners call this without waiting and the same
    // trouble could otherwise be told twice.
    this.told.add(kind);
    const picture = `${this.folder}/${this.walk.state || 'newcomer'}-${this.walk.seed}-${this.told.size}.png`;
    this.troubles.push({ what, steps: this.steps.slice(-STEPS_TOLD), picture });
    await this.page.screenshot({ path: picture, timeout: 6_000 }).catch(() => {});
  }
}

const TOO_LATE = Symbol('too late');

/**
 * Whichever settles first decides. The time limit ends the waiting, not the work, which may still
 * go on in the background.
 */
async function inTime<Answer>(work: Promise<Answer>, withinMs = ANSWERS_WITHIN_MS): Promise<Answer> {
  let late: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => (late = setTimeout(() => reject(TOO_LATE), withinMs)));
  return Promise.race([work, tooLate]).finally(() => clearTimeout(late));
}
