/** Where the next line is written, and as whom. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import type { StudioContact } from '../../records';
import { WORDS } from '../../words';
import { Composing } from '../composing';
import { EditorDesk } from '../desk';
import { WritingPresence } from '../writing-presence';
import type { PathItem } from '../shown-path';
import type { ComposerAction } from './composer-actions';
import { InputField } from './input-field';
import { ListScroll } from './list-scroll';
import { Speakers } from './speakers';

/** A menu that closes gives the focus back to where it was. */
const MENU_CLOSES_MS = 500;

@Component({
  selector: 'app-composer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '(mousedown)': 'field.keep($event)' },
  templateUrl: 'composer.html',
  styleUrl: 'composer.scss',
})
export class Composer {
  protected readonly desk = inject(EditorDesk);
  private readonly composing = inject(Composing);
  protected readonly presence = inject(WritingPresence);
  protected readonly field = inject(InputField);
  protected readonly speakers = inject(Speakers);
  private readonly list = inject(ListScroll);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly area = viewChild.required<ElementRef<HTMLTextAreaElement>>('area');

  readonly autoCorrectLocked = input(false);
  readonly act = output<ComposerAction>();

  protected readonly isEditing = computed(() => this.desk.inputMode() === 'editing');
  protected readonly mayAddContacts = computed(() => {
    const role = this.desk.mirror()?.role;
    return !this.desk.presetMode() && (role === 'admin' || role === 'collab');
  });
  /** Every line is somebody's. Until the cast has arrived, nobody knows whether there is any. */
  protected readonly needsPeople = computed(() => {
    const mirror = this.desk.mirror();
    return this.mayAddContacts() && !!mirror?.has('contacts') && !mirror.contacts.length;
  });
  protected readonly needsCharacter = computed(
    () => !this.needsPeople() && !this.isEditing() && this.presence.hasNobody(),
  );
  protected readonly noCharacter = WORDS.editor.noCharacter;
  protected readonly marksContact = computed(() => (this.desk.mirror()?.contacts.length ?? 0) > 1);

  /** Once a line has stood at the end, a decision can follow wherever the path ends. */
  protected readonly canCreateDecision = linkedSignal<PathItem | undefined, boolean>({
    source: this.desk.last,
    computation: (last, before) => !!before?.value || (!!last && !last.spl),
  });

  /** The last fork of the path could still be answered in another way. */
  protected readonly canSwitchOption = computed(() => {
    const last = this.desk.last();
    return !!last?.spl && !!last.o?.every(({ i, n }) => i === last.chs || !n || n === 'end');
  });
  protected readonly canPlaceImage = computed(() => {
    const { presetMode, mirror, selectedContact } = this.desk;
    return presetMode() && !mirror()?.contactsById[selectedContact()]?.driv;
  });

  constructor() {
    effect(onCleanup => {
      const area = this.area().nativeElement;
      this.field.attach(area);
      // Heard by the template, each letter would have all lines of the scene looked through.
      const change = () => this.changeInput();
      area.addEventListener('input', change);
      onCleanup(() => area.removeEventListener('input', change));
    });
    inject(DestroyRef).onDestroy(() => this.field.attach(null));
    // Who is about to change a line sees it above the keyboard.
    effect(onCleanup => {
      const { inputMode, editingStepId, insertingStep } = this.desk;
      const stepId = inputMode() === 'editing' ? editingStepId() : insertingStep()?.i;
      if (inputMode() === 'creating' || !stepId) return;
      const timer = setTimeout(() => {
        this.field.focus();
        this.list.reveal(stepId);
      }, MENU_CLOSES_MS);
      onCleanup(() => clearTimeout(timer));
    });
  }

  private changeInput(): void {
    this.composing.type(this.area().nativeElement.value);
    void this.presence.logTyping();
  }

  protected startTyping(): void {
    const hasBegun = this.field.startTyping();
    if (hasBegun && untracked(this.desk.inputMode) === 'creating') this.list.scrollToBottom(true);
  }

  protected selectContact(contact: StudioContact): void {
    this.presence.selectContact(contact);
  }
}
