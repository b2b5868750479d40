/**
 * What a story shows and says of itself, wherever it stands: in the library, on its sheet, on its own page. All of it
 * redraws by itself: `faces.coverUrlFor(story)`, `faces.infoTop(story)`.
 */
import { computed, inject, Injectable } from '@angular/core';
import { HomescreenService } from '../home/homescreen';
import { LocalizationService } from '../localization/localization';
import { onDemand } from '../platform/later';
import { DEFAULT_COMPOSITION, StoriesComposition } from '../engine/spinoffs/composition';
import { CoverStyles } from './cover-styles';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { RunningStory } from '../engine/spinoffs/spinoff-progress';
import { SpinoffsService } from '../engine/spinoffs/spinoffs';
import { CoverStyle, coverUrl, episodeCoverUrl, focusOf, logoUrl, posterUrl } from './story-pictures';
import { furtherGenres, genres, kindLabel, progressText } from '../engine/spinoffs/story-words';

/** Beside a narrow poster there is room for one genre. */
const GENRES_BELOW = 2;

@Injectable({ providedIn: 'root' })
export class StoryFaces {
  private readonly spinoffs = inject(SpinoffsService);
  private readonly styles = inject(CoverStyles);
  private readonly homescreen = inject(HomescreenService);
  private readonly scrapbook = onDemand(() => import('../profile/scrapbook/scrapbook').then(m => m.ScrapbookService));
  private readonly texts = inject(LocalizationService).texts;

  /** The layout of the library, or the one that holds until it has come. */
  readonly composition = computed((): StoriesComposition => {
    const { composition } = this.spinoffs;
    return Array.isArray(composition?.sections) ? composition : DEFAULT_COMPOSITION;
  });
  /** Series that the library shows with photos, unless the player chose otherwise. */
  private readonly inPhotos = computed(() =>
    this.composition().sections!.flatMap(row => (row.type === 'episodes' && row.covers === 'photo' ? row.story : [])),
  );

  // Pictures

  styleFor(story: SpinoffInfo): CoverStyle {
    return this.styles.chosenFor(story) ?? (this.inPhotos().includes(story.id) ? 'photo' : 'illustrated');
  }
  coverUrlFor = (story: SpinoffInfo) => coverUrl(story, this.styleFor(story));
  posterUrlFor = (story: SpinoffInfo) => posterUrl(story, this.styleFor(story));
  episodeCoverUrl = (series: SpinoffInfo, episodeId: string) => episodeCoverUrl(episodeId, this.styleFor(series));
  focusFor = (story: SpinoffInfo) => focusOf(story, this.styleFor(story), this.composition().focus);
  logoUrlFor = ({ id }: SpinoffInfo) => logoUrl(id);

  /** The story's tile on the home screen. */
  iconFor({ id }: SpinoffInfo): string | undefined {
    const routes = [`/applets/feed/${id}`, `/applets/spinoff/${id}`];
    return this.homescreen.applets.find(({ route }) => routes.includes(route))?.icon;
  }

  /** Puts the tile into the scrapbook. */
  async keepStory(story: SpinoffInfo): Promise<void> {
    const icon = this.iconFor(story);
    if (!icon) return;
    const scrapbook = await this.scrapbook();
    await scrapbook.keep(scrapbook.story(icon, story.t));
  }

  // Words

  kindLabel = (story: SpinoffInfo) => kindLabel(story, this.texts);
  genres = genres;
  isUpcoming = this.spinoffs.isUpcoming;
  releaseText = (story: SpinoffInfo) => this.spinoffs.releaseText(story);

  isNew({ id }: SpinoffInfo): boolean {
    const { new: newIds } = this.composition();
    return Array.isArray(newIds) && newIds.includes(id);
  }

  progressFor({ id }: SpinoffInfo): RunningStory | undefined {
    return this.spinoffs.running.find(({ spinoff }) => spinoff.id === id);
  }

  /** When it comes, how far the player is, or what it is about. */
  infoTop(story: SpinoffInfo): string {
    if (this.isUpcoming(story)) return this.releaseText(story);
    const progress = this.progressFor(story);
    return progress ? progressText(progress, this.texts) : (story.tags?.[0] ?? '');
  }

  infoBottom(story: SpinoffInfo, narrow: boolean): string {
    const isGenreOnTop = !this.isUpcoming(story) && !this.progressFor(story);
    return furtherGenres(story, isGenreOnTop, narrow ? 1 : GENRES_BELOW);
  }

  moreTags(story: SpinoffInfo): string {
    return furtherGenres(story, !this.progressFor(story));
  }
}
