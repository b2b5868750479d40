/** The screens that open beside the scene: its cast, its endings, cards, and what the team says. */
import { inject, Injectable, untracked } from '@angular/core';
import { Sheets } from '../../../kit/open-sheet';
import { LocalizationService } from '../../../localization/localization';
import { textKey, type StudioItem } from '../../records';
import { EditorDesk } from '../desk';
import { saidIn } from '../scene-works';
import { WritingPresence } from '../writing-presence';

@Injectable()
export class Companions {
  private readonly desk = inject(EditorDesk);
  private readonly presence = inject(WritingPresence);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;

  /** As whom the author writes here. The editor hears of each change by itself. */
  async openContacts(): Promise<void> {
    const { desk, presence } = this;
    const inputs = {
      projectId: desk.projectId(),
      sceneId: desk.sceneId(),
      asModal: true,
      sceneMode: true,
      elligibleContacts: presence.elligibleContacts(),
      noOwnContacts: presence.noOwnContacts(),
      accessAllContacts: presence.accessAllContacts(),
    };
    await this.sheets.open(() => import('../../pages/contacts/contacts-page').then(m => m.ContactsPage), {
      label: this.texts.contacts,
      inputs,
    });
  }

  /** The team's, or what it says about one line. */
  async openChat(mode: 'chat' | 'comment', item: StudioItem | null): Promise<void> {
    const { desk, texts } = this;
    const steps = desk.live.steps();
    const inputs = {
      projectId: desk.projectId(),
      sceneId: desk.sceneId(),
      item,
      asModal: true,
      mode,
      ...(item && {
        said: () => {
          const now = steps?.beneath(fieldOf(item)).get(item.i);
          return now && shows(now, item) ? saidIn(now, item.chs)?.m : undefined;
        },
        // What is left over from another scene waits until its comments are open again.
        pushStep: async (changed: StudioItem, read: string) =>
          desk.live.steps() === steps && (await this.changeText(changed, read)),
      }),
    };
    const label = mode === 'chat' ? texts.chat : texts.comments;
    await this.sheets.open(() => import('../../chat/studio-chat-page').then(m => m.StudioChatPage), { label, inputs });
  }

  async editCard({ i }: StudioItem): Promise<void> {
    const { desk } = this;
    const shown = desk.getStep(i)?.cdi;
    const inputs = { asModal: true, step: structuredClone(desk.getStep(i)) };
    const edited = await this.sheets.open<{ step?: StudioItem }>(
      () => import('../../pages/card/card-page').then(m => m.CardPage),
      { label: this.texts.editor_card, inputs },
    );
    const card = edited?.step?.cdi;
    if (card) await desk.change('setCard', { id: i, card, shown });
  }

  async presentDigest(): Promise<void> {
    const { desk } = this;
    const inputs = { asModal: true, pathway: desk.pathway(), contacts: desk.mirror()?.contacts ?? [] };
    const label = this.texts.showEndings;
    await this.sheets.open(() => import('../../pages/digest/digest-page').then(m => m.DigestPage), { label, inputs });
  }

  /** Of a fork, the answer that was shown gets it. The text of what has gone stands in the editor's field. */
  private async changeText(item: StudioItem, read: string): Promise<boolean> {
    const { desk } = this;
    const { i, chs, m = '' } = item;
    const field = fieldOf(item);
    const replaced = untracked(desk.live.steps)?.replaced(field, read, steps => saidIn(steps.get(i), chs)?.m ?? '');
    const isStored = await desk.change('setText', { id: i, optionId: textKey(item), m, read: replaced }, m, field);
    const now = desk.getStep(i);
    return isStored || !now || !shows(now, item);
  }
}

/** Whether it still has the same text to show, and not that of another answer. */
const shows = (now: StudioItem, item: StudioItem) => textKey({ ...now, chs: item.chs }) === textKey(item);
const fieldOf = (item: StudioItem) => `${item.i}/${textKey(item)}`;
