/** What an author sets on a single line: how it looks and arrives, who says it, its pause, its variable. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { LocalizationService } from '../../../localization/localization';
import { isQuery, type ItemForms, type StudioItem } from '../../records';
import { Composing } from '../composing';
import { EditorDesk } from '../desk';
import { WritingPresence } from '../writing-presence';
import { nextOfKind, nextSpeaker } from './next-speaker';

export type Effect = 'e_fl' | 'e_ff' | 'e_sf' | 'e_vb';

const PLAIN = { sys: false, cro: false, nar: false, img: false, imp: false, lnk: false, crd: false };
/** In the order in which a tap on the effect goes through them. */
const EFFECTS: readonly Effect[] = ['e_fl', 'e_ff', 'e_sf', 'e_vb'];
const USUAL_PAUSE_MINUTES = 30;

@Injectable()
export class ItemDetails {
  private readonly desk = inject(EditorDesk);
  private readonly composing = inject(Composing);
  private readonly presence = inject(WritingPresence);
  private readonly ask = inject(Ask);
  private readonly asker = inject(DestroyRef);
  private readonly texts = inject(LocalizationService).texts;

  toggleSystem = (item: StudioItem) => this.format(item, { sys: true });
  toggleChronicle = (item: StudioItem) => this.format(item, { cro: true });
  toggleNarrative = (item: StudioItem) => this.format(item, { nar: true });
  toggleImportant = (item: StudioItem) => this.format(item, { imp: true });
  toggleLink = (item: StudioItem) => this.format(item, { lnk: true });
  toggleCard = (item: StudioItem) => this.format(item, { crd: true });
  removeFormations = (item: StudioItem) => this.format(item, {});

  setEffect = (item: StudioItem, eff: Effect | null) => this.change(item, () => ({ eff }));
  removeEffect = (item: StudioItem) => this.change(item, () => ({ eff: 'null' }));
  switchEffect = (item: StudioItem) =>
    this.change(item, ({ eff }) => ({ eff: EFFECTS[(EFFECTS.indexOf(eff as Effect) + 1) % EFFECTS.length] }));

  setPause = (item: StudioItem) => this.change(item, () => ({ pau: true, minu: USUAL_PAUSE_MINUTES }));
  removePause = (item: StudioItem) => this.change(item, () => ({ pau: false, minu: null }));

  setTodo = (item: StudioItem) => this.change(item, () => ({ todo: true }));
  removeTodo = (item: StudioItem) => this.change(item, () => ({ todo: false }));

  changeVariaToggle = (item: StudioItem) => this.change(item, ({ v }) => ({ v: v === 'true' ? 'false' : 'true' }));

  /** In a contest the system's voice goes on and off, and other forms stay as they are. */
  flipSystem = (item: StudioItem) => this.change(item, ({ sys }) => ({ sys: !sys }));

  /** The next of those as whom the author may write, and behind the last one the system's voice. */
  async switchContact({ i }: StudioItem): Promise<void> {
    const { desk } = this;
    const item = desk.getStep(i);
    const isAllowed = item?.ath === desk.author.uid || desk.mirror()?.role === 'admin';
    if (!item || !isAllowed || item.nar || this.isLocked(item)) return;
    const contacts = this.presence.elligibleContacts();
    const speaker = item.spl ? desk.getChosenOption(item)?.c : item.c;
    if (desk.presetMode()) {
      const next = nextOfKind(contacts, speaker);
      if (next) await this.assignSwitchedContact(item, next);
      return;
    }
    const { c = '', sys } = nextSpeaker(contacts, { c: speaker, sys: !!item.sys });
    await this.assignSwitchedContact(item, c, { sys });
  }

  assignSwitchedContact({ i }: StudioItem, c: string, more: Partial<StudioItem> = {}): Promise<boolean> {
    return this.desk.change('setSpeaker', { id: i, c, more });
  }

  async editKey(item: StudioItem): Promise<void> {
    if (this.isLocked(item)) return;
    const k = await this.composing.typeKey(item.k);
    if (k) await this.change(item, () => ({ k }));
  }

  async editPauseMinutes(item: StudioItem): Promise<void> {
    const typed = await this.ask.askText({
      header: 'Pause Duration',
      message: 'Enter the pause duration in minutes:',
      type: 'number',
      placeholder: 'Minutes',
      asker: this.asker,
      value: String(item.minu || USUAL_PAUSE_MINUTES),
    });
    const minu = parseInt(typed ?? '');
    if (minu > 0) await this.change(item, () => ({ minu }));
  }

  /** Of a fork one way stays: which one, the question tells. */
  async tapTrash(item: StudioItem, immediately = false): Promise<void> {
    const { composing } = this;
    if (this.isLocked(item)) return;
    if (isQuery(item)) await composing.deleteQuery(item);
    else if (item.spl) await composing.promptConvertDecisionToSingular(item, immediately);
    else await composing.deleteStep(item);
  }

  /** The lines that a contest brings stay as they are. */
  private isLocked(item: StudioItem): boolean {
    return this.desk.presetMode() && !!item.pres;
  }

  /** One form at a time. */
  private format(item: StudioItem, form: ItemForms): Promise<void> {
    return this.change(item, () => ({ ...PLAIN, ...form }));
  }

  /** Made from the item as its author sees it. What a co-author changes in it stays. */
  private async change({ i }: StudioItem, change: (item: StudioItem) => Partial<StudioItem>): Promise<void> {
    const seen = this.desk.getStep(i);
    if (seen) await this.desk.change('set', { id: i, fields: change(seen) });
  }
}
