/** Writes, inserts, forks and deletes the items of a scene. */
import { computed, DestroyRef, effect, inject, Injectable, untracked } from '@angular/core';
import { Ask } from '../../kit/ask';
import { UnsentWords } from '../../kit/unsent-words';
import { LocalizationService } from '../../localization/localization';
import { UnsentLines } from '../unsent-lines';
import { isQuery, isSetting, type StudioContact, type StudioItem, type StudioOption } from '../records';
import { EditorDesk } from './desk';
import type { NewKind } from './new-items';
import { answerIds, type NewLine } from './scene-works';
import { WritingPresence } from './writing-presence';
import { shortened } from './shown-path';

/**
 * Counts all items of the scene, on the shown path or not.
 */
const MOST_ITEMS = 300;
/** So many lines in a row without an answer are too long for readers. */
const LONG_CHAIN = 20;
const SHOWN_LETTERS = 20;
const SECOND_ANSWER = 'Option 2';

@Injectable()
export class Composing {
  private readonly desk = inject(EditorDesk);
  private readonly presence = inject(WritingPresence);
  private readonly unsentLines = inject(UnsentLines);
  private readonly unsent = inject(UnsentWords);
  private readonly ask = inject(Ask);
  private readonly asker = inject(DestroyRef);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * Empty as long as no scene is open.
   */
  private readonly place = computed(() => this.desk.live.steps()?.place ?? '');
  /** The place whose next line stands in the field. The phone keeps what its author makes of it. */
  private keptAt = '';
  /** The line or answer that is being corrected, and what it said. The phone keeps that, too, while it is typed. */
  private corrected = { place: '', before: '' };

  constructor() {
    // Brings back the words kept for this place, when the scene arrives and whenever the kept text
    // changes or the field returns to a new line. `takeBack` runs untracked, as it reads the field
    // and would otherwise run again with every letter.
    effect(() => {
      if (!this.desk.live.hasArrived() || this.desk.inputMode() !== 'creating') return;
      const text = this.unsentLines.at(this.place());
      untracked(() => this.takeBack(text));
    });
    // Where a co-author deletes the line that is being changed, what was typed becomes the next one.
    effect(() => {
      // `told` holds what the scene leads to on any path. A line that merely lies on a hidden
      // branch is therefore not taken for a deleted one.
      const { inputMode, inputText, editingStepId, insertingStep, told } = this.desk;
      const id = inputMode() === 'editing' ? editingStepId() : insertingStep()?.i;
      if (inputMode() === 'creating' || [...told()].some(({ i }) => i === id)) return;
      untracked(() => {
        // Read before the reset, which clears both. With `keptAt` set the words are already kept
        // as the next line, and the effect above fetches them; leaving them again would double
        // them.
        const text = this.keptAt ? '' : inputText();
        this.resetInput();
        if (text) void this.unsentLines.leave(this.place(), text);
      });
    });
  }

  /** The author types in the field. */
  type(text: string): void {
    const { inputText, inputMode, live } = this.desk;
    inputText.set(text);
    // In a new or inserted line the words count as the scene's next line. While correcting,
    // `keptAt` is set only after a correction could not be stored, and typing then goes on being
    // kept there.
    if (inputMode() !== 'editing' && live.hasArrived()) this.keptAt = this.place();
    if (this.keptAt && this.keptAt === this.place()) void this.unsentLines.keep(this.keptAt, text);
    else if (inputMode() === 'editing')
      void this.unsent.keep(this.corrected.place, { text, before: this.corrected.before });
    // Comes last, so that the emptied text is still handed to the place it was kept at.
    if (!text) this.keptAt = '';
  }

  /** Sends what stands in the field: as the next line, in place of an edited one, or between two. */
  async sendMessage(): Promise<void> {
    const { desk } = this;
    const text = desk.inputText();
    // Blanks alone are not sent, but the text otherwise goes out as typed, with any blanks around
    // it.
    if (!text.trim() || !desk.canSend()) return;
    switch (desk.inputMode()) {
      case 'creating':
        return this.sendNext(text);
      case 'editing':
        return this.saveEdit(text);
      case 'inserting':
        return this.finishInserting('text');
    }
  }

