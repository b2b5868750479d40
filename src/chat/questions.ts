/** Asks what stories want to know of the player: the name, and the grammatical gender. */
import { inject, Injectable } from '@angular/core';
import { nameOf } from '../alerts/message-texts';
import { nameQuestion } from '../alerts/name-question';
import { Message } from '../engine/story-format';
import { VariasService } from '../engine/varias';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';
import { DataService } from '../shell/data';
import { Conversation } from './conversation';

const GENDER_AFTER_MS = 1_000;
/** From so many forms on, a line has one that is neither female nor male. */
const WITH_THIRD = 3;

@Injectable()
export class Questions {
  private readonly conversation = inject(Conversation);
  private readonly varias = inject(VariasService);
  private readonly data = inject(DataService);
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;
  private genderTimer: ReturnType<typeof setTimeout> | undefined;

  /** For an answer that says the player's name. Answers whether there is one now. */
  async askForName(): Promise<boolean> {
    const isKnown = async () => !!nameOf(await this.varias.getVariable('usr_name'));
    if (await isKnown()) return true;
    const named = (entered: string) => this.varias.setVariable('usr_name', entered);
    const alert = await this.overlays.showAlert(nameQuestion(this.texts, named));
    await alert.onDidDismiss();
    return isKnown();
  }

  /** For lines that stand in the chat or are about to come. */
  askForGenderOf(lines: readonly Message[]): void {
    const level = Math.max(0, ...lines.map(({ gend }) => Number(gend) || 0));
    if (level && this.conversation.gender() === 'unknown') this.willAskForGender(level);
  }

  willAskForGender(level: number): void {
    if (this.data.askedForGender) return;
    clearTimeout(this.genderTimer);
    this.genderTimer = setTimeout(() => void this.doAskForGender(level), GENDER_AFTER_MS);
  }

  /** Once in a run of the app. */
  async doAskForGender(level: number): Promise<void> {
    // One question after the other: the player may still be typing their name.
    if (await this.overlays.hasAlert()) return this.willAskForGender(level);
    if (this.data.askedForGender) return;
    this.data.askedForGender = true;
    const choose = (gender: string) => () => void this.varias.setVariable('usr_gender', gender);
    await this.overlays.showAlert({
      subHeader: this.texts.gender_request_header,
      message: this.texts.gender_request_info,
      buttons: [
        { text: this.texts.gender_request_female, handler: choose('female') },
        { text: this.texts.gender_request_male, handler: choose('male') },
        ...(level >= WITH_THIRD ? [{ text: this.texts.gender_request_third, handler: choose('third') }] : []),
        { text: this.texts.cancel, role: 'cancel' },
      ],
    });
  }
}
