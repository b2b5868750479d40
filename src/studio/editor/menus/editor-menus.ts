/** The editor's menus: what can be done to a line, and what to the whole scene. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { LocalizationService } from '../../../localization/localization';
import { InstanceService } from '../../../shell/instance';
import { ExportSrvService } from '../../model/export';
import type { StudioItem } from '../../records';
import { Composing } from '../composing';
import { EditorDesk } from '../desk';
import { BranchLinks } from '../branch-links';
import { MakersTools } from '../makers-tools';
import { InputField } from '../screen/input-field';
import { openEnd } from '../shown-path';
import { ChallengeTools } from '../tools/challenge-tools';
import { Companions } from '../tools/companions';
import { ContestMedia } from '../tools/contest-media';
import { ItemClipboard } from '../tools/item-clipboard';
import { ItemDetails } from './item-details';
import { Languages } from './languages';

/**
 * What act returns is awaited by open, so an entry may open a further menu or do slow work.
 */
interface MenuEntry {
  text: string;
  icon: string;
  act: () => unknown;
  danger?: boolean;
}

const entry = (text: string, icon: string, act: () => unknown): MenuEntry => ({ text, icon, act });

@Injectable()
export class EditorMenus {
  private readonly desk = inject(EditorDesk);
  private readonly composing = inject(Composing);
  private readonly details = inject(ItemDetails);
  private readonly links = inject(BranchLinks);
  private readonly languages = inject(Languages);
  private readonly challenges = inject(ChallengeTools);
  private readonly itemClipboard = inject(ItemClipboard);
  private readonly makers = inject(MakersTools);
  private readonly companions = inject(Companions);
  private readonly media = inject(ContestMedia);
  private readonly field = inject(InputField);
  private readonly exports = inject(ExportSrvService);
  private readonly instance = inject(InstanceService);
  private readonly ask = inject(Ask);
  private readonly asker = inject(DestroyRef);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * Not every call opens a menu, and the order of the checks decides. In preset mode an item with
   * pres gives nothing, and one that is not in focus just gets the focus, so its menu needs a
   * second call. While a connection is being made, the item becomes its other end. As the preset
   * checks come first, a connection cannot end at an item with pres there, and at an unfocused one
   * only with the second call.
   */
  async contextMenu(item: StudioItem): Promise<void> {
    const { desk, composing, details, links, companions, media, texts } = this;
    const isEntry = desk.presetMode();
    if (isEntry && item.pres) return;
    if (isEntry && desk.focusedStepId() !== item.i) return desk.focusedStepId.set(item.i);
    if (links.linking()) return links.finishNew(item);

    // So it is called in what players get.
    console.log(`ID: ${desk.projectId()}_${desk.sceneId()}_${item.i}`);
    // A fork is represented by its chosen answer: that answer's text heads the menu, and its n
    // decides whether a connection can start here. Where no answer is found, the header falls back
    // to an empty text.
    const said = item.spl ? desk.getChosenOption(item) : item;
    const isMessage = !item.spl;
    // What already speaks as system can be turned back whatever it is, even an image. Otherwise
    // the entry is for messages that are no image: an image without sys does not get it, an image
    // with sys does.
    const canSpeakAsSystem = isEntry && (item.sys || (isMessage && !item.isImage));
    // A condition that fails leaves false in the list, and open drops it; the rest is shown in the
    // order written here. Deleting is built apart, because its words and its act depend on the
    // item and the mode.
    await this.open(said?.m, [
      isEntry && item.isImage
        ? entry(texts.replaceImage, 'image', () => media.replaceImage(item))
        : entry(texts.editMessage, 'pencil', () => composing.startEditing(item)),
      !isEntry && entry(texts.comments, 'chatbubbles', () => companions.openChat('comment', item)),
      isMessage && entry(texts.pauseBefore, 'pause', () => details.setPause(item)),
      item.todo
        ? entry('Remove Todo', 'checkbox', () => details.removeTodo(item))
        : entry('Mark as Todo', 'checkbox', () => details.setTodo(item)),
      isMessage && entry(texts.effect, 'flashlight', () => this.effectMenu(item)),
      canSpeakAsSystem &&
        entry(item.sys ? texts.noSystemMessage : texts.systemMessage, 'terminal', () => details.flipSystem(item)),
      !isEntry && entry(texts.specialFormatting, 'text-outline', () => this.formationMenu(item)),
      entry(texts.insertMessageBefore, 'caret-up', () => composing.startInserting('before', item)),
      entry(texts.insertMessageAfter, 'caret-down', () => composing.startInserting('after', item)),
      entry(texts.askVariableBefore, 'trail-sign', () => composing.insertQuery(item)),
      entry(texts.setVariableAfter, 'bonfire', () => composing.insertVaria(item)),
      isMessage && !isEntry && entry(texts.branch, 'git-merge', () => composing.convertSingularToDecision(item)),
      openEnd(said?.n) && entry(texts.createConnection, 'git-pull-request', () => links.startNew(item)),
      isEntry && entry(texts.backgroundMusic, 'musical-notes', () => media.selectMusic()),
      { ...this.deletingOf(item), danger: true },
    ]);
  }

