/** Stories reach beyond the chat by writing variables: starts in the app what a written one asks for. */
import { inject, Injectable } from '@angular/core';
import { nameOf } from './message-texts';
import { nameQuestion } from './name-question';
import { Ask } from '../kit/ask';
import { LocalizationService } from '../localization/localization';
import { KeyValueStore } from '../platform/key-value-store';
import { ConsentService } from '../shell/consent';
import { EventsService } from '../platform/events';
import { MailService } from '../shell/mail';
import { ShareService } from '../kit/share';
import { TelemetryService } from '../shell/telemetry';
import { ContactRef } from './story-format';
import { MetaService } from './meta';
import { PENDING } from '../shell/variables/pending';
import { triggeredPost, WrittenVariable } from '../shell/variables/variable-writes';
import { VariasService } from '../shell/variables/varias';

/** An echo that a story recommended. */
interface RecommendedEcho {
  i: string;
  /** Title. */
  t?: string;
  /** Main contact. */
  sc?: ContactRef;
}

const TOPIC = 'topic_';
/**
 * A stored gender among these counts as settled, and the player is not asked again.
 */
const CHOSEN_GENDERS = ['male', 'female', 'third', 'other'];
/**
 * Balance, then the property reported for it and the bound from which it is "true": 100 tickets
 * give "true", 99 give "false".
 */
const RICH_FROM = { sys_nutrition: ['has25Nutrition', 25], sys_tickets: ['has100Tickets', 100] } as const;

/**
 * Written variables come in through start, which reports some of them and turns action keys into
 * events, sheets or questions. Questions run beside the story: their answers go back through
 * varias, and the note of the pending question is removed once they are over.
 */
@Injectable({ providedIn: 'root' })
export class VariableActions {
  private readonly store = inject(KeyValueStore);
  private readonly events = inject(EventsService);
  private readonly ask = inject(Ask);
  private readonly consent = inject(ConsentService);
  private readonly share = inject(ShareService);
  private readonly mail = inject(MailService);
  private readonly telemetry = inject(TelemetryService);
  private readonly meta = inject(MetaService);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;
  private readonly varias = inject(VariasService);

  /**
   * Both ways lead to start: the hook that varias calls and the event. Angular creates a root
   * service when it is first injected, so nothing is started before that.
   */
  constructor() {
    this.varias.startAction = written => this.start(written);
    this.events.subscribe('variableWritten', written => this.start(written));
  }

  async start(written: WrittenVariable): Promise<void> {
    if (written.noSync) this.events.publish('variableHeard', { key: written.key });
    // Stands before the check for silent, so that a silent write still switches its topic.
    // Reports, posts and actions are left out for those.
    if (written.key.startsWith(TOPIC)) this.switchTopic(written);
    if (written.silent) return;
    this.reportProfile(written);
    this.reportBalance(written);

    const { key, text, value } = written;
    const postId = triggeredPost(key);
    if (postId) this.events.publish('socialsPostTriggered', { postId, at: Number(value) });

    // Keys without a case end here and start nothing.
    switch (key) {
      case 'scene':
        return this.events.publish('ECH_downloadAndStartTutoring', { sceneId: text });
      case 'startEpisode':
        return this.events.publish('STB_start', { episodeId: text });
      case 'startEcho':
      case 'restartEcho':
        return this.events.publish('ECH_downloadAndStart', { sceneId: text });
      case 'notifications':
        return this.events.publish('askForNotifications');
      case 'goToSocials':
        return this.events.publish('goToSocials');
      case 'goToRadio':
        return this.events.publish('goToRadio');
      case 'rating':
        return this.events.publish('askForRating');
      case 'modal':
        // Other texts than "privacy" open nothing.
        return text === 'privacy' ? this.consent.showBanner() : undefined;
      case 'share':
        // The player may look at the sheet for long.
        void this.share.prompt();
        return;
      case 'mail':
        void this.mail.support();
        return;
      case 'tracking':
        return this.telemetry.logEvent(text, { v: 1 });
      case 'usergender':
        // Only "input" asks. askForGender writes the chosen gender to this same key, and that must
        // not put the question again.
        return text === 'input' ? this.askForGender() : undefined;
      case 'username':
        return this.askForName(text === 'force');
      case 'echo':
        return this.recommend(text);
    }
  }

