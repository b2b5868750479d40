/** For makers: all levels of the games that stories play in their waits, and some to test. Nothing that is played counts. */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, Injector, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { onBack } from '../../kit/back';
import { CardRow } from '../../kit/card-row';
import { IconComponent } from '../../kit/icon';
import { loading } from '../../kit/loading';
import { oneAtATime } from '../../kit/one-at-a-time';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { DIFFICULTIES, type Difficulty } from '../../minigames/frame/level-id';
import { levelType } from '../../minigames/frame/level-types';
import { MinigameOpener } from '../../minigames/frame/opener';
import { DataService } from '../../shell/data';
import { TelemetryService } from '../../shell/telemetry';
import { VibrationService } from '../../shell/vibration';
import { LEVEL_GAMES, type LevelBrowserGame, type LevelBrowserLook } from './games';
import { readResults, type Results, writeResults } from './results';
import { byStory, readStoryLevels } from './story-levels';
import { type BrowserLevel, DIFFICULTY_LABELS } from './test-levels';

/**
 * The address decides which game and look are shown, and the computed signals below derive
 * everything else from it together with the two loaded lists and the stored results. Choosing a
 * game or look therefore means navigating through `show`, not setting a signal.
 */
@Component({
  selector: 'app-minigame-levels',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, PageComponent, CardRow, IconComponent],
  templateUrl: './levels-page.html',
  styleUrl: './levels-page.scss',
})
export class MinigameLevelsPage implements ViewWillEnter {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly navController = inject(NavController);
  private readonly opener = inject(MinigameOpener);
  private readonly telemetry = inject(TelemetryService);
  private readonly vibration = inject(VibrationService);
  private readonly data = inject(DataService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly frame = viewChild.required(PageComponent);

  protected readonly games = LEVEL_GAMES;
  protected readonly difficulties = DIFFICULTIES.map(id => ({ id, label: DIFFICULTY_LABELS[id] }));

  private readonly address = toSignal(this.route.queryParamMap);
  protected readonly game = computed(() => LEVEL_GAMES.find(({ id }) => id === this.address()?.get('game')));
  /**
   * An address without a look, or with one the game does not have, falls back to the game's first
   * look. Without a game there is no look either.
   */
  protected readonly look = computed(() => {
    const looks = this.game()?.looks;
    return looks?.find(({ ty }) => ty === this.address()?.get('look')) ?? looks?.[0];
  });
  /**
   * Kept outside the address, so the chosen difficulty survives a change of game or look.
   */
  protected readonly difficulty = signal<Difficulty>('easy');

  /**
   * The constant `true` means this list does not depend on the chosen game; `storyGroups` picks
   * out what belongs to the look. The test levels do depend on it and take `game` as their
   * subject.
   */
  protected readonly storyLevels = this.levels(readStoryLevels, () => true);
  protected readonly testLevels = this.levels(game => game.testLevels(this.injector), this.game);
  /**
   * Entries are compared by `levelType(ty)`, not by their raw `ty`. Until the list has a value,
   * the result is an empty array, so the count is 0.
   */
  protected readonly storyGroups = computed(() => {
    const look = this.look()?.ty;
    return byStory(this.storyLevels.value()?.filter(({ ty }) => levelType(ty) === look) ?? []);
  });
  protected readonly storyCount = computed(() =>
    this.storyGroups().reduce((sum, { levels }) => sum + levels.length, 0),
  );
  protected readonly testCount = computed(() => this.testLevels.value()?.length ?? 0);
  /**
   * The filter applies only to games marked with `difficulties`. Levels without a `difficulty`
   * would all vanish under it, since undefined equals none of the choices.
   */
  protected readonly shownTestLevels = computed(() => {
    const all = this.testLevels.value() ?? [];
    return this.game()?.difficulties ? all.filter(({ difficulty }) => difficulty === this.difficulty()) : all;
  });
  /**
   * With 12 story levels and 1 test level this reads "12 in stories · 1 test level". For a game
   * with `fromBackend` the second part ends in "in the backend" whatever the number.
   */
  protected readonly subtitle = computed(() => {
    const game = this.game();
    if (!game) return 'Pick a game to see all its levels. Nothing you play here counts.';
    const tests = game.fromBackend ? 'in the backend' : this.testCount() === 1 ? 'test level' : 'test levels';
    return `${this.storyCount()} in stories · ${this.testCount()} ${tests}`;
  });

  private readonly results = signal(readResults());
  /**
   * Covers all looks of the game, since a key begins with the game's id. The colon belongs to the
   * prefix: without it, a game called "lock" would also claim the results of "lockon".
   */
  private readonly played = computed(() =>
    Object.keys(this.results()).filter(key => key.startsWith(`${this.game()?.id}:`)),
  );
  protected readonly playedCount = computed(() => this.played().length);
  protected readonly tutorialReset = signal(false);

  constructor() {
    onBack(this.game, () => this.back());
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  openGame({ id }: LevelBrowserGame): void {
    void this.vibration.click();
    void this.show({ game: id });
  }

  setLook({ ty }: LevelBrowserLook): void {
    void this.vibration.click();
    // Needs a chosen game. The new parameters replace the old ones altogether, so the game has to
    // be sent along or the page would fall back to the list of games.
    void this.show({ game: this.game()!.id, look: ty });
  }

  setDifficulty(id: Difficulty): void {
    void this.vibration.click();
    this.difficulty.set(id);
  }

  /** From a game to the list of games, and from there out. */
  readonly back = async (): Promise<void> => {
    void this.vibration.click();
    // An address without parameters is the list of games. From there the page is popped, and if
    // there is nothing to pop, the settings are opened instead.
    if (this.game()) await this.show({});
    else if (!(await this.navController.pop())) await this.navController.navigateBack('/settings');
  };

  readonly play = oneAtATime(async (level: BrowserLevel) => {
    void this.vibration.click();
    // Taken before the wait, so the outcome is filed under the game and look that were chosen when
    // play began.
    const key = this.resultKey(level);
    // A function makes a fresh id for this play, while `key` stays the same, so the mark remains
    // with its row.
    const id = typeof level.id === 'string' ? level.id : level.id();
    this.telemetry.testPlay = true;
    try {
      const closed = await this.opener.open({ id, ty: this.look()!.ty }, { inputs: this.game()!.inputs });
      // The results are read again after the game has closed, so the new mark is added to the
      // latest state. If nothing comes back, the earlier mark stays.
      if (closed) this.keep({ ...this.results(), [key]: closed.outcome });
    } finally {
      // Runs even when opening fails; otherwise `testPlay` would stay on for whatever is played
      // next.
      this.telemetry.testPlay = false;
      this.data.showHomescreen = false;
      this.tutorialReset.set(false);
    }
  });

  async showTutorialAgain(): Promise<void> {
    await this.game()?.tutorial?.(this.injector);
    // Set only after the game's tutorial call has settled, so a failure leaves it false. Changing
    // the address or playing a level puts it back to false.
    this.tutorialReset.set(true);
    void this.vibration.click();
  }

  clearResults(): void {
    // Clears every look of the chosen game, not just the one on show, and leaves the results of
    // other games alone.
    const cleared = this.played();
    this.keep(Object.fromEntries(Object.entries(this.results()).filter(([key]) => !cleared.includes(key))));
    void this.vibration.click();
  }

  protected outcome(level: BrowserLevel): Results[string] | undefined {
    return this.results()[this.resultKey(level)];
  }

  private resultKey({ key }: BrowserLevel): string {
    // A level's key is unique only within its list: "easy" occurs in several games, so game and
    // look go in front. A story level and a test level with the same id under one look share a
    // mark.
    return `${this.game()?.id}:${this.look()?.ty}:${key}`;
  }

  /**
   * Both changes to the results go through here, which keeps the signal and the stored copy in
   * step.
   */
  private keep(results: Results): void {
    this.results.set(results);
    writeResults(results);
  }

  private async show(queryParams: { game?: string; look?: string }): Promise<void> {
    this.tutorialReset.set(false);
    // Compared before navigating, because `game` follows the address afterwards. Going from a game
    // to the list gives true and scrolls up; a change of look gives false and keeps the scroll
    // position.
    const isOther = queryParams.game !== this.game()?.id;
    // Replacing the address adds no history entry, so leaving the page does not step back through
    // every game and look chosen before.
    await this.router.navigate([], { relativeTo: this.route, queryParams, replaceUrl: true });
    if (isOther) this.frame().scrollToTop(0);
  }

  /** A list that cannot be read says why, and the other one stays usable. */
  private levels<T, About>(read: (about: About) => Promise<T>, about: () => About | undefined) {
    const problem = signal('');
    const list = loading<T, About>(async subject => {
      // Stands as the reason until `read` throws something more exact. Success does not clear it,
      // so it has meaning only for a list that has failed.
      problem.set('no answer');
      try {
        return await read(subject);
      } catch (error) {
        // An error without a message, or a thrown null, is turned into text instead. It is thrown
        // on so that `loading` learns of the failure too.
        problem.set((error as Partial<Error> | null)?.message || String(error));
        throw error;
      }
    }, about);
    return { ...list, problem };
  }
}