  /**
   * Mind the names: the narrative passage is toggleChronicle, while toggleNarrative belongs to the
   * game over text. A fork gets the important decision in place of the system message, and no game
   * over text.
   */
  formationMenu(item: StudioItem): Promise<void> {
    const { details, texts } = this;
    // Both must hold: being a maker is not enough where the instance has no card tools.
    const hasCards = this.desk.isMaker() && this.instance.hasCardTools;
    return this.open(texts.specialFormatting, [
      item.spl
        ? entry(texts.importantDecision, 'bookmark-outline', () => details.toggleImportant(item))
        : entry(texts.systemMessage, 'terminal-outline', () => details.toggleSystem(item)),
      entry(texts.narrativePassage, 'book-outline', () => details.toggleChronicle(item)),
      !item.spl && entry(texts.gameOverText, 'skull-outline', () => details.toggleNarrative(item)),
      hasCards && entry('Card', 'image', () => details.toggleCard(item)),
      hasCards && entry('Link', 'trail-sign', () => details.toggleLink(item)),
      entry(texts.none, 'close-circle-outline', () => details.removeFormations(item)),
    ]);
  }

  /**
   * The codes are what a line keeps in its eff, so changing one here would part new lines from
   * those already stored. Null takes the effect away.
   */
  effectMenu(item: StudioItem): Promise<void> {
    const { details, texts } = this;
    return this.open(texts.effect, [
      entry('Flicker', 'lightbulb', () => details.setEffect(item, 'e_fl')),
      entry('Fast Fade', 'forward', () => details.setEffect(item, 'e_ff')),
      entry('Slow Fade', 'hourglass-half', () => details.setEffect(item, 'e_sf')),
      entry(texts.vibrate, 'mobile-screen', () => details.setEffect(item, 'e_vb')),
      entry(texts.noEffect, 'close-circle-outline', () => details.setEffect(item, null)),
    ]);
  }

  /**
   * The entries for the whole scene. Their acts read what they need when chosen: the playtest
   * takes the project and scene that are open at that moment, not those from when the menu came
   * up.
   */
  presentOptions(): Promise<void> {
    const { desk, composing, itemClipboard, challenges, companions, media, texts, instance, makers } = this;
    const isEntry = desk.presetMode();
    // Cards and languages need a maker as well as an instance that has the tools. The branch
    // entries ask the desk alone, except for speech, which also needs the instance to have its
    // tools.
    const forCards = desk.isMaker() && instance.hasCardTools;
    const forLanguages = desk.isMaker() && instance.hasLanguageTools;
    const forBranches = desk.hasBranchTools();
    return this.open(texts.options, [
      !isEntry && entry(texts.chat, 'chatbubbles', () => companions.openChat('chat', null)),
      !isEntry && entry(texts.contacts, 'person', () => companions.openContacts()),
      entry(texts.playtest, 'play', () => this.exports.playtestScene(desk.projectId(), desk.sceneId())),
      entry(texts.showEndings, 'git-merge', () => companions.presentDigest()),
      isEntry && entry(texts.backgroundMusic, 'musical-notes', () => media.selectMusic()),
      forCards && entry('Import Scene', 'cloud-arrow-up', () => makers.importScene()),
      forLanguages && entry(texts.language, 'language', () => this.languages.presentLanguageOptions()),
      forLanguages && entry(texts.presetForChallenge, 'chatbubbles', () => challenges.exportPresetForChallenge()),
      forBranches && entry('Create Branching', 'diamond', () => makers.suggestAnswers()),
      forBranches && entry('Copy Branching', 'diamond', () => makers.copyBranching()),
      forBranches && entry('Copy Dialog', 'diamond', () => makers.logDialog()),
      forBranches && entry('Paste Dialog', 'diamond', () => makers.pasteDialog()),
      forBranches && entry('Copy Items', 'diamond', () => itemClipboard.copyItems()),
      forBranches && entry('Paste Items', 'diamond', () => itemClipboard.pasteItems()),
      forBranches &&
        entry('Convert all of User to Decision', 'diamond', () => composing.convertAllUserMessagesToDecision()),
      forBranches &&
        entry('Convert all of Contact to Decision', 'diamond', () => composing.convertAllContactMessagesToDecision()),
      forBranches && instance.hasSpeechTools && entry('Toggle TTS', 'diamond', () => this.toggleSpeech()),
      !isEntry && challenges.canInvite() && entry(texts.inviteFriend, 'person-add', () => challenges.createInvite()),
    ]);
  }

  toggleSpeech(): void {
    console.warn('Speech transcription is disabled.');
  }

  /**
   * Three cases. A line and a fork outside preset mode both go to tapTrash and differ in wording
   * alone; a fork in preset mode goes to promptDeleteDecision instead. The caller marks the result
   * as dangerous.
   */
  private deletingOf(item: StudioItem): MenuEntry {
    const { composing, details, texts } = this;
    if (!item.spl) return entry(texts.deleteMessage, 'trash', () => details.tapTrash(item));
    if (!this.desk.presetMode()) return entry(texts.deletePath, 'trash', () => details.tapTrash(item));
    return entry(texts.deleteDecision, 'trash', () => composing.promptDeleteDecision(item));
  }

  /**
   * The way that all menus of this class take: filter, number, ask, act. The default header serves
   * callers that pass undefined, such as a line without text.
   */
  private async open(header = '', entries: readonly (MenuEntry | false)[]): Promise<void> {
    this.field.blur();
    // The gaps must go before the keys are given, because a key is a place in shown. From a,
    // false, b the keys are 0 and 1, and 1 finds b; counted in entries, it would find the gap.
    const shown = entries.filter(shownEntry => !!shownEntry);
    // The acts stay here: Ask gets words, icons and a key, and answers with the key.
    const keyed = shown.map(({ text, icon, danger }, place) => ({ key: String(place), text, icon, danger }));
    const chosen = await this.ask.pick({ header, asker: this.asker }, keyed);
    // Keys are strings, so the first entry's '0' is truthy and passes; as the number 0 it would be
    // taken for no choice. The act is awaited, so contextMenu ends only after a menu opened from
    // it has ended too.
    if (chosen) await shown[Number(chosen)].act();
  }
}
