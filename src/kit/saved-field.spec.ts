/*
 * Drives a saved field through a small host and checks what it sends, what it shows and what it
 * offers beside its own text. The tests play the player with events, the co-author with writes to
 * the shared value signal, which reach the field at the next tick, and the network with the
 * answers of the save mock or a backend that can be cut. Refused texts are then followed over a
 * lost connection, a destroyed screen and a store that is read again.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { KeyValueStore } from '../platform/key-value-store';
import { TestBackend } from '../testing/backend';
import { SavedField } from './saved-field';

/**
 * Answers whether the text was stored. The field calls it with the text and the one that it
 * replaces, as in ('Rain', 'Fog').
 */
const save = vi.fn(async (_text: string) => true);
const value = signal('Fog');

@Component({
  imports: [SavedField],
  template: `<blm-saved-field label="Title" [value]="value()" [save]="save" [place]="place" />`,
})
class Host {
  readonly value = value;
  readonly save = save;
  /**
   * Joined with slashes this is stories/shore/n, the end of the key under which a kept text lies
   * in the store.
   */
  readonly place = ['stories', 'shore', 'n'];
}

beforeEach(() => {
  value.set('Fog');
  // The reset also drops answers queued for one call that a test has not used up; they would fall
  // to the next test.
  save.mockReset().mockResolvedValue(true);
});

function open() {
  const fixture: ComponentFixture<Host> = TestBed.createComponent(Host);
  TestBed.tick();
  const find = <T extends Element>(selector: string) => fixture.nativeElement.querySelector(selector) as T;
  const field = find<HTMLInputElement>('input');
  return {
    field,
    // Looked up at each call, since the button comes and goes; null means that no other text
    // stands beside the field.
    other: () => find<HTMLButtonElement>('button'),
    type(text: string) {
      field.value = text;
      // Setting the value from code fires no event, so the field would not hear of the text
      // without this.
      field.dispatchEvent(new Event('input'));
    },
    async leave() {
      field.dispatchEvent(new Event('blur'));
      await fixture.whenStable();
    },
    // Destroying the field runs the cleanup of its effect, which leaves the text without any blur.
    close: () => fixture.destroy(),
  };
}

it('keeps what is typed from co-authors and from failures, and stores it once', async () => {
  const { field, type, leave, close } = open();
  type('Rain');
  value.set('Snow');
  TestBed.tick();
  expect(field.value).toBe('Rain');
  save.mockResolvedValueOnce(false);
  await leave();
  expect(field.value).toBe('Rain');
  // A refused text goes out again when the field is left again; once it is stored, leaving sends
  // nothing.
  await leave();
  expect(save).toHaveBeenCalledTimes(2);
  value.set('Rain');
  TestBed.tick();
  await leave();
  expect(save).toHaveBeenCalledTimes(2);
  value.set('Hail');
  TestBed.tick();
  expect(field.value).toBe('Hail');
  type('Mist');
  close();
  // Hail had replaced the earlier text in the field before Mist was typed, so Hail is what Mist
  // replaces.
  expect(save).toHaveBeenLastCalledWith('Mist', 'Hail');
});

it('replaces nothing that came after its player had left, until they type again', async () => {
  const { field, other, type, leave } = open();
  save.mockResolvedValueOnce(false);
  type('Rain');
  await leave();
  value.set('Snow');
  TestBed.tick();
  // Snow came after the refused text was left, so leaving again without typing must not overwrite
  // it.
  await leave();
  expect([save.mock.calls, field.value, other().textContent]).toEqual([[['Rain', 'Fog']], 'Rain', 'Snow']);
  type('Rain!');
  await leave();
  // Typing while Snow stands below makes Snow the text that is replaced.
  expect(save).toHaveBeenLastCalledWith('Rain!', 'Snow');
});

it('shows what it has stored before the news of it come, and then what others write', async () => {
  const { field, type, leave } = open();
  type('Rain');
  await leave();
  expect(field.value).toBe('Rain');
  // Rain is the echo of the player's own text. Fog after it counts as written by someone else,
  // though it is the old value.
  for (const text of ['Rain', 'Fog']) {
    value.set(text);
    TestBed.tick();
    expect(field.value).toBe(text);
  }
});

