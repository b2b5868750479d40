/*
 * Runs the real `Sheets` service against small modals that are plain elements in the document.
 * Each test opens sheets by label, lets them or the page below send `ionViewWillLeave`, and
 * compares what is still open with what each call to `open` answered. The service listens on the
 * document, so the elements must be attached while they send that event.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '../platform/modal-controller';
import { vi } from 'vitest';
import { MissingCode } from '../shell/missing-code';
import { Sheets } from './open-sheet';

@Component({ template: '' })
class Page {}
const page = async () => Page;

/** The framework's modals, as far as they open and close. */
function sheets() {
  // Filled by `present` and not by `create`, so a label in here means that the sheet got as far as
  // being shown. A Map keeps the order of insertion, which lets `names` tell the lowest sheet
  // first.
  const open = new Map<string, HTMLElement & { dismiss(data?: unknown): void }>();
  const create = async ({ htmlAttributes }: ModalOptions) => {
    const label: string = htmlAttributes!['aria-label'];
    const closed = Promise.withResolvers<{ data: unknown }>();
    const modal = Object.assign(document.createElement('ion-modal'), {
      present: async () => void open.set(label, modal as never),
      onDidDismiss: () => closed.promise,
      dismiss: (data?: unknown) => {
        // Sent before the modal is removed: from a detached element the event would not reach the
        // document, and sheets lying over this one would stay open.
        modal.querySelector('main')!.dispatchEvent(new Event('ionViewWillLeave'));
        modal.remove();
        open.delete(label);
        closed.resolve({ data });
      },
    });
    modal.append(document.createElement('main'));
    document.body.append(modal);
    return modal;
  };
  TestBed.configureTestingModule({ providers: [{ provide: ModalController, useValue: { create } }] });
  const service = TestBed.inject(Sheets);
  // An async function that returns a promise waits for it, so this settles only when the sheet
  // closes, not when it appears. A test that needs the sheet open has to wait for its name.
  const show = async (label: string) => {
    const answer = service.open<string>(page, { label });
    await vi.waitFor(() => expect([...open.keys()]).toContain(label));
    return answer;
  };
  return { open, service, show, names: () => [...open.keys()] };
}

it('answers what the sheet closes with, and opens one for two taps', async () => {
  const { open, service } = sheets();
  // The service notes the label before its first await, so the second call already finds it and
  // answers undefined.
  const answers = [service.open(page, { label: 'Heroes' }), service.open(page, { label: 'Heroes' })];
  expect(await answers[1]).toBeUndefined();
  await vi.waitFor(() => expect(open.size).toBe(1));
  open.get('Heroes')!.dismiss('owl');
  expect(await answers[0]).toBe('owl');
});

it('closes with the page or the sheet that it lies over', async () => {
  const { names, open, service, show } = sheets();
  const below = document.body.appendChild(document.createElement('main'));
  // A modal that the service did not open. Leaving a page inside it must close nothing, hence
  // still three.
  const card = document.body.appendChild(document.createElement('ion-modal'));
  const leave = (element: Element) => element.dispatchEvent(new Event('ionViewWillLeave'));
  const answers = ['Profile', 'Heroes', 'Themes'].map(async label => [label, await show(label)]);
  await vi.waitFor(() => expect(names()).toEqual(['Profile', 'Heroes', 'Themes']));
  leave(card.appendChild(document.createElement('main')));
  expect(open.size).toBe(3);
  // Heroes is at place 1, so the service closes what starts at place 2, Themes, and Profile stays.
  open.get('Heroes')!.dismiss('owl');
  expect(names()).toEqual(['Profile']);
  // Its modal is not created yet when the page below leaves. The service can only mark the sheet
  // as left, and drops the modal once it arrives, without presenting it.
  const late = service.open(page, { label: 'Photo' });
  leave(below);
  expect(await late).toBeUndefined();
  expect(names()).toEqual([]);
  expect(await Promise.all(answers)).toEqual([
    ['Profile', undefined],
    ['Heroes', 'owl'],
    ['Themes', undefined],
  ]);
});

it('tells when the code for it does not come, and hides no other fault', async () => {
  const { service } = sheets();
  const recover = vi.spyOn(TestBed.inject(MissingCode), 'recover').mockResolvedValue();
  const failing = (error: Error) => service.open(() => Promise.reject(error), { label: 'Heroes' });
  expect(await failing(new TypeError('Failed to fetch dynamically imported module'))).toBeUndefined();
  expect(recover).toHaveBeenCalledOnce();
  // The same label can be opened again because the failure before took its entry out. A leftover
  // entry would answer undefined here instead of rejecting.
  await expect(failing(new Error('A fault of ours'))).rejects.toThrow('ours');
});
