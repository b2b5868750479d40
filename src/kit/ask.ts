/**
 * Says something to the player, or asks them something and answers what they said:
 *
 *     if (await this.ask.confirm({ message: texts.comment_delete, yes: texts.delete, danger: true })) …
 *
 * Questions go with the page that they lie over. What is asked already is not asked again: to a second tap the answer is that
 * of "Cancel".
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import type { AlertInput } from '@ionic/angular';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';
import { iconFile } from './icon-names';
import { Unanswered } from './unanswered';

export interface Words {
  header?: string;
  subHeader?: string;
  message?: string;
  /** Who asks, where that can go while the page stays, or before it asks: then the question goes unanswered. */
  asker?: DestroyRef;
  /** Goes by itself then. */
  closesAfterMs?: number;
  /** It is about the player, and stays open on whatever page they come to. */
  staysOpen?: boolean;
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
  private readonly unanswered = inject(Unanswered);
  private readonly texts = inject(LocalizationService).texts;
  private readonly asked = new Set<string>();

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
  pick<Key extends string>(
    { asker, ...words }: Omit<Words, 'message'>,
    entries: readonly Entry<Key>[],
  ): Promise<Key | null> {
    return this.once<Key, HTMLIonActionSheetElement>([words, entries], { asker }, answered =>
      this.overlays.createActionSheet({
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
      }),
    );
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

  private open<Answer>(
    { asker, closesAfterMs, staysOpen, ...words }: Words,
    buttons: readonly Button<Answer>[],
    inputs: AlertInput[] = [],
  ): Promise<Answer | null> {
    const create = (answered: (answer: Answer | null) => void) =>
      this.overlays.createAlert({
        ...words,
        ...(staysOpen && { cssClass: 'blm__alert stays' }),
        inputs,
        buttons: buttons.map(({ answer, ...button }) => ({
          ...button,
          handler: entered => answered(answer?.(entered) ?? null),
        })),
      });
    // What only tells something can be read anywhere.
    const isKept = staysOpen || buttons.length === 1;
    return this.once([words, buttons, inputs], { asker, staysOpen: isKept }, create, alert => {
      if (closesAfterMs) setTimeout(() => void alert.dismiss(), closesAfterMs);
      // The framework gives the focus to the card.
      const field = inputs.length ? alert.querySelector('input') : null;
      field?.focus();
      field?.select();
    });
  }

  private async once<Answer, Overlay extends HTMLIonAlertElement | HTMLIonActionSheetElement>(
    question: readonly unknown[],
    { asker, staysOpen }: Pick<Words, 'asker' | 'staysOpen'>,
    create: (answered: (answer: Answer | null) => void) => Promise<Overlay>,
    opened?: (overlay: Overlay) => void,
  ): Promise<Answer | null> {
    const key = JSON.stringify(question);
    if (this.asked.has(key)) return null;
    this.asked.add(key);
    const page = this.unanswered.pages;
    try {
      const { promise, resolve: answered } = Promise.withResolvers<Answer | null>();
      const overlay = await create(answered);
      // Over a slow line its code may take longer than the player stays.
      if (asker?.destroyed || (!staysOpen && this.unanswered.pages !== page)) {
        overlay.remove();
        return null;
      }
      const forget = asker?.onDestroy(() => void overlay.dismiss());
      void overlay.onDidDismiss().then(() => {
        forget?.();
        answered(null);
      });
      await overlay.present();
      opened?.(overlay);
      return await promise;
    } finally {
      this.asked.delete(key);
    }
  }
}

function confirmByEnter(event: KeyboardEvent): void {
  if (event.key !== 'Enter' || event.isComposing) return;
  (event.target as Element).closest('ion-alert')!.querySelector<HTMLElement>('.alert-button:last-child')!.click();
}
