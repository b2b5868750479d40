/** Stands above the settings in developer mode, and raises the game's cards for a look. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { Previews } from './previews';

/**
 * Each preview is a pair: the first item is the button's label, the second the function a tap
 * runs. That function is called as preview[1](), so 'this' inside it is the pair and not Previews;
 * it has to be an arrow function or bound. The loops track pairs by identity, so lists that build
 * new pairs at each reading would have their buttons rebuilt. The numbered notes are fixed text:
 * they switch nothing, and must be edited by hand when one of the listed tools goes. The host is
 * set to block because custom elements are inline by default, and its margin would not push the
 * settings down.
 */
@Component({
  selector: 'app-developer-panel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <aside class="--DANGER">
      <strong><blm-icon name="triangle-exclamation" />Remove before shipping</strong>
      <p>1. Settings: the overlay test button panels below</p>
      <p>2. Feed: the debug FAB (progress number, bottom right)</p>
      <p>3. Chat: the palette icon in the header (testChatPalette)</p>
      <p>4. Profile: the placeholder dev chip (togglePlaceholder)</p>
      <p>5. App component: the global "T" hotkey that toggles dark/light</p>
    </aside>
    <h2>Overlay tests — styled</h2>
    <div class="grid">
      @for (preview of previews.styled; track preview) {
        <button type="button" (click)="preview[1]()">{{ preview[0] }}</button>
      }
    </div>
    <h2>Overlay tests — not yet styled</h2>
    <div class="grid">
      @for (preview of previews.unstyled; track preview) {
        <button type="button" (click)="preview[1]()">{{ preview[0] }}</button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: 1.75rem;
    }
    aside {
      padding: 1rem 16px;
      border: 2px dashed var(--tone-ink);
      border-radius: 1.25rem;
      font-size: 0.9375rem;
      line-height: 1.4;
    }
    strong {
      display: flex;
      align-items: center;
      gap: 10px;
      color: var(--tone-ink);
      font-size: 1.0625rem;
    }
    p {
      margin: 0.5rem 0 0;
      padding-inline-start: 1.25em;
      text-indent: -1.25em;
      overflow-wrap: anywhere;
    }
    h2 {
      margin: 1.75rem 16px 0.5rem;
      color: var(--card-text);
      font-size: 0.9375rem;
      font-weight: 650;
    }
    .grid {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 10px;
    }
    button {
      min-width: 0;
      min-height: 3rem;
      padding: 0.5rem 10px;
      border-radius: 1rem;
      background: var(--blm-bg-more);
      font-weight: 600;
      line-height: 1.25;
      overflow-wrap: anywhere;
    }
    button:active {
      background: var(--blm-item-active);
    }
  `,
})
export class DeveloperPanel {
  /**
   * Protected and not private, because the template reads both lists from it.
   */
  protected readonly previews = inject(Previews);
}