it('sends what failed in a tunnel once more behind it, but not what is half typed', async () => {
  const backend = new TestBackend({ answersAll: true });
  TestBed.configureTestingModule({ providers: backend.providers });
  const { type, leave } = open();
  const ride = async () => {
    backend.cut();
    backend.restore();
    await backend.quiet();
  };
  // Nothing has been refused yet, so this ride must add no call to the two that are expected
  // below.
  await ride();
  save.mockResolvedValueOnce(false);
  type('Rain');
  await leave();
  await ride();
  expect(save.mock.calls).toEqual([
    ['Rain', 'Fog'],
    ['Rain', 'Fog'],
  ]);
  // The answer may come after the new connection.
  const { promise, resolve } = Promise.withResolvers<boolean>();
  save.mockReturnValueOnce(promise);
  type('Snow');
  await leave();
  await ride();
  // Still three: the text has no answer yet, so the new connection does not send it again.
  expect(save).toHaveBeenCalledTimes(3);
  // The refusal comes when the connection is already back, and still brings the fourth call.
  resolve(false);
  await vi.waitFor(() => expect(save).toHaveBeenCalledTimes(4));
  type('Hai');
  // Hai is typed but not left, so the ride must not send it.
  await ride();
  expect(save).toHaveBeenCalledTimes(4);
});

it('sends an old text that is typed again while another one is on its way', async () => {
  const { field, type, leave } = open();
  const answers = [Promise.withResolvers<boolean>(), Promise.withResolvers<boolean>()];
  for (const { promise } of answers) save.mockReturnValueOnce(promise);
  type('Fgo');
  // Not awaited, because the second text has to go out while the first has no answer.
  void leave();
  // The value is still Fog here. Comparing with it alone would hold this text back, and Fgo would
  // be what stays stored.
  type('Fog');
  void leave();
  expect(save.mock.calls.map(([text]) => text)).toEqual(['Fgo', 'Fog']);
  answers[0].resolve(true);
  await answers[0].promise;
  // The late news of the first text must not put Fgo back into the field.
  value.set('Fgo');
  TestBed.tick();
  expect(field.value).toBe('Fog');
  answers[1].resolve(true);
  await answers[1].promise;
  TestBed.tick();
  expect(field.value).toBe('Fog');
});

it('takes none of the texts that its player has left in a row for those of others', async () => {
  const { field, other, type, leave } = open();
  // No answer ever comes, so all four texts are still on their way when their echoes arrive.
  save.mockReturnValue(new Promise(() => {}));
  for (const text of ['Rain', 'Rainn', 'Rain', 'Rains']) {
    type(text);
    void leave();
  }
  // Rain was sent twice, so hearing it once must not make its second echo look like a co-author's
  // text.
  for (const text of ['Rain', 'Rainn', 'Rain', 'Rains']) {
    value.set(text);
    TestBed.tick();
    expect([field.value, other()]).toEqual(['Rains', null]);
  }
});

it('gives back with Escape what was left in the field before, and forgets it only with a tap on the other text', async () => {
  const { field, other, type, leave } = open();
  save.mockResolvedValue(false);
  type('Rain');
  await leave();
  type('Ra');
  TestBed.tick();
  // Ra was never left, so Escape goes back to Rain, the last text left here, and not to the stored
  // Fog.
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  TestBed.tick();
  expect(field.value).toBe('Rain');
  value.set('Snow');
  TestBed.tick();
  expect([field.value, other().textContent]).toEqual(['Rain', 'Snow']);
  // Also where the co-author takes it back.
  value.set('Fog');
  TestBed.tick();
  expect([field.value, other().textContent]).toEqual(['Rain', 'Fog']);
  other().click();
  TestBed.tick();
  expect([field.value, other()]).toEqual(['Fog', null]);
});

