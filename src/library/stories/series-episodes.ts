/** The episodes of the series on the shelf, with how far the player is in each. */
import { inject, Injectable, signal } from '@angular/core';
import { Storyboard } from '../../engine/story-format';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { SpinoffProgress } from '../../engine/spinoffs/spinoff-progress';
import { currentEpisode, EpisodeCard, episodeList, episodePercent, inOrder } from './episode-cards';

/** An episode that takes longer to be found counts as not played. */
const READ_MS = 6_000;

@Injectable({ providedIn: 'root' })
export class SeriesEpisodes {
  private readonly progress = inject(SpinoffProgress);
  private readonly cards = signal<Readonly<Record<string, EpisodeCard[]>>>({});

  of(series: SpinoffInfo): readonly EpisodeCard[] {
    return this.cards()[series.id] ?? [];
  }

  /** While `mayMove` says no, the cards learn their state where they stand: a finger may be on its way to one. */
  async refresh(series: readonly SpinoffInfo[], mayMove: () => boolean): Promise<void> {
    await Promise.all(series.map(one => this.refreshOne(one, mayMove).catch(() => {})));
  }

  /** What the phone knows of the episodes, in their order. */
  readStoryboards(ids: readonly string[]): Promise<(Storyboard | null)[]> {
    const tooLate = new Promise<null>(resolve => setTimeout(() => resolve(null), READ_MS));
    const read = (id: string) => Promise.race([this.progress.playedStoryboard(id), tooLate]).catch(() => null);
    return Promise.all(ids.map(read));
  }

  private async refreshOne(series: SpinoffInfo, mayMove: () => boolean): Promise<void> {
    const current = currentEpisode(series, await this.progress.storyboardOf(series));
    const cards = episodeList(series, current);
    const known = new Map(this.of(series).map(card => [card.id, card]));
    const show = (next: EpisodeCard[], isInPlace: boolean) => {
      const place = new Map(this.of(series).map(({ id }, at) => [id, at]));
      const ordered = isInPlace
        ? [...next].sort((one, other) => (place.get(one.id) ?? one.n) - (place.get(other.id) ?? other.n))
        : inOrder(next, current);
      this.cards.update(all => ({ ...all, [series.id]: ordered }));
    };
    const wasDone = ({ id }: EpisodeCard) => known.get(id)?.state === 'done';
    show(
      cards.map(card => (wasDone(card) ? { ...card, state: 'done' } : card)),
      !mayMove(),
    );

    const storyboards = await this.readStoryboards(cards.map(({ id }) => id));
    const settled = cards.map((card, at): EpisodeCard => {
      if (storyboards[at]?.info.completed) return { ...card, state: 'done' };
      return card.state === 'current' ? { ...card, pct: episodePercent(storyboards[at]) } : card;
    });
    show(settled, !mayMove());
  }
}
