/** A hosted project tells its time when it is asked: once, and again after the phone has slept. */
import { SharedClock } from '../shared-clock';
import type { PublicDocuments } from './public-documents';

export class HostedClock extends SharedClock {
  private readonly open: PublicDocuments;
  private asked: Promise<void> | null = null;

  constructor(open: PublicDocuments) {
    super();
    this.open = open;
    document.addEventListener('visibilitychange', () => (this.asked = null));
  }

  override async now(): Promise<number> {
    await (this.asked ??= this.ask());
    return super.now();
  }

  private async ask(): Promise<void> {
    // An answer that breaks off is none.
    const time = await this.open.time().catch(() => undefined);
    if (time) this.hear(time);
    else this.asked = null;
  }
}
