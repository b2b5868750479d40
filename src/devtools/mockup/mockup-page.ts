/** Plays a written chat by itself, as fast as people write, to be filmed for those who do not know the game yet. */
import { ChangeDetectionStrategy, Component, DOCUMENT, inject, signal, viewChild } from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ThemeService } from '../../home/theme';
import { IconComponent } from '../../kit/icon';
import { mediaUrl } from '../../platform/media';
import { DataService } from '../../shell/data';
import { UtilService } from '../../shell/util';
import { type MockupCommand, parseScript } from './script';

interface MockupMessage {
  id: string;
  isOutgoing: boolean;
  contactName: string;
  text: string;
  avatarUrl: string;
  imageUrl: string;
  /** It may appear now. */
  animated: boolean;
}

const SCRIPT = 'assets/mockup/mockup.script.txt';
const TITLE = 'Chat';
/**
 * This custom property sits on the document's root element, so it outlasts the page unless it is
 * removed.
 */
const WALLPAPER = '--blm-chat-wallpaper';

const CLEARED_MS = 500;
const APPEARS_AFTER_MS = 50;
const BEFORE_CHOICE_MS = 350;
/**
 * The pause after a message or picture is 800 ms plus up to 400 ms at random, so the chat does not
 * tick like a clock.
 */
const BETWEEN_MS = { least: 800, more: 400 };
const SCROLL_MS = 300;
/**
 * Filling takes 20 steps of 20 ms, about 400 ms, and the full state then stays for another 100 ms.
 */
const SENDING = { steps: 20, stepMs: 20, fullMs: 100, goneMs: 50 };

/**
 * The script is loaded once, and `runScript` then performs its commands one after another, each
 * changing the signals that the template shows. Waiting steps cannot be cancelled, so each start
 * and restart raises `run`, and older steps stop when their number no longer matches.
 */
@Component({
  selector: 'app-mockup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonHeader, IonContent, IonFooter, IonSpinner, IconComponent],
  templateUrl: './mockup-page.html',
  styleUrl: './mockup-page.scss',
  host: { '[class.themed]': 'themed()' },
})
export class MockupPage implements ViewWillEnter, ViewWillLeave {
  private readonly theme = inject(ThemeService);
  private readonly util = inject(UtilService);
  private readonly data = inject(DataService);
  private readonly root = inject(DOCUMENT).documentElement;
  private readonly content = viewChild(IonContent);

  private commands: readonly MockupCommand[] = [];
  protected readonly messages = signal<readonly MockupMessage[]>([]);
  protected readonly chatTitle = signal(TITLE);
  private avatarMap = new Map<string, string>();
  protected readonly playerAvatarUrl = signal('');
  protected readonly themed = signal(false);
  protected readonly choiceOptions = signal<readonly string[]>([]);
  protected readonly isReady = signal(false);
  protected readonly isPlaying = signal(false);
  protected readonly isFinished = signal(false);
  protected readonly sendAnimationProgress = signal<number | null>(null);
  /**
   * Not reset by a restart, so a late step of an earlier run can never hit a message of the new
   * one.
   */
  private messageIdCounter = 0;
  /** What an earlier run still wants to do is not done. */
  private run = 0;

