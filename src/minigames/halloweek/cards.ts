/** The festival's cards: what the player has in play, and the next one from it. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { LanguageDocuments } from '../../platform/language-document';
import type { HalloweekCard } from './rules';

export interface HalloweekPack {
  readonly id: string;
  readonly name: string;
  /** Its place in the list. */
  readonly o?: number;
  /** Always in play. */
  readonly isBase?: boolean;
  /** Opens a player's first run, and is never in the pool. */
  readonly isTutorial?: boolean;
  readonly icon?: string;
  readonly color?: string;
}

const TUTORIAL = 'tutorial';

/**
 * The name of the variable that holds the player's choice for a pack.
 */
export const packSwitch = (packId: string): string => `hw_pack_${packId}_enabled`;

/**
 * loadCards() reads the packs, then the cards of those switched on, and keeps them as the pool
 * that getRandomCard() draws from. Until that is done the pool is empty and a draw gives null.
 * Tutorial cards are read separately, when first asked for.
 */
@Injectable({ providedIn: 'root' })
export class CardsService {
  private readonly documents = inject(LanguageDocuments);
  private readonly localization = inject(LocalizationService);
  private readonly varias = inject(VariasService);

  private packs: readonly HalloweekPack[] = [];
  private allCards: readonly HalloweekCard[] = [];
  private availableCards: readonly HalloweekCard[] = [];
  private tutorialCards: readonly HalloweekCard[] = [];
  private tutorialCardsForNewGame: readonly string[] | null = null;
  /**
   * Also true after a build that found nothing, which is why loadCards() looks at the number of
   * cards as well.
   */
  private cardsLoaded = false;
  private building: Promise<void> | null = null;
  /** The packs in play have changed since the pool began to be built. */
  private isOutdated = false;

  getLanguageWithFallback(): string {
    return this.localization.lang.toUpperCase() || 'EN';
  }

  /**
   * Read once and then kept. After a failure the list stays empty, so the next call tries again. A
   * pack without a place sorts as 0.
   */
  async loadPacks(): Promise<readonly HalloweekPack[]> {
    if (this.packs.length) return this.packs;
    try {
      const found = await this.read<{ packs?: HalloweekPack[] }>(language => ['packs', 'packs', language]);
      this.packs = (found?.packs ?? []).toSorted((one, other) => (one.o ?? 0) - (other.o ?? 0));
    } catch (error) {
      console.error('[halloweek] packs', error);
    }
    return this.packs;
  }

  getAllPacks(): Promise<readonly HalloweekPack[]> {
    return this.loadPacks();
  }

  /** Whoever asks while the pool is being built waits for the same one. */
  async loadCards(): Promise<void> {
    if (this.cardsLoaded && this.allCards.length) return;
    // The promise is stored before anything is awaited, so later callers find it. It is cleared at
    // the end even after an error, or no pool could be built again.
    await (this.building ??= this.buildPool().finally(() => (this.building = null)));
  }

  /** Empty when they cannot be read. */
  async loadCardPack(packId: string): Promise<readonly HalloweekCard[]> {
    try {
      const found = await this.read<{ cards?: HalloweekCard[] }>(language => ['cards', language, packId]);
      return (found?.cards ?? []).map(card => ({ ...card, pack: packId }));
    } catch (error) {
      console.error(`[halloweek] cards of "${packId}"`, error);
      return [];
    }
  }

  updateAvailableCards(): void {
    this.availableCards = [...this.allCards];
  }

  /** One that was not played lately, if there is such a one. */
  getRandomCard(recentIds: readonly string[] = []): HalloweekCard | null {
    const others = this.availableCards.filter(({ id }) => !recentIds.includes(id));
    const candidates = others.length ? others : this.availableCards;
    // With an empty pool the index is 0 and finds nothing, hence null.
    return candidates[Math.floor(Math.random() * candidates.length)] ?? null;
  }

  /**
   * The pool is searched first; the tutorial's cards are read only when it has no such card.
   */
  async getCardById(id: string): Promise<HalloweekCard | null> {
    const hasId = (card: HalloweekCard) => card.id === id;
    return this.allCards.find(hasId) ?? (await this.getTutorialCards()).find(hasId) ?? null;
  }

  areCardsLoaded(): boolean {
    return this.cardsLoaded;
  }

  getTotalCardCount(): number {
    return this.allCards.length;
  }

  /** After the player has chosen other packs. */
  reloadCards(): Promise<void> {
    // If a build is under way, loadCards() below joins it, and this mark makes it read once more
    // before it ends.
    this.isOutdated = true;
    this.cardsLoaded = false;
    this.tutorialCards = [];
    // Emptied at once, so no card of a pack just switched off is dealt while the new pool is
    // built.
    this.allCards = [];
    this.updateAvailableCards();
    return this.loadCards();
  }

  async getTutorialCards(): Promise<readonly HalloweekCard[]> {
    if (!this.tutorialCards.length) this.tutorialCards = await this.loadCardPack(TUTORIAL);
    return this.tutorialCards;
  }

  /** The menu leaves them for the run that it opens. */
  setTutorialCardsForNewGame(ids: readonly string[]): void {
    this.tutorialCardsForNewGame = ids;
  }

  getTutorialCardsForNewGame(): readonly string[] | null {
    const ids = this.tutorialCardsForNewGame;
    // Handed out once; a second call gets null.
    this.tutorialCardsForNewGame = null;
    return ids;
  }

  /**
   * Reads again for as long as the choice changes during the reading, and only then publishes the
   * cards. A result that was overtaken never reaches the pool.
   */
  private async buildPool(): Promise<void> {
    let cards: readonly HalloweekCard[];
    do {
      // Cleared before reading, not after, or a change made meanwhile would be lost.
      this.isOutdated = false;
      cards = await this.readPool().catch(error => {
        console.error('[halloweek] cards', error);
        return [];
      });
    } while (this.isOutdated);
    this.allCards = cards;
    this.cardsLoaded = true;
    this.updateAvailableCards();
  }

  private async readPool(): Promise<readonly HalloweekCard[]> {
    const packs = await this.loadPacks();
    if (!packs.length) console.warn('[halloweek] there are no packs');
    const cards: HalloweekCard[] = [];
    for (const { id, isTutorial } of packs) {
      // Only a stored false switches a pack off; one without a stored choice is in play.
      if (isTutorial || (await this.varias.getVariable(packSwitch(id))) === false) continue;
      // One pack after another, which keeps the cards in the order of the packs.
      cards.push(...(await this.loadCardPack(id)));
    }
    return cards;
  }

  /**
   * The path is a function of the language, so the reader can build it again for another language
   * when the player's own has no document.
   */
  private async read<T>(path: (language: string) => string[]): Promise<T | null> {
    const found = await this.documents.read<T>(
      language => ['halloweek', ...path(language)],
      this.getLanguageWithFallback(),
    );
    return found?.data ?? null;
  }
}
