/** The rules for contests and entries: to read, or over another screen to confirm them. */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  viewChild,
} from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { LocalizationService } from '../../localization/localization';
import { pageQuery } from '../../shell/page-query';
import { PreviewLanguage } from '../../shell/preview-language';
import { PageOrSheet } from '../../studio/pages/page-or-sheet';
import { TermsCard } from './terms-card';

/**
 * The order is the one on the page. Each id also names two texts, guidelines_<id>_heading and
 * guidelines_<id>, and the anchor ANCHOR_<id>, so a new id needs both texts.
 */
const SECTIONS = ['contribution', 'submission', 'problem', 'verification', 'translation', 'selection'] as const;
type Section = (typeof SECTIONS)[number];

@Component({
  selector: 'app-guidelines',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet, TermsCard],
  providers: [PreviewLanguage],
  template: `
    <app-page-or-sheet [title]="texts.guidelines" [asModal]="asModal()">
      <div class="rules" tabindex="0" role="document">
        @for (id of sections; track id) {
          <section [id]="'ANCHOR_' + id" [class]="id === sought() ? 'sought --POSITIVE' : ''">
            <h2>{{ heading(id) }}</h2>
            <p>{{ body(id) }}</p>
          </section>
        }
        @if (mode() === 'confirm') {
          <app-terms-card (confirmed)="confirm()" />
        }
      </div>
    </app-page-or-sheet>
  `,
  styleUrl: './guidelines-page.scss',
  host: { '(document:keydown)': 'previewScreenshotLanguage($event)' },
})
export class GuidelinesPage implements ViewDidEnter {
  private readonly preview = inject(PreviewLanguage);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly query = pageQuery();
  private readonly frame = viewChild.required(PageOrSheet);

  readonly asModal = input(false, { transform: booleanAttribute });
  /** "confirm" asks for the terms, too. */
  readonly mode = input('');

  protected readonly sections = SECTIONS;
  /**
   * A missing or unknown value equals no id, and then no section is marked.
   */
  protected readonly sought = computed(() => this.query()['section']);

  constructor() {
    void this.preview.readModes();
  }

  /**
   * Ionic calls this once the page has entered, when the sections are there to scroll to.
   */
  ionViewDidEnter(): void {
    // Looking the value up in SECTIONS means that no other text from the address reaches
    // getElementById.
    const id = SECTIONS.find(section => section === this.sought());
    if (id) document.getElementById(`ANCHOR_${id}`)?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }

  /** Without the number that some languages have there. */
  protected heading(id: Section): string {
    // "6. Voting" and "6) Voting" both become "Voting". A number without a dot or bracket stays,
    // so "24 hours" would be left whole.
    return this.texts[`guidelines_${id}_heading` as const].replace(/^\s*\d+[.)]\s*/, '');
  }

  protected body(id: Section): string {
    return this.texts[`guidelines_${id}` as const];
  }

  protected confirm(): void {
    // ConfirmGuidelines.open waits for exactly this object; a sheet that closes with anything else
    // counts as not confirmed. The frame can be read here because the call comes from the rendered
    // template.
    this.frame().close({ confirmed: true });
  }

  protected async previewScreenshotLanguage(event: KeyboardEvent): Promise<void> {
    // The listener sits on the whole document, so as a modal the page leaves the keys alone.
    if (!this.asModal() && this.preview.isAskedFor(event)) await this.preview.showNext();
  }
}
