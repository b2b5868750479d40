/** Tells the player what the town thinks: a toast with the points they gained, or a card for a new rank. */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { MolertPage } from './molert-page';
import { NavigationService } from '../shell/navigation';
import { RepIcon } from './rep-icon';
import { Trunk } from './trunk';

export interface ReputationMoment {
  gained: number;
  label: string;
  rank: number;
  ranksTotal: number;
  rankName: string;
  /** Empty at the top rank. */
  nextName: string;
  /** The way to the next rank, from 0 to 1. */
  progressFrom: number;
  progressTo: number;
  subtitle: string;
  text: string;
  ok: string;
}

const FILLS_AFTER_MS = 700;
const CLOSES_AFTER_MS = 4_500;
const LOOKS_FOR_GAMES_MS = 100;
const WAITS_FOR_GAMES_MS = 2_000;

@Component({
  selector: 'app-reputation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RepIcon, Trunk],
  host: { '(click)': "mode() === 'rankUp' && dismiss()" },
  templateUrl: './reputation-page.html',
  styleUrl: './reputation-page.scss',
})
export class ReputationPage extends MolertPage implements OnInit {
  private readonly navigation = inject(NavigationService);
  private readonly destroyed = inject(DestroyRef);

  readonly mode = input<'gain' | 'rankUp'>('gain');
  readonly moment = input.required<ReputationMoment>();

  /** How far the way to the next rank is drawn. */
  protected readonly fill = signal(0);

  ngOnInit(): void {
    if (this.mode() !== 'gain') return;
    this.fill.set(this.moment().progressFrom);
    const timers = [
      setTimeout(() => this.fill.set(this.moment().progressTo), FILLS_AFTER_MS),
      setTimeout(() => this.dismiss(), CLOSES_AFTER_MS),
    ];
    this.destroyed.onDestroy(() => timers.forEach(clearTimeout));
  }

  protected dismiss(): void {
    this.close();
  }

  /** A game that is still on the screen closes first. */
  protected async openProfile(): Promise<void> {
    this.dismiss();
    for (let waited = 0; waited < WAITS_FOR_GAMES_MS; waited += LOOKS_FOR_GAMES_MS) {
      if (!document.querySelector('.MINIGAME__MODAL')) break;
      await new Promise(resolve => setTimeout(resolve, LOOKS_FOR_GAMES_MS));
    }
    this.navigation.navigateForward('/me');
  }
}
