/**
 * Opens a screen in a test, as the router does, and uses it as a player does:
 *
 *     const screen = await openScreen(AccountPage);
 *     await screen.enter('Email', 'ada@example.org');
 *     await screen.tap('Sign In');
 *     expect(screen.text()).toContain('Please enter a password.');
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ViewDidEnter, ViewDidLeave, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { vi } from 'vitest';
import { LocalizationService } from '../localization/localization';
import { quiet } from './quiet';

type Hooks = Partial<ViewWillEnter & ViewDidEnter & ViewWillLeave & ViewDidLeave>;

export type OpenScreen<T> = Awaited<ReturnType<typeof openScreen<T>>>;

export async function openScreen<T>(page: Type<T>, inputs: Record<string, unknown> = {}) {
  await TestBed.inject(LocalizationService).complete();
  const fixture = TestBed.createComponent(page);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const element: HTMLElement = fixture.nativeElement;

  /** With pretended time, a screen is drawn only when that moves on. */
  const drawn = async () => {
    let isDrawn = false;
    const stable = fixture.whenStable().then(() => (isDrawn = true));
    if (vi.isFakeTimers()) await vi.advanceTimersByTimeAsync(0);
    while (vi.isFakeTimers() && !isDrawn) await vi.advanceTimersByTimeAsync(1);
    await stable;
  };
  /** Until nothing is on its way any more, neither code nor answers of the backend. */
  const settle = async () => {
    if (vi.isFakeTimers()) await vi.advanceTimersByTimeAsync(1);
    let said: number;
    do {
      said = await quiet();
      await vi.dynamicImportSettled();
      await drawn();
    } while ((await quiet()) !== said);
  };
  const all = <E extends HTMLElement>(selector: string) => [...element.querySelectorAll<E>(selector)];
  const named = (selector: string, name: string) => {
    const found = all(selector).find(candidate => namesOf(candidate).includes(name));
    if (!found) throw new Error(`There is no "${name}" among: ${all(selector).flatMap(namesOf).join(', ')}`);
    return found;
  };

  await settle();
  const hooks = fixture.componentInstance as Hooks;
  hooks.ionViewWillEnter?.();
  hooks.ionViewDidEnter?.();
  await settle();

  return {
    element,
    page: fixture.componentInstance,
    settle,
    all,
    text: () => textOf(element),
    /** Taps the button that is called so. */
    async tap(name: string): Promise<void> {
      named('button, a, label, [role=button]', name).click();
      await settle();
    },
    async enter(name: string, text: string): Promise<void> {
      const field = named('input, textarea', name) as HTMLInputElement;
      field.value = text;
      field.dispatchEvent(new Event('input', { bubbles: true }));
      await settle();
    },
    /** Goes on to another screen. */
    async leave(): Promise<void> {
      hooks.ionViewWillLeave?.();
      hooks.ionViewDidLeave?.();
      fixture.destroy();
      await vi.dynamicImportSettled();
    },
  };
}

function textOf(element: Element): string {
  return (element.textContent ?? '').replace(/\s+/g, ' ').trim();
}

function namesOf(element: Element): string[] {
  const [label, placeholder] = ['aria-label', 'placeholder'].map(name => element.getAttribute(name));
  return [label, placeholder, textOf(element)].filter(name => !!name) as string[];
}
