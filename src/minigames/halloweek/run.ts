/** The festival that is under way: what the town makes of each answer, how many days it has lasted, and what is kept. */
import { inject, Injectable, signal } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { KeyValueStore } from '../../platform/key-value-store';
import { EventsService } from '../../platform/events';
import { afterAnswer, endOf, Faction, FACTIONS, HalloweekCardOption, isInDanger, Resources, START } from './rules';

export interface HalloweekGameState {
  readonly resources: Resources;
  /** Days. */
  readonly turnCount: number;
  readonly isGameOver: boolean;
  readonly gameOverReason?: string;
  /** The last answered cards, the oldest first. */
  readonly recentCardIds: readonly string[];
  /** The card in front of the player. */
  readonly currentCardId?: string;
  readonly isTutorialMode: boolean;
  readonly tutorialCards?: readonly string[];
  /** The next of them. */
  readonly tutorialCardIndex?: number;
}

/** A run is only saved while a card waits for its answer. */
interface HalloweekSavedGame extends Pick<
  HalloweekGameState,
  'resources' | 'turnCount' | 'recentCardIds' | 'currentCardId'
> {
  isGameOver: false;
  showingResult: false;
}

const RECENT_CARDS_LIMIT = 5;
const SAVED_GAME_KEY = 'hw_saved_game_state';

/**
 * Holds one run in a signal and replaces the whole object at each change, so readers of gameState
 * are told. Changes stay in memory until saveGameState writes them; setCurrentCard does that by
 * itself, while advanceTurn and applyFactionChanges do not. saveGameStats closes a run by keeping
 * its score and removing its save.
 */
@Injectable({ providedIn: 'root' })
export class HalloweekService {
  private readonly store = inject(KeyValueStore);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly texts = inject(LocalizationService).texts;

  private readonly run = signal<HalloweekGameState | null>(null);
  readonly gameState = this.run.asReadonly();

  initializeGame(tutorialCardIds?: readonly string[] | null): HalloweekGameState {
    // Null and an empty list both give an ordinary run, without any tutorial fields.
    const tutorial = tutorialCardIds?.length ? { tutorialCards: tutorialCardIds, tutorialCardIndex: 0 } : {};
    return this.begin({
      resources: START,
      turnCount: 0,
      isGameOver: false,
      recentCardIds: [],
      isTutorialMode: 'tutorialCards' in tutorial,
      ...tutorial,
    });
  }

  applyFactionChanges(option: HalloweekCardOption): void {
    // The values must move first, as the check reads them from the run: locals at 7.5 with a
    // change of -8 stand at 0, and the check then finds localsLow.
    this.change(({ resources }) => ({ resources: afterAnswer(resources, option) }));
    this.checkGameOver();
  }

  checkGameOver(): void {
    this.change(({ resources }) => {
      const end = endOf(resources);
      // Both fields are written at each check, so no old reason stays behind when no faction is at
      // an end.
      return { isGameOver: !!end, gameOverReason: end ? this.texts[`halloweek_gameOver_${end}`] : undefined };
    });
  }

  isNearDeath(): { faction: Faction; value: number }[] {
    const resources = this.run()?.resources;
    if (!resources) return [];
    return FACTIONS.map(faction => ({ faction, value: resources[faction] })).filter(({ value }) => isInDanger(value));
  }

  /** The answered card has brought the festival one day further. */
  advanceTurn(answeredCardId: string): void {
    this.change(({ turnCount, recentCardIds }) => ({
      turnCount: turnCount + 1,
      recentCardIds: [...recentCardIds, answeredCardId].slice(-RECENT_CARDS_LIMIT),
    }));
  }

  /** The tutorial's next card, or null when it is over. */
  nextTutorialCardId(): string | null {
    // Without a run the defaults give null, and ending the tutorial then changes nothing.
    const { tutorialCards = [], tutorialCardIndex = 0 } = this.run() ?? {};
    // Read before the step below, which may drop the whole list.
    const id = tutorialCards[tutorialCardIndex] ?? null;
    // The tutorial ends as its last card is handed out, not after it. With two cards, the first
    // call moves the index to 1, the second returns the second card and ends the tutorial, and a
    // third returns null.
    if (tutorialCardIndex + 1 < tutorialCards.length) this.change(() => ({ tutorialCardIndex: tutorialCardIndex + 1 }));
    else this.endTutorial();
    return id;
  }

