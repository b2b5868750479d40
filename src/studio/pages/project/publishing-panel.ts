/** Brings a story to its readers: publishes it, hides and shows it, and tells how it stands in the catalogue. */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { storyLink } from '../../story-link';
import { CardRow } from '../../../kit/card-row';
import { IconComponent } from '../../../kit/icon';
import { NavigationService } from '../../../shell/navigation';
import { ShareService } from '../../../kit/share';
import { ExportSrvService } from '../../model/export';
import { ProjectService } from '../../model/project';
import { WORDS } from '../../words';
import { Book } from './book';

/**
 * What is offered depends on the catalogue entry. Without one there are two rows, for publishing
 * openly or privately. A listed entry can be withdrawn, updated and switched between private and
 * not. One that is not listed can be shown again or updated, but has no private row. Version 1
 * reads as "Ver. 1 exportiert", version 3 as "Auf Ver. 3 aktualisiert".
 */
@Component({
  selector: 'app-publishing-panel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardRow, IconComponent, Book],
  template: `
    <h2>Celebrate</h2>
    @let entry = mirror()?.catalogue;
    @if (entry) {
      <section [class.listed]="entry.l" [class.private]="entry.priv">
        <app-book [project]="{ id: projectId(), n: entry.t, im: entry.im }" />
        <div class="words">
          <h3>{{ entry.t }} ({{ entry.ty === 'ech' ? 'Echo' : 'Episode' }})</h3>
          <p class="version">
            <blm-icon [name]="entry.priv ? 'lock' : 'book-open'" />
            @if (entry.v !== 1) {
              Auf
            }
            Ver. {{ entry.v }} {{ entry.v === 1 ? 'exportiert' : 'aktualisiert' }} am {{ entry.formattedDate }}
          </p>
          <p>{{ entry.d }}</p>
        </div>
        <div class="buttons">
          <button type="button" (click)="pushContent()">
            {{ entry.l ? 'in Katalog ansehen' : 'Katalog-Vorschau' }}
          </button>
          <button type="button" (click)="shareContent()">Teilen</button>
        </div>
        @if (entry.l) {
          <blm-card-row
            color="--DANGER"
            icon="circle-xmark"
            text="Zurückziehen"
            subtext="Du kannst die Story vorübergehend oder dauerhaft aus dem Katalog nehmen."
            (click)="toggleContent()"
          />
        } @else {
          <blm-card-row
            color="--POSITIVE"
            icon="champagne-glasses"
            text="Veröffentlichen"
            subtext="Die Story wird momentan nicht im Katalog angezeigt."
            (click)="toggleContent()"
          />
        }
      </section>
    }
    <blm-card-row
      color="--POSITIVE"
      icon="bullhorn"
      [text]="entry ? 'Update Veröffentlichen' : 'Veröffentlichen'"
      [subtext]="
        entry
          ? 'Wenn du das Projekt überarbeitet hast, kannst du nun ein Update veröffentlichen.'
          : 'Das Popcorn steht bereit... Der Kaffee ist aufgebrüht... Wenn du bereit bist, kann es losgehen!'
      "
      (click)="exportAuto()"
    />
    @if (!entry) {
      <blm-card-row icon="lock" text="Privat veröffentlichen" [subtext]="aboutPrivate" (click)="togglePrivate()" />
    } @else if (entry.l) {
      <blm-card-row
        [color]="entry.priv ? '--POSITIVE' : '--DANGER'"
        [icon]="entry.priv ? 'lock-open' : 'lock'"
        [text]="entry.priv ? 'Auf &quot;nicht privat&quot; setzen' : 'Auf &quot;privat&quot; setzen'"
        [subtext]="aboutPrivate"
        (click)="togglePrivate()"
      />
    }
  `,
  styles: `
    @use '../../desk';
    @use '../../../styles/card';

    :host {
      display: grid;
      gap: 0.625rem;
      margin-inline: 16px;
    }
    h2 {
      @include desk.section;
      margin-bottom: 0;
    }
    section {
      display: flex;
      flex-wrap: wrap;
      gap: 1rem;
      padding: 1rem;
      border: 1px solid var(--card-edge);
      border-radius: 1.25rem;
      background: var(--blm-bg-more);
    }
    .listed {
      border-color: var(--blm-color-positive-1);
    }
    .private {
      border-style: dashed;
    }
    // In a drawer until it is shown again.
    section:not(.listed) app-book {
      opacity: 0.5;
    }
    app-book {
      flex: none;
      width: 4.5rem;
      height: 6.25rem;
    }
    .words {
      flex: 1 1 9rem;
      min-width: 0;
    }
    h3 {
      margin: 0;
      font-size: 1.125rem;
      line-height: 1.25;
      @include card.long-words;
    }
    p {
      margin: 0.375rem 0 0;
      line-height: 1.45;
      @include card.long-words;
    }
    .version {
      @include desk.note;
      font-size: 0.8125rem;
    }
    section > blm-card-row {
      flex-basis: 100%;
    }
    .buttons {
      display: flex;
      flex-basis: 100%;
      flex-wrap: wrap;
      gap: 0.5rem;
    }
    .buttons button {
      flex: 1 1 auto;
      min-height: 2.75rem;
      padding: 0.5rem 1rem;
      border-radius: 0.875rem;
      background: var(--blm-item-active);
      font-weight: 600;
    }
  `,
})
export class PublishingPanel {
  /**
   * Used for changes to an entry that already exists; what brings a story into the catalogue goes
   * through the export service below.
   */
  private readonly projects = inject(ProjectService);
  private readonly exportSrv = inject(ExportSrvService);
  private readonly navigation = inject(NavigationService);
  private readonly share = inject(ShareService);

