/** A link, with where it leads and what is there. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import { ChatLinks, linkDomain, linkSlug } from '../../chat-links';
import { Line } from '../../lines';

/**
 * The button has the role of a link, since a tap leads elsewhere, and hands the whole line to
 * ChatLinks. The host needs its own width of 17rem because a container of inline-size takes no
 * width from its contents. It shrinks with a narrow row, and below 12em the seal gives way to the
 * words.
 */
@Component({
  selector: 'app-link-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" role="link" (click)="links.openLink(line())">
      <span class="seal"><blm-icon name="link" /></span>
      <span class="words">
        <span class="domain">{{ domain() }}</span>
        <span class="title">{{ title() }}</span>
      </span>
      <blm-icon class="out" name="arrow-up-right-from-square" />
    </button>
  `,
  styles: `
    @use '../../../styles/card';
    @use 'disc';

    :host {
      display: block;
      width: 17rem;
      max-width: 100%;
      container-type: inline-size;
    }
    button {
      display: flex;
      align-items: center;
      gap: 0.75rem;
      width: 100%;
      min-height: 48px;
      text-align: start;
    }
    .seal {
      @include disc.disc;
    }
    .words {
      flex: 1;
      display: grid;
      gap: 0.125rem;
      min-width: 0;
    }
    .domain {
      overflow: hidden;
      font-size: 0.75rem;
      letter-spacing: 0.06em;
      text-overflow: ellipsis;
      text-transform: uppercase;
      white-space: nowrap;
    }
    .title {
      @include card.lines(3);

      font-weight: 600;
      line-height: 1.3;
      text-decoration: underline;
      text-decoration-thickness: 1px;
      text-underline-offset: 0.2em;
    }
    .out {
      font-size: 0.875rem;
      opacity: 0.7;
    }
    // Large texts need its room.
    @container (width < 12em) {
      .seal {
        display: none;
      }
    }
  `,
})
export class LinkCard {
  protected readonly links = inject(ChatLinks);

  readonly line = input.required<Line>();

  /**
   * Kept on one line and cut with an ellipsis, so a long domain does not widen the card.
   */
  protected readonly domain = computed(() => linkDomain(this.line()));
  /**
   * Drawn from the same line as the domain, but with room for three lines of text.
   */
  protected readonly title = computed(() => linkSlug(this.line()));
}
