/*
 * Holds the level list against the shipped documents in two ways. The first test compares the
 * totals by story and by type with fixed numbers. The second sends the levels of each type through
 * the real opener, while the modal controller is replaced by one that builds the component
 * directly and waits until it shows text. Pictures and canvases are stubbed, so a level can begin
 * without being drawn.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '../../src/platform/modal-controller';
import { existsSync } from 'node:fs';
import { Ask } from '../../src/kit/ask';
import { LocalizationService } from '../../src/localization/localization';
import { aBrush } from '../../src/minigames/flicker/testing/brush';
import { MinigameOpener } from '../../src/minigames/frame/opener';
import { testBackend } from '../../src/testing/backend';
import { shippedDocuments } from '../compile';
import { levelIndex } from './level-index';

const documents = shippedDocuments();
const levels = levelIndex(documents);
const count = (key: 'ty' | 'story') =>
  Object.fromEntries([...Map.groupBy(levels, level => level[key])].map(([name, { length }]) => [name, length]));

it('has the planned number of levels for each story and type, and none twice', () => {
  // Ids must differ across types too, and both tables below add up to this same 469.
  expect(new Set(levels.map(({ id }) => id)).size).toBe(469);
  expect(count('story')).toEqual({
    Kestrine: 102, Sallowreach: 92, Pellingham: 83, Fennick: 70, Mirefall: 69, Blightmoor: 53,
  });
  expect(count('ty')).toEqual({
    flicker: 91, hacking: 43, hidden_object: 18, intercept: 54, interrogation: 8, keepsakes: 13, lockon_occult: 20,
    memory: 17, merge: 1, recall: 37, reset_cam: 78, reset_occult: 26, reset_radio: 5, secondlook: 58,
  });
});

it.each(Object.keys(count('ty')))('begins each level of %s', async type => {
  TestBed.configureTestingModule(testBackend({ documents }));
  await TestBed.inject(LocalizationService).complete();
  // Nothing is decoded here: a picture passes if its file lies under `content` or `src`, and a
  // missing one rejects with its path.
  HTMLImageElement.prototype.decode = async function () {
    const file = decodeURI(new URL(this.src).pathname);
    if (!existsSync(`content${file}`) && !existsSync(`src${file}`)) throw new Error(`${file} is missing`);
  };
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(aBrush());
  vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockReturnValue('');
  const refuse = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const modals = TestBed.inject(ModalController);
  const closed = vi.spyOn(modals, 'dismiss').mockResolvedValue(true);
  let begun = 0;
  // Stands in for the modal: the level gets its inputs, must begin, and is destroyed before the
  // next one opens.
  vi.spyOn(modals, 'create').mockImplementation(async ({ component, componentProps }) => {
    const game = TestBed.createComponent(component as never);
    for (const [name, value] of Object.entries(componentProps!)) game.componentRef.setInput(name, value);
    // Before it is waited for, which would hide why it can't be drawn.
    game.detectChanges();
    // What it reads comes first.
    const begins = () => {
      game.detectChanges();
      expect(game.nativeElement.textContent).not.toBe('');
    };
    await vi.waitFor(begins, { interval: 1, timeout: 30_000 });
    // Reached only once the level has shown text, so a level that fails or never gets a modal is
    // not counted.
    begun++;
    game.destroy();
    return { present: async () => {}, onDidDismiss: async () => ({}) } as never;
  });
  const ofType = levels.filter(({ ty }) => ty === type);
  // One at a time, as they share the spies and the counter.
  for (const level of ofType) await TestBed.inject(MinigameOpener).open(level, { inputs: { debugPauseMode: true } });
  expect(refuse).not.toHaveBeenCalled();
  expect(closed).not.toHaveBeenCalled();
  expect(begun).toBe(ofType.length);
});
