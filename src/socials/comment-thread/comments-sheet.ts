/** All comments of one post, over the feed. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { KESTRINE } from '../../engine/story-worlds';
import { BottomSheet } from '../../kit/bottom-sheet';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { VibrationService } from '../../shell/vibration';
import { PlayerCommentsService } from '../player-comments';
import { CharacterComment } from '../posts';
import { CommentField, SendComment } from './comment-field';
import { CommentRowComponent } from './comment-row';
import { CommentRow, threadsOf } from './threads';

/** What lies between the window and its visible part is the keyboard, if it is so high. */
const KEYBOARD_FROM_PX = 80;
const CLOSES_FROM_PX = 110;
const RISING_MS = 900;
const SHOWS_OWN_AFTER_MS = 500;

@Component({
  selector: 'app-socials-comments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, CommentField, CommentRowComponent, IconComponent],
  templateUrl: './comments-sheet.html',
  styleUrl: './comments-sheet.scss',
})
export class SocialsCommentsPage implements OnInit {
  private readonly service = inject(PlayerCommentsService);
  private readonly modals = inject(ModalController);
  private readonly vibration = inject(VibrationService);
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  protected readonly texts = inject(LocalizationService).texts;
  private readonly field = viewChild.required(CommentField);

  readonly postId = input.required<string>();
  readonly postName = input('');
  readonly postPic = input('');
  readonly postText = input('');
  /** The story world in which the post was read. */
  readonly ctx = input<string>(KESTRINE.context);
  readonly characterComments = input<readonly CharacterComment[]>([]);

  private readonly originals = signal<ReadonlySet<string>>(new Set());
  protected readonly threads = computed(() =>
    threadsOf(this.characterComments(), this.service.forPost(this.postId()), this.service, this.originals()),
  );
  protected readonly count = computed(() =>
    this.threads().reduce((count, { replies }) => count + 1 + replies.length, 0),
  );
  protected readonly name = signal({ name: '', locked: false });
  protected readonly isSignedIn = computed(() => !!this.service.currentUid());
  protected readonly isRising = signal(true);
  protected readonly keyboardPx = signal(0);

  private dragFrom: number | null = null;

  constructor() {
    const destroyed = inject(DestroyRef);
    const timer = setTimeout(() => this.isRising.set(false), RISING_MS);
    const viewport = window.visualViewport;
    const measure = () => {
      const hidden = Math.max(0, Math.round(window.innerHeight - viewport!.height - viewport!.offsetTop));
      this.keyboardPx.set(hidden > KEYBOARD_FROM_PX ? hidden : 0);
    };
    for (const event of ['resize', 'scroll']) viewport?.addEventListener(event, measure);
    destroyed.onDestroy(() => {
      clearTimeout(timer);
      for (const event of ['resize', 'scroll']) viewport?.removeEventListener(event, measure);
    });
  }

  async ngOnInit(): Promise<void> {
    this.service.watchPosts([this.postId()]);
    this.name.set(await this.service.resolveName());
  }

  protected readonly send: SendComment = async (name, text, target) => {
    await this.service.post(this.postId(), this.ctx(), name, text, target);
    setTimeout(() => this.showOwn(), SHOWS_OWN_AFTER_MS);
  };

  protected answer({ name, comment }: CommentRow): void {
    this.field().answer({ id: comment?.id, n: name });
  }

  protected toggleTranslation({ key }: CommentRow): void {
    const originals = new Set(this.originals());
    if (!originals.delete(key)) originals.add(key);
    this.originals.set(originals);
  }

  protected portraitOf = (file: string) => mediaUrl('contacts', file);

  protected close(): void {
    void this.modals.dismiss();
  }

  protected closeByButton(): void {
    void this.vibration.click();
    this.close();
  }

  protected startDrag(event: PointerEvent): void {
    if ((event.target as Element).closest('button')) return;
    this.dragFrom = event.clientY;
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
  }

  protected drag({ clientY }: PointerEvent): void {
    if (this.dragFrom !== null) this.moveBy(Math.max(0, clientY - this.dragFrom));
  }

  protected endDrag({ clientY }: PointerEvent): void {
    if (this.dragFrom === null) return;
    const isFar = clientY - this.dragFrom > CLOSES_FROM_PX;
    this.dragFrom = null;
    if (isFar) this.close();
    else this.moveBy(0);
  }

  private moveBy(px: number): void {
    const sheet = this.host.querySelector<HTMLElement>('[role=dialog]');
    if (sheet) sheet.style.translate = px ? `0 ${px}px` : '';
  }

  /** The newest that the player has written. */
  private showOwn(): void {
    const own = this.service.forPost(this.postId()).filter(comment => this.service.isMine(comment));
    const newest = own.reduce((latest, comment) => (comment.at > latest.at ? comment : latest), own[0]);
    this.host.querySelector(`[data-comment="${newest?.id}"]`)?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }
}
