/** Series on an author's shelf: one of several stories, one with nothing in it yet, a friend's, and many others. */
import { authorPlace, cataloguePlace, collectionExportOf, collectionPlace, projectPlace } from '../../studio/places.ts';
import type { StudioProject } from '../../studio/records.ts';
import { CO_AUTHOR, SAMPLE } from '../../studio/testing/sample-project.ts';

/** The series "lost", in its order; "umbrella7" is among them. */
const STORIES: Readonly<Record<string, StudioProject | null>> = {
  [SAMPLE]: null,
  glove3: {
    n: 'Ein Handschuh, links',
    im: '_cugc_cov9.jpg',
    d: 'Er weiß, wo der rechte ist. Er sagt es aber nicht, bevor jemand ihn fragt, wie es ihm selbst geht, und das hat seit neun Jahren niemand getan.',
  },
  goose9: { n: 'Die Gans weiß es', d: '' },
  teeth1: {
    n: 'Donaudampfschifffahrtsgesellschaftskapitänsgebiss',
    im: '_cugc_cov13.jpg',
    d: 'Wer beißt, der findet.',
  },
};

/**
 * Become series without stories, with the ids "other0" to "other4".
 */
const OTHERS = ['Nachtschicht', 'Briefe an Geräte', 'Was im Moor blieb', 'Kurz vor Ladenschluss', 'Zweite Stimmen'];

export function sampleSeries(player: string): Record<string, object> {
  const documents: Record<string, object> = {};
  // Files a document under its joined path. A second one for the same path replaces the first as a
  // whole; nothing is merged.
  const put = (place: readonly string[], document: object) => (documents[place.join('/')] = document);
  // Membership is written from both ends: the person among the admins of the series, and the
  // series on the shelf of the person. One without the other would leave the two views in
  // disagreement.
  const putSeries = (id: string, record: object, ...admins: string[]) => {
    put(collectionPlace(id), { id, d: '', pub: false, ...record });
    for (const uid of admins) {
      put(collectionPlace(id, 'admins', uid), { id: uid });
      put(authorPlace(uid, 'collections', id), { id });
    }
  };
  // Kept apart because the export repeats name and description, which have to match the series.
  const lost = { n: 'Liegen geblieben', d: 'Geschichten über Dinge, die niemand abholt.' };
  putSeries('lost', { ...lost, im: '_cugc_cov4.jpg', pub: true }, player, CO_AUTHOR);
  for (const uid of [player, CO_AUTHOR]) {
    put(collectionExportOf(uid, 'lost'), { ty: 'collection', lang: 'DE', t: lost.n, d: lost.d });
  }
  // The position in the series is the order of the keys: SAMPLE 0, "glove3" 1, "goose9" 2,
  // "teeth1" 3. An id made of digits alone would jump to the front, as JavaScript lists such keys
  // first.
  Object.entries(STORIES).forEach(([id, story], o) => {
    // SAMPLE stands as null, so no project is written for it here; the links below are made for it
    // all the same.
    if (story) {
      put(projectPlace(id), { ...story, id });
      put(projectPlace(id, 'admins', player), { id: player, n: 'Wren' });
      put(authorPlace(player, 'projects', id), { id });
    }
    // Series and story point at each other, and the catalogue entry repeats the link. Only the
    // first of the three carries the position.
    put(collectionPlace('lost', 'projects', id), { id, o });
    put(projectPlace(id, 'collections', 'lost'), { id: 'lost' });
    put(cataloguePlace(id, 'collections', 'lost'), { id: 'lost' });
  });
  // Led by somebody else of the team.
  putSeries('rain', { n: 'Regenbücher, und was sonst noch nass geworden ist', d: 'Bitte flach trocknen.' }, CO_AUTHOR);
  // Puts SAMPLE into a second series, one that the player does not lead.
  put(collectionPlace('rain', 'projects', SAMPLE), { id: SAMPLE, o: 0 });
  put(projectPlace(SAMPLE, 'collections', 'rain'), { id: 'rain' });
  putSeries('blank', { n: '' }, player);
  // Covers go to the even ones, 0, 2 and 4; the odd ones have an empty im.
  OTHERS.forEach((n, nr) => putSeries(`other${nr}`, { n, im: nr % 2 ? '' : `_cugc_cov${nr}.jpg` }, player));
  return documents;
}
