/** What only the game's makers have in the editor: scenes as text, and suggestions. The code comes when somebody uses it. */
import { inject, Injectable } from '@angular/core';
import { toolsOnDemand } from '../../platform/later';
import { EditorDesk } from './desk';
import { chooseFile } from './formats/choose-file';

/**
 * How many answers suggestAnswers asks for at once.
 */
const SEVERAL = 5;

@Injectable()
export class MakersTools {
  private readonly desk = inject(EditorDesk);
  /**
   * The import stands inside a function that is handed over; a static import of SceneTexts at the
   * top would bring its code along with this class.
   */
  private readonly texts = toolsOnDemand(() => import('./formats/scene-texts').then(m => m.SceneTexts));
  private readonly suggestions = toolsOnDemand(() => import('./suggestions/suggestions').then(m => m.Suggestions));

  /**
   * These fields wait for the tools and then pass on the promise of the work itself, so a menu
   * that awaits them also waits for the work and hears of its failure.
   */
  copyBranching = async () => (await this.texts()).copyBranching();
  logDialog = async () => (await this.texts()).logDialog();
  pasteDialog = async () => (await this.texts()).pasteDialog();
  parseScene = async (dialogue?: string) => (await this.texts()).parseScene(dialogue);

  /**
   * The file comes first: without one, the text tools are not asked for at all.
   */
  async importScene(): Promise<void> {
    const file = await chooseFile('.txt,.md');
    if (file) await (await this.texts()).importScene(file);
  }

  suggestAnswer = async () => (await this.suggestions()).shadow_createAlternativeOptionForFocusedItem();
  suggestAnswerAsTold = async () => (await this.suggestions()).shadow_createAlternativeOptionWithInput();
  suggestAnswers = async () => (await this.suggestions()).shadow_createAlternativeOptions(SEVERAL);
  suggestAllAnswers = async () => (await this.suggestions()).shadow_createAlternativeOptionForAllItems();
  suggestWay = async () => (await this.suggestions()).shadow_createAlternativePath();
  suggestWayAsTold = async () => (await this.suggestions()).shadow_createAlternativePathWithInput();
  suggestPicture = async () => (await this.suggestions()).shadow_requestImage();
  testModels = async () => (await this.suggestions()).shadow_test();

  async acceptSuggestions(): Promise<void> {
    // Read before the tools are awaited, so that a focus that moves while they load does not
    // change whose suggestions are accepted.
    const item = this.desk.focused();
    if (item) await (await this.suggestions()).acceptPreviousAndFollowingSuggestions(item);
  }

  async discardSuggestions(): Promise<void> {
    // As in acceptSuggestions, the item is held from the moment of the call; with nothing in focus
    // nothing is loaded or deleted.
    const item = this.desk.focused();
    if (item) await (await this.suggestions()).deletePreviousAndFollowingSuggestions(item);
  }
}
