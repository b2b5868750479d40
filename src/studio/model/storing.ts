/** Stores what an author has done, and says so when it could not be stored. */
import { inject, Injectable } from '@angular/core';
import { FirerrService } from '../../engine/firerr';
import { Ask } from '../../kit/ask';
import { oneAfterAnother } from '../../kit/one-after-another';
import { LocalizationService } from '../../localization/localization';
import { DocumentError, DocumentPath, Documents, LateWrite } from '../../platform/documents';
import { WORDS } from '../words';

@Injectable({ providedIn: 'root' })
export class Storing {
  private readonly documents = inject(Documents);
  private readonly firerr = inject(FirerrService);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  /** What this author has written, by place: the news of it may come after their next text. */
  private readonly own = new Set<string>();
  /** By document: of two texts that are sent in a row, the last one is to stand there. */
  private readonly rows = new Map<string, ReturnType<typeof oneAfterAnother>>();

  /** The line that somebody wrote for has gone, or a co-author was quicker to change it. */
  tellHomeless(why: keyof typeof WORDS.editor.homeless): void {
    void this.ask.tell(WORDS.editor.homeless[why]);
  }

  /**
   * For one write: answers whether it needs no second try. What is only on its way comes by itself, and would stand there
   * twice. Tells `stored` of one that has arrived.
   */
  async storeNowOrLater(write: () => Promise<unknown>, stored = () => {}): Promise<boolean> {
    let isLate = false;
    const isStored = await this.store(() =>
      write().catch(error => {
        isLate = error instanceof LateWrite;
        throw error;
      }),
    );
    if (isStored) stored();
    return isStored || isLate;
  }

  /**
   * Texts that others may write, too. What they have written since the player `read` it stays: then it answers no, and tells
   * `overtaken`. Sent now or never, as one that came later would replace theirs.
   */
  async storeTexts(
    path: DocumentPath,
    texts: Readonly<Record<string, string>>,
    read: Readonly<Record<string, unknown>>,
    overtaken = () => {},
  ): Promise<boolean> {
    let isOvertaken = false;
    const nameOf = (key: string, text: unknown) => `${path.join('/')}/${key} ${plain(text)}`;
    for (const [key, text] of Object.entries(texts)) this.own.add(nameOf(key, text));
    // What they write after it stays, too, however long this one has to wait.
    const own = new Set(this.own);
    const row = this.rows.get(path.join('/')) ?? oneAfterAnother();
    this.rows.set(path.join('/'), row);
    const write = () =>
      this.documents.transaction(async transaction => {
        const now = (await transaction.get<Record<string, unknown>>(path)) ?? {};
        isOvertaken = Object.keys(texts).some(
          key => plain(now[key]) !== plain(read[key]) && !own.has(nameOf(key, now[key])),
        );
        if (!isOvertaken) transaction.update(path, texts);
      });
    const isStored = await this.store(() => row(write));
    if (isStored && isOvertaken) overtaken();
    return isStored && !isOvertaken;
  }

  /** Answers whether all of it is stored: what is only on its way is not. */
  async store(work: () => Promise<unknown>): Promise<boolean> {
    try {
      await work();
      return true;
    } catch (error) {
      console.warn('[studio]', error);
      if (error instanceof DocumentError && error.code === 'permission-denied') {
        void this.ask.tell(WORDS.rights);
        return false;
      }
      this.firerr.error(error, this.texts.signal_blank);
      return false;
    }
  }
}

/** Nobody misses the blanks around a text. */
const plain = (text: unknown) => String(text ?? '').trim();
