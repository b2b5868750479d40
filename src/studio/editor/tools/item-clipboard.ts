/** Takes all items of a scene along to another one, by the clipboard. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../../kit/ask';
import { isPathSegment } from '../../../platform/documents';
import { TextClipboard } from '../../../platform/text-clipboard';
import type { StudioItem } from '../../records';
import { EditorDesk } from '../desk';

@Injectable()
export class ItemClipboard {
  private readonly desk = inject(EditorDesk);
  private readonly clipboard = inject(TextClipboard);
  private readonly ask = inject(Ask);

  async copyItems(): Promise<void> {
    const isCopied = await this.clipboard.write(JSON.stringify(this.desk.pathway()));
    if (!isCopied) await this.ask.tell({ header: 'Copy Items', message: 'The clipboard cannot be reached.' });
  }

  /** The open ends of this scene lead to the pasted one. */
  async pasteItems(): Promise<void> {
    const text = await this.clipboard.read();
    const pasted = readItems(text);
    if (!pasted.length) {
      const message = text === null ? 'The clipboard cannot be reached.' : 'The clipboard holds no items.';
      return this.ask.tell({ header: 'Paste Items', message });
    }
    await this.desk.change('paste', { items: pasted });
  }
}

/** Nothing, where the text is something else. */
function readItems(text: string | null): StudioItem[] {
  try {
    const found: unknown = JSON.parse(text ?? '');
    const isItem = (item: Partial<StudioItem> | null) => isPathSegment(item?.i);
    return Array.isArray(found) && found.every(isItem) ? found : [];
  } catch {
    return [];
  }
}