  readonly projectId = input.required<string>();
  /**
   * Looked up by id among the mirrors the service holds, and undefined when there is none for it,
   * which is why the template and the methods read it with an optional chain.
   */
  protected readonly mirror = computed(() => this.projects.projects[this.projectId()]);
  /**
   * Shared by the two rows about privacy, of which at most one is shown.
   */
  protected readonly aboutPrivate =
    'Private Stories erscheinen nicht in den offenen Listen des Katalogs, können jedoch gefunden werden, wenn man den exakten Titel kennt.';

  /**
   * The same call serves the first publication and an update. Leaving out the second argument is
   * what sets it apart from the private export below.
   */
  protected exportAuto = () => this.exportSrv.exportAuto(this.projectId());

  /**
   * Stands behind two different rows. With an entry it switches that entry's privacy; without one
   * it publishes for the first time, and privately at once.
   */
  protected togglePrivate(): void {
    // Read once, so that both branches act on the same project.
    const id = this.projectId();
    if (this.mirror()?.catalogue) void this.projects.togglePrivate(id);
    else void this.exportSrv.exportAuto(id, true);
  }

  /**
   * Both the row that withdraws and the one that publishes again end here. The wanted direction is
   * not passed on; the call asks for a switch, not for a given state.
   */
  protected toggleContent(): void {
    const entry = this.mirror()?.catalogue;
    // An echo is addressed by the project and the entry's own id, an episode by the project alone.
    // Without an entry nothing happens.
    if (entry?.ty === 'ech') void this.projects.toggleEcho(this.projectId(), entry.id);
    else if (entry) void this.projects.toggleEpisode(this.projectId());
  }

  protected pushContent(): void {
    const id = this.projectId();
    // The project's id fills both places. Whatever is not marked 'ech' opens as an episode, the
    // same division the heading above makes.
    this.navigation.pushCUGC_content(id, id, this.mirror()?.catalogue?.ty === 'ech' ? 'echo' : 'episode');
  }

  protected shareContent(): void {
    const id = this.projectId();
    // The title comes from the working document and not from the catalogue entry, so a story
    // renamed since its last publication is shared under its new name. Without a mirror the title
    // is undefined and the link, built from the id, still goes out.
    void this.share.shareMessage(WORDS.sharing, storyLink(id), this.mirror()?.doc.n);
  }
}
