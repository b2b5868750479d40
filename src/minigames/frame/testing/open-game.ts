/** Opens a game as a story does, on a clock that the test moves. */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '../../../platform/modal-controller';
import { vi } from 'vitest';
import { MinigamesService } from '../../../engine/minigames';
import { LocalizationService } from '../../../localization/localization';
import { MinigamePage } from '../minigame-page';

export async function openGame(
  page: Type<MinigamePage>,
  inputs: Record<string, unknown>,
  /** Games that go on with each picture need one; without it nothing is drawn. */
  brush: CanvasRenderingContext2D | null = null,
) {
  await TestBed.inject(LocalizationService).complete();
  vi.useFakeTimers();
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(brush);
  const dismiss = vi.spyOn(TestBed.inject(ModalController), 'dismiss').mockResolvedValue(true);
  const minigames = TestBed.inject(MinigamesService);
  const won = vi.spyOn(minigames, 'reportLevelComplete').mockResolvedValue();
  const lost = vi.spyOn(minigames, 'reportLevelFailed').mockResolvedValue();
  const fixture = TestBed.createComponent(page);
  const given = { asModal: true, modalId: 'm', modalMngId: 'wait', ...inputs };
  for (const [name, value] of Object.entries(given)) fixture.componentRef.setInput(name, value);
  const element: HTMLElement = fixture.nativeElement;
  const wait = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
  };
  // The first picture, and what is read before the game begins.
  await wait(20);
  await wait(500);
  return {
    element,
    wait,
    won,
    lost,
    /** With what the game's modal was closed; nothing while it is open. */
    closedWith: () => dismiss.mock.calls.map(([data]) => data),
    click: (selector: string, nth = 0) => element.querySelectorAll<HTMLElement>(selector)[nth].click(),
    text: () => element.textContent.replace(/\s+/g, ' '),
  };
}