  /** Behind the last line. Answers whether it was stored. */
  async addStep(kind: NewKind, text = '...', contact = this.desk.selectedContact()): Promise<boolean> {
    const { desk } = this;
    if (!(await this.hasRoomFor(1))) return false;
    const last = desk.last();
    const line = this.newLine(kind, text, contact);
    // An empty scene has no last item, and `last` is then undefined. Only a text is passed on as
    // typed: the filler of other kinds is nothing to give back to the author.
    return desk.change('add', { last: last?.i, line }, kind === 'text' ? text : undefined);
  }

  /** Says so where the scene would become too long. */
  async hasRoomFor(count: number): Promise<boolean> {
    // With 299 items one more makes 300 and is allowed; with 300 it is refused.
    if (this.desk.pathway().length + count <= MOST_ITEMS) return true;
    const { error: subHeader, maxMessageCount: header, maxMessageCount_info } = this.texts;
    await this.ask.tell({ header, subHeader, message: maxMessageCount_info.replace('[max]', String(MOST_ITEMS)) });
    return false;
  }

  startInserting(position: 'before' | 'after', item: StudioItem): void {
    const { desk } = this;
    desk.insertingPosition.set(position);
    desk.insertingStep.set(item);
    desk.inputMode.set('inserting');
    // The player speaks for a driven contact, so the new line starts with the one next to it in
    // the list.
    desk.selectedContact.set(this.isDriven(item.c) ? this.neighbourOf(item.c!) : (item.c ?? ''));
  }

  stopInserting(): void {
    this.resetInput();
  }

  async finishInserting(kind: NewKind = 'text', key?: string): Promise<void> {
    const { desk } = this;
    const anchor = desk.insertingStep();
    const text = key ?? desk.inputText();
    const contact = desk.selectedContact();
    const isBefore = desk.insertingPosition() === 'before';
    // Without its anchor the line has no place. It returns before the reset, so the field keeps
    // the words.
    if (!anchor || !desk.getStep(anchor.i)) return;
    // Everything needed was read above, as this clears the text and the anchor. It comes before
    // the writing, so the author can go on typing meanwhile.
    this.resetInput();
    const line = this.newLine(kind, text, contact);
    const typed = kind === 'text' ? text : undefined;
    await desk.change(isBefore ? 'insertBefore' : 'insertBehind', { id: anchor.i, line }, typed);
  }

  insertVaria = (item: StudioItem) => this.insertWithKey('varia', 'after', item);
  insertQuery = (item: StudioItem) => this.insertWithKey('query', 'before', item);

  startEditing(item: StudioItem, option?: StudioOption | null, fill = true): void {
    const { desk } = this;
    desk.editingStepId.set(item.i);
    desk.inputMode.set('editing');
    // A fork has no words of its own to correct: the given answer is meant, or else the one that
    // is shown.
    const said = item.spl ? (option ?? desk.getChosenOption(item)) : item;
    // The id of the line or answer is part of the place, so two answers of one fork keep their
    // drafts apart. `before` is what `saveEdit` later compares with.
    this.corrected = { place: `${this.place()}/${said?.i}`, before: said?.m ?? '' };
    // `saveEdit` passes false, because it puts the author's own words back and not the stored
    // ones.
    if (fill) {
      desk.inputText.set(said?.m ?? '');
      this.keptAt = '';
      void this.recallCorrection();
    }
    desk.selectedContact.set(said?.c ?? item.c ?? '');
  }

  resetInput(): void {
    const { desk } = this;
    // Must come before the mode changes, or the draft of the correction would stay on the phone
    // and turn up at the next edit.
    if (desk.inputMode() === 'editing') void this.unsent.forget(this.corrected.place);
    this.keptAt = '';
    desk.inputText.set('');
    desk.inputMode.set('creating');
    // The word, not the value: a string that stands for no item.
    desk.editingStepId.set('null');
    desk.insertingStep.set(null);
  }

