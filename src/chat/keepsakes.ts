/** What players keep of a chat by holding it: a line, a face, a picture. */
import { inject, Injectable } from '@angular/core';
import { nameOf } from '../engine/message-texts';
import { VariasService } from '../shell/variables/varias';
import { USER_CONTACT } from '../engine/story-format';
import { LocalizationService } from '../localization/localization';
import { ScrapbookService } from '../profile/scrapbook/scrapbook';
import { ContactLooks } from './contacts/contact-looks';
import { PARTNER_PICTURE } from './conversation';
import { Line } from './lines';
import { shownSpeaker } from './list/rows';

@Injectable({ providedIn: 'root' })
export class Keepsakes {
  private readonly scrapbook = inject(ScrapbookService);
  private readonly looks = inject(ContactLooks);
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);

  /** `text` is what the chat shows of the line. */
  async keepMessage(line: Line, text: string): Promise<void> {
    // Trimmed first, so a line of nothing but spaces is not kept.
    const words = text.trim();
    if (!words || line.lnk) return;
    const isPlayer = isPlayersOwn(line);
    // A line that is not incoming counts as the player's even when its contact is somebody else;
    // name and picture then stay that contact's.
    const mine = isPlayer || !line.in;
    const name = isPlayer ? await this.playerName() : shownSpeaker(line)?.n;
    await this.scrapbook.keep(this.scrapbook.message(words, name, isPlayer ? null : this.pictureOf(line), mine));
  }

  async keepFace(line: Line): Promise<void> {
    // The player's own face gives null, and without a picture nothing is kept.
    const picture = isPlayersOwn(line) ? null : this.pictureOf(line);
    if (picture) await this.scrapbook.keep(this.scrapbook.face(picture, shownSpeaker(line)?.n));
  }

  async keepChatImage({ imgId }: Pick<Line, 'imgId'>): Promise<void> {
    if (imgId) await this.scrapbook.keep(this.scrapbook.photo(imgId));
  }

  private async playerName(): Promise<string> {
    // Awaited before the texts are read, because `scrapbook_me` is the fallback when the variable
    // yields no name.
    await this.localization.complete();
    return nameOf(await this.varias.getVariable('usr_name')) ?? this.localization.texts.scrapbook_me;
  }

  /** A file among the portraits. The partner's picture is none. */
  private pictureOf({ c, frw, frwc }: Line): string | null {
    // A redirected line shows its first sender, so the picture follows `frwc` and not `c`. Without
    // an id there is none.
    if (frw) return frwc?.i ? `${frwc.i}.jpg` : null;
    const file = c && this.looks.portraitOf(c);
    // A picture held as a `data:` address is no file either, and a line without a contact has
    // none; both give null.
    return file && file !== PARTNER_PICTURE && !file.startsWith('data:') ? file : null;
  }
}

function isPlayersOwn({ c }: Line): boolean {
  // A line without a contact counts as the player's.
  return !c || c.i === USER_CONTACT;
}
