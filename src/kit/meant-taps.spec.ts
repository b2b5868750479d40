/*
 * Puts a finger on one button, changes the screen, and lets the click arrive at another; what was
 * heard tells which of them the tap reached. Positions are stubbed, so a button moves only where
 * lie says so.
 */
import { TestBed } from '@angular/core/testing';
import { MeantTaps } from './meant-taps';

const moves = (button: HTMLElement) => lie(button, 50);
/**
 * Puts the other button into a modal, so that the click lands on a cover. There focusTrap alone
 * decides, however far the touched button has moved.
 */
const card = (focusTrap: boolean) => (_: HTMLElement, other: HTMLElement) => {
  const modal = Object.assign(document.createElement('ion-modal'), { focusTrap });
  document.body.append(modal);
  modal.append(other);
};

function lie(element: HTMLElement, top: number): void {
  vi.spyOn(element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, top, 100, 40));
}

it.each([
  { name: 'what has moved away from under the finger', meanwhile: moves, reached: 'touched' },
  { name: 'what a notice has come over', meanwhile: card(false), reached: 'touched' },
  { name: 'nothing below a card', meanwhile: card(true), reached: 'other' },
  {
    name: 'nothing below a card, though it has moved',
    meanwhile: (button: HTMLElement, other: HTMLElement) => {
      moves(button);
      card(true)(button, other);
    },
    reached: 'other',
  },
  { name: 'what the browser says, where nothing has changed', meanwhile: () => {}, reached: 'other' },
  {
    name: 'nothing where a disabled button has moved away',
    // The click is stopped before the button is found to be disabled, so neither of them hears it.
    meanwhile: (button: HTMLElement) => {
      moves(button);
      Object.assign(button, { disabled: true });
    },
    reached: null,
  },
  {
    name: 'nothing on a screen that is about to go',
    // A touched button without pointer events is passed over, and the click goes on as it came.
    meanwhile: (button: HTMLElement) => {
      moves(button);
      button.style.pointerEvents = 'none';
    },
    reached: 'other',
  },
])('brings a tap to $name', ({ meanwhile, reached }) => {
  TestBed.inject(MeantTaps);
  document.body.innerHTML = '<button>touched</button><button>other</button>';
  const [button, other] = document.querySelectorAll('button');
  const heard: string[] = [];
  for (const each of [button, other]) each.addEventListener('click', () => heard.push(each.textContent));
  lie(button, 0);
  const down = new MouseEvent('pointerdown', { bubbles: true });
  // A MouseEvent has neither field, and without isPrimary the touch would be ignored.
  button.dispatchEvent(Object.assign(down, { pointerType: 'touch', isPrimary: true }));
  meanwhile(button, other);
  // With a detail of 0 it would pass for a key's click and be let through.
  other.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1 }));
  expect(heard).toEqual(reached ? [reached] : []);
});
