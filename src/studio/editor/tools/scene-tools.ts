/** What concerns the scene as a whole: its title, its end, and lines that lie in the wrong place. */
import { DestroyRef, effect, inject, Injectable } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { LocalizationService } from '../../../localization/localization';
import { EditorDesk } from '../desk';
import { BranchGraph } from '../graph/branch-graph';
import { deepest } from '../graph/ways';
import { InputField } from '../screen/input-field';
import { ListScroll } from '../screen/list-scroll';

/** Several misplaced lines are told once. */
const TELLS_AFTER_MS = 1_000;

@Injectable()
export class SceneTools {
  private readonly desk = inject(EditorDesk);
  private readonly graph = inject(BranchGraph);
  private readonly field = inject(InputField);
  private readonly list = inject(ListScroll);
  private readonly ask = inject(Ask);
  private readonly asker = inject(DestroyRef);
  private readonly texts = inject(LocalizationService).texts;

  constructor() {
    effect(onCleanup => {
      const misplaced = this.desk.live.misplaced();
      if (!misplaced) return;
      const timer = setTimeout(() => this.alertIDError(misplaced), TELLS_AFTER_MS);
      onCleanup(() => clearTimeout(timer));
    });
  }

  async changeTitle(): Promise<void> {
    const { live } = this.desk;
    const now = live.scene()?.t ?? '';
    const t = await this.ask.askText({ subHeader: this.texts.editor_title, value: now, asker: this.asker });
    if (t !== null && t !== now) await live.updateScene({ t });
  }

  /** Where the longest way ends. Without a map, the first answer of each fork leads there. */
  jumpToEnd(): void {
    const { desk, graph } = this;
    const end = deepest(graph.graphNodes().filter(({ isCutOff }) => !isCutOff));
    if (end) {
      graph.graph_focusNode(end);
      return this.field.focus();
    }
    for (const { i, spl, o } of desk.pathway()) if (spl && o?.length) desk.show(i, o[0].i);
    this.list.scrollToBottom(true);
    this.field.focus();
  }

  private alertIDError(misplaced: string): void {
    console.error('ID Error', misplaced);
    void this.ask.tell({ header: 'ID Error', message: 'There was an error with the ID.' });
  }
}
