/**
 * A text that is stored when the player leaves its field. What others change meanwhile does not disturb who types: it stands
 * below, and a tap takes it. A text that could not be stored stays in the field, and comes back there after the app was
 * closed:
 *
 *     <blm-saved-field label="Title" [value]="story.n" [save]="saveTitle" [place]="[...storyPlace, 'n']" />
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { Documents } from '../platform/documents';
import { IconComponent } from './icon';
import { TypedWords, UnsentWords } from './unsent-words';

@Component({
  selector: 'blm-saved-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (lines()) {
      <textarea
        rows="1"
        [attr.aria-label]="label()"
        [placeholder]="placeholder()"
        [attr.maxlength]="most()"
        [disabled]="disabled()"
        [value]="text()"
        (input)="type($event)"
        (blur)="store()"
      ></textarea>
    } @else {
      <input
        type="text"
        autocomplete="off"
        [attr.aria-label]="label()"
        [placeholder]="placeholder()"
        [attr.maxlength]="most()"
        [disabled]="disabled()"
        [value]="text()"
        (input)="type($event)"
        (blur)="store()"
        (keydown.enter)="leave($event)"
        (keydown.escape)="escape($event)"
      />
    }
    @if (isChangedMeanwhile()) {
      <!-- The field keeps the focus: whoever leaves it stores what stands there. -->
      <button
        type="button"
        [attr.aria-label]="texts.restore + ': ' + known()"
        (mousedown)="$event.preventDefault()"
        (click)="giveUp()"
      >
        <blm-icon name="rotate-left" /><span>{{ known() || '–' }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    input,
    textarea {
      display: block;
      width: 100%;
      min-height: var(--least-height, 2.75rem);
      padding: 0.625rem 0.875rem;
      border: 1px solid var(--blm-separation-line);
      border-radius: 0.75rem;
      background: var(--blm-bg);
      color: var(--blm-contrast-text);
      font: inherit;
      field-sizing: content;
      --grows: 1;
      resize: none;
      text-overflow: ellipsis;

      &:focus {
        border-color: currentcolor;
        outline: none;
      }
      &:disabled {
        border-color: transparent;
        opacity: 1;
      }
    }
    button {
      display: flex;
      gap: 0.5rem;
      width: 100%;
      min-height: 44px;
      padding: 0.625rem 0.875rem;
      color: var(--card-text);
      font-size: 0.875rem;
      font-weight: 400;
      text-align: start;
      overflow-wrap: anywhere;
    }
  `,
})
export class SavedField {
  readonly label = input.required<string>();
  readonly value = input('');
  /**
   * Answers whether it was stored. It replaces only what the player has read: on the way, others may have written there. A form
   * that stores all its fields at once leaves this out, and asks for what is `given`.
   */
  readonly save = input<(text: string, read: string) => Promise<boolean>>(async () => false);
  readonly placeholder = input('');
  readonly most = input<number | null>(null);
  readonly disabled = input(false);
  /** For texts of several lines. */
  readonly lines = input(false, { transform: booleanAttribute });

  /** The document and the field that the text is for. */
  readonly place = input.required({ transform: (path: readonly string[]) => path.join('/') });

  protected readonly texts = inject(LocalizationService).texts;
  private readonly unsent = inject(UnsentWords);

  /** `isOld`: from before the field was opened. That replaces by itself only what it was meant to replace. */
  private readonly typed = signal<(TypedWords & { isOld?: true }) | null>(null);
  /** What stands there: the news of what was stored from here may come after the answer. */
  protected readonly known = linkedSignal(() => this.value());
  readonly text = computed(() => this.typed()?.text ?? this.known());
  protected readonly isChangedMeanwhile = computed(() => {
    const typed = this.typed();
    return !!typed && ![typed.text, typed.before].includes(this.known());
  });
  /** What stood there when the field was left, and is replaced; null while the player types. */
  private replaced: string | null = null;
  /** What is on its way. */
  private sending: string | null = null;
  /** There was a new connection since it was sent. */
  private isConnectedAnew = false;

  /** What the player wants to stand there; nothing where that is up to others. */
  given(): string | undefined {
    return this.isOvertaken() ? undefined : this.typed()?.text;
  }

  constructor() {
    effect(() => {
      const place = this.place();
      untracked(() => void this.recall(place));
    });
    effect(() => {
      if (this.typed()?.isOld && !this.isChangedMeanwhile()) untracked(() => void this.store());
    });
    // What failed in a tunnel goes up behind it.
    const stop = inject(Documents).whenConnected(() => {
      this.isConnectedAnew = true;
      if (this.replaced !== null) void this.store();
    });
    // A field that goes with its screen is never left.
    inject(DestroyRef).onDestroy(() => {
      stop();
      if (!this.typed()?.isOld) void this.store();
    });
  }

  protected type({ target }: Event): void {
    const [typed, value] = [this.typed(), this.known()];
    const before = typed && typed.text !== value ? typed.before : value;
    const words = { text: (target as HTMLInputElement).value, before };
    this.typed.set(words);
    this.replaced = null;
    void this.unsent.keep(this.place(), words);
  }

  protected async store(): Promise<void> {
    const [typed, place, value] = [this.typed(), this.place(), this.known()];
    if (!typed) return;
    this.replaced ??= value;
    if (this.isOvertaken()) return;
    const { text } = typed;
    if (text === this.sending) return;
    this.sending = text;
    this.isConnectedAnew = false;
    const isStored = text === value || (await this.save()(text, this.replaced));
    this.sending = null;
    if (!isStored) return this.isConnectedAnew && this.replaced !== null ? this.store() : undefined;
    // Who empties a field may get its old text back.
    if (text && [value, this.typed()?.before].includes(this.known())) this.known.set(text);
    // The player may have gone on typing.
    this.typed.update(now => (now && now.text !== text ? { ...now, before: text } : null));
    await this.unsent.forgetOnceStored(place, text);
  }

  protected leave({ target }: Event): void {
    (target as HTMLInputElement).blur();
  }

  protected escape(event: Event): void {
    this.giveUp();
    event.stopPropagation();
    this.leave(event);
  }

  protected giveUp(): void {
    this.typed.set(null);
    void this.unsent.forget(this.place());
  }

  /** What others have written since the player left the field stays until they type again, or take it. */
  private isOvertaken(): boolean {
    return this.isChangedMeanwhile() && this.replaced !== null && this.known() !== this.replaced;
  }

  private async recall(place: string): Promise<void> {
    const words = await this.unsent.recall(place);
    if (!words || this.typed()) return;
    this.replaced = words.before;
    this.typed.set({ ...words, isOld: true });
  }
}
