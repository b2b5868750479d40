/**
 * Says something to the player, or asks them something and answers what they said:
 *
 *     if (await this.ask.confirm({ message: texts.comment_delete, yes: texts.delete, danger: true })) …
 *
 * Questions go with the page that they lie over.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import type { AlertInput } from '@ionic/angular';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';
import { iconFile } from './icon-names';

export interface Words {
  header?: string;
  subHeader?: string;
  message?: string;
  /** Who asks, where that can go while the page stays, or before it asks: then the question goes unanswered. */
  asker?: DestroyRef;
  /** Goes by itself then. */
  closesAfterMs?: number;
}

interface Button<Answer> {
  text: string;
  role?: 'cancel' | 'destructive';
  /** Is given what the player has typed. */
  answer?: (entered: Record<string, string>) => Answer | null;
}

export interface Entry<Key extends string> {
  key: Key;
  text: string;
  icon?: string;
  danger?: boolean;
}

export interface Field {
  placeholder: string;
  type: 'text' | 'email' | 'password';
  value?: string;
  /** What a password manager may fill in: "username", "current-password", "new-password". */
  autocomplete?: string;
}

@Injectable({ providedIn: 'root' })
export class Ask {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;

  /** Completes when the player has read it. */
  async tell(words: Words): Promise<void> {
    await this.open(words, [{ text: this.texts.ok }]);
  }

  /** `yes` and `no` are the words on the buttons; `danger` warns of what cannot be undone. */
  async confirm({
    yes,
    no = this.texts.cancel,
    danger = false,
    ...words
  }: Words & { yes: string; no?: string; danger?: boolean }): Promise<boolean> {
    const agree = { text: yes, role: danger ? ('destructive' as const) : undefined, answer: () => true };
    return !!(await this.open(words, [{ text: no, role: 'cancel' }, agree]));
  }

  /**
   * One of several buttons: `choose({ message }, { cancel: texts.cancel, chat: texts.openChat })`. Answers its key, or
   * null for "cancel" and for a tap beside the question.
   */
  async choose<Key extends string>(words: Words, choices: Record<Key, string>): Promise<Exclude<Key, 'cancel'> | null> {
    const buttons = (Object.keys(choices) as Key[]).map(key => ({
      text: choices[key],
      role: key === 'cancel' ? ('cancel' as const) : undefined,
      answer: () => (key === 'cancel' ? null : (key as Exclude<Key, 'cancel'>)),
    }));
    return this.open(words, buttons);
  }

  /** One of a longer list, in a sheet that rises from the lower edge. */
  async pick<Key extends string>(
    { asker, ...words }: Omit<Words, 'message'>,
    entries: readonly Entry<Key>[],
  ): Promise<Key | null> {
    const { promise, resolve: answered } = Promise.withResolvers<Key | null>();
    const sheet = await this.overlays.createActionSheet({
      ...words,
      buttons: [
        ...entries.map(({ key, text, icon, danger }) => ({
          text,
          icon: icon && iconFile(icon),
          role: danger ? 'destructive' : undefined,
          handler: () => answered(key),
        })),
        { text: this.texts.cancel, role: 'cancel' },
      ],
    });
    if (asker?.destroyed) {
      sheet.remove();
      return null;
    }
    const forget = asker?.onDestroy(() => void sheet.dismiss());
    void sheet.onDidDismiss().then(() => {
      forget?.();
      answered(null);
    });
    await sheet.present();
    return promise;
  }

  /** Answers what the player has typed, or null if they would not. */
  askText({
    value = '',
    placeholder = '',
    type = 'text',
    ok = this.texts.ok,
    most,
    ...words
  }: Words & {
    value?: string;
    placeholder?: string;
    type?: 'text' | 'number';
    ok?: string;
    /** So many letters fit into the field. */
    most?: number;
  }): Promise<string | null> {
    const attributes = {
      'aria-label': words.subHeader ?? words.header ?? words.message,
      maxlength: most,
      onKeyDown: confirmByEnter,
    };
    return this.open(
      words,
      [
        { text: this.texts.cancel, role: 'cancel' },
        { text: ok, answer: ({ text }) => text.trim() },
      ],
      [{ name: 'text', type, value, placeholder, attributes }],
    );
  }

  /** Several fields in one question. Answers what stands in each, or null if the player would not. */
  askFields<Name extends string>(
    { ok = this.texts.ok, ...words }: Words & { ok?: string },
    fields: Record<Name, Field>,
  ): Promise<Record<Name, string> | null> {
    const inputs = Object.entries<Field>(fields).map(([name, { autocomplete = 'off', ...field }]): AlertInput => {
      const attributes = { 'aria-label': field.placeholder, autocomplete, onKeyDown: confirmByEnter };
      return { name, ...field, attributes };
    });
    const answer = (entered: Record<string, string>) => entered as Record<Name, string>;
    return this.open(
      words,
      [
        { text: this.texts.cancel, role: 'cancel' },
        { text: ok, answer },
      ],
      inputs,
    );
  }

  private async open<Answer>(
    { asker, closesAfterMs, ...words }: Words,
    buttons: readonly Button<Answer>[],
    inputs: AlertInput[] = [],
  ): Promise<Answer | null> {
    const { promise, resolve: answered } = Promise.withResolvers<Answer | null>();
    const alert = await this.overlays.createAlert({
      ...words,
      inputs,
      buttons: buttons.map(({ answer, ...button }) => ({
        ...button,
        handler: entered => answered(answer?.(entered) ?? null),
      })),
    });
    if (asker?.destroyed) {
      alert.remove();
      return null;
    }
    const forget = asker?.onDestroy(() => void alert.dismiss());
    void alert.onDidDismiss().then(() => {
      forget?.();
      answered(null);
    });
    await alert.present();
    if (closesAfterMs) setTimeout(() => void alert.dismiss(), closesAfterMs);
    // The framework gives the focus to the card.
    const field = inputs.length ? alert.querySelector('input') : null;
    field?.focus();
    field?.select();
    return promise;
  }
}

function confirmByEnter(event: KeyboardEvent): void {
  if (event.key !== 'Enter' || event.isComposing) return;
  (event.target as Element).closest('ion-alert')!.querySelector<HTMLElement>('.alert-button:last-child')!.click();
}
