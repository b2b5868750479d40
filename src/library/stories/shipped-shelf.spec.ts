/*
 * Checks the compiled documents themselves, with no page involved. Stories that the home screen
 * links to must be in the English and the German catalogue, and the shipped composition must use
 * each known type of row.
 */
import { shippedDocuments } from '../../../content/compile';
import { BUILT_IN_APPLETS } from '../../home/applets';
import { StoriesComposition } from '../../engine/spinoffs/composition';
import { SpinoffCatalogue } from '../../engine/spinoffs/spinoff-info';

describe('the shelf that the game ships', () => {
  it('holds every story that has a tile on the home screen', () => {
    const documents = shippedDocuments();
    // Takes the story id from the end of the route. Applets with other routes drop out.
    const tiles = BUILT_IN_APPLETS.flatMap(({ route }) => /^\/applets\/(?:feed|spinoff)\/(.+)/.exec(route)?.[1] ?? []);
    for (const language of ['EN', 'DE']) {
      const { spinoffs = [] } = documents[`serials/stories/langs/${language}`] as SpinoffCatalogue;
      const ids = spinoffs.map(({ id }) => id);
      expect(tiles.filter(id => !ids.includes(id))).toEqual([]);
      // Catches stories that have both `live` and `rel` or neither of them, so each must have
      // exactly one.
      expect(spinoffs.filter(({ live, rel }) => !live === !rel)).toEqual([]);
    }
    const { sections } = documents['serials/storiesScreen/langs/composition'] as StoriesComposition;
    // Fails when a type is no longer used as well as when a new one comes in.
    expect([...new Set(sections!.map(({ type }) => type))].sort()).toEqual([
      'episodes',
      'heading',
      'hero',
      'keepPlaying',
      'spotlight',
      'stories',
    ]);
  });
});
