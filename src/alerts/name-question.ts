/** Asks the player for their name. */
import type { AlertOptions } from '@ionic/angular';
import { Texts } from '../localization/english';

/**
 * Cancel closes the alert without calling answered. OK passes the trimmed name, which can be
 * empty. The void drops the result, because a handler that returns false would keep the alert
 * open.
 */
export function nameQuestion(texts: Texts, answered: (name: string) => unknown): AlertOptions {
  return {
    subHeader: texts.settings_profile_yourName,
    inputs: [{ name: 'name', type: 'text', placeholder: texts.settings_profile_name }],
    buttons: [
      { text: texts.cancel, role: 'cancel' },
      { text: texts.ok, handler: ({ name }: { name: string }) => void answered(name.trim()) },
    ],
  };
}
