/** The episode that plays, over everything, and what is to come after it. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { PodcastArt } from './artwork';
import { getEpisode, QUEUE } from './catalogue';
import { npAmbientGrad, NUM_BARS } from './figures';
import { PodcastView } from './podcast-view';

@Component({
  selector: 'app-podcast-playing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PodcastArt],
  templateUrl: './now-playing.html',
  styleUrls: ['./views.scss', './now-playing.scss'],
})
export class NowPlaying extends PodcastView {
  protected readonly npAmbientGrad = npAmbientGrad;
  /**
   * Built once from the catalogue without unknown ids; playing an entry does not take it out.
   */
  protected readonly queue = QUEUE.flatMap(id => getEpisode(id) ?? []);

  protected isPassed(bar: number): boolean {
    // At progress 0.34 bars 0 to 24 count as passed, since 24 / 72 is 0.333 and 25 / 72 is 0.347.
    // Bar 0 is passed even at the start.
    return bar / NUM_BARS <= this.player.progress();
  }

  protected scrub(event: Event): void {
    const fraction = (event.target as HTMLInputElement).valueAsNumber;
    // The slider's value is a fraction of the episode, but seekTo wants seconds and turns them
    // back into a clamped fraction.
    this.player.seekTo(fraction * this.player.currentEpisode().durationSec);
  }

  protected playQueued(id: string): void {
    this.player.play(id);
    this.desk.queueOpen.set(false);
  }
}
