/**
 * Where makers will talk about the scene with an assistant. There is none yet: what would be sent, the condensed scene, is
 * written to the console.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { onBack } from '../../../kit/back';
import { IconComponent } from '../../../kit/icon';
import { oneAtATime } from '../../../kit/one-at-a-time';
import { EditorDesk } from '../desk';
import { BranchGraph } from '../graph/branch-graph';
import { condensedScene } from './condensed-scene';
import { Recorder } from './recorder';

/**
 * Closing only hides the panel, so the typed text outlives it. A recording does not: it ends as
 * soon as the panel is closed or the editor leaves the screen.
 */
@Component({
  selector: 'app-assistant-panel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { '[hidden]': '!isOpen()' },
  templateUrl: 'assistant-panel.html',
  styleUrl: 'assistant-panel.scss',
})
export class AssistantPanel {
  private readonly desk = inject(EditorDesk);
  private readonly graph = inject(BranchGraph);
  private readonly ask = inject(Ask);

  /** The editor is on the screen. */
  readonly isShown = input.required<boolean>();
  /**
   * The desk's own signal and not a copy: setting it here closes the panel for whoever else reads
   * it.
   */
  protected readonly isOpen = this.desk.editorialAssistant_chatOpen;
  /** Nobody is recorded by a panel that they do not see. */
  private readonly isSeen = computed(() => this.isOpen() && this.isShown());

  protected readonly editorialAssistant_chatInput = signal('');
  /**
   * Null unless a recording is running. Whoever takes the recorder out must also stop it, as
   * endRecording does, or the microphone stays in use.
   */
  private readonly recorder = signal<Recorder | null>(null);
  protected readonly isRecording = () => !!this.recorder();

  constructor() {
    onBack(this.isOpen, () => this.isOpen.set(false));
    // The cleanup runs when isSeen turns false and also when the panel is destroyed. Untracked
    // keeps endRecording's read of the recorder from becoming a dependency of the effect.
    effect(onCleanup => {
      if (this.isSeen()) onCleanup(() => void untracked(() => this.endRecording()));
    });
  }

  protected editorialAssistant_clearChat(): void {
    this.editorialAssistant_chatInput.set('');
  }

  protected pressEnter(event: Event): void {
    // While a text is being composed, as with Japanese input, Enter confirms the characters. It
    // must neither send nor be held back then.
    if ((event as KeyboardEvent).isComposing) return;
    // Otherwise Enter would also put a line break into the field.
    event.preventDefault();
    this.editorialAssistant_sendMessage();
  }

  protected editorialAssistant_sendMessage(): void {
    if (!this.editorialAssistant_chatInput().trim()) return;
    const { pathway, mirror } = this.desk;
    // Without a mirror the contacts are empty, and condensedScene shows their ids in place of
    // names.
    const contacts = mirror()?.contactsById ?? {};
    console.log('CONDENSED PATHWAY', condensedScene(pathway(), this.graph.idToNumberMapping(), contacts));
  }

  /**
   * The recorder is set only once start has resolved. If that fails, the signal stays null, so the
   * panel never shows a recording that isn't running.
   */
  protected readonly editorialAssistant_startRecording = oneAtATime(async () => {
    try {
      const recorder = await Recorder.start();
      // They may have gone on while they were asked for the microphone.
      if (this.isSeen()) this.recorder.set(recorder);
      else void recorder.stop();
    } catch (error) {
      console.error(error);
      await this.ask.tell({ message: 'Could not access microphone. Please check permissions.' });
    }
  });

  protected async editorialAssistant_stopRecording(): Promise<void> {
    // Undefined when nothing was being recorded, and then no message appears.
    const recording = await this.endRecording();
    if (recording) await this.editorialAssistant_transcribeAudio(recording);
  }

  /**
   * The signal is cleared before the recorder has finished stopping, so the panel shows the end at
   * once, and a second call finds null and can't stop the same recorder twice.
   */
  private endRecording(): Promise<Blob> | undefined {
    const recorder = this.recorder();
    this.recorder.set(null);
    return recorder?.stop();
  }

  private async editorialAssistant_transcribeAudio(recording: Blob): Promise<void> {
    console.warn('Editorial-assistant transcription is disabled.', recording);
    await this.ask.tell({ message: 'Audio transcription is currently unavailable.' });
  }
}
