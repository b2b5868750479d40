/** Asks the player what the game may collect, as a short banner or with a switch for each purpose. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  inject,
  input,
  linkedSignal,
  OnInit,
  signal,
} from '@angular/core';
import { ModalController } from '../modal-controller';
import { defineCustomElement as defineToggle } from '@ionic/core/components/ion-toggle.js';
import { ConsentPlatform, PURPOSES } from './consent-platform';
import { CONSENT_ENGLISH, CONSENT_GERMAN } from './consent-texts';

/**
 * The same card has two faces: the banner offers all, only the necessary or a choice, and the
 * choice shows a switch for each purpose. Every button that settles the matter goes through
 * save(), which hands the answer to the platform and then closes the card.
 */
@Component({
  selector: 'app-consent-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The framework's own component for it brings all forms along, to the first screen.
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <section>
      <h1>{{ texts().title }}</h1>
      <p>{{ texts().text }}</p>
      @if (choosing()) {
        @for (purpose of purposes; track purpose) {
          <ion-toggle
            justify="space-between"
            [checked]="granted()[purpose]"
            [disabled]="purpose === necessary"
            (ionChange)="grant(purpose, $any($event).detail.checked)"
          >
            <strong>{{ texts().purposes[purpose][0] }}</strong>
            <small>{{ texts().purposes[purpose][1] }}</small>
          </ion-toggle>
        }
        <button type="button" class="strong" (click)="save(granted())">{{ texts().save }}</button>
      } @else {
        <button type="button" class="strong" (click)="save(all)">{{ texts().all }}</button>
        <button type="button" class="strong" (click)="save({})">{{ texts().necessary }}</button>
        <button type="button" (click)="choosing.set(true)">{{ texts().choose }}</button>
      }
    </section>
  `,
  styles: `
    section {
      padding: 1.5rem 1.25rem calc(1.25rem + var(--inset-bottom));
      color: var(--blm-contrast-text);
    }
    h1 {
      margin: 0 0 0.5rem;
      font-size: 1.375rem;
    }
    p {
      margin: 0 0 1.25rem;
      line-height: 1.5;
      color: var(--quiet-text);
    }
    ion-toggle {
      width: 100%;
      padding: 0.625rem 0;
    }
    ion-toggle::part(label) {
      white-space: normal;
    }
    small {
      display: block;
      font-size: 0.8125rem;
      color: var(--quiet-text);
    }
    button {
      display: block;
      width: 100%;
      min-height: 3rem;
      margin-top: 0.625rem;
      border-radius: 0.75rem;
    }
    .strong {
      background: var(--blm-color-positive-4);
      color: #fff;
      font-weight: 600;
    }
  `,
})
export class ConsentCard implements OnInit {
  private readonly platform = inject(ConsentPlatform);
  private readonly modals = inject(ModalController);

  /**
   * Decides the face that the card opens with; "preferences" goes straight to the switches.
   */
  readonly form = input<'banner' | 'preferences'>('banner');
  readonly language = input('en');

  protected readonly purposes = Object.values(PURPOSES);
  protected readonly necessary = PURPOSES.necessary;
  protected readonly all = Object.fromEntries(this.purposes.map(purpose => [purpose, true]));
  protected readonly texts = computed(() => (this.language() === 'de' ? CONSENT_GERMAN : CONSENT_ENGLISH));
  /**
   * Follows the form but can also be set, which the button for choosing does. If the form changes
   * later, the value is worked out anew from it.
   */
  protected readonly choosing = linkedSignal(() => this.form() === 'preferences');
  /**
   * What the switches show, by purpose. It is empty until the stored preferences are read, and a
   * purpose without an entry appears as switched off.
   */
  protected readonly granted = signal<Record<string, boolean>>({});

  constructor() {
    // Registers the element behind the switch with the browser. The template uses it without a
    // component of the framework, so without this call the tag would stay without any behaviour.
    defineToggle();
  }

  async ngOnInit(): Promise<void> {
    const { purposes } = await this.platform.getPreferences();
    // The necessary purpose comes last so that it overrides whatever was stored; its switch is
    // disabled, and the player could not turn it on.
    this.granted.set({ ...purposes, [this.necessary]: true });
  }

  /**
   * Changes only the card's own state; nothing reaches the platform before save(). The record is
   * replaced and not altered in place, as the signal would not notice that.
   */
  protected grant(purpose: number, granted: boolean): void {
    this.granted.update(all => ({ ...all, [purpose]: granted }));
  }

  /**
   * The necessary purpose is added to each answer, so the empty record of the second banner button
   * becomes a grant for that purpose alone. The card closes only after the platform has taken the
   * choice; if that fails, it stays open.
   */
  protected async save(purposes: Record<string, boolean>): Promise<void> {
    await this.platform.choose({ ...purposes, [this.necessary]: true });
    await this.modals.dismiss();
  }
}
