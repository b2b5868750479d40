/** What a project's authors say to each other, and what they say about one line of a scene. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { wantsLessMotion } from '../../kit/canvas';
import { IconComponent } from '../../kit/icon';
import { coveredByKeyboard } from '../../kit/keyboard';
import { scrollAreaOf } from '../../kit/reading-place';
import { SavedField } from '../../kit/saved-field';
import { Documents } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { DataService } from '../../shell/data';
import { IabService } from '../../shell/iab';
import { AuthorService } from '../model/author';
import { chatLine } from '../model/project';
import { Storing } from '../model/storing';
import { openProject } from '../pages/open-project';
import { PageOrSheet } from '../pages/page-or-sheet';
import { SlidingRow } from '../pages/sliding-row';
import { projectPlace } from '../places';
import { textKey, type StudioChatMessage, type StudioItem } from '../records';
import { UnsentLines } from '../unsent-lines';
import { WORDS } from '../words';

const SCROLL_MS = 400;
/** So far from its end the list still follows what comes. */
const AT_END_PX = 120;

@Component({
  selector: 'app-chat',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet, SlidingRow, SavedField, IconComponent, IonSpinner],
  templateUrl: 'studio-chat-page.html',
  styleUrl: 'studio-chat-page.scss',
})
export class StudioChatPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly storing = inject(Storing);
  private readonly unsentLines = inject(UnsentLines);
  protected readonly author = inject(AuthorService);
  private readonly iab = inject(IabService);
  private readonly data = inject(DataService);
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly projectId = input('');
  readonly sceneId = input('');
  /** The line that is spoken about. A fork bears the text of its shown answer. */
  readonly item = input<StudioItem | null>(null);
  readonly asModal = input(false);
  readonly mode = input<'chat' | 'comment'>('chat');
  /** Its text as all its authors leave it; nothing once it has gone. */
  readonly said = input<() => string | undefined>(() => this.item()?.m);
  /** Writes the line where it still has the text that was read, and answers whether it was stored. */
  readonly pushStep = input<(item: StudioItem, read: string) => Promise<boolean>>(() => Promise.resolve(false));

  private readonly list = viewChild<ElementRef<HTMLElement>>('list');
  private readonly footer = viewChild.required<ElementRef<HTMLElement>>('footer');
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');

  protected readonly words = WORDS.chat;
  protected readonly textKey = textKey;
  protected readonly project = openProject(['authors', 'chat'], this.projectId);
  protected readonly keyboard = coveredByKeyboard();
  protected readonly footerPx = signal(0);

  protected readonly about = computed(() => (this.mode() === 'comment' ? this.item() : null));
  /** A line that has gone keeps its last one. */
  protected readonly itemText = linkedSignal<string | undefined, string>({
    source: () => this.said()(),
    computation: (now, before) => now ?? before?.value ?? '',
  });
  /** Nothing until they have arrived. */
  private readonly comments = signal<readonly StudioChatMessage[] | null>(null);
  private readonly place = computed(() =>
    this.about() ? [...this.itemPlace(), 'comments'] : projectPlace(this.project.id(), 'chat'),
  );
  protected readonly inputText = computed(() => this.unsentLines.at(this.place().join('/')));

  protected readonly lines = computed(() => {
    const mirror = this.project.mirror();
    const found = this.about() ? this.comments() : mirror?.chat;
    if (!mirror || !found || !this.project.isReady()) return null;
    return found.map((line, place) => {
      const goesOn = !this.about() && found[place - 1]?.uid === line.uid;
      return {
        ...line,
        isOwn: line.uid === this.author.uid,
        name: goesOn ? '' : (mirror.authorsById[line.uid]?.n ?? ''),
      };
    });
  });

  constructor() {
    effect(onCleanup => {
      const item = this.about();
      if (item) onCleanup(this.syncComments());
    });
    effect(onCleanup => {
      const size = new ResizeObserver(([{ target }]) => this.footerPx.set((target as HTMLElement).offsetHeight));
      size.observe(this.footer().nativeElement);
      onCleanup(() => size.disconnect());
    });
    // What could not be heard of may have arrived all the same.
    effect(() => {
      const ids = this.lines()?.map(({ id }) => id);
      if (ids) untracked(() => this.unsentLines.forget(this.place().join('/'), ids));
    });
    let isOpen = false;
    effect(() => {
      const lines = this.lines();
      this.footerPx();
      this.keyboard();
      if (!lines?.length) return;
      // Who opens the chat begins at its end, and comments begin with what they are about.
      const isOpening = !isOpen;
      isOpen = true;
      untracked(() => {
        if (!isOpening) this.scrollToBottom();
        else if (!this.about()) this.scrollToBottom(true, 0);
      });
    });
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  protected type(text: string): void {
    void this.unsentLines.keep(this.place().join('/'), text);
  }

  /** A line that could not be stored comes back into the field, also when its author has left meanwhile. */
  async sendMessage(event: Event): Promise<void> {
    event.preventDefault();
    const { uid } = this.author;
    this.field().nativeElement.focus();
    if (!this.inputText() || !uid) return;
    const place = this.place();
    const item = this.about() && this.itemPlace();
    const store = async (t: string, id: string) => {
      const line = { t, uid, at: await this.clock.now() };
      return this.storing.store(() =>
        this.documents.transaction(async transaction => {
          // An earlier try may have arrived.
          if (await transaction.get([...place, id])) return;
          transaction.set([...place, id], line);
          if (item) transaction.update(item, { com: true });
        }),
      );
    };
    if (await this.unsentLines.send(place.join('/'), store)) this.scrollToBottom(true);
  }

  protected deleteMessage({ id }: StudioChatMessage): Promise<boolean> {
    return this.storing.store(() => this.documents.delete([...this.place(), id]));
  }

  protected readonly updateItem = (m: string, read: string): Promise<boolean> =>
    this.pushStep()({ ...this.item()!, m }, read);

  protected clickItem({ l, t }: StudioChatMessage): void {
    if (l) this.iab.create(t.startsWith('www.') ? `https://${t}` : t);
  }

  /** Only who is there already, unless it is their own line. */
  protected scrollToBottom(force = false, durationMs = SCROLL_MS): void {
    const list = this.list()?.nativeElement;
    if (!list) return;
    const area = scrollAreaOf(list);
    if (!force && area.scrollHeight - area.scrollTop - area.clientHeight > AT_END_PX) return;
    const scroll = () =>
      void this.host.querySelector('ion-content')?.scrollToBottom(wantsLessMotion() ? 0 : durationMs);
    afterNextRender(scroll, { injector: this.injector });
  }

  private syncComments() {
    return this.documents.watchList<StudioChatMessage>(
      this.place(),
      {},
      found => this.comments.set(found.map(chatLine).sort((a, b) => a.at - b.at)),
      error => console.warn('[studio]', error),
    );
  }

  protected itemPlace(): string[] {
    return [...projectPlace(this.project.id(), 'scenes', this.sceneId(), 'items', this.about()!.i)];
  }
}
