/*
 * Checks the searching and listing behind three of the studio's tools, on plain data and without
 * opening a page.
 */
import { expect, it } from 'vitest';
import { choose, say, write } from '../testing/write-items';
import { endingsOf } from './digest/digest-page';
import { FilterService } from './music/filter';
import { findTracks } from './music/musics-page';

it('lists each way in which a scene ends, by those who are known', () => {
  const items = write(say('mara', 'Hm'), choose(['Go', 'Geh'], ['Stay', 'Bleib', say('lost', 'Who?')]));
  const contacts = [
    { id: 'user', n: 'Du' },
    { id: 'mara', n: 'Mara' },
  ];
  // "Stay" leads on to a line by "lost", who is not among the contacts, so that ending is left
  // out. "Go" ends with the player's own answer.
  expect(endingsOf(items, contacts)).toEqual([{ contact: 'Du', message: 'Geh' }]);
});

it('finds tracks by section, title and mood', () => {
  const sections = [
    {
      s: 'Basic',
      t: [
        { i: 'a', t: 'Dusk', d: 'Tense' },
        { i: 'b', t: 'Dawn', d: 'Calm' },
      ],
    },
    { s: 'Ambient', t: [{ i: 'c', t: 'Fog', d: 'Calm' }] },
  ];
  const found = (text: string) =>
    findTracks(sections, text)
      .flatMap(({ t }) => t.map(({ i }) => i))
      .join('');
  // Case does not matter. "bas" hits the section "Basic" and brings both of its tracks, "calm"
  // hits one mood in each section, and an empty text finds everything.
  expect(['TENSE', 'ambient', 'bas', 'calm', '', 'x'].map(found)).toEqual(['a', 'c', 'ab', 'bc', 'abc', '']);
});

it('filters lists by their own fields', () => {
  const filter = new FilterService();
  const sets = [{ h: 'Lake', s: [{ t: 'Boat' }, { t: 'Oar' }] }];
  expect(filter.filterSets(sets, 'lak')).toEqual(sets);
  // "oa" is in both "Boat" and "Oar"; "oar" leaves one. A hit in the heading, as with "lak", keeps
  // the whole set.
  expect(filter.filterSets(sets, 'oa')).toEqual([{ h: 'Lake', s: [{ t: 'Boat' }, { t: 'Oar' }] }]);
  expect(filter.filterSets(sets, 'oar')).toEqual([{ h: 'Lake', s: [{ t: 'Oar' }] }]);
  // The second entry drops out for want of a description, though its title matches.
  expect(filter.filterTitleOrDescription([{ t: 'A', d: 'b' }, { t: 'A' }], 'a')).toHaveLength(1);
  expect(filter.filterName([{ n: 'Ann' }, { n: '' }, {}], '')).toEqual([{ n: 'Ann' }]);
  expect(filter.filterRecap([{ n: 'x', recaps: [{ t: 'Fog' }] }, { n: 'y' }], 'fog')).toHaveLength(1);
});