it('stores an emptied text, and takes blanks at its ends for no difference', async () => {
  const { field, other, type, leave } = open();
  type('');
  await leave();
  expect(save).toHaveBeenLastCalledWith('', 'Fog');
  value.set('');
  TestBed.tick();
  expect([field.value, other()]).toEqual(['', null]);
  save.mockResolvedValueOnce(false);
  type('Rain ');
  await leave();
  value.set('Rain');
  TestBed.tick();
  // The blank makes no difference worth a button, yet the field keeps it as typed.
  expect([field.value, other()]).toEqual(['Rain ', null]);
});

it('goes on with its text behind a tunnel, also when its screen has gone', async () => {
  const backend = new TestBackend({ answersAll: true });
  TestBed.configureTestingModule({ providers: backend.providers });
  const { type, close } = open();
  save.mockResolvedValueOnce(false);
  type('Rain');
  // Closing leaves the field and so makes the first call, which is refused. The second one has to
  // come without any component.
  close();
  backend.cut();
  backend.restore();
  await vi.waitFor(() => expect(save).toHaveBeenCalledTimes(2));
  expect(save).toHaveBeenLastCalledWith('Rain', 'Fog');
});

describe('what an app was closed on', () => {
  const keys = () => TestBed.inject(KeyValueStore).keys();
  const typeAndClose = async (text: string) => {
    save.mockResolvedValueOnce(false);
    const { type, leave, close } = open();
    type(text);
    await leave();
    // Closing sends the refused text once more, so it needs a refusal of its own to remain kept.
    save.mockResolvedValueOnce(false);
    close();
    // Forgets the calls made so far, so that the tests count only what follows the reopening.
    save.mockClear();
  };

  it('is sent once its field is open again, and kept until it has arrived', async () => {
    const backend = new TestBackend({ answersAll: true });
    TestBed.configureTestingModule({ providers: backend.providers });
    const { auth, documents } = backend.player;
    const { uid } = await auth.signInAnonymously();
    await typeAndClose('Rain');
    backend.answersAfterMs = 200;
    save.mockImplementation(async n => {
      // Not awaited: save answers true before the backend has the text, and the kept key has to
      // outlast that answer.
      void documents.merge(['sync', uid, 'vars', 'n'], { n });
      value.set(n);
      return true;
    });
    const { field } = open();
    await vi.waitFor(() => expect(save.mock.calls).toEqual([['Rain', 'Fog']]));
    expect(field.value).toBe('Rain');
    expect(await keys()).toHaveLength(1);
    await vi.waitFor(async () => expect(await keys()).toEqual([]));
  });

  // Rain was typed over Fog. Where Fog still stands, Rain is sent; where Snow stands, both are
  // shown and nothing is sent; where Rain itself stands, nothing is left to do.
  it.each([
    ['Fog', true, 'Rain', undefined],
    ['Snow', false, 'Rain', 'Snow'],
    ['Rain', false, 'Rain', undefined],
  ])('comes back as earlier apps have kept it, where now %s stands', async (now, isSent, shown, beside) => {
    value.set(now);
    await TestBed.inject(KeyValueStore).set('typed__stories/shore/n', { text: 'Rain', before: 'Fog' });
    const { field, other } = open();
    await vi.waitFor(() => expect(field.value).toBe('Rain'));
    await vi.waitFor(() => expect(save.mock.calls).toEqual(isSent ? [['Rain', 'Fog']] : []));
    TestBed.tick();
    expect([field.value, other()?.textContent]).toEqual([shown, beside]);
  });

  it('stands beside what a co-author has written meanwhile, and leaves the choice', async () => {
    await typeAndClose('Rain');
    value.set('Snow');
    const first = open();
    await vi.waitFor(() => expect(first.field.value).toBe('Rain'));
    expect(first.other().textContent).toContain('Snow');
    // A tap into the field and elsewhere decides nothing.
    await first.leave();
    expect(first.other().textContent).toContain('Snow');
    first.close();
    expect(save).not.toHaveBeenCalled();

    // The undecided text has outlived another closing, and it is gone from the store after the tap
    // on Snow.
    const { field, other, leave } = open();
    await vi.waitFor(() => expect(field.value).toBe('Rain'));
    other().click();
    await leave();
    expect([field.value, other(), await keys()]).toEqual(['Snow', null, []]);
    expect(save).not.toHaveBeenCalled();
  });
});
