/*
 * Renders SkipSheet with chosen inputs, collects its outputs as words, and checks what is drawn,
 * what is reported and where the focus sits. The focus tests depend on the order of their steps,
 * because the sheet notes the focused element when it is constructed and looks for its page when
 * its render effect runs.
 */
import { TestBed } from '@angular/core/testing';
import { MinigameView } from './minigame-view';
import { SkipSheet } from './skip-sheet';

/** Four games, of which the first is won. */
const GATE: MinigameView = {
  mngId: 'pause',
  gate: true,
  levels: [],
  total: 4,
  done: 1,
  next: { id: 'b', ty: 'frequency' },
  levelViews: (['cleared', 'next', 'future', 'future'] as const).map((state, index) => ({
    ty: 'frequency',
    id: 'abcd'[index],
    skin: 'frequency',
    state,
    cut: '',
    nodeX: 116,
    nodeY: 116,
  })),
  nextCut: '',
  nextSkin: 'frequency',
  remainingLabel: '90:00',
  remainingFraction: 0.75,
  ring: { dash: '471.2 629', rotate: 0 },
  gateInfo: { free: true, canPlay: true, reputation: 6 },
};

/**
 * Without an argument `minigame` stays undefined, as it is once the line has been delivered. `all`
 * queries anew at each call, so it also finds elements drawn later.
 */
async function openSheet(minigame?: MinigameView) {
  const fixture = TestBed.createComponent(SkipSheet);
  const { componentInstance: sheet, componentRef, nativeElement } = fixture;
  const heard: string[] = [];
  sheet.levelTapped.subscribe(({ id }) => heard.push(`level ${id}`));
  sheet.stageTapped.subscribe(() => heard.push('stage'));
  sheet.skipTapped.subscribe(() => heard.push('skip'));
  sheet.dismissed.subscribe(() => heard.push('dismiss'));
  for (const [name, value] of Object.entries({ minigame, stageSkin: 'frequency', stageName: 'Frequency' })) {
    componentRef.setInput(name, value);
  }
  componentRef.setInput('countdown', '125:07');
  await fixture.whenStable();
  const all = (selector: string) => [...(nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector)];
  return { fixture, heard, all };
}

it('shows a gate and reports what is tapped', async () => {
  const { heard, all } = await openSheet(GATE);
  expect(all('.node').map(node => [node.classList[1], node.tagName, !!node.querySelector('app-emblem path')])).toEqual([
    ['cleared', 'SPAN', false],
    ['next', 'BUTTON', true],
    ['future', 'SPAN', true],
    ['future', 'SPAN', true],
  ]);
  expect(all('.rest')[0].getAttribute('stroke-dasharray')).toBe('471.2 629');
  expect(all('.stage')[0].textContent.replace(/\s+/g, ' ').trim()).toBe('+6 FrequencyPlay to continue');
  expect(all('h2')).toEqual([]);
  for (const target of all('.node, .stage, .skip, .wait, .scrim')) target.click();
  // Of the four nodes only the button of level b reports. The wait button and the scrim both
  // dismiss, hence two of them; sorting keeps the order of the elements out of the check.
  expect(heard.sort()).toEqual(['dismiss', 'dismiss', 'level b', 'skip', 'stage']);
});

it('tells when the next line comes once the gate has gone', async () => {
  const { all } = await openSheet();
  expect(all('h2, .countdown, button').map(({ textContent }) => textContent.trim())).toEqual([
    'Next message',
    '125:07',
    "I'll wait",
  ]);
});

it('holds the keyboard while it is open, and gives it back', async () => {
  const before = document.body.appendChild(document.createElement('button'));
  // Must have the focus before the sheet is created, or there is nothing to give it back to.
  before.focus();
  const { fixture, heard, all } = await openSheet(GATE);
  document.body.append(fixture.nativeElement);
  const [sheet] = all('.sheet');
  const buttons = all('button');
  const press = (key: string, shiftKey = false) =>
    document.activeElement!.dispatchEvent(
      new KeyboardEvent('keydown', { key, shiftKey, bubbles: true, cancelable: true }),
    );

  sheet.focus();
  // A dispatched Tab moves no focus by itself, so what moves here is the work of `keepInside`:
  // backwards from the sheet itself to the last button, then forwards from there to the first.
  press('Tab', true);
  expect(document.activeElement).toBe(buttons.at(-1));
  press('Tab');
  expect(document.activeElement).toBe(buttons[0]);
  press('Escape');
  expect(heard).toEqual(['dismiss']);

  // The focused button goes with the gate and the focus falls to the body; the effect reads
  // `minigame`, runs again and takes it back to the sheet.
  fixture.componentRef.setInput('minigame', undefined);
  await fixture.whenStable();
  expect(document.activeElement).toBe(sheet);
  fixture.destroy();
  expect(document.activeElement).toBe(before);
  before.remove();
});

it('leaves the keyboard in the chat when what had it before has gone', async () => {
  const page = document.body.appendChild(document.createElement('div'));
  page.className = 'ion-page';
  page.innerHTML = '<div role="log" tabindex="0"></div><button></button>';
  const [log, before] = page.children as unknown as HTMLElement[];
  before.focus();
  const { fixture, all } = await openSheet(GATE);
  page.append(fixture.nativeElement);
  // The effect first ran outside the page and found none. This change makes it run again, now that
  // `closest` can find `.ion-page`.
  fixture.componentRef.setInput('minigame', undefined);
  await fixture.whenStable();
  all('.sheet')[0].focus();
  // Has to go before the sheet does: on destroy a disconnected element is passed over, and the log
  // of the page gets the focus instead.
  before.remove();
  fixture.destroy();
  expect(document.activeElement).toBe(log);
  page.remove();
});
