/*
 * Plays the opening and closing of a card with hand-made events, in the order KeptFocus relies on:
 * blur, will present, did dismiss.
 */
import { TestBed } from '@angular/core/testing';
import { KeptFocus } from './kept-focus';

it('gives the focus back once a card has closed, and does not scroll there', async () => {
  TestBed.inject(KeptFocus);
  const answer = document.body.appendChild(document.createElement('button'));
  const field = document.body.appendChild(document.createElement('input'));
  const focus = vi.spyOn(answer, 'focus');
  const play = async (closes: (card: HTMLElement) => void) => {
    answer.focus();
    const card = document.body.appendChild(document.createElement('ion-modal'));
    const tell = (event: string) => card.dispatchEvent(new CustomEvent(event, { bubbles: true }));
    // As the framework does.
    answer.blur();
    tell('ionModalWillPresent');
    // By now the service has forgotten what lost the focus, so it must have noted the button when
    // the card announced itself.
    await Promise.resolve();
    card.appendChild(document.createElement('button')).focus();
    closes(card);
    tell('ionModalDidDismiss');
    card.remove();
  };
  await play(() => {});
  expect(document.activeElement).toBe(answer);
  expect(focus).toHaveBeenLastCalledWith({ preventScroll: true });
  // Focus that has already moved outside the card stays there.
  await play(() => field.focus());
  expect(document.activeElement).toBe(field);
  document.body.replaceChildren();
});
