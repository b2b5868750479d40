/** A picture of the story, in a room that is kept for it. A tap shows it whole; what is in it can be explained. */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { LkhHoldDirective } from '../../../kit/hold';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import { mediaUrl } from '../../../platform/media';
import { SignalService } from '../../../shell/signal';
import { Conversation } from '../../conversation';
import { Glossary } from '../../glossary';
import { Keepsakes } from '../../keepsakes';
import { chosenOption, Line } from '../../lines';
import { Media } from '../../media';

/**
 * The state goes from 'coming' to 'here' or 'missing'. While it is 'missing' the image element is
 * gone and the button disabled; going back to 'coming' creates a new element, and that is what
 * loads the file again. The glossary button needs at least one entry in g and is left out in
 * chronicles and answers.
 */
@Component({
  selector: 'app-line-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LkhHoldDirective],
  template: `
    <button
      type="button"
      class="frame"
      [class.here]="state() === 'here'"
      [disabled]="state() === 'missing'"
      (click)="media.tapImage(picture())"
      (lkhHold)="keepsakes.keepChatImage(picture())"
    >
      @if (state() === 'missing') {
        <span class="missing">
          <blm-icon name="image" />
          <span>{{ texts.picture_missing }}</span>
          <em>{{ text() }}</em>
        </span>
      } @else {
        <img
          decoding="async"
          draggable="false"
          [id]="'IMG_' + line().i"
          [src]="address()"
          [alt]="text() || texts.photo"
          (load)="state.set('here')"
          (error)="state.set('missing')"
        />
      }
    </button>
    @if (line().g?.length && !line().cro && !line().d) {
      <button
        type="button"
        class="glossary"
        [attr.aria-label]="texts.learnMore"
        (click)="glossary.presentGlossar(line())"
      >
        <blm-icon name="circle-info" />
      </button>
    }
  `,
  styleUrl: './line-picture.scss',
})
export class LinePicture {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly media = inject(Media);
  protected readonly keepsakes = inject(Keepsakes);
  protected readonly glossary = inject(Glossary);
  private readonly conversation = inject(Conversation);

  readonly line = input.required<Line>();

  /** Of an answer, the picture that was chosen. */
  protected readonly picture = computed(() => (this.line().d ? chosenOption(this.line())! : this.line()));
  /**
   * The file is that of the chosen option for an answer, while the text below is taken from the
   * line itself. An answer must therefore have a chosen option, which mediaOf() makes sure of
   * before it names an answer a picture.
   */
  protected readonly address = computed(() => mediaUrl('images', `${this.picture().imgId}.jpg`));
  protected readonly text = computed(() => this.conversation.textOf(this.line()));
  protected readonly state = signal<'coming' | 'here' | 'missing'>('coming');

  constructor() {
    const network = inject(SignalService);
    // What was lost with the connection comes with the next one.
    effect(() => {
      // The state is read untracked so that the effect runs on a change of the connection and not
      // on a failed load. Otherwise a picture that does not exist would go from 'missing' to
      // 'coming' and fail again without end while connected.
      if (network.connected && untracked(this.state) === 'missing') this.state.set('coming');
    });
  }
}
