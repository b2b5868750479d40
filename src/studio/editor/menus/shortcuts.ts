/**
 * The editor's keys. They rest while a menu, a question or a sheet is open, and leave alone what the focused control does
 * with a key itself.
 */
import { inject, Injectable } from '@angular/core';
import { topOverlay } from '../../../platform/overlays';
import { Composing } from '../composing';
import { EditorDesk } from '../desk';
import { BranchLinks } from '../branch-links';
import { BranchGraph } from '../graph/branch-graph';
import type { Direction } from '../graph/ways';
import { MakersTools } from '../makers-tools';
import { InputField } from '../screen/input-field';
import type { PathItem } from '../shown-path';
import { Companions } from '../tools/companions';
import { Sending } from '../tools/sending';
import { ItemDetails } from './item-details';

/** With the command key. */
interface Shortcut {
  /** By its place, whatever the keyboard's language. */
  code: string;
  /** Where they are not named, they may be held or not. */
  shift?: boolean;
  alt?: boolean;
  /** For the game's makers alone. */
  forMakers?: boolean;
  act: () => unknown;
}

/**
 * Tells both which keys are arrows and where each one leads.
 */
const ARROWS: Readonly<Record<string, Direction>> = {
  ArrowUp: 'up',
  ArrowDown: 'down',
  ArrowLeft: 'left',
  ArrowRight: 'right',
};
const SENDS_ONCE_IN_MS = 1_000;
/**
 * Buttons and links match only while their focus is visible, an input whenever it has the focus. A
 * textarea never matches, so Enter in it can send.
 */
const CONTROLS = 'button:focus-visible, a:focus-visible, input';

@Injectable()
export class Shortcuts {
  private readonly desk = inject(EditorDesk);
  private readonly composing = inject(Composing);
  private readonly details = inject(ItemDetails);
  private readonly links = inject(BranchLinks);
  private readonly sending = inject(Sending);
  private readonly companions = inject(Companions);
  private readonly graph = inject(BranchGraph);
  private readonly field = inject(InputField);
  private readonly makers = inject(MakersTools);
  /**
   * When Enter last sent a new line, in milliseconds. The 0 lets the first one through.
   */
  private sentAt = 0;
  /** Who reaches a button by keys presses it by them; a tapped one only keeps the focus. */
  private reachedByKeys: EventTarget | null = null;

  /** The first that fits acts. */
  private readonly shortcuts: readonly Shortcut[] = [
    { code: 'KeyQ', act: () => this.companions.presentDigest() },
    { code: 'KeyD', act: () => this.companions.presentDigest() },
    { code: 'KeyE', act: () => this.withFocused(item => !this.desk.typing() && this.composing.startEditing(item)) },
    { code: 'KeyG', forMakers: true, act: () => this.makers.acceptSuggestions() },
    { code: 'KeyI', forMakers: true, act: () => this.makers.suggestPicture() },
    { code: 'KeyS', act: () => {} },
    { code: 'KeyO', forMakers: true, shift: false, alt: false, act: () => this.makers.suggestAnswer() },
    { code: 'KeyO', forMakers: true, shift: false, alt: true, act: () => this.makers.suggestAnswerAsTold() },
    { code: 'KeyO', forMakers: true, shift: true, act: () => this.makers.suggestAnswers() },
    { code: 'KeyP', forMakers: true, alt: false, act: () => this.makers.suggestWay() },
    { code: 'KeyP', forMakers: true, alt: true, act: () => this.makers.suggestWayAsTold() },
    { code: 'KeyU', act: () => this.composing.convertAllUserMessagesToDecision() },
    { code: 'Backspace', shift: false, act: () => this.hotkey_deleteMessage() },
    { code: 'Backspace', forMakers: true, shift: true, act: () => this.makers.discardSuggestions() },
    { code: 'KeyT', forMakers: true, alt: true, act: () => this.makers.testModels() },
    { code: 'KeyL', act: () => this.withFocused(item => this.link(item)) },
  ];

  /** Answers how to stop. */
  listenKeyEvents(): () => void {
    // Kept in constants because removeEventListener needs the very functions that were added.
    const press = (event: KeyboardEvent) => this.press(event);
    // The first key that is pressed makes the focus of a tapped button visible, too.
    const reach = ({ target }: FocusEvent) => {
      this.reachedByKeys = (target as Element).matches(CONTROLS) ? target : null;
    };
    document.addEventListener('keydown', press);
    document.addEventListener('focusin', reach);
    return () => {
      document.removeEventListener('keydown', press);
      document.removeEventListener('focusin', reach);
    };
  }

