/** The series of an author, and the way to begin another one. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { CardRow } from '../../kit/card-row';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { oneAtATime } from '../../kit/one-at-a-time';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Functions } from '../../platform/functions';
import { NavigationService } from '../../shell/navigation';
import { SignalService } from '../../shell/signal';
import { AuthorService } from '../../studio/model/author';
import { Storing } from '../../studio/model/storing';
import { StoryRow } from '../../studio/pages/project/story-row';
import { SlidingRow } from '../../studio/pages/sliding-row';

/**
 * The page keeps no list of its own. It draws `author.collections`, so a series that is created or
 * deleted shows up here through the author service. A series without a name is listed as "Ohne
 * Titel", which is how a new one first appears.
 */
@Component({
  selector: 'app-collections',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, CardRow, SlidingRow, StoryRow, IonSpinner],
  template: `
    <blm-page title="Deine Serien">
      @if (!author.collectionsLoaded) {
        <p class="waiting" role="status">
          <ion-spinner /> {{ signal.connected ? 'Projekte werden geladen...' : texts.unreachable }}
        </p>
      } @else {
        <blm-card-row
          color="--POSITIVE"
          icon="plus"
          text="Neue Serie"
          subtext="Erstelle eine neue Serie"
          (click)="createCollection()"
        />
        @for (series of author.collections; track series.id) {
          <app-sliding-row action="Löschen" [to]="series.n || 'Ohne Titel'" (acted)="promptDeleteCollection(series.id)">
            <app-story-row class="series" [story]="series" (opened)="pushCollection(series.id)" />
          </app-sliding-row>
        } @empty {
          <p>Du hast noch keine Serien.</p>
        }
      }
    </blm-page>
  `,
  styles: `
    @use '../../studio/desk';

    blm-card-row,
    app-sliding-row,
    p {
      margin: 0 16px 0.625rem;
    }
    blm-card-row {
      margin-top: 0.5rem;
    }
    p {
      padding: 0.5rem 4px;
      color: var(--card-text);
    }
    .waiting {
      @include desk.waiting;
    }
  `,
})
export class CollectionsPage {
  protected readonly author = inject(AuthorService);
  private readonly auth = inject(Auth);
  private readonly functions = inject(Functions);
  private readonly loading = inject(LoadingOverlay);
  private readonly storing = inject(Storing);
  private readonly navigation = inject(NavigationService);
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;

  constructor() {
    // Has to be asked for, as nothing else on this page requests the series. Until
    // `collectionsLoaded` is true the template shows the waiting line, or the text for a lost
    // connection.
    this.author.syncCollections();
  }

  /** The new series joins the list by itself. */
  protected readonly createCollection = oneAtATime(async () => {
    // Without a signed-in user the tap does nothing, not even show a message.
    if (!this.auth.user()) return;
    // A series is made by a server function, not by a write from here, so without a connection the
    // tap ends in an alert before the overlay opens or anything is called.
    if (!this.signal.connected) return this.signal.alertNoConnection(this.texts.signal_blank);
    await this.loading.during(true, this.texts.oneMomentPlease, () =>
      this.storing.store(async () => {
        // The call can come back without data instead of failing. Throwing turns that into a
        // failure that `store` gets to see; otherwise it would pass for a series that was made.
        // The data itself is not used further.
        const { status, data } = await this.functions.call('cugc_createCollection');
        if (!data) throw new Error(`No series was made: ${status}`);
      }),
    );
  });

  /**
   * Authors land on the page for editing the series, not on the one its readers see.
   */
  protected pushCollection = (id: string) => this.navigation.pushCUGC_collectionadmin(id);
  /**
   * No question is asked at this point: the id goes straight to the author service, which also
   * removes what links to the series.
   */
  protected promptDeleteCollection = (id: string) => this.author.deleteCollection(id);
}
