/** Asks what stories want to know of the player: the name, and the grammatical gender. */
import { inject, Injectable } from '@angular/core';
import { nameOf } from '../engine/message-texts';
import { nameQuestion } from '../engine/name-question';
import { Message } from '../engine/story-format';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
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
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;
  private genderTimer: ReturnType<typeof setTimeout> | undefined;

  /** For an answer that says the player's name. Answers whether there is one now. */
  async askForName(): Promise<boolean> {
    const isKnown = async () => !!nameOf(await this.varias.getVariable('usr_name'));
    if (await isKnown()) return true;
    const entered = await this.ask.askText(nameQuestion(this.texts));
    if (entered !== null) await this.varias.setVariable('usr_name', entered);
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
    if (this.overlays.hasAlert()) return this.willAskForGender(level);
    if (this.data.askedForGender) return;
    this.data.askedForGender = true;
    const { gender_request_header: subHeader, gender_request_info: message } = this.texts;
    const { gender_request_female: female, gender_request_male: male, gender_request_third, cancel } = this.texts;
    const genders: Record<string, string> = { female, male };
    if (level >= WITH_THIRD) genders['third'] = gender_request_third;
    const gender = await this.ask.choose({ subHeader, message, staysOpen: true }, { ...genders, cancel });
    if (gender) await this.varias.setVariable('usr_gender', gender);
  }
}
