/** How cards and toasts of the game come and go: `modals.create({ component, ...ALERT })`. */
import type { Animation, ModalOptions } from '@ionic/angular';
import { createAnimation } from '@ionic/core/components';

const FADE_MS = 180;

type Look = Pick<
  ModalOptions,
  'cssClass' | 'enterAnimation' | 'leaveAnimation' | 'showBackdrop' | 'focusTrap' | 'keyboardClose'
>;

/** A card over the whole screen. */
export const ALERT: Look = {
  cssClass: 'BLM__MOLERT --ALERT',
  enterAnimation: modal => fade(modal, 0, 1),
  leaveAnimation: modal => fade(modal, 1, 0),
};

export const TICKETS_TOAST = toast('--TICKETS');
export const MUSIC_TOAST = toast('--MUSIC');

/** A band at the top; the screen beneath stays in use. */
function toast(kind: string): Look {
  return {
    cssClass: `BLM__MOLERT --TOAST --TOP ${kind}`,
    enterAnimation: modal => {
      wrapperOf(modal).removeAttribute('aria-modal');
      // Toasts drop in by themselves.
      return fade(modal, 1, 1).duration(0);
    },
    leaveAnimation: modal => fade(modal, 1, 0),
    showBackdrop: false,
    focusTrap: false,
    keyboardClose: false,
  };
}

function fade(modal: HTMLElement, from: number, to: number): Animation {
  return createAnimation().addElement(wrapperOf(modal)).duration(FADE_MS).fromTo('opacity', from, to);
}

function wrapperOf(modal: HTMLElement): Element {
  return modal.shadowRoot!.querySelector('.modal-wrapper')!;
}

/** The framework takes the focus away for every modal; a toast gives it back at once. */
export function keepFocus(toast: HTMLIonModalElement): void {
  const focused = document.activeElement as HTMLElement | null;
  toast.addEventListener('ionModalWillPresent', () => focused?.focus({ preventScroll: true }), { once: true });
}
