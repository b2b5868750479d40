/** What the two cards share that lead back to an earlier conversation: a tap beside the card closes them. */
import { Directive, input } from '@angular/core';
import { MolertPage } from './molert-page';

/** Whoever has just tapped the card does not mean to leave it. */
const GUARD_MS = 700;

const nothing = () => {};

@Directive({ host: { '(click)': 'clickContent()' } })
export abstract class WayBackPage extends MolertPage {
  readonly prevConCallback = input<() => void>(nothing);

  private dismissPrevented = false;
  private guard: ReturnType<typeof setTimeout> | undefined;
  private left = false;

  protected returnToPreviousConversation(): void {
    if (this.left) return;
    this.left = true;
    try {
      this.prevConCallback()();
    } finally {
      this.close();
    }
  }

  protected clickCard(): void {
    this.preventDismiss();
  }

  protected clickContent(): void {
    setTimeout(() => {
      if (!this.dismissPrevented) this.close();
    });
  }

  private preventDismiss(): void {
    this.dismissPrevented = true;
    clearTimeout(this.guard);
    this.guard = setTimeout(() => (this.dismissPrevented = false), GUARD_MS);
  }
}
