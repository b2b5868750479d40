/** The music that authors may lay under a scene: a tap plays it, and the last one played is chosen. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { HifiService } from '../../../sound/hifi';
import type { Track, TrackGroup } from '../../../engine/catalogue';
import { MetaService } from '../../../engine/meta';
import { IconComponent } from '../../../kit/icon';
import { loading, LoadingComponent } from '../../../kit/loading';
import { SearchbarComponent } from '../../../kit/search-bar';
import { LocalizationService } from '../../../localization/localization';
import { Documents, isPathSegment } from '../../../platform/documents';
import { DataService } from '../../../shell/data';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import { PageOrSheet } from '../page-or-sheet';

/** A section whose title fits is shown whole, of the others the tracks that fit. */
export function findTracks(sections: readonly TrackGroup[], text: string): TrackGroup[] {
  // An empty term is contained in any text, so each section then passes whole, and only sections
  // without tracks drop out. With the lists in offered.ts, "fog" leaves "Lamp in the Fog" under
  // Basic and "The Bell Buoy" under Ocean, the latter for its mood "Foggy".
  const term = text.toLowerCase();
  const has = (words = '') => words.toLowerCase().includes(term);
  return sections
    .map(section => (has(section.s) ? section : { ...section, t: section.t.filter(({ t, d }) => has(t) || has(d)) }))
    .filter(({ t }) => t.length);
}

@Component({
  selector: 'app-music',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOrSheet, SearchbarComponent, LoadingComponent, IconComponent],
  template: `
    <app-page-or-sheet title="Music" [asModal]="asModal()" [finish]="close">
      <blm-searchbar [placeholder]="texts.search" (changed)="searchTerm.set($event)" />
      <blm-loading [of]="tracks" icon="music" empty="Es gibt noch keine Musik." />
      @if (shown().length) {
        <p>Wähle einen Track für diese Szene:</p>
      }
      @for (section of shown(); track section.s) {
        <h2>{{ section.s }}</h2>
        @for (track of section.t; track track.i) {
          <button
            type="button"
            [class.current]="track.i === currentTrack()"
            [attr.aria-pressed]="track.i === activeTrack()?.i"
            (click)="toggleTrack(track)"
          >
            <blm-icon [name]="track.i === playing() ? 'pause' : 'play'" />
            <span>
              {{ track.t }} <small>{{ track.d }}</small>
            </span>
          </button>
        }
      }
    </app-page-or-sheet>
  `,
  styles: `
    @use '../../desk';

    blm-searchbar,
    p,
    h2,
    button {
      margin-inline: 16px;
    }
    h2 {
      @include desk.section;
    }
    button {
      @include desk.row;
      flex-wrap: nowrap;
      width: calc(100% - 32px);
      margin-bottom: 0.5rem;
    }
    .current {
      border-color: var(--blm-color-positive-1);
    }
    [aria-pressed='true'] {
      box-shadow: inset 0 0 0 2px var(--blm-color-warning-1);
    }
    small {
      @include desk.note;
      display: block;
    }
  `,
})
export class MusicsPage implements ViewWillEnter, ViewWillLeave {
  private readonly meta = inject(MetaService);
  private readonly hifi = inject(HifiService);
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly data = inject(DataService);
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * A snapshot, so the ids in the address are those from when the page was made.
   */
  private readonly address = inject(ActivatedRoute).snapshot.queryParamMap;
  private readonly page = viewChild.required(PageOrSheet);

  readonly asModal = input(false);
  /** The opener stores what is chosen. */
  readonly presetMode = input(false);
  /**
   * Id of the track that gets the .current border. It is apart from activeTrack, so the earlier
   * choice stays marked while others are tried.
   */
  readonly currentTrack = input('');

  protected readonly searchTerm = signal('');
  /**
   * Both lists become one, and the template tracks sections by their name, so a name should occur
   * once across the two.
   */
  protected readonly tracks = loading(async () => {
    const { tracks, membertracks } = await this.meta.getTracks();
    return [...tracks, ...membertracks];
  });
  protected readonly shown = computed(() => findTracks(this.tracks.value() ?? [], this.searchTerm()));
  protected readonly activeTrack = signal<Track | null>(null);
  /**
   * Id of the track that sounds, or empty while none does. A paused track stays in activeTrack.
   */
  protected readonly playing = signal('');

  constructor() {
    const previous = this.address.get('previousTrackId');
    const all = computed(() => this.tracks.value()?.flatMap(({ t }) => t) ?? []);
    // Waits for the tracks, then starts the one named in the address. toggleTrack reads playing,
    // which makes the effect run again once that changes; the check on activeTrack keeps this
    // second run from pausing the track at once.
    effect(() => {
      const track = all().find(({ i }) => i === previous);
      if (track && !untracked(this.asModal) && !untracked(this.activeTrack)) this.toggleTrack(track);
    });
    // At its own address, what was chosen goes on playing.
    inject(DestroyRef).onDestroy(() => void (this.asModal() && this.playing() && this.hifi.ambient_pause()));
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  /**
   * Stores the choice in the scene unless it equals previousTrackId, the opener stores it, or the
   * address lacks a usable project or scene id. A track that was tapped and then paused still
   * counts as chosen. Leaving does not wait for the write.
   */
  ionViewWillLeave(): void {
    const track = this.activeTrack();
    const [projectId, sceneId] = ['projectId', 'sceneId'].map(name => this.address.get(name));
    const isChange = track && track.i !== this.address.get('previousTrackId');
    if (!isChange || this.presetMode() || !isPathSegment(projectId) || !isPathSegment(sceneId)) return;
    // The title goes along with the id, and the id stands in for a missing title.
    const mu = { i: track.i, t: track.t ?? track.i };
    void this.storing.store(() => this.documents.update(projectPlace(projectId, 'scenes', sceneId), { mu }));
  }

  /**
   * A first tap on A chooses and plays it, a second pauses it but leaves it chosen. A tap on B
   * while A plays goes straight to ambient_test with B, without a pause before.
   */
  protected toggleTrack(track: Track): void {
    this.activeTrack.set(track);
    const plays = this.playing() === track.i;
    this.playing.set(plays ? '' : track.i);
    void (plays ? this.hifi.ambient_pause() : this.hifi.ambient_test(track.i));
  }

  /**
   * Hands the chosen track to whoever opened the page, or null if none was tapped. As an arrow
   * function it keeps its `this` when the template passes it on as a value.
   */
  protected readonly close = (): void => this.page().close(this.activeTrack());
}
