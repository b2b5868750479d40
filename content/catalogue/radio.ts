/** What the town's station sends. The talks lie in `media/radio/<show>/`, numbered from 0; the playlists play records. */
import { existsSync, readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { RadioPlaylist, RadioProgramme, RadioShow } from '../../src/audio/radio/programme.ts';
import type { Catalogue } from './index.ts';
import { text, type Language } from './text.ts';

/**
 * Builds the radio programme of one language as a single catalogue record. Shows are written
 * separately for each language, while playlists are shared and have their words translated.
 * Neither carries a length in its table: writeRadio adds it by counting the sound files in the
 * folder named after the id, so that folder has to be filled before the catalogue is written. This
 * type is what remains to be written by hand once the length and the type are left to the code.
 */
type Written<Pool> = Omit<Pool, 'length' | 'type'>;

/**
 * The two languages have different shows and not translations of each other. Times are hours of
 * the day, and an end smaller than the start runs past midnight: 21 to 2 is five hours. The
 * airtime is the same span in words and has to be changed along with it. Each recPlaylistId must
 * be the id of an entry in PLAYLISTS.
 */
const SHOWS: Readonly<Record<Language, readonly Written<RadioShow>[]>> = {
  EN: [
    {
      id: 'nightwater',
      title: 'Night Water',
      artist: 'Odette Farrow',
      hostId: 'odette',
      description: 'For everybody who is awake. The lake is, too.',
      time: { start: 21, end: 2 },
      airtime: '9 pm – 2 am',
      recPlaylistId: 'lowlights',
    },
    {
      id: 'gull',
      title: 'The Morning Gull',
      artist: 'Pim Arkady',
      hostId: 'pim',
      description: 'Weather, water level, and who left the gate open.',
      time: { start: 6, end: 11 },
      airtime: '6 am – 11 am',
      recPlaylistId: 'boathouse',
    },
    {
      id: 'mostlyfound',
      title: 'Lost & Mostly Found',
      artist: 'Bex Tully',
      hostId: 'bex',
      description: 'People say what they have lost. Other people explain why they have it.',
      time: { start: 16, end: 18 },
      airtime: '4 pm – 6 pm',
      special: true,
      recPlaylistId: 'boathouse',
    },
  ],
  DE: [
    {
      id: 'nachtfaehre',
      title: 'Die Nachtfähre',
      artist: 'Henrike Moll',
      hostId: 'henrike',
      description: 'Für alle, die wach sind. Der See ist es auch.',
      time: { start: 20, end: 1 },
      airtime: '20 bis 1 Uhr',
      recPlaylistId: 'lowlights',
    },
    {
      id: 'kummerkahn',
      title: 'Der Kummerkahn',
      artist: 'Jost Brander',
      hostId: 'jost',
      description: 'Leute sagen, was sie verloren haben. Andere erklären, warum sie es haben.',
      time: { start: 7, end: 10 },
      airtime: '7 bis 10 Uhr',
      special: true,
      recPlaylistId: 'boathouse',
    },
  ],
};

/**
 * Both languages use the same ids and therefore the same folders, so a playlist has the same
 * length in each.
 */
const PLAYLISTS = [
  {
    id: 'lowlights',
    title: text('Low Lights', 'Kleine Lichter'),
    artist: text('To read by', 'Zum Lesen'),
    description: text('Slow records for late windows.', 'Langsame Platten für späte Fenster.'),
  },
  {
    id: 'boathouse',
    title: text('Boathouse Tapes', 'Bootshausbänder'),
    artist: text('Recorded with the door open', 'Bei offener Tür aufgenommen'),
    description: text('If you hear a duck, it was there first.', 'Wer eine Ente hört: Die war zuerst da.'),
  },
];

/** So nobody types how many there are. */
function filesOf(id: string): number {
  // Resolved from this module's own place, so the count does not depend on the folder the process
  // was started in.
  const folder = fileURLToPath(new URL(`../media/radio/${id}`, import.meta.url));
  // A folder that does not exist counts as 0 instead of stopping the run. Names are only counted,
  // not read, so the numbering must have no gaps: three files mean the numbers 0, 1 and 2.
  return existsSync(folder) ? readdirSync(folder).filter(name => name.endsWith('.mp3')).length : 0;
}

export const writeRadio: Catalogue = language => {
  const shows = SHOWS[language].map((show): RadioShow => ({ ...show, type: 'show', length: filesOf(show.id) }));
  const playlists = PLAYLISTS.map(
    ({ id, title, artist, description }): RadioPlaylist => ({
      id,
      title: title[language],
      artist: artist[language],
      description: description[language],
      type: 'playlist',
      length: filesOf(id),
    }),
  );
  return { [`radio/lkhr/langs/${language}`]: { shows, playlists } satisfies RadioProgramme };
};