  deleteStep(item: Pick<StudioItem, 'i'>): Promise<boolean> {
    return this.desk.change('remove', { id: item.i });
  }

  /** The player can answer here in two ways. The second one waits for its text, and is shown. */
  async convertSingularToDecision(
    item: Pick<StudioItem, 'i'>,
    second = SECOND_ANSWER,
    showsSecond = true,
  ): Promise<void> {
    const { desk } = this;
    const plain = desk.getStep(item.i);
    // A fork is not forked again, and a setting has no words to answer with.
    if (!plain || plain.spl || isSetting(plain)) return;
    // Both answer ids follow from the item's id, so the choice can be made before the fork exists.
    // It has to be made first, since `desk.change` takes along what is shown at that moment.
    desk.show(item.i, answerIds(item.i)[showsSecond ? 1 : 0]);
    await desk.change('fork', { ids: [item.i], second, showsSecond });
  }

  /** One message again: the way that is not shown stays. */
  async promptConvertDecisionToSingular(item: StudioItem, immediately = false): Promise<void> {
    const [shown, other] = this.answersOf(item);
    // Needs both answers: without another one nothing would be left to stay.
    if (!shown || !other) return;
    const message = this.withAnswers(this.texts.deleteDecision2_info, shown, other);
    if (!immediately && !(await this.confirmsDeleting(this.texts.decision, message))) return;
    await this.convertDecisionToSingular(item);
  }

  convertDecisionToSingular(item: Pick<StudioItem, 'i'>): Promise<boolean> {
    return this.desk.change('unfork', { id: item.i });
  }

  /** The decision goes, and the way that is shown stays. */
  async promptDeleteDecision(item: StudioItem, immediately = false): Promise<void> {
    const [shown, other] = this.answersOf(item);
    // One answer is enough here, as the shown one stays. A missing other one only leaves its part
    // of the message empty.
    if (!shown) return;
    const message = this.withAnswers(this.texts.deleteDecision_info, shown, other);
    if (!immediately && !(await this.confirmsDeleting(this.texts.decision, message))) return;
    await this.deleteDecision(item);
  }

  deleteDecision(item: Pick<StudioItem, 'i'>): Promise<boolean> {
    return this.deleteStep(item);
  }

  /** The question for a variable goes, and the way that is shown stays. */
  async deleteQuery(item: StudioItem): Promise<void> {
    const [shown, other] = this.answersOf(item);
    if (!shown) return;
    const message = this.texts.deleteQuery_info
      .replace('[chosenValue]', (shown.v ?? '').toUpperCase())
      .replace('[notChosenValue]', (other?.v ?? '').toUpperCase());
    if (await this.confirmsDeleting(this.texts.query, message)) await this.deleteStep(item);
  }

  async convertAllUserMessagesToDecision(): Promise<void> {
    const { desk } = this;
    const plain = desk.pathway().filter(item => item.c === 'user' && !item.spl && !isSetting(item));
    // All choices come before the one change that forks them, for the same reason as with a single
    // line.
    for (const { i } of plain) desk.show(i, answerIds(i)[1]);
    await desk.change('fork', { ids: plain.map(({ i }) => i) });
  }

  async convertAllContactMessagesToDecision(): Promise<void> {
    const item = this.desk.getStep(this.desk.focusedStepId());
    // Forks the focused item alone, and gives the second answer the same words as the first.
    if (item) await this.convertSingularToDecision(item, item.m);
  }

  /** The names of all variables in the scene. */
  collectKeys(): string[] {
    const keys = this.desk.pathway().filter(item => isSetting(item) || isQuery(item));
    // Items without a name drop out, and a name used several times is listed once, where it first
    // came.
    return [...new Set(keys.flatMap(({ k }) => k || []))];
  }

