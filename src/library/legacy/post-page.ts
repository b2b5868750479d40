/** A post of somebody in the story. The reader picks a reaction, and the author answers it. */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { VariasService } from '../../shell/variables/varias';
import { IconComponent } from '../../kit/icon';
import { SheetComponent } from '../../kit/sheet';
import { Timers } from '../../kit/timers';
import { mediaUrl } from '../../platform/media';
import { IabService } from '../../shell/iab';
import { VibrationService } from '../../shell/vibration';
import { Reaction } from './chapters';

/**
 * Counted from the tap on a reaction: the pause before the answer's text is set.
 */
const REPLY_AFTER_MS = 400;
/**
 * Must stay longer than the delay above, so that the new text is in place before the answer is
 * shown and scrolled to.
 */
const FADE_IN_AFTER_MS = 700;

/**
 * Works with its inputs alone, whether they come from a sheet or elsewhere. The state of the
 * answer is spread over four signals: which reaction, its text, whether it may show, and whether
 * it dates from an earlier visit.
 */
@Component({
  selector: 'app-post',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, IconComponent, SheetComponent],
  templateUrl: './post-page.html',
  styleUrl: './post-page.scss',
  host: { class: 'ion-page' },
})
export class PostDetailPage implements ViewWillEnter {
  private readonly varias = inject(VariasService);
  private readonly iab = inject(IabService);
  private readonly vibration = inject(VibrationService);
  private readonly sheet = viewChild.required(SheetComponent);
  private readonly answer = viewChild<ElementRef<HTMLElement>>('answer');

  readonly asModal = input(false);
  readonly itemId = input<string>();
  readonly title = input<string>();
  readonly name = input<string>();
  readonly message = input<string>();
  /** A full address. */
  readonly imageSrc = input<string>();
  readonly picSrc = input<string>();
  readonly cta = input<string>();
  readonly linkSrc = input<string>();
  /** The address gives none. */
  readonly rcts = input([], { transform: (reactions?: readonly Reaction[]) => reactions ?? [] });

  /**
   * Without a picture name no address is built and the empty value is passed on.
   */
  protected readonly portrait = computed(() => this.picSrc() && mediaUrl('contacts', this.picSrc()!));
  /**
   * Position in rcts. Null means none, and checks must compare with null, as 0 is the first
   * reaction.
   */
  protected readonly picked = signal<number | null>(null);
  protected readonly reply = signal('');
  /** Makes way for another one while this is false. */
  protected readonly replyClass = signal(true);
  /** Was picked at an earlier visit: its reply simply stands there. */
  protected readonly isRemembered = signal(false);
  /**
   * Holds both delays of one pick, so that a new pick can cancel them together.
   */
  private readonly timers = new Timers();

  /**
   * Restores an earlier pick without any delay. A stored value that is not a number, or lies past
   * the end of the reactions, is ignored. The check on picked comes after the wait, so a reaction
   * tapped while the variable was being read is not overwritten.
   */
  async ionViewWillEnter(): Promise<void> {
    const stored = this.itemId() ? await this.varias.getVariable(this.variable) : null;
    const reaction = typeof stored === 'number' ? this.rcts()[stored] : undefined;
    if (!reaction || this.picked() !== null) return;
    this.isRemembered.set(true);
    this.picked.set(stored as number);
    this.reply.set(reaction.rpl);
  }

  /**
   * Marks and stores the pick at once, while the reply follows in two steps: text at 400 ms,
   * display and scrolling at 700 ms.
   */
  selectReaction(index: number): void {
    void this.vibration.click();
    this.picked.set(index);
    this.isRemembered.set(false);
    if (this.itemId()) void this.varias.keepHere(this.variable, index);
    // With no reply yet the class stays on, so the first one appears as soon as its text is set.
    // If one already stands, it is hidden first and its text is swapped out of sight.
    this.replyClass.set(!this.reply());
    // Without this, the reply to a reaction picked moments before could still arrive under the new
    // one.
    this.timers.clear();
    this.timers.later(() => this.reply.set(this.rcts()[index].rpl), REPLY_AFTER_MS);
    this.timers.later(() => {
      this.replyClass.set(true);
      this.answer()?.nativeElement.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
    }, FADE_IN_AFTER_MS);
  }

  pop(): void {
    this.sheet().close();
  }

  /**
   * The same button serves both cases: with a link it opens that and leaves the post standing,
   * without one it closes the post.
   */
  clickAction(): void {
    void this.vibration.click();
    const link = this.linkSrc();
    if (link) this.iab.create(link);
    else this.pop();
  }

  /**
   * For the item p this is rct_p. Both users check the item id first; otherwise posts without an
   * id would share one key.
   */
  private get variable(): string {
    return `rct_${this.itemId()}`;
  }
}
