/*
 * Checks the pictures, picture focus and words that a story gets, using three sample stories: a
 * series, a standalone one and a feed. Each test starts from a new set of services on a test
 * backend, then changes the layout, the player's choices or the running stories and asks again.
 * The answers have to follow these changes without anything being told to refresh.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../shell/variables/varias';
import { SETTINGS } from '../platform/settings';
import { testBackend } from '../testing/backend';
import { CoverStyles } from './cover-styles';
import { SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { SpinoffsService } from '../engine/spinoffs/spinoffs';
import { StoryFaces } from './story-faces';

const series: SpinoffInfo = {
  id: 'drfgl',
  ty: 'series',
  t: 'Driftglass',
  bli: 'drfgl',
  tags: ['Sea', 'Past', 'Glass'],
};
const night: SpinoffInfo = { id: 'hu1', t: 'Pellingham', cov: 'a.jpg', tags: ['Ghosts', 'Comedy'], fx: 20 };
const feed: SpinoffInfo = { id: 'kst', ty: 'feed', t: 'Kestrine', cov: 'kst.jpg' };

/**
 * The providers must be in place before the first inject, since the test module is fixed from then
 * on. All three services come from the same injector, so a layout set on spinoffs reaches faces.
 */
function open() {
  TestBed.configureTestingModule({ providers: testBackend().providers });
  const faces = TestBed.inject(StoryFaces);
  return { faces, spinoffs: TestBed.inject(SpinoffsService), styles: TestBed.inject(CoverStyles) };
}

const below = (address: string) => address.replace(SETTINGS.mediaBase, '');

describe('what a story shows of itself', () => {
  it('has covers, posters and logos for each kind', () => {
    const { faces, spinoffs } = open();
    // With no sections no series is listed for photos. The expected rows show that the focus of 80
    // counts for the feed, while neither the 38 for drfgl nor the fx of 20 on the second story
    // moves the focus from 50.
    spinoffs.composition = { sections: [], focus: { kst: 80, drfgl: 38 } };
    const shown = [series, night, feed].map(story => [
      below(faces.coverUrlFor(story)),
      below(faces.posterUrlFor(story)),
      faces.focusFor(story),
    ]);
    expect(shown).toEqual([
      ['cover/widescreen/drfgl1.jpg', 'cover/widescreen/drfgl1.jpg', 50],
      ['images/spinoff_wide_pellingham.jpg', 'images/spinoff_poster_pellingham.jpg', 50],
      ['images/kst.jpg', 'images/kst.jpg', 80],
    ]);
  });

  it('takes the covers that the player chose, for one series or for all, before those of the layout', async () => {
    const { faces, spinoffs, styles } = open();
    const varias = TestBed.inject(VariasService);
    // Without a layout from the backend, the one that the app brings shows this series in photos.
    expect(faces.styleFor(series)).toBe('photo');
    await varias.setVariable('pref_coverStyle', 'illustrated');
    await varias.setVariable('pref_coverStyle_drfgl', 'crayon');
    await styles.load([series]);
    // The series has its own choice, crayon, yet the general one wins, because crayon is no style
    // that can be shown.
    expect(faces.styleFor(series)).toBe('illustrated');
    styles.choose(series, 'photo');
    expect(below(faces.coverUrlFor({ ...series, touched: 1, nextEpisodeId: 'drfgl2' }))).toBe('cover/photo/drfgl2.jpg');
    expect(await varias.getVariable('pref_coverStyle_drfgl')).toBe('photo');
    // This layout lists no series for photos, so the answer can only come from the player's
    // choice.
    spinoffs.composition = { sections: [] };
    expect(faces.styleFor(series)).toBe('photo');
  });

  it('tells the date before the progress, and the progress before the genres', () => {
    const { faces, spinoffs } = open();
    const lines = (story: SpinoffInfo) => [
      faces.infoTop(story),
      faces.infoBottom(story, true),
      faces.infoBottom(story, false),
      faces.moreTags(story),
    ];
    expect(lines(series)).toEqual(['Sea', 'Past', 'Past · Glass', 'Past · Glass']);
    // Progress takes the top line, so the first genre moves down: the narrow line goes from Past
    // to Sea.
    spinoffs.running = [{ spinoff: series, status: 'Continue', percent: 30 }];
    expect(lines(series)).toEqual(['In progress\u200230%', 'Sea', 'Sea · Past', 'Sea · Past · Glass']);
    // Next year keeps the date ahead whenever the test runs. The story is still running at 30
    // percent here, and the date wins all the same.
    const upcoming = { ...series, rel: `${new Date().getFullYear() + 1}-10-31` };
    expect(lines(upcoming).slice(0, 3)).toEqual(['Out October 31', 'Sea', 'Sea · Past']);
    // The method is handed over without its object, which works because it is an arrow function
    // held in a field.
    expect([series, night, feed, { ...night, ty: 'coop' }].map(faces.kindLabel)).toEqual([
      '0 episodes',
      'Standalone',
      'Ongoing',
      'Multiplayer',
    ]);
  });
});
