/** The last comments under a post, and the way to all of them. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { commentParts, PlayerComment, PlayerCommentsService } from '../player-comments';
import type { SocialPost } from '../posts';
import { observeInCard } from './card-sight';

const SHOWN = 3;
/** Until then the player is still looking for a place to begin. */
const SETTLES_MS = 2_500;

/**
 * The post's own lines stand above the button and are drawn at once; players' comments come from
 * shown() and may lag behind all(). The link to all of them appears from the fourth player comment
 * on, whatever number of own lines there is.
 */
@Component({
  selector: 'app-post-comments',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (comment of post().coms; track $index) {
      <p>
        <strong>{{ comment.n }}</strong> {{ comment.t }}
      </p>
    }
    @if (isSocial()) {
      <button type="button" (click)="opened.emit()">
        @for (comment of shown(); track comment.id) {
          <span class="comment">
            <strong>{{ comment.n }}</strong>&ngsp;
            @if (comment.ch) {
              <blm-icon name="circle-check" />&ngsp;
            }
            @for (part of partsOf(comment); track $index) {
              <span [class.mention]="part.mention">{{ part.text }}</span>
            }
          </span>
        }
        @if (all().length > SHOWN) {
          <span class="quiet">{{ texts.socials_comments_viewall }} ({{ count() }})</span>
        }
        <span class="quiet">{{ texts.socials_comments_write }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0.25rem 18px 0.5rem;
      font-size: 0.9375rem;
      line-height: 1.45;
    }
    p {
      margin: 0.375rem 0;
      overflow-wrap: anywhere;
    }
    button {
      display: grid;
      align-content: center;
      gap: 0.375rem;
      width: 100%;
      min-height: 44px;
      padding: 0.375rem 0;
      text-align: start;
    }
    .comment {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
    blm-icon {
      color: #e6334a;
      font-size: 0.75em;
    }
    .mention {
      font-weight: 600;
    }
    .quiet {
      color: var(--quiet-text);
    }
  `,
})
export class PostComments {
  private readonly comments = inject(PlayerCommentsService);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly SHOWN = SHOWN;

  readonly post = input.required<SocialPost>();
  /** Without players' comments it is a picture of the game. */
  readonly isSocial = input(true);
  readonly opened = output<void>();

  protected readonly all = computed(() => this.comments.forPost(this.post().id));
  /**
   * Players' comments and the post's own lines together: 5 and 2 give 7.
   */
  protected readonly count = computed(() => this.all().length + (this.post().coms?.length ?? 0));
  /**
   * What is drawn, as opposed to all(), which is what is known. The effect below copies the newest
   * ones over when the feed may move.
   */
  protected readonly shown = signal<readonly PlayerComment[]>([]);

  /** What arrives late must not move the feed under the player's finger: it waits until the place is out of sight. */
  private readonly mayGrow = signal(true);

  constructor() {
    // Runs again when the comments change or when mayGrow turns true, so what was held back is
    // caught up with then. With five comments, the third to the fifth are taken.
    effect(() => {
      const latest = this.all().slice(-SHOWN);
      // Who has just written one looks at the sheet over the feed.
      if (this.mayGrow() || latest.some(comment => this.isNews(comment))) untracked(() => this.shown.set(latest));
    });
    const destroyed = inject(DestroyRef);
    const host = inject<ElementRef<Element>>(ElementRef).nativeElement;
    afterNextRender(() => {
      const observer = new IntersectionObserver(entries => {
        // Several changes may come in one report; the last is how things stand now. A top above 0
        // without intersecting means below the view, where growing pushes nothing that is being
        // read. Above the view it would.
        const { isIntersecting, boundingClientRect } = entries.at(-1)!;
        this.mayGrow.set(!isIntersecting && boundingClientRect.top > 0);
      });
      // Until the timer fires nothing is observed and mayGrow keeps its first value, true, so
      // early arrivals are shown at once. If the component goes before that, the clearing below
      // keeps the observer from being attached to a dead host.
      const timer = setTimeout(() => destroyed.onDestroy(observeInCard(host, observer)), SETTLES_MS);
      destroyed.onDestroy(() => clearTimeout(timer));
    });
  }

  protected partsOf(comment: PlayerComment) {
    return commentParts(this.comments.text(comment), comment.rn);
  }

  /**
   * Being the player's own is not enough: once such a comment is shown it stays among the latest
   * for a while, and would let later ones by others through in plain sight. The untracked read
   * keeps the effect from depending on the signal it writes.
   */
  private isNews(comment: PlayerComment): boolean {
    return this.comments.isMine(comment) && !untracked(this.shown).some(({ id }) => id === comment.id);
  }
}
