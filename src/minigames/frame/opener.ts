/** Opens the game of a level, for a chat that waits and for whoever looks through the levels. */
import { inject, Injectable, Injector, Type } from '@angular/core';
import { MinigamesService } from '../../engine/minigames';
import { MinigameLevelRef } from '../../engine/story-format';
import { Ask } from '../../kit/ask';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import { LEVEL_TYPES, LevelGame, levelType } from './level-types';
import type { MinigameOutcome, MinigamePage } from './minigame-page';

interface Run {
  /** The wait that the level stands in. */
  mngId?: string | null;
  /** Further inputs of the game's page. */
  inputs?: Record<string, unknown>;
  /** The level can be played: from here on a try counts. */
  opens?: () => void;
}

@Injectable({ providedIn: 'root' })
export class MinigameOpener {
  private readonly injector = inject(Injector);
  private readonly sheets = inject(Sheets);
  private readonly minigames = inject(MinigamesService);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  /** Answers once the game has closed. A level that cannot be played says so and costs no try. */
  async open({ id, ty }: MinigameLevelRef, { mngId = null, inputs, opens }: Run = {}): Promise<MinigameOutcome | null> {
    const type = levelType(ty);
    const game: LevelGame | undefined = type && LEVEL_TYPES[type];
    const component = game && (await this.find(game, id).catch(error => console.warn('[minigame]', error)));
    if (!component) {
      console.warn(`[minigame] no level "${id}" of type "${ty}"`);
      await this.ask.tell({ message: this.texts.minigame_missing });
      return null;
    }
    if (mngId) await this.minigames.markLevelAttempted(mngId, id);
    opens?.();
    const modalId = `minigame-${Date.now()}-${Math.random().toString(36).slice(2)}`;
    const outcome = await this.sheets.open<MinigameOutcome>(async () => component, {
      id: modalId,
      label: this.texts[game.title],
      cssClass: 'MINIGAME__MODAL',
      inputs: {
        asModal: true,
        modalId,
        modalMngId: mngId,
        modalTheme: game.theme ?? null,
        [game.levelInput ?? 'modalLevelId']: id,
        ...inputs,
      },
    });
    return outcome ?? null;
  }

  /** The game's page, if it has the level. */
  private async find(game: LevelGame, id: string): Promise<Type<MinigamePage> | undefined> {
    const [page, hasLevel] = await Promise.all([game.page(), game.hasLevel?.(this.injector, id) ?? true]);
    return hasLevel ? page : undefined;
  }
}