  private async sendNext(text: string): Promise<void> {
    const { desk } = this;
    const last = desk.last();
    const contact = desk.selectedContact();
    const before = desk.path();
    // Filling a waiting answer adds no item, so it is allowed even in a full scene.
    const isFull = desk.pathway().length >= MOST_ITEMS && !last?.placeholderOption;
    // The field is free before the storing ends, and what was read above is sent. In a full scene
    // the words stay in it, and `addStep` tells the author why.
    if (!isFull) this.resetInput();
    const isStored = await (last?.placeholderOption
      ? this.fillAnswer(last, text, contact)
      : this.addStep('text', text, contact));
    void this.presence.unlogTyping();
    if (isFull || !isStored) return;
    // `before` is the path without the new line. With 20 lines in it nothing is said; with 21, and
    // no fork among the last 20, the warning comes, and again with each further line until there
    // is a fork.
    if (before.length > LONG_CHAIN && before.slice(-LONG_CHAIN).every(({ spl }) => !spl)) {
      const { warning: header, longMessageChain: subHeader, longMessageChain_info: message } = this.texts;
      await this.ask.tell({ header, subHeader, message });
    }
  }

  private async saveEdit(typed: string): Promise<void> {
    const { desk } = this;
    const id = desk.editingStepId();
    const c = desk.selectedContact();
    const textOf = (step?: StudioItem) => (step?.spl ? desk.getChosenOption(step) : step)?.m ?? '';
    if (!desk.getStep(id)) return;
    // Who changes the speaker alone leaves the words to their co-authors.
    const isSameText = typed === this.corrected.before;
    // Suppose the line said 'Hallo', and a co-author has since made it 'Hi'. If only the speaker
    // was changed here, both `before` and `text` become 'Hi' and the co-author's words stay. If
    // words were typed, `before` stays 'Hallo', so the clash can be noticed.
    const before = isSameText ? textOf(desk.getStep(id)) : this.corrected.before;
    const text = isSameText ? before : typed;
    this.resetInput();
    if (await desk.change('correct', { id, before, text, c }, text)) return;
    const item = [...untracked(desk.told)].find(({ i }) => i === id);
    const isAlone = !desk.inputText() && this.unsentLines.at(this.place()) === text;
    // The correction is opened again only if the line still says the same, nothing new was typed,
    // and the refused text is all that is kept as the next line. Otherwise it stays there, as a
    // line of its own.
    if (!item || textOf(item) !== before || !isAlone) return;
    this.startEditing(item, null, false);
    desk.inputText.set(text);
    // The refused words are kept under the scene and not under the line, so further typing must go
    // there too.
    this.keptAt = this.place();
  }

  private fillAnswer({ i, chs }: StudioItem, text: string, contact: string): Promise<boolean> {
    const line = this.newLine('text', text, contact);
    // The words fill an option that exists already, which is why no room is asked for.
    return this.desk.change('answer', { id: i, optionId: chs, line, isEntry: this.desk.presetMode() }, text);
  }

  private newLine(kind: NewKind, text: string, c: string): NewLine {
    return { kind, text, c, ath: this.desk.author.uid, isDriven: kind === 'text' && this.isDriven(c) };
  }

  private async insertWithKey(kind: 'varia' | 'query', position: 'before' | 'after', item: StudioItem): Promise<void> {
    const key = await this.askKey(item.k);
    // Without a name nothing has been touched yet, so the field and its mode stay as they were.
    if (!key) return;
    this.startInserting(position, item);
    // Overrides the neighbour that `startInserting` picks for a driven contact: a variable goes
    // with the contact of its item.
    this.desk.selectedContact.set(item.c ?? '');
    await this.finishInserting(kind, key);
  }

  /** A new name, or one of those that the scene has. */
  private async askKey(placeholder?: string): Promise<string | null> {
    const { variable, enterVariableKey: header, confirm } = this.texts;
    const known = this.collectKeys();
    if (known.length) {
      // An empty key cannot be mistaken for a variable, as `collectKeys` leaves out empty names.
      const fresh = '';
      const entries = [{ key: fresh, text: header }, ...known.map(key => ({ key, text: key }))];
      const chosen = await this.ask.pick({ header: variable, asker: this.asker }, entries);
      if (chosen !== fresh) return chosen;
    }
    return this.typeKey(placeholder, confirm);
  }

