/** Where the player writes a comment, and a name if they have none yet. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Ask } from '../../kit/ask';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { whyNotWritten, whyRefused } from '../../localization/refusals';
import { VibrationService } from '../../shell/vibration';
import { ReplyTarget } from '../player-comments';
import { BegunComments, type Commented } from './begun-comments';
import { COMMENT_NAME_MAX, COMMENT_TEXT_MAX } from './comment-writer';
import type { CommentThread } from './threads';

/** Fails when the comment could not be sent; then it stays in the field. */
export type SendComment = (name: string, text: string, target: ReplyTarget | null) => Promise<void>;

/**
 * Text and target are not held here but in `BegunComments`: typing goes through `write` into that
 * store and comes back through `comment`. The send button is marked with `aria-disabled` and never
 * really disabled, so a tap still reaches `submit`, which can then point to the missing name.
 */
@Component({
  selector: 'app-comment-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IonSpinner],
  template: `
    @if (target(); as target) {
      <div class="target">
        <span
          >{{ texts.socials_comments_replying }} <strong>&#64;{{ target.n }}</strong></span
        >
        <button type="button" [attr.aria-label]="texts.cancel" (click)="click(); forgetTarget()">
          <blm-icon name="xmark" />
        </button>
      </div>
    }
    @if (isAskingName()) {
      <input
        #nameField
        type="text"
        autocomplete="off"
        spellcheck="false"
        [maxLength]="NAME_MAX"
        [placeholder]="texts.socials_comments_name"
        [attr.aria-label]="texts.socials_comments_name"
        [value]="enteredName()"
        (input)="enteredName.set($any($event.target).value)"
      />
    }
    <div class="line">
      <textarea
        #field
        rows="1"
        [maxLength]="TEXT_MAX"
        [placeholder]="placeholder()"
        [attr.aria-label]="placeholder()"
        [readOnly]="isSending()"
        [value]="text()"
        (input)="write($any($event.target).value)"
      ></textarea>
      <button
        type="button"
        class="send"
        [class.ready]="isReady()"
        [attr.aria-label]="action()"
        [attr.aria-disabled]="!isReady()"
        (click)="submit()"
      >
        @if (isSending()) {
          <ion-spinner />
        } @else {
          <blm-icon name="arrow-up" />
        }
      </button>
    </div>
    @if (!isAskingName() && !name().locked) {
      <button type="button" class="name" (click)="click(); changeName()">
        {{ setName() }} <blm-icon name="pen" />
      </button>
    }
  `,
  styleUrl: './comment-field.scss',
})
export class CommentField {
  private readonly vibration = inject(VibrationService);
  private readonly ask = inject(Ask);
  private readonly begun = inject(BegunComments);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly nameField = viewChild<ElementRef<HTMLInputElement>>('nameField');
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');
  protected readonly NAME_MAX = COMMENT_NAME_MAX;
  protected readonly TEXT_MAX = COMMENT_TEXT_MAX;

  readonly send = input.required<SendComment>();
  /** A locked one is that of an author's profile, and stays. */
  readonly name = input({ name: '', locked: false });
  readonly isSignedIn = input(true);
  readonly placeholder = input.required<string>();
  /** What the button is called that sends it. */
  readonly action = input.required<string>();
  /** What is begun here stands here again. */
  readonly about = input.required<Commented>();
  /** What was written there already. */
  readonly threads = input<readonly CommentThread[]>([]);

  /**
   * Follows both the post and the signed-in player, as both are part of the key; when either
   * changes, the field shows another comment.
   */
  private readonly comment = computed(() => this.begun.at(this.about()));
  protected readonly text = computed(() => this.comment().text);
  protected readonly target = computed(() => this.comment().target);
  /**
   * The name in use, as opposed to `enteredName`, which is still being typed. While this is empty
   * and no name is locked, the name field is shown.
   */
  protected readonly setName = signal('');
  protected readonly enteredName = signal('');
  protected readonly isSending = signal(false);

  protected readonly isAskingName = computed(() => !this.name().locked && !this.setName());
  private readonly currentName = computed(() =>
    this.name().locked ? this.name().name : this.setName() || this.enteredName().trim(),
  );
  protected readonly isReady = computed(
    () => this.isSignedIn() && !this.isSending() && !!this.currentName() && !!this.text().trim(),
  );

  constructor() {
    // Takes over a name that arrives late, but never over one already entered: '' and then 'Ada'
    // gives Ada, while a later 'Bob' is ignored. `enteredName` is read untracked, or emptying the
    // name field would run this again and bring the old name back.
    effect(() => {
      const { name, locked } = this.name();
      if (locked || untracked(this.enteredName)) return;
      this.setName.set(name);
      this.enteredName.set(name);
    });
    // What was sent without an answer may have arrived all the same.
    effect(() => {
      const { sent } = this.comment();
      // Reading `isSending` here makes the effect run again when sending ends, so a failed attempt
      // is checked against the thread as well.
      if (!sent || this.isSending()) return;
      const rows = this.threads().flatMap(({ root, replies }) => [root, ...replies]);
      // The date it was sent with identifies the comment, and only among the player's own rows.
      const hasArrived = rows.some(({ mine, comment }) => mine && comment?.at === sent.at);
      if (hasArrived) untracked(() => this.begun.end(this.about(), sent.text));
    });
  }

  answer(target: ReplyTarget): void {
    this.show(`@${target.n} ${this.withoutMention()}`, target);
    this.field().nativeElement.focus();
  }

  protected write(text: string): void {
    const target = this.target();
    void this.begun.change(this.about(), { text, target: target && text.includes(`@${target.n}`) ? target : null });
  }

  protected forgetTarget(): void {
    this.show(this.withoutMention(), null);
  }

  protected changeName(): void {
    // Copied before `setName` is emptied, so the name field opens with the old name.
    this.enteredName.set(this.setName());
    this.setName.set('');
  }

  protected async submit(): Promise<void> {
    // Has to come before the check below, which also fails without a name and would return
    // silently.
    if (this.text().trim() && !this.currentName()) this.nameField()?.nativeElement.focus();
    if (!this.isReady()) return;
    this.click();
    // Kept from before the wait, as the name field, unlike the text, can still be edited while the
    // comment is sent.
    const name = this.currentName();
    this.isSending.set(true);
    try {
      // The text goes out untrimmed, and success does not empty the field here: that happens when
      // `BegunComments.end` is called for it.
      await this.send()(name, this.text(), this.target());
      if (!this.name().locked) this.setName.set(name);
      void this.vibration.notification('success');
    } catch (error) {
      void this.vibration.notification('error');
      const words = whyNotWritten(error, { message: whyRefused(error, this.texts) }, this.texts);
      // An empty message means there is nothing to tell the player.
      if (words.message) void this.ask.tell(words);
    } finally {
      this.isSending.set(false);
    }
  }

  protected click(): void {
    void this.vibration.click();
  }

  private withoutMention(): string {
    const mention = `@${this.target()?.n} `;
    return this.target() && this.text().startsWith(mention) ? this.text().slice(mention.length) : this.text();
  }

  /** Before the cursor comes into the field. */
  private show(text: string, target: ReplyTarget | null): void {
    void this.begun.change(this.about(), { text, target });
    // The binding would bring the text in only with the next change detection, too late for the
    // `focus` that follows in `answer`.
    this.field().nativeElement.value = text;
  }
}
