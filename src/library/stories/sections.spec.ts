/*
 * Lays out small shelves with `buildSections` and compares them as lines of text, one for each
 * row: its key, the story ids in it and its title or label. The helper `shelf` fills in language,
 * texts and running stories, so a case gives only the rows, the catalogue and, where it matters,
 * what was played last. Together the cases cover the order of stories, the rule that a story is
 * taken once, the choice of the hero, and rows that vanish because nothing is left for them.
 */
import { FIRST_TEXTS } from '../../localization/english/first';
import type { Texts } from '../../localization/english';
import { CompositionSection, DEFAULT_COMPOSITION } from '../../engine/spinoffs/composition';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { buildSections, LibrarySection } from './sections';

const texts = FIRST_TEXTS as Texts;
const story = (id: string, more: Partial<SpinoffInfo> = {}): SpinoffInfo => ({ id, t: id, ...more });

/**
 * The language is DE while the texts are the English ones. A label without German therefore shows
 * the text of its key, or else its own English words.
 */
function shelf(sections: CompositionSection[], spinoffs: SpinoffInfo[], played: SpinoffInfo[] = []): string[] {
  const running = played.map(spinoff => ({ spinoff, status: '', percent: 0 }));
  return buildSections({ composition: { sections }, spinoffs, running, lang: 'DE', texts }).map(inWords);
}

/**
 * The number in a key is the place of the row in the composition. `trim` removes the space that an
 * empty title or label leaves.
 */
function inWords(section: LibrarySection): string {
  const ids = (stories: SpinoffInfo[]) => stories.map(({ id }) => id).join(' ');
  switch (section.type) {
    case 'hero':
      return `${section.key}: ${ids(section.slides)}`;
    case 'stories':
      return `${section.key}: ${ids(section.items)} ${section.title}`.trim();
    case 'spotlight':
      return `${section.key}: ${ids(section.items)} ${section.label}`.trim();
    case 'episodes':
      return `${section.key}: ${section.series.id} ${section.title}`;
    case 'heading':
      return `${section.key}: ${section.label}`;
    default:
      return section.key;
  }
}

describe('the shelf of the library', () => {
  it('shows each story once, and a series also with its episodes', () => {
    const spinoffs = [
      ...['kst', 'shb', 'hu1', 'ha1', 'ha2', 'ha3', 'ha4'].map(id => story(id)),
      story('late'),
      story('early', { o: 2 }),
      story('gone', { live: false }),
      story('serial', { ty: 'series' }),
      story('drfgl', { ty: 'series', t: 'Driftglass', epts: ['One'] }),
      story('thcb', { ty: 'series' }),
    ];
    // `early` has order 2 and comes before `late`, which has none and counts as 99. `gone` is not
    // live, and `serial` is a series that nothing names, so neither appears. Key 7 is absent
    // because that row came out empty, yet the rows after it keep their numbers.
    expect(shelf(DEFAULT_COMPOSITION.sections!, spinoffs)).toEqual([
      'hero-0: hu1',
      'keepPlaying-1',
      'spotlight-2: kst Neues Kapitel',
      'spotlight-3: ha4 Gruselgeschichten',
      'stories-4: ha3 ha2 ha1 early late',
      'heading-5: Endzeit',
      'episodes-6: drfgl Driftglass',
      'heading-8: Kosmischer Horror',
      'spotlight-9: shb',
    ]);
  });

  it('greets newcomers and those who come back with what is new to them', () => {
    const hero: CompositionSection = { type: 'hero', newPlayer: ['a'], returning: ['a', 'b'], fallback: 'lastPlayed' };
    const [a, b, c] = ['a', 'b', 'c'].map(id => story(id));
    // A single touched story in the catalogue makes the player a returning one.
    const played = (entry: SpinoffInfo) => ({ ...entry, touched: 1 });
    expect(shelf([hero], [c, b, a])).toEqual(['hero-0: a']);
    expect(shelf([hero], [c, b, played(a)])).toEqual(['hero-0: b']);
    // Both candidates are touched, so the fallback decides: first the latest running story, here
    // `b`. Without one, in the next case, it is the first of the catalogue by order. All orders
    // are equal there and the sort is stable, so that is `c`.
    expect(shelf([hero], [c, played(b), played(a)], [b])).toEqual(['hero-0: b']);
    expect(shelf([hero], [c, played(b), played(a)])).toEqual(['hero-0: c']);
    // It is on the shelf already.
    expect(shelf([{ type: 'spotlight', story: 'a', heading: false }, hero], [a])).toEqual(['spotlight-0: a']);
    const forSome: CompositionSection[] = [
      { type: 'heading', label: { EN: 'Welcome' }, for: 'new' },
      { type: 'heading', label: { EN: 'Welcome back' }, for: 'returning' },
      { type: 'heading', label: { FR: 'Bonjour' } },
    ];
    // The French heading has neither German nor English words and no key, so it is left out for
    // both kinds of player.
    expect(shelf(forSome, [a])).toEqual(['heading-0: Welcome']);
    expect(shelf(forSome, [played(a)])).toEqual(['heading-1: Welcome back']);
  });

  it('has something to say above a spotlight, and nothing about stories that are not there', () => {
    const serial = story('s', { ty: 'series', eps: '4' });
    const rows: CompositionSection[] = [
      { type: 'spotlight', stories: ['x', 's', 's'] },
      { type: 'stories', stories: ['x', 's'], titleKey: 'stories_running' },
      { type: 'banner' } as unknown as CompositionSection,
    ];
    // `x` is unknown and the doubled `s` is taken once. That leaves nothing for the second row,
    // and a row of unknown type is skipped.
    expect(shelf(rows, [serial])).toEqual(['spotlight-0: s 4 episodes']);
  });
});
