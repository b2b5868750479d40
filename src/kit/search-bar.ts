/** The search field of the interface kit. It tells what the player types; the page that holds it decides what matches. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { UtilService } from '../shell/util';
import { IconComponent } from './icon';

/**
 * Shorter than the wait for untyped text, so that a key has normally told its text before that
 * check compares; otherwise the text would be told twice.
 */
const CHANGED_AFTER_MS = 100;
/** A text that is pasted or spoken comes without a key. */
const UNTYPED_AFTER_MS = 300;
const FOCUS_AFTER_MS = 300;

/**
 * Nothing binds the value of the input: the element itself holds the text, and the class reads it
 * there. The mousedown on the cross is prevented so that the press does not take the focus from
 * the field.
 */
@Component({
  selector: 'blm-searchbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <label [class]="['state-' + state(), 'reset-' + resetState()]">
      <blm-icon name="magnifying-glass" />
      <input
        #field
        type="text"
        autocomplete="off"
        autocorrect="off"
        autocapitalize="off"
        enterkeyhint="search"
        spellcheck="false"
        [attr.aria-label]="texts.search"
        [placeholder]="placeholder()"
        (focus)="focus()"
        (blur)="blur()"
        (input)="changeUntyped()"
        (keyup)="change()"
      />
      <button
        type="button"
        [attr.aria-hidden]="resetState() === 'inactive' || null"
        [attr.aria-label]="texts.search_clear"
        [tabIndex]="resetState() === 'active' ? 0 : -1"
        (mousedown)="$event.preventDefault()"
        (click)="reset()"
      >
        <blm-icon name="circle-xmark" />
      </button>
    </label>
  `,
  styleUrl: './search-bar.scss',
})
export class SearchbarComponent {
  private readonly util = inject(UtilService);
  private readonly destroyed = inject(DestroyRef);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  readonly placeholder = input('...');
  readonly autofocus = input(false);

  readonly changed = output<string>();
  readonly blmFocus = output<string>();
  readonly blmBlur = output();

  /** Draws the bar as one that is in use. */
  readonly state = signal<'active' | 'inactive'>('inactive');
  /** Shows the way to empty it. */
  readonly resetState = signal<'active' | 'inactive'>('inactive');

  private told = '';

  constructor() {
    // Waits for the first rendering, when the input exists. The autofocus input is read this once,
    // so a later change of it has no effect.
    afterNextRender({ write: () => void (this.autofocus() && this.after(FOCUS_AFTER_MS, () => this.focusInput())) });
  }

  focus(): void {
    this.state.set('active');
    this.blmFocus.emit(this.text);
  }

  blur(): void {
    // A bar that holds a text stays drawn as in use after the focus has gone.
    if (!this.text) {
      this.state.set('inactive');
      this.resetState.set('inactive');
    }
    this.blmBlur.emit();
  }

  /** Each key tells, also one that changes nothing. */
  change(): Promise<void> {
    return this.after(CHANGED_AFTER_MS, () => this.tell());
  }

  protected changeUntyped(): Promise<void> {
    // A typed fog was told by its key at 100 ms and equals told at 300, so nothing follows; a
    // pasted one still differs and goes out.
    return this.after(UNTYPED_AFTER_MS, () => this.text !== this.told && this.tell());
  }

  reset(): void {
    this.field().nativeElement.value = '';
    this.state.set('inactive');
    // Setting the value fires no input event, so the page has to be told here. It hears the empty
    // text before the focus.
    this.tell();
    this.focusInput();
  }

  focusInput(): void {
    this.field().nativeElement.focus();
  }

  private get text(): string {
    return this.field().nativeElement.value;
  }

  private tell(): void {
    // Kept with its blanks, because changeUntyped compares it with the whole text of the field.
    this.told = this.text;
    this.resetState.set(this.told ? 'active' : 'inactive');
    // Keyboards put a blank behind a word that they complete.
    this.changed.emit(this.told.trim());
  }

  private async after(ms: number, work: () => unknown): Promise<void> {
    // Nothing cancels an earlier wait: each call does its work, with what the field holds by then.
    await this.util.sleep(ms);
    // Angular's outputs throw when they emit after their component is destroyed.
    if (!this.destroyed.destroyed) work();
  }
}
