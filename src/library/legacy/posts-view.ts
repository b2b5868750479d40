/** The town's posts on the older page. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CardButton } from '../../kit/card-button';
import { LoadingComponent, LoadingState } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { PostCard } from '../../socials/page/post-card';
import { SocialsService } from '../../socials/socials';

/**
 * Draws the list that SocialsService holds rather than one of its own. The button for more appears
 * once there are posts and the service reports earlier ones.
 */
@Component({
  selector: 'app-legacy-posts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton, LoadingComponent, PostCard],
  template: `
    <blm-loading [of]="feed" [empty]="texts.placeholder_viewMode_socials" icon="comments" />
    @for (post of socials.posts; track post.id) {
      <app-post-card [post]="post" [lang]="socials.resolveLanguage()" [isSocial]="false" />
    }
    @if (socials.posts.length && socials.hasMoreBefore) {
      <blm-card-button look="--LESS" (click)="socials.loadPosts(true)">{{ texts.loadMore }}</blm-card-button>
    }
  `,
  styles: `
    blm-card-button {
      margin: 24px 20px 0;
    }
  `,
})
export class LegacyPosts {
  protected readonly socials = inject(SocialsService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * Fits the service to what the loading component expects: a state to show and a way to try
   * again.
   */
  protected readonly feed = {
    state: computed((): LoadingState => {
      const { posts, feedState } = this.socials;
      // Posts that are already there outrank the service's state, so the list stays ready while
      // more are fetched or if that fails.
      if (posts.length) return 'ready';
      // Ready without posts becomes empty, which brings up the placeholder text.
      return feedState === 'ready' ? 'empty' : feedState;
    }),
    reload: () => this.socials.loadPosts(),
  };

  /**
   * Starts the first load as soon as the view is created; the button passes true instead to ask
   * for more.
   */
  constructor() {
    void this.socials.loadPosts();
  }
}
