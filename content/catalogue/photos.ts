/** The pictures that the stories send, in the order in which they come. `content/drawing/` makes their small squares. */
import type { Catalogue } from './index.ts';

interface Photo {
  readonly id: string;
  /** The scene that sends it, if it may be opened before its turn: the first of a story. */
  readonly scene?: string;
}

export const photos: Readonly<Record<string, { readonly feed: string; readonly photos: readonly Photo[] }>> = {
  lkh: {
    feed: 'kst',
    photos: [
      { id: 'kst_lamp_lit', scene: 'kst_goodnight' },
      { id: 'kst_figure' },
      { id: 'kst_glove' },
      { id: 'kst_your_window' },
      { id: 'kst_drawer' },
      { id: 'kst_gauge' },
      { id: 'kst_low_larkmoor' },
      { id: 'kst_letter' },
      { id: 'kst_dam' },
      { id: 'kst_logbook' },
      { id: 'kst_lanterns' },
      { id: 'kst_wheel' },
      { id: 'kst_beam' },
      { id: 'kst_pier_morning' },
      { id: 'kst_roofs' },
    ],
  },
  shb: {
    feed: 'shb',
    photos: [
      { id: 'shb_office', scene: 'shb_form' },
      { id: 'shb_wish', scene: 'shb_form' },
      { id: 'shb_bottom' },
      { id: 'shb_bucket' },
    ],
  },
};

export const writePhotos: Catalogue = () =>
  Object.fromEntries(
    Object.entries(photos).map(([context, { feed, photos: list }]) => [
      `photos/${context}`,
      {
        photos: list.map(({ id, scene }, place) => ({
          id,
          i: place + 1,
          ...(scene && { beat: true, prj: feed, scn: scene }),
        })),
      },
    ]),
  );
