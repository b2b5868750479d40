/** One step of the scene as it will be read, with all that an author can do to it. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { LkhHoldDirective } from '../../../kit/hold';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import { isQuery, isSetting, type StudioCard } from '../../records';
import type { PathItem } from '../shown-path';
import { Chip } from './chip';
import { EFFECT_NAMES } from './effect-names';
import type { ItemAction } from './item-actions';
import { Speakers, type Speaker } from './speakers';

const USUAL_PAUSE_MINUTES = 30;
const CARD_FIELDS = ['id', 'h', 'm', 's', 'im', 'lo', 'li', 't'] as const satisfies (keyof StudioCard)[];

@Component({
  selector: 'app-item-block',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LkhHoldDirective, Chip],
  host: {
    '[id]': 'item().i',
    '[class.--FOCUSED]': 'isFocused()',
    '[class.PRESET]': 'item().pres',
    '[class.--UNSENT]': 'isUnsent()',
    '[attr.aria-busy]': 'isUnsent() || null',
    '[class.--SUGGESTED]': 'item().sugg',
    '[class.first]': '!item().sameContact',
    '[style.--speaker]': 'isSilent() ? null : speaker()?.color',
  },
  templateUrl: 'item-block.html',
  styleUrl: 'item-block.scss',
})
export class ItemBlock {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly speakers = inject(Speakers);

  readonly item = input.required<PathItem>();
  /** Nobody, where the project does not know the contact. */
  readonly speaker = input<Speaker | null>(null);
  /** Written by the player. */
  readonly isOwn = input(false);
  readonly isFocused = input(false);
  /** Waits to be stored. */
  readonly isUnsent = input(false);
  /** A link is being made, and can end at any line. */
  readonly isLinking = input(false);
  /** Where the line that is being written will stand. */
  readonly inserting = input<'before' | 'after' | null>(null);
  /** Stands in an entry for a contest, where a long press opens the menu, too. */
  readonly isEntry = input(false);
  /** The words to which a link leads, where they do not follow. */
  readonly target = input('');

  readonly act = output<ItemAction>();
  readonly picked = output<string>();

  /** The lines that a contest brings stay as they are. */
  protected readonly isLocked = computed(() => this.isEntry() && !!this.item().pres);
  protected readonly isSetting = computed(() => isSetting(this.item()));
  protected readonly isQuery = computed(() => isQuery(this.item()));
  protected readonly minutes = computed(() => this.item().minu || USUAL_PAUSE_MINUTES);
  protected readonly effect = computed(() => EFFECT_NAMES[this.item().eff ?? ''] ?? '');

  protected readonly isSilent = computed(() => !this.item().c || this.item().placeholderOption);
  protected readonly hidesPicture = computed(() => {
    const { sameContact, sys, nar } = this.item();
    return !!(sameContact || sys || nar);
  });
  /** A tap would change nothing, or, in a contest, a speaker whom nobody sees. */
  protected readonly hasFixedSpeaker = computed(() => {
    const { sys, nar } = this.item();
    return this.isLocked() || !!nar || (this.isEntry() && !!sys);
  });

  protected readonly name = computed(() => {
    const { sys, nar, sameContact, placeholderOption, cro } = this.item();
    if (nar) return 'Game Over';
    if (sys) return 'System';
    if (sameContact || placeholderOption) return '';
    const name = this.speaker()?.name ?? this.texts.invalidContact;
    return cro ? `${name} (${this.texts.chronicle})` : name;
  });

  protected readonly text = computed(() => {
    const { placeholderOption, m = '', cdi } = this.item();
    if (placeholderOption) return this.texts.sendAMessage;
    return cdi ? [m, ...CARD_FIELDS.map(field => `- ${cdi[field] ?? ''}`)].join('\n') : m;
  });
}
