/*
 * Checks the path from a tap on a language to the change itself, with the alert replaced by a
 * recorder and both navigation and the language switch stubbed. The page has to ask first, then
 * leave, then switch.
 */
import { TestBed } from '@angular/core/testing';
import type { AlertButton, AlertOptions } from '@ionic/angular';
import { AlertController } from '@ionic/angular/alert-controller';
import { expect, it, vi } from 'vitest';
import { VariasService } from '../engine/varias';
import { NavigationService } from '../shell/navigation';
import { LanguagePage } from './language-page';
import { LocalizationService } from './localization';

it('asks before it changes the language, and leaves first', async () => {
  const asked: AlertOptions[] = [];
  // Options are recorded on present, so an alert that is created but not shown does not count.
  const create = async (options: AlertOptions) => ({ present: async () => asked.push(options) });
  TestBed.configureTestingModule({ providers: [{ provide: AlertController, useValue: { create } }] });
  const localization = TestBed.inject(LocalizationService);
  const change = vi.spyOn(localization, 'setLanguage').mockResolvedValue();
  const pop = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();

  const fixture = TestBed.createComponent(LanguagePage);
  fixture.detectChanges();
  const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('li button')];
  // English is current at the start, the first of eleven rows.
  expect(rows.map(row => row.hasAttribute('aria-current'))).toEqual([true, ...Array(10).fill(false)]);
  rows[0].click();
  rows[1].click();
  // The alert opens asynchronously, hence the wait. A single message also shows that tapping the
  // current language asks nothing.
  await vi.waitFor(() => expect(asked.map(({ message }) => message)).toEqual(['English => Deutsch']));
  expect(change).not.toHaveBeenCalled();

  // The second button confirms; the first is skipped.
  const [, goOn] = asked[0].buttons as AlertButton[];
  goOn.handler!(undefined);
  expect(change).toHaveBeenCalledExactlyOnceWith('DE', true);
  expect(pop).toHaveBeenCalledBefore(change);
  // The stubbed setLanguage can't have stored this value, so confirming must set it separately.
  expect(await TestBed.inject(VariasService).getVariable('stt_lang')).toBe('DE');
});
