/** What notifications say of a message: its text as this player reads it, or what was sent in its place. */
import { inject, Injectable } from '@angular/core';
import { isTold, MediaKind, rowsOfMedia } from './message-kinds';
import { GenderedText, LOG_CONTACT, Message, USER_CONTACT } from './story-format';
import { VariasService } from '../shell/variables/varias';
import { TextKey } from '../localization/english';
import { LocalizationService } from '../localization/localization';

export type Gender = 'female' | 'male' | 'third' | 'unknown';

const VARIANTS = { female: 't_f', male: 't_m', third: 't_t', unknown: 't' } satisfies Record<
  Gender,
  keyof GenderedText
>;
/** Until the player has given a name, the variable may hold one of these. */
const NO_NAMES = ['', 'ask', 'force', 'none'];
export const NO_TEXT = '...';

export function genderedText(message: GenderedText, gender: Gender): string {
  return message[VARIANTS[gender]] || message.t || '';
}

/** Of the value of `usr_gender`. */
export function genderOf(value: unknown): Gender {
  return value === 'female' || value === 'male' || value === 'third' ? value : 'unknown';
}

/** Of the value of `usr_name`; null until the player has given a name. */
export function nameOf(value: unknown): string | null {
  const name = String(value ?? '');
  return NO_NAMES.includes(name) ? null : name;
}

/** Whoever keeps their name to themselves is spoken to without one: "Hello, [username]!" is "Hello!". */
export function withPlayerName(text: string, name: unknown): string {
  if (!text.includes('[username]')) return text;
  const known = nameOf(name);
  if (known) return text.replaceAll('[username]', () => known);
  const nameless = text
    .replace(/\[username\](さん|님)/g, '[username]')
    .replace(/[,、]\s*\[username\](?=\s*([,.!?…。！？]|$))/g, '')
    .replace(/(^|[.!?…·]\s+|[。！？]\s*)\[username\]\s*[.!?…。！？]+\s*/g, '$1')
    .replace(/\[username\]\s*,\s*/g, '')
    .replace(/\s*\[username\]/g, '')
    .replace(/ {2,}/g, ' ')
    .trim();
  return nameless || NO_TEXT;
}

/** By somebody, and not by the player, the narrator or the clock. */
export function isSpoken(message: Partial<Message>): boolean {
  const { in: isIncoming, d, crd, c } = message;
  return !!isIncoming && !d && !isTold(message) && !crd && c?.i !== LOG_CONTACT && c?.i !== USER_CONTACT;
}

/** Clips and cards are told by their own words. */
const SENT: Readonly<Record<MediaKind, TextKey | null>> = {
  picture: 'notification_sentImage',
  film: 'notification_sentVideo',
  voice: 'notification_sentAudio',
  song: 'notification_sentSong',
  link: 'notification_sentLink',
  clip: null,
  card: null,
};

/** The text that stands for a picture, a film, a song and the like. */
export function mediaText(message: Partial<Message>): TextKey | null {
  return rowsOfMedia(SENT, message).at(0) ?? null;
}

@Injectable({ providedIn: 'root' })
export class MessageTexts {
  private readonly varias = inject(VariasService);
  private readonly texts = inject(LocalizationService).texts;
  gender: Gender = 'unknown';

  async getGender(): Promise<void> {
    this.gender = genderOf(await this.varias.getVariable('usr_gender'));
  }

  async written(message: Partial<Message>): Promise<string> {
    await this.getGender();
    const text = genderedText(message, this.gender);
    return message.usn ? withPlayerName(text, await this.varias.getVariable('usr_name')) : text;
  }

  /** "Ana sent a photo"; null for a message that is only text. */
  sent(message: Partial<Message>, sender: string): string | null {
    const key = mediaText(message);
    return key && this.texts[key].replace('[name]', () => sender);
  }
}
