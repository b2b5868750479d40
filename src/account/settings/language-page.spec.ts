/*
 * Runs the language page with its real services, while spies stand in for the question, the change
 * of language and the way back. The question is answered with no at first and with yes later, so
 * one page goes through both outcomes.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { VariasService } from '../../shell/variables/varias';
import { Ask } from '../../kit/ask';
import { NavigationService } from '../../shell/navigation';
import { LanguagePage } from './language-page';
import { LocalizationService } from '../../localization/localization';

it('asks once before it changes the language, and leaves first', async () => {
  const confirm = vi.spyOn(TestBed.inject(Ask), 'confirm').mockResolvedValue(false);
  const localization = TestBed.inject(LocalizationService);
  const change = vi.spyOn(localization, 'setLanguage').mockResolvedValue();
  const pop = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();

  const fixture = TestBed.createComponent(LanguagePage);
  fixture.detectChanges();
  const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('li button')];
  expect(rows.map(row => row.hasAttribute('aria-current'))).toEqual([true, ...Array(10).fill(false)]);
  const tap = (row: HTMLElement, times: number) => {
    // Both clicks happen before any answer can arrive, which is how a double tap reaches the page.
    for (let time = 0; time < times; time++) row.click();
    return new Promise(resolve => setTimeout(resolve));
  };
  await tap(rows[0], 1);
  // The row in use asks nothing and the double tap asks once, so one call is left.
  await tap(rows[1], 2);
  expect(confirm.mock.calls).toEqual([[{ message: 'English => Deutsch', yes: 'Continue' }]]);
  expect(change).not.toHaveBeenCalled();

  confirm.mockResolvedValue(true);
  await tap(rows[1], 1);
  await vi.waitFor(() => expect(change).toHaveBeenCalledExactlyOnceWith('DE', true));
  // The way back has to start before the texts change under the page.
  expect(pop).toHaveBeenCalledBefore(change);
  expect(await TestBed.inject(VariasService).getVariable('stt_lang')).toBe('DE');
});
