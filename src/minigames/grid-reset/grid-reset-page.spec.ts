import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { vi } from 'vitest';
import { MinigamesService } from '../../engine/minigames';
import { KeyValueStore } from '../../platform/key-value-store';
import { GridResetGamePage } from './grid-reset-page';

async function open(inputs: Record<string, unknown> = {}, knowsRules = true) {
  vi.useFakeTimers();
  if (knowsRules) await TestBed.inject(KeyValueStore).set('gridreset_tutorial_seen', true);
  const dismiss = vi.spyOn(TestBed.inject(ModalController), 'dismiss').mockResolvedValue(true);
  const fixture = TestBed.createComponent(GridResetGamePage);
  const given = { asModal: true, modalId: 'm', modalMngId: 'wait', modalLevelId: 'reset_easy', ...inputs };
  for (const [name, value] of Object.entries(given)) fixture.componentRef.setInput(name, value);
  const element: HTMLElement = fixture.nativeElement;
  const wait = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
  };
  const tap = async (...cells: number[]) => {
    for (const cell of cells) {
      element.querySelectorAll<HTMLElement>('.cell')[cell].click();
      TestBed.tick();
    }
  };
  await wait(16);
  await wait(400);
  return { element, wait, tap, dismiss, text: () => element.textContent.replace(/\s+/g, ' ') };
}

it('is won by the last light, reports it and closes in its time', async () => {
  const report = vi.spyOn(TestBed.inject(MinigamesService), 'reportLevelComplete').mockResolvedValue();
  const game = await open();
  await game.tap(2, 8, 15);
  expect(report).toHaveBeenCalledWith('wait', 'reset_easy');
  // From the corner to the farthest cell.
  await game.wait(700 + 6 * 55);
  expect(game.text()).toContain('3 moves · Par 3');
  await game.wait(2_299);
  expect(game.dismiss).not.toHaveBeenCalled();
  await game.wait(1);
  expect(game.dismiss).toHaveBeenCalledExactlyOnceWith({ outcome: 'won' }, undefined, 'm');
});

it('is lost with the last move, and takes no tap after it', async () => {
  const report = vi.spyOn(TestBed.inject(MinigamesService), 'reportLevelFailed').mockResolvedValue();
  const game = await open({ modalLevelId: 'reset_easy_taps1_moves1', debugPauseMode: true });
  const lit = game.element.querySelectorAll('.on').length;
  await game.tap(lit === 3 ? 5 : 0);
  const left = game.element.querySelectorAll('.on').length;
  await game.tap(1);
  await game.wait(10_000);
  expect(game.element.querySelectorAll('.on')).toHaveLength(left);
  expect(game.text()).toContain('Trace detected');
  // Only tried: nothing counts, and the player decides what comes next.
  expect([report.mock.calls, game.dismiss.mock.calls]).toEqual([[], []]);
});

it('teaches newcomers, and then begins with the whole level', async () => {
  const game = await open({}, false);
  await game.tap(0);
  await game.wait(650);
  expect(game.text()).toContain('That switched its neighbours too.');
  await game.tap(4);
  await game.wait(900);
  await game.tap(0, 8);
  await game.wait(900);
  game.element.querySelector<HTMLElement>('.card .key')!.click();
  await game.wait(0);
  expect(game.element.querySelectorAll('.cell')).toHaveLength(16);
  expect(await TestBed.inject(KeyValueStore).get('gridreset_tutorial_seen')).toBe(true);
});
