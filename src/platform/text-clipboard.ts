/** The phone's clipboard. There is none over plain http, and the player may refuse it. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class TextClipboard {
  /** Null when it cannot be read. */
  async read(): Promise<string | null> {
    return navigator.clipboard?.readText().catch(() => null) ?? null;
  }

  /** Answers whether it was written. */
  async write(text: string): Promise<boolean> {
    return (
      navigator.clipboard?.writeText(text).then(
        () => true,
        () => false,
      ) ?? false
    );
  }
}