  private press(event: KeyboardEvent): void {
    const { desk } = this;
    // Enter and the arrows count with or without the command key, other keys only with it.
    const isOurs = event.metaKey || event.key === 'Enter' || event.key in ARROWS;
    if (!isOurs || event.isComposing || desk.presetMode() || topOverlay()) return;
    // Comes before the look at the command key, so Enter held with it sends as well.
    if (event.key === 'Enter') return this.pressEnter(event);
    if (!event.metaKey) return this.pressArrow(event);
    // A shift or alt that the entry doesn't name takes the event's own value and so fits either
    // way. KeyO with shift: true fits with alt or without, while shift: false refuses a held
    // shift.
    const shortcut = this.shortcuts.find(
      ({ code, shift = event.shiftKey, alt = event.altKey, forMakers }) =>
        code === event.code &&
        shift === event.shiftKey &&
        alt === event.altKey &&
        (!forMakers || desk.hasBranchTools()),
    );
    // A key that fits nothing stays with the browser. KeyS fits, and its empty act means that the
    // key is merely swallowed.
    if (!shortcut) return;
    event.preventDefault();
    void shortcut.act();
  }

  /** Through the map of the scene. */
  private pressArrow(event: KeyboardEvent): void {
    const direction = ARROWS[event.key];
    if (!direction || event.ctrlKey || event.altKey || this.desk.typing() || !this.graph.showGraph()) return;
    // An arrow by which the map doesn't move keeps its usual effect, such as scrolling.
    if (this.graph.move(direction)) event.preventDefault();
  }

  /** Sends, saves, or goes to the field. */
  private pressEnter(event: KeyboardEvent): void {
    // Must precede preventDefault: a control reached by keys needs the browser's own Enter to be
    // pressed, and a key that an inner listener has dealt with is not used twice.
    if (event.defaultPrevented || event.target === this.reachedByKeys) return;
    event.preventDefault();
    const { desk, sending, field } = this;
    // With the chat open and nobody typing, the key is swallowed and nothing is sent.
    if (desk.editorialAssistant_chatOpen() && !desk.typing()) return;
    const text = desk.inputText();
    const isEmpty = !text || text === '  ';
    // Stands before the time limit, so saving an edit is neither held back by a recent message nor
    // delays the next one.
    if (desk.inputMode() === 'editing') {
      if (!isEmpty) return void sending.autoSendMessage();
      this.composing.resetInput();
      return field.focusWhileTyping();
    }
    // After sending at 5,000,000, an Enter at 5,000,999 only corrects, and one at 5,001,000 goes
    // on to the steps below.
    if (Date.now() < this.sentAt + SENDS_ONCE_IN_MS) return sending.autoCorrect();
    if (!desk.typing()) return field.focus();
    if (isEmpty) return field.blur();
    // Noted before the sending begins, so a second Enter is held back even while the first message
    // is still under way.
    this.sentAt = Date.now();
    void sending.autoSendMessage();
  }

  hotkey_deleteMessage(): void {
    if (this.desk.typing()) return;
    const { graph } = this;
    // Looked up before the deletion, while the focused line still has its node. It is falsy when
    // the map is hidden or nothing precedes the line, and then the focus isn't moved.
    const before = graph.showGraph() && graph.graphNodes().find(({ i }) => i === graph.focusedNode()?.previous[0]);
    this.withFocused(async item => {
      await this.details.tapTrash(item, true);
      if (before) graph.graph_focusNode(before);
    });
  }

  /**
   * Breaking comes first, even while a link is being drawn. Otherwise the first press begins a
   * link at the focused line, and the next one ends it at the line focused by then.
   */
  private link(item: PathItem): unknown {
    if (item.linkCanBeBroken) return this.links.break(item);
    return this.links.linking() ? this.links.finishNew(item) : this.links.startNew(item);
  }

  /**
   * Without a focused line nothing happens. The result of act is dropped, so callers can't wait
   * for it.
   */
  private withFocused(act: (item: PathItem) => unknown): void {
    const item = this.desk.focused();
    if (item) void act(item);
  }
}
