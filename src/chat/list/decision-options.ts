/** The answers that an open decision offers: lines of text, pictures, songs or clips. */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { Gender, genderedText } from '../../engine/message-texts';
import { DecisionOption, Message } from '../../engine/story-format';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { VibrationService } from '../../shell/vibration';

/**
 * What a click reports. The position counts from 0 and is the same number that ends the button's
 * id: the second option of "d1" has the id "d1_1" and position 1.
 */
export interface Choice {
  option: DecisionOption;
  /** Its place among the options on offer. */
  position: number;
}

/**
 * The component keeps no record of the answer: a touch gives the vibration, a click emits the
 * choice, and the owner does the rest. In a line of text the placeholder for the player's name is
 * cut out and a label put between the parts, so "Hi [username]!" becomes "Hi ", the label and "!".
 * The inner $index there counts the parts, not the options.
 */
@Component({
  selector: 'app-decision-options',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: {
    role: 'group',
    '[attr.aria-label]': 'texts.decision',
    '[class]': 'kind()',
    '[class.important]': 'decision().imp',
    '[class.chronicle]': 'decision().cro',
  },
  // Whoever the player answers for stands above the options.
  template: `
    <ng-content />
    @for (option of options(); track $index) {
      <button
        type="button"
        [id]="decision().i + '_' + $index"
        (touchstart)="vibration.sendButtonPress()"
        (click)="chosen.emit({ option, position: $index })"
      >
        @switch (kind()) {
          @case ('songs') {
            @if (missing().has($index)) {
              <span class="missing"><blm-icon name="music" /></span>
            } @else {
              <img alt="" draggable="false" [src]="pictureOf(option.snipId)" (error)="miss($index)" />
            }
            <span class="title">{{ option.snipH }}</span>
            @if (option.snipT) {
              <span class="note">{{ option.snipT }}</span>
            }
          }
          @case ('clips') {
            <span class="disc"><blm-icon name="play" /></span>
            <span class="title">{{ option.snipH }}</span>
            @if (option.snipT) {
              <span class="note">{{ option.snipT }}</span>
            }
          }
          @default {
            @if (option.img && missing().has($index)) {
              <span class="missing"><blm-icon name="image" /> {{ textOf(option) || $index + 1 }}</span>
            } @else if (option.img) {
              <img
                draggable="false"
                [id]="'IMG_' + decision().i + '_' + $index"
                [alt]="textOf(option) || $index + 1"
                [src]="pictureOf(option.imgId)"
                (error)="miss($index)"
              />
            } @else {
              @for (part of textOf(option).split('[username]'); track $index) {
                @if ($index) {
                  <span class="blank">{{ texts.settings_profile_name }}</span>
                }
                <span>{{ part }}</span>
              }
            }
          }
        }
      </button>
    }
  `,
  styleUrl: './decision-options.scss',
})
export class DecisionOptions {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly vibration = inject(VibrationService);

  readonly decision = input.required<Message>();
  readonly gender = input<Gender>('unknown');

  readonly chosen = output<Choice>();

  /**
   * A decision without p counts as one without options: no buttons are drawn and the kind is
   * 'lines'.
   */
  protected readonly options = computed(() => (this.decision().p ?? []) as DecisionOption[]);

  /** The first option decides how all are drawn. */
  protected readonly kind = computed(() => {
    const [first] = this.options();
    // Songs are asked about before clips, because a song can have snip set as well: song, snip and
    // the snipId "fog" together give 'songs'. Without a snipId neither applies, and img decides.
    if (first?.snipId && first.song) return 'songs';
    if (first?.snipId && first.snip) return 'clips';
    return first?.img ? 'pictures' : 'lines';
  });

  /** Which pictures could not be loaded. They can be chosen all the same. */
  protected readonly missing = linkedSignal<Message, ReadonlySet<number>>({
    source: this.decision,
    // Another decision starts with an empty set, since the positions kept here would otherwise
    // point at its options.
    computation: () => new Set(),
  });

  protected miss(position: number): void {
    // A new set is made because signals compare by identity; adding to the old one would not
    // redraw anything.
    this.missing.update(missing => new Set(missing).add(position));
  }

  /**
   * Songs pass their snipId and pictures their imgId, so the cover of the song "fog" is looked up
   * as "fog.jpg" among the images.
   */
  protected pictureOf(id = ''): string {
    return mediaUrl('images', `${id}.jpg`);
  }

  protected textOf(option: DecisionOption): string {
    // With the gender 'female', an option with t "Him" and t_f "Her" reads "Her"; one that has
    // just t keeps it.
    return genderedText(option, this.gender());
  }
}
