/*
 * Opens the page with a stubbed modal controller and taps "Close" twice: first with no modal
 * there, then with one. It also checks that a missing list of objectives draws no rows.
 */
import { ModalController } from '../../../platform/modal-controller';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { openScreen } from '../../../testing/screen';
import { ObjectivesPage } from './objectives-page';

it('closes the modal on top, and stays where there is none', async () => {
  const modal = { dismiss: vi.fn() };
  // Answers in this order: no modal for the first tap, one for the second.
  const getTop = vi.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce(modal);
  TestBed.configureTestingModule({ providers: [{ provide: ModalController, useValue: { getTop } }] });
  const screen = await openScreen(ObjectivesPage, { objectives: undefined });
  expect(screen.all('li')).toEqual([]);
  await screen.tap('Close');
  expect(modal.dismiss).not.toHaveBeenCalled();
  await screen.tap('Close');
  expect(modal.dismiss).toHaveBeenCalledExactlyOnceWith();
});
