/*
 * Checks the lookups that turn a story's stored keys into fonts, colours, lengths, badges and
 * cover addresses. Most cases are values at the edge of a table: unknown, missing, or just below
 * and at a limit.
 */
import { expect, it } from 'vitest';
import { ENGLISH } from '../localization/english';
import { badgesOf, colorOf, coverUrl, genreLabel, lengthText } from './looks';
import { titleFontClass } from '../studio/lettering/look-keys';

it('knows each look, and what stands in for the others', () => {
  expect(['orbitron', 'Orbitron', '', undefined].map(titleFontClass)).toEqual(
    ['orbitron', 'gothic', 'gothic', 'gothic'].map(font => `--tf-${font}`),
  );
  // `teal` is an alias of `storm`. `constructor` exists on every plain object by inheritance and
  // must not pass for an alias.
  const colors = ['teal', 'crimson', 'constructor', undefined].map(col => colorOf(col).key);
  expect(colors).toEqual(['storm', 'crimson', 'russet', 'russet']);
  expect(['crime', 'noir'].map(genre => genreLabel(genre, ENGLISH))).toEqual(['Crime & Mystery', 'noir']);
});

it('tells how long a story is', () => {
  // The first story has 12 messages but counts as long, because a stated length wins over the
  // count.
  const stories = [{ len: 'long', msgc: 12 }, { msgc: 299 }, { msgc: 300 }, { msgc: 2999 }, { msgc: 3000 }, {}];
  expect(stories.map(story => lengthText(story, ENGLISH))).toEqual([
    'Long',
    'Short',
    'Medium',
    'Long',
    'Very long',
    'Very short',
  ]);
});

it('lists badges in their order, and finds covers', () => {
  // The 1 counts as a mark by default but not when `exactly` is asked for.
  const story = { bdg_pop: true, bdg_edt: 1 as unknown as boolean };
  expect(badgesOf(story, ENGLISH).map(({ label }) => label)).toEqual(["Editors' Choice", 'Popular']);
  expect(badgesOf(story, ENGLISH, true)).toHaveLength(1);
  const covers = [
    {},
    { im: 'cover/a b.jpg' },
    { im: '_cugc_cov3.jpg' },
    { im: 'x.jpg' },
    { im: 'https://x.example/y' },
  ];
  expect(covers.map(coverUrl)).toEqual([
    '',
    '/media/cover/a%20b.jpg',
    '/media/cover/cugc/_cugc_cov3.jpg',
    '/media/cover/ugc/x.jpg',
    'https://x.example/y',
  ]);
});