  endTutorial(): void {
    this.change(() => ({ isTutorialMode: false, tutorialCards: undefined, tutorialCardIndex: undefined }));
  }

  /** Whoever leaves now finds this card again. */
  async setCurrentCard(id: string | undefined): Promise<void> {
    // Set first, because saving takes the card from the run.
    this.change(() => ({ currentCardId: id }));
    await this.saveGameState();
  }

  async saveGameState(): Promise<void> {
    const run = this.run();
    // An ended run is not written, but a save made earlier stays until it is cleared.
    if (!run || run.isGameOver) return;
    const { resources, turnCount, recentCardIds, currentCardId } = run;
    const waiting = { isGameOver: false, showingResult: false } as const;
    // The tutorial fields are left out, so a tutorial that is broken off comes back as an ordinary
    // run.
    const saved: HalloweekSavedGame = { resources, turnCount, recentCardIds, currentCardId, ...waiting };
    await this.store.set(SAVED_GAME_KEY, saved);
  }

  async loadGameState(): Promise<HalloweekGameState | null> {
    const saved = await this.readSaved();
    if (!saved) return null;
    // The check on reading covers just the resources and the day count, so the recent cards may be
    // absent.
    const { resources, turnCount, recentCardIds = [], currentCardId } = saved;
    return this.begin({ resources, turnCount, recentCardIds, currentCardId, isGameOver: false, isTutorialMode: false });
  }

  async hasSavedGame(): Promise<boolean> {
    // Asking is not without effect: a broken save is removed on the way.
    return !!(await this.readSaved());
  }

  clearSavedGame(): Promise<void> {
    return this.store.remove(SAVED_GAME_KEY);
  }

  /** At the end of a run. */
  async saveGameStats(): Promise<void> {
    const run = this.run();
    if (!run) return;
    // Taken before the first wait, so a run begun in the meantime cannot change the score.
    const turns = run.turnCount;
    await this.varias.keepHere('hw_latest_score', turns);
    this.events.publish('reputation', { source: 'halloweek', turns });
    // A tie leaves the high score as it is.
    if (turns > (await this.varias.getCount('hw_highscore'))) {
      await this.varias.keepHere('hw_highscore', turns);
    }
    // Comes last, so the save is still there if keeping a score fails.
    await this.clearSavedGame();
  }

  private begin(run: HalloweekGameState): HalloweekGameState {
    this.run.set(run);
    return run;
  }

  private change(make: (run: HalloweekGameState) => Partial<HalloweekGameState>): void {
    // Without a run this stays null. What make returns wins over the old fields, and an explicit
    // undefined clears one.
    this.run.update(run => run && { ...run, ...make(run) });
  }

  /** One that cannot be read now may be there the next time. One that makes no sense goes. */
  private async readSaved(): Promise<
    (Partial<HalloweekSavedGame> & Pick<HalloweekGameState, 'resources' | 'turnCount'>) | null
  > {
    let saved: Partial<HalloweekSavedGame> | null;
    try {
      saved = await this.store.get(SAVED_GAME_KEY);
    } catch (error) {
      console.error('[halloweek] saved run', error);
      return null;
    }
    // Nothing saved is no fault, so null goes back without a warning.
    if (!saved || isWhole(saved)) return saved;
    console.warn('[halloweek] the saved run is broken, and goes', saved);
    await this.clearSavedGame();
    return null;
  }
}

function isWhole<T extends Partial<HalloweekSavedGame>>(
  saved: T,
): saved is T & Pick<HalloweekGameState, 'resources' | 'turnCount'> {
  // A missing value, NaN or a number kept as text fails here, since neither check converts its
  // argument.
  return FACTIONS.every(faction => Number.isFinite(saved.resources?.[faction])) && Number.isInteger(saved.turnCount);
}
