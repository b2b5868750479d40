/** The head of the paper, on the first page of each tab. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LocalizationService } from '../../localization/localization';

/**
 * The title shrinks on narrow screens: with a root size of 16px, 15vw of a 320px screen is 48px,
 * less than the 52px of 3.25rem. The rules beside the last line are its two pseudo-elements, which
 * share the free width equally.
 */
@Component({
  selector: 'app-podcast-masthead',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <p class="line">
      <span>{{ texts.podcast_mastheadVol }}</span>
      <span>{{ texts.podcast_mastheadDate }}</span>
    </p>
    <h1>{{ title() }}</h1>
    @if (subtitle()) {
      <p class="subtitle">{{ subtitle() }}</p>
    }
    <p class="est">{{ texts.podcast_mastheadEst }}</p>
  `,
  styles: `
    :host {
      display: block;
      padding-top: 3.75rem;
      text-align: center;
    }
    p,
    h1 {
      margin: 0;
    }
    .line,
    .est {
      font-family: 'Space Mono', monospace;
      font-size: 0.6875rem;
      letter-spacing: 0.1em;
      text-transform: uppercase;
      color: var(--dim);
    }
    .line {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 1rem;
    }
    h1 {
      margin-top: 0.5rem;
      font-family: 'Playfair Display', Georgia, serif;
      font-size: min(3.25rem, 15vw);
      font-weight: 700;
      line-height: 1.05;
    }
    .subtitle {
      margin-top: 0.375rem;
      color: var(--dim);
      font-family: 'Playfair Display', Georgia, serif;
      font-style: italic;
    }
    .est {
      display: flex;
      gap: 0.75rem;
      align-items: center;
      margin: 1rem 0 1.5rem;
    }
    .est::before,
    .est::after {
      content: '';
      flex: 1;
      height: 1px;
      background: var(--hair-strong);
    }
  `,
})
export class PodcastMasthead {
  /**
   * Injected here rather than inherited from PodcastView, so the masthead needs neither a desk nor
   * a player around it.
   */
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * Required, so a template that leaves it out does not compile.
   */
  readonly title = input.required<string>();
  /**
   * Empty means no subtitle paragraph at all, which is how SearchView uses it.
   */
  readonly subtitle = input('');
}