  constructor() {
    void this.loadAndParseScript();
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  /** The colours belong to the chats. */
  ionViewWillLeave(): void {
    // Leaving must stop a running script, whose timers would otherwise go on. The restart removes
    // the wallpaper but not the palette, which is why that is reset separately.
    this.restartPlayback();
    this.theme.resetChatPalette();
  }

  async startPlayback(): Promise<void> {
    this.isPlaying.set(true);
    this.isFinished.set(false);
    await this.runScript(++this.run);
  }

  /**
   * Returns to the state before the first play without starting again. The loaded commands are
   * kept, so `startPlayback` can follow at once.
   */
  restartPlayback(): void {
    this.run++;
    this.messages.set([]);
    this.chatTitle.set(TITLE);
    this.choiceOptions.set([]);
    this.avatarMap = new Map();
    this.playerAvatarUrl.set('');
    for (const state of [this.isFinished, this.isPlaying, this.themed]) state.set(false);
    this.sendAnimationProgress.set(null);
    this.root.style.removeProperty(WALLPAPER);
  }

  private async loadAndParseScript(): Promise<void> {
    try {
      const response = await fetch(SCRIPT);
      if (!response.ok) throw new Error(`${response.status}`);
      const text = await response.text();
      this.commands = parseScript(text);
      // An empty script or a failed load leaves `isReady` false; the failure is only logged.
      this.isReady.set(!!text);
    } catch (error) {
      console.error('Failed to load mockup script:', error);
    }
  }

  private async runScript(run: number): Promise<void> {
    for (const [n, command] of this.commands.entries()) {
      // Looks one command ahead, because the pause before a choice is a short 350 ms. After the
      // last command there is nothing to look at, which counts as no choice.
      await this.perform(command, this.commands[n + 1]?.type === 'choice');
      // A run that has been replaced ends here, without marking the new one as finished.
      if (run !== this.run) return;
    }
    this.isFinished.set(true);
  }

  /**
   * Commands that set something up return from within the switch, so the next one follows without
   * the usual pause. Only pictures and messages reach the pause at the end.
   */
  private async perform(command: MockupCommand, isBeforeChoice: boolean): Promise<void> {
    // Remembered before the first wait, since `this.run` may have moved on afterwards.
    const { run } = this;
    switch (command.type) {
      case 'clear':
        this.messages.set([]);
        this.choiceOptions.set([]);
        return this.util.sleep(CLEARED_MS);
      case 'wait':
        return this.util.sleep(command.duration);
      case 'title':
        return this.chatTitle.set(command.value || TITLE);
      case 'theme':
        return this.applyTheme(command.value);
      case 'resetTheme':
        return this.resetTheme();
      case 'avatar':
        return void this.avatarMap.set(command.name, command.filename);
      case 'playerAvatar':
        return this.playerAvatarUrl.set(mediaUrl('contacts', command.filename));
      case 'choice':
        this.choiceOptions.set(command.options);
        // Put off to a later task so that the options can be rendered first; otherwise the scroll
        // would stop at the old end of the chat.
        return void setTimeout(() => this.scrollToBottom());
      case 'image':
        if (!command.name || !command.filename) return;
        await this.add({ contactName: command.name, imageUrl: mediaUrl('images', command.filename) });
        break;
      case 'message':
        // Deliberately not awaited: the sending progress runs while the message itself appears.
        if (command.isOutgoing) void this.runSendAnimation(run);
        await this.add(command);
    }
    const between = BETWEEN_MS.least + BETWEEN_MS.more * Math.random();
    if (run === this.run) await this.util.sleep(isBeforeChoice ? BEFORE_CHOICE_MS : between);
  }

  /**
   * The message is first added unanimated and switched over 50 ms later, so that its element
   * exists before it changes. Whatever `said` holds overrides the defaults; a picture says nothing
   * of `isOutgoing` and thus counts as incoming.
   */
  private async add(said: Partial<MockupMessage> & { contactName: string }): Promise<void> {
    const id = `msg-${++this.messageIdCounter}`;
    const avatar = this.avatarMap.get(said.contactName);
    const message: MockupMessage = {
      id,
      isOutgoing: false,
      text: '',
      imageUrl: '',
      animated: false,
      avatarUrl: avatar ? mediaUrl('contacts', avatar) : '',
      ...said,
    };
    this.messages.update(messages => [...messages, message]);
    await this.util.sleep(APPEARS_AFTER_MS);
    // Found by id, not by position, because the list may have been cleared during the wait. In
    // that case nothing matches and nothing changes.
    this.messages.update(messages => messages.map(other => (other.id === id ? { ...other, animated: true } : other)));
    await this.util.sleep(APPEARS_AFTER_MS);
    this.scrollToBottom();
  }

  private async runSendAnimation(run: number): Promise<void> {
    const { steps, stepMs, fullMs, goneMs } = SENDING;
    for (let step = 0; step <= steps; step++) {
      if (run !== this.run) return;
      // Starts fast and slows down towards the end: step 5 of 20 gives 44, step 10 gives 75 and
      // step 20 gives 100.
      this.sendAnimationProgress.set(Math.round(100 * (1 - (1 - step / steps) ** 2)));
      await this.util.sleep(step < steps ? stepMs : fullMs);
    }
    this.sendAnimationProgress.set(null);
    await this.util.sleep(goneMs);
  }

  private applyTheme(value: string): void {
    if (!value) return;
    // "beach.jpg#112233#445566" yields the file "beach.jpg" and the colours "112233" and "445566",
    // without their "#". A value that begins with "#" changes the colours and leaves the wallpaper
    // as it is.
    const [file, ...colours] = value.split('#');
    const wallpaper = file.trim() && `url("${mediaUrl('wallpapers', file.trim())}") no-repeat center center / cover`;
    if (wallpaper) this.root.style.setProperty(WALLPAPER, wallpaper);
    this.theme.setChatPalette(colours);
    this.themed.set(true);
  }

  private resetTheme(): void {
    this.root.style.removeProperty(WALLPAPER);
    this.theme.resetChatPalette();
    this.themed.set(false);
  }

  private scrollToBottom(): void {
    void this.content()?.scrollToBottom(SCROLL_MS);
  }
}
