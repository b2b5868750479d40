/**
 * For pictures of the game: a chat that nobody has played stands on the screen. Nothing of it is stored, and the player's
 * own goes on as if they had left it, and is there again when they come back.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import type { ScreenshotSnapshot } from './screenshots/snapshot';
import { ECHO, type Message, type Scene } from '../engine/story-format';
import { KESTRINE } from '../engine/story-worlds';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { EventsService } from '../platform/events';
import { PreviewLanguage } from '../shell/preview-language';
import { Conversation } from './conversation';
import { Endings } from './endings';
import { ChatPeople } from './chat-people';
import { Scrolling } from './scrolling';
import { Setup } from './setup';

type MockKind = 'hacked' | 'boathouse';

@Injectable()
export class Staged {
  private readonly conversation = inject(Conversation);
  private readonly setups = inject(Setup);
  private readonly endings = inject(Endings);
  private readonly people = inject(ChatPeople);
  private readonly scrolling = inject(Scrolling);
  private readonly preview = inject(PreviewLanguage);
  private readonly varias = inject(VariasService);
  private readonly ask = inject(Ask);

  readonly isScreenshot = signal(false);
  /** The header has a way to the makers' chats. */
  readonly showScreenshotPicker = signal(false);
  /** The header keeps the buttons that a picture does without. */
  readonly showScreenshotProfileButton = signal(false);
  /**
   * Set only while a built-in mock is on the screen. A picked snapshot leaves it null, since it
   * cannot be built anew in another language.
   */
  private screenshotMockKind: MockKind | null = null;

  /** Lets the scene on the screen go on by itself. */
  letGo: () => void = () => {};

  constructor() {
    const events = inject(EventsService);
    // Both subscriptions live as long as this instance and end with its injector.
    const mocks = [
      events.subscribe('screenshotMockChat', () => this.beginMock('hacked')),
      events.subscribe('screenshotMockRuvevoBoathouseChat', () => this.beginMock('boathouse')),
    ];
    inject(DestroyRef).onDestroy(() => mocks.forEach(mock => mock.unsubscribe()));
  }

  /** The player comes to their own chat. */
  async enter(): Promise<void> {
    // Clears the stage before anything is awaited, so the staged chat is gone when the player's
    // own is loaded.
    this.end();
    await this.preview.readModes();
    this.showScreenshotPicker.set(!!this.varias.vars['dev_debugMode']);
  }

  /**
   * Does nothing unless a picture is on the screen, so it can be called at each entry without harm
   * to the player's own chat. With `loaded` off and no scene, the next `Setup.loadChat` takes the
   * way through a full setup.
   */
  end(): void {
    if (!this.isScreenshot()) return;
    this.isScreenshot.set(false);
    this.screenshotMockKind = null;
    this.people.staged.set(null);
    this.conversation.loaded.set(false);
    this.conversation.begin(null);
  }

  async previewMockChatLanguage(event: KeyboardEvent): Promise<void> {
    if (!this.screenshotMockKind || !this.preview.isAskedFor(event)) return;
    await this.preview.showNext();
    // Asked a second time because `end` or the picker may have cleared the kind while the language
    // changed.
    if (this.screenshotMockKind) await this.showMock(this.screenshotMockKind);
  }

  async openScreenshotPicker(): Promise<void> {
    const { loadScreenshotSnapshots } = await import('./screenshots/snippets');
    try {
      const snapshots = await loadScreenshotSnapshots(true);
      // The map is keyed by names like `screenshot_3`; the list shows `3 — ` and the label, while
      // `key` stays whole to find the snapshot again.
      const entries = [...snapshots.keys()].sort().map(key => {
        const number = key.replace('screenshot_', '');
        return { key, text: `${number} — ${snapshots.get(key)!.label}` };
      });
      const chosen = await this.ask.pick({}, entries);
      // Who closes the list without a choice keeps the chat that is there.
      if (!chosen) return;
      // Cleared before the snapshot is shown, or the key for the next language would put the
      // earlier mock in its place.
      this.screenshotMockKind = null;
      await this.setupScreenshot(snapshots.get(chosen)!);
    } catch (error) {
      alert(`Failed to load screenshots file: ${error}`);
    }
  }

  async setupScreenshot(snapshot: ScreenshotSnapshot): Promise<void> {
    const { screenshotAvatars } = await import('./screenshots/speakers');
    // The import takes time, and the player may have left the chat by then.
    if (!this.conversation.isActive()) return;
    // Only the first picture lets the player's scene go. When one picture follows another, that
    // has already happened.
    if (!this.isScreenshot()) this.letGo();
    // Stops music that the player's scene still had waiting, and tells the rest of the app that no
    // scene is in view.
    this.setups.leave();
    this.setups.isMissing.set(false);
    this.endings.reset();
    const { id, headerContact, chatname, hacking, chat, wallpaperSrc, wallpaperPalette = [] } = snapshot;
    // Completes each line with what the engine would have recorded: all sent and read, numbered
    // from 1 in the order of the snapshot. Pictures come from the contact's id, so `savel` gets
    // `hat.jpg`; an id that is not in the table leaves `im` undefined.
    const messages = chat.map((message, n) => ({
      ...message,
      scn: id,
      sent: true,
      read: true,
      nr: n + 1,
      c: { ...message.c, im: screenshotAvatars[message.c?.i ?? ''] },
    })) as unknown as Message[];
    const sc = { ...headerContact, n: chatname };
    // Staged scenes have just these fields, and the casts hide that from the compiler. Chat code
    // that comes to read another field has to get along with undefined, or the field must be added
    // here.
    const info = { i: id, sc, hck: hacking, stb: ECHO, feed: KESTRINE.feed };
    const scene = { info, messages, completed: true } as unknown as Scene;
    const { conversation } = this;
    conversation.earlierScenes.set([]);
    conversation.staleHistory.set([]);
    conversation.unlisted.set(0);
    conversation.begin(scene);
    this.people.staged.set(wallpaperSrc ? { src: wallpaperSrc, palette: [...wallpaperPalette] } : null);
    this.showScreenshotProfileButton.set(!!snapshot.showProfileButton);
    // From here on `end` has something to clear away, and a further picture no longer calls
    // `letGo`.
    this.isScreenshot.set(true);
    conversation.loaded.set(true);
    // Comes after `begin`, because it counts the lines of the scene that is now in place.
    this.scrolling.showNewest();
  }

  /** Each begins in the language of the app. */
  private async beginMock(kind: MockKind): Promise<void> {
    await this.preview.end();
    await this.showMock(kind);
  }

  private async showMock(kind: MockKind): Promise<void> {
    // Checked before the import; `setupScreenshot` checks again after its own.
    if (!this.conversation.isActive()) return;
    const { buildBoathouseChatSnapshot, buildHackedChatSnapshot } = await import('./screenshots/built-in');
    this.screenshotMockKind = kind;
    const build = kind === 'hacked' ? buildHackedChatSnapshot : buildBoathouseChatSnapshot;
    // The text is built for one language, so a change of language means building the whole
    // snapshot again. `previewMockChatLanguage` comes back here for that.
    await this.setupScreenshot(build(this.preview.language()));
  }
}
