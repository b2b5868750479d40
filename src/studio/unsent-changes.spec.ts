/** What waits on the phone from an earlier app. */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { KeyValueStore, MemoryStore } from '../platform/key-value-store';
import { UnsentChanges } from './unsent-changes';

// Lays three changes into the store and checks what `recall` makes of their texts, the oldest
// first: an object gives its `text`, a string stays as it is, and a change without one gives
// undefined.
it('finds what an author has typed, also as earlier apps kept it', async () => {
  const change = { place: 'scene', uid: 'ada', work: 'add', details: {}, shown: {}, saw: [], ids: [] };
  // `recall` finds only keys that begin with `studio_unsent_`.
  const kept = {
    studio_unsent_a: { ...change, at: 1, typed: { sceneId: 'shore', text: 'Hm.' } },
    studio_unsent_b: { ...change, at: 2, typed: 'Well.' },
    studio_unsent_c: { ...change, at: 3 },
  };
  TestBed.configureTestingModule({
    providers: [{ provide: KeyValueStore, useValue: new MemoryStore(Object.entries(kept)) }],
  });
  const found = await TestBed.inject(UnsentChanges).recall('scene', 'ada');
  expect(found.map(({ typed }) => typed)).toEqual(['Hm.', 'Well.', undefined]);
});
