/**
 * Whatever leads the player to another page closes the questions that stand open, as "Cancel" would: the next page could not
 * know what they are about. What only tells something stays until it is read, and what is about the player until it is
 * answered.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';

type Question = HTMLIonAlertElement | HTMLIonActionSheetElement;

const QUESTIONS = ':is(ion-alert, ion-action-sheet):not(.overlay-hidden, .stays)';

@Injectable({ providedIn: 'root' })
export class Unanswered {
  /** So many pages the player has gone on to: a question that comes late finds another one than it was asked on. */
  pages = 0;

  constructor() {
    const navigations = inject(Router).events.subscribe(event => event instanceof NavigationStart && this.close());
    inject(DestroyRef).onDestroy(() => navigations.unsubscribe());
  }

  private close(): void {
    this.pages++;
    const open = [...document.querySelectorAll<Question>(QUESTIONS)].filter(isQuestion);
    // The answer may be what leads there: then it closes the question itself.
    if (open.length) setTimeout(() => open.forEach(question => void question.dismiss(undefined, 'cancel')));
  }
}

function isQuestion({ buttons }: Question): boolean {
  return buttons.length > 1;
}