  /** Puts a question that the player has not settled. */
  async askAgain(key: string): Promise<void> {
    if (key === 'usergender') return this.askForGender();
    // The kept entry tells how the question was first put: "force" asks even when a name is known.
    // It has to be read before settle removes it.
    return this.askForName((await this.store.get(PENDING.question + key)) === 'force');
  }

  private switchTopic({ key, value }: WrittenVariable): void {
    const topic = key.slice(TOPIC.length);
    // Only real booleans count; a "true" in text or a 1 changes no subscription. "topic_news" with
    // true subscribes to "news".
    if (value === true) this.events.publish('subscribeTopic', { topic });
    if (value === false) this.events.publish('unsubscribeTopic', { topic });
  }

  private reportProfile({ key, text, value }: WrittenVariable): void {
    if (key === 'usr_name' && nameOf(text)) this.events.publish('reputation', { source: 'profileName' });
    if (key === 'ach_pic' && value === true) this.events.publish('reputation', { source: 'profilePicture' });
  }

  private reportBalance({ key, value }: WrittenVariable): void {
    // Keys without a bound give an empty list, so property is undefined and nothing is reported.
    const [property, bound] = RICH_FROM[key as keyof typeof RICH_FROM] ?? [];
    if (property) this.telemetry.setUserProperty(property, String(Number(value) >= bound));
  }

  private async askForGender(): Promise<void> {
    const gender = await this.varias.getVariable('usr_gender');
    // Returns nothing, so hear settles the question without waiting for this write.
    const choose = (chosen: string) => void this.varias.setVariable('usergender', chosen);
    // A known gender is written to "usergender" once more, so that whatever follows from that key
    // happens without a question.
    if (typeof gender === 'string' && CHOSEN_GENDERS.includes(gender)) {
      choose(gender);
      return this.settle('usergender');
    }
    // The texts are read only after this, as the question would otherwise be built from an
    // incomplete set.
    await this.localization.complete();
    const { settings_profile_howAdress_1: subHeader } = this.texts;
    const { settings_profile_howAdress_8: male, settings_profile_howAdress_9: female } = this.texts;
    void this.hear('usergender', this.ask.choose({ subHeader, staysOpen: true }, { male, female }), choose);
  }

  private async askForName(evenIfKnown: boolean): Promise<void> {
    const name = await this.varias.getVariable('usr_name');
    // null and "ask" both mean that there is no name yet. With "Robin" stored, the question is
    // dropped unless it is forced.
    if (name !== null && name !== 'ask' && !evenIfKnown) return this.settle('username');
    await this.localization.complete();
    // Here the write is handed back to hear, which waits for it before it settles the question.
    void this.hear('username', this.ask.askText({ ...nameQuestion(this.texts), staysOpen: true }), entered =>
      this.varias.setVariable('usr_name', entered),
    );
  }

  /** The story does not wait for the answer. */
  private async hear<T>(key: string, answer: Promise<T | null>, keep: (answer: T) => unknown): Promise<void> {
    const given = await answer;
    // null is a question closed without an answer: nothing is kept, but it counts as settled all
    // the same.
    if (given !== null) await keep(given);
    await this.settle(key);
  }

  private settle(key: string): Promise<void> {
    return this.store.remove(PENDING.question + key);
  }

  private async recommend(echoId: string): Promise<void> {
    const echoes = await this.varias.getArray<RecommendedEcho>('arr_recech');
    // A function and not a value, because it is asked again after the wait for getEchoInfo, when
    // the same echo may have been added meanwhile.
    const isKnown = () => echoes.some(({ i }) => i === echoId);
    // An echo that already has its _std mark is not recommended.
    if (!isKnown() && !(await this.varias.getVariable(`ech_${echoId}_std`))) {
      const { t, sc } = await this.meta.getEchoInfo(echoId);
      if (!isKnown()) echoes.push({ i: echoId, t, sc });
    }
    // Gets only the key, so the push above must have gone into the very array that varias holds.
    await this.varias.setArray('arr_recech');
  }
}
