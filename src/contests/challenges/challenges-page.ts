/** The calls for stories to which authors can submit a whole project. Where they come to take part, it tells which are open. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IconComponent } from '../../kit/icon';
import { LoadingComponent, watching } from '../../kit/loading';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Documents, Found } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import type { Challenge } from '../records';

/**
 * One live list feeds the page. The `collaborate` value in the address changes only how it looks:
 * with it, entries show their status and a tone for open or closed; without it, all have the same
 * tone.
 */
@Component({
  selector: 'app-challenges',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, LoadingComponent, IconComponent],
  template: `
    <blm-page title="Challenges">
      <blm-loading icon="trophy" [of]="found" [empty]="texts.noStoryChallengesYet" />
      <ul>
        @for (challenge of challenges(); track challenge.id) {
          <li>
            <button type="button" [class]="toneOf(challenge)" (click)="pushChallenge(challenge.id)">
              <span class="badge"><blm-icon [name]="challenge.ic || 'trophy'" /></span>
              <span class="words">
                <strong>{{ challenge.t }}</strong>
                <span>{{ challenge.s }}</span>
                @if (collaborate() && challenge.status) {
                  <small>{{ challenge.status }}</small>
                }
              </span>
            </button>
          </li>
        }
      </ul>
    </blm-page>
  `,
  styleUrl: './challenges-page.scss',
})
export class ChallengesPage {
  private readonly documents = inject(Documents);
  private readonly navigation = inject(NavigationService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);

  /**
   * Off when the value is absent or "false". Anything else turns it on, even an empty value,
   * unlike `feed` on the challenge page.
   */
  protected readonly collaborate = computed(
    () => !['false', null].includes(this.address()?.get('collaborate') ?? null),
  );
  /**
   * The list does not depend on the address, so the source is a constant: the watch begins once
   * and is not restarted by another query.
   */
  protected readonly found = watching<readonly Found<Challenge>[], true>(
    (_, ...heard) => this.documents.watchList<Challenge>(['cugc', 'challenges', 'challenges'], {}, ...heard),
    () => true,
  );
  /**
   * Highest `o` first, and those without one count as 0: 30 comes before 10, and 10 before none.
   * `map` has already made a new array, so sorting leaves the watched one as it is.
   */
  protected readonly challenges = computed(() =>
    (this.found.value() ?? []).map(({ id, data }) => ({ ...data, id })).sort((a, b) => (b.o ?? 0) - (a.o ?? 0)),
  );

  /**
   * Open or closed matters only to those who come to take part.
   */
  protected toneOf({ open }: Challenge): string {
    if (!this.collaborate()) return '--POSITIVE';
    return open ? '--WARNING' : '--DANGER';
  }

  protected pushChallenge = (id: string) => this.navigation.pushCUGC_challenge(id);
}