  /** The name of a variable, without blanks. */
  async typeKey(placeholder = '', ok = this.texts.ok): Promise<string | null> {
    const { variable: subHeader, enterVariableKey: header, enterVariableKey_info: message } = this.texts;
    const typed = await this.ask.askText({ subHeader, header, message, placeholder, ok, asker: this.asker });
    // 'saw it' becomes 'saw_it'. Each blank gives one underscore, so the name stays within 50
    // letters. An empty answer counts as none.
    return typed ? typed.slice(0, 50).replaceAll(' ', '_') : null;
  }

  private answersOf(item: StudioItem): [shown?: StudioOption, other?: StudioOption] {
    // Looks the item up again, since the one handed in may be older than the scene. If it is gone,
    // both answers are undefined.
    const stored = this.desk.getStep(item.i);
    const shown = stored && this.desk.getChosenOption(stored);
    return [shown, stored?.o?.find(({ i }) => i !== shown?.i)];
  }

  private withAnswers(text: string, shown: StudioOption, other?: StudioOption): string {
    // The replacements are functions because a `$` in an author's words would have a special
    // meaning in a plain string.
    return text
      .replace('[truncChosenMessage]', () => shortened(shown.m, SHOWN_LETTERS))
      .replace('[truncNotChosenMessage]', () => shortened(other?.m, SHOWN_LETTERS));
  }

  private confirmsDeleting(header: string, message: string): Promise<boolean> {
    const { delete: subHeader, ok: yes } = this.texts;
    return this.ask.confirm({ header, subHeader, message, yes, danger: true, asker: this.asker });
  }

  /** In a contest the player decides for this contact. */
  private isDriven(contactId: string | undefined): boolean {
    const { desk } = this;
    // Outside a contest nobody is driven, whatever the contact says.
    return desk.presetMode() && !!desk.mirror()?.contactsById[contactId ?? '']?.driv;
  }

  private neighbourOf(contactId: string): string {
    const contacts: readonly StudioContact[] = this.presence.elligibleContacts();
    const place = contacts.findIndex(({ id }) => id === contactId);
    // The next one, or the one before at the end of the list: of three contacts the last gives way
    // to the second. A contact that is not listed has place -1 and gets the first; an empty list
    // gives the contact back.
    return (contacts[place + 1] ?? contacts[place - 1] ?? contacts[place])?.id ?? contactId;
  }

  /** Where a co-author has changed the line since, what was typed becomes the next one. */
  private async recallCorrection(): Promise<void> {
    const { inputText, inputMode } = this.desk;
    const { place, before } = this.corrected;
    const typed = await this.unsent.recall(place);
    // Much can happen while the phone looks: another line may have been opened, the edit left, or
    // something typed. The draft must not overwrite any of that.
    if (!typed || this.corrected.place !== place || inputMode() !== 'editing' || inputText() !== before) return;
    if (typed.before === before) return inputText.set(typed.text);
    // Left as the next line first and forgotten afterwards, so the words are kept somewhere at
    // every moment.
    await this.unsentLines.leave(this.place(), typed.text);
    await this.unsent.forget(place);
  }

  /** What was typed before the scene had arrived stands behind it. */
  private takeBack(text: string): void {
    const { inputText } = this.desk;
    // With `keptAt` set, the field shows what is kept already and is not counted as newly typed.
    const typed = this.keptAt ? '' : inputText();
    this.keptAt = text && this.place();
    // With 'One' kept and 'Two' typed the field gets both, one under the other. It goes through
    // `type`, so that the joined text is kept as well.
    if (typed && typed !== text) this.type(text ? `${text}\n${typed}` : typed);
    else inputText.set(text);
  }
}
