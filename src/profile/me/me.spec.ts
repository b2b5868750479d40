/*
 * Drives the profile's real classes over a store in memory and checks both what they show and what
 * they leave behind in the store. Apart from the test of unlocking, which only calls pure
 * functions, each test begins with open(), which fills the store and configures the TestBed; it
 * has to run before anything is injected. From there a test loads a class, acts on it as the
 * player would, and reads the stored text back through stored(). Several tests then interrupt or
 * overtake a load to show that nothing stored is lost.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../../shell/variables/varias';
import { HomescreenService } from '../../home/homescreen';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { LocalizationService } from '../../localization/localization';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { testBackend } from '../../testing/backend';
import { Album, ALBUM_ROWS } from './album';
import { CastGroup, StoryCast } from './story-cast';
import { PHOTO_FRAMES } from './frames';
import { chosenOf, NAME_PLATES, NamePlate, shownView } from './looks';
import { ProfileLook } from './profile-look';
import { PeopleSeats } from './people-seats';
import { cutText, decodeUserText, encodeUserText } from './user-text';

/**
 * Ilka has no avatar and still counts. The only character of the second story has no name, and the
 * test of the seats expects that whole group to be absent.
 */
const CAST = {
  'contacts/majorCharacters': {
    stories: [
      {
        story: 'Kestrine',
        characters: [
          { id: 'tobin', name: 'Tobin', avatar: 'tobin.jpg' },
          { id: 'ilka', name: 'Ilka' },
        ],
      },
      { story: 'Nobody', characters: [{ id: 'x' }] },
    ],
  },
};

/**
 * Variables are given without their prefix, as the classes name them; the store holds them under
 * var_.
 */
function open(variables: Record<string, string> = {}, documents: Record<string, object> = CAST) {
  const backend = testBackend({ documents });
  const store = new MemoryStore(Object.entries(variables).map(([key, value]) => [`var_${key}`, value]));
  // The id kst appears here and in the applets below, which is how the album can find the icon
  // kst.jpg for the story.
  const catalogue = { getSpinoffs: async () => {}, spinoffs: [{ id: 'kst', t: 'Kestrine' }] };
  TestBed.configureTestingModule({
    providers: [
      ...backend.providers,
      { provide: KeyValueStore, useValue: store },
      { provide: SpinoffsService, useValue: catalogue },
      { provide: HomescreenService, useValue: { applets: [{ id: 'kst', icon: 'kst.jpg', route: '' }] } },
      ProfileLook,
      PeopleSeats,
      Album,
    ],
  });
  // Reads the store directly and not through VariasService, so it shows what was really written.
  const stored = async (key: string) => decodeUserText(await store.get(`var_${key}`));
  return { backend, stored, varias: TestBed.inject(VariasService) };
}

it('carries every text through the story variables', async () => {
  const { varias } = open();
  // These texts could be mistaken for a number, a sum, a boolean or the empty value none if they
  // were stored as they are.
  for (const text of ['5 stars', '+3', 'true', `Rock-'n'-roll "100%"`, 'none', '🎣']) {
    await varias.setVariable('me_status', encodeUserText(text));
    expect(decodeUserText(await varias.getVariable('me_status'))).toBe(text);
  }
  // The hyphen and the apostrophe are escaped too, although encodeURIComponent alone leaves both
  // as they are.
  expect(encodeUserText("Rock-'n'-roll 100%")).toBe('u:Rock%2D%27n%27%2Droll%20100%25');
  // Text without the u: mark comes back unchanged, a broken escape gives an empty text, and a
  // number stays a number.
  expect(['old words', 'u:%E', 7].map(decodeUserText)).toEqual(['old words', '', 7]);
  // The fish takes two UTF-16 units, so a cut at 3 would split it; it is left out whole.
  expect([cutText('  ab  ', 60), cutText('ab🎣', 3)]).toEqual(['ab', 'ab']);
});

it('unlocks by reputation, and shows what is still unlocked', () => {
  // The bounds are inclusive: 9 points still show view 1, 10 show view 2, and 8000 reach the last,
  // view 24.
  expect([0, 9, 10, 8000].map(points => shownView(null, points).id)).toEqual([1, 1, 2, 24]);
  // View 3 is kept at 500 points although newer ones are open. View 20 takes 2660, so the newest
  // within reach is shown, which is 13.
  expect([shownView(3, 500).id, shownView(20, 500).id]).toEqual([3, 13]);
  const plate = (id: string, points: number) => chosenOf<NamePlate>(NAME_PLATES, id, points).id;
  // Plates fall back to the first row and not to the newest: at 999 points an unknown id gives
  // sign, though marker is open from 650.
  expect([plate('neon', 45), plate('neon', 44), plate('gone', 999)]).toEqual(['neon', 'sign', 'sign']);
  // The moon's row brings its own version, 3, in place of the default 2.
  expect(PHOTO_FRAMES.find(({ id }) => id === 'moon')!.src).toBe('/media/images/profile_frame_moon.webp?v=3');
});

describe('the seats', () => {
  it('begin with three, and take people and labels', async () => {
    const { stored } = open();
    await TestBed.inject(LocalizationService).complete();
    const seats = TestBed.inject(PeopleSeats);
    await seats.loadPicks();
    expect(seats.castGroups().map(({ story, people }) => [story, people.length])).toEqual([['Kestrine', 2]]);
    expect(seats.slots().map(({ label }) => label)).toEqual(['Best friend', 'Crush', 'Hiding something']);
    seats.openPicker(seats.slots()[0]);
    seats.pick(seats.cast()[0]);
    // A label of blanks adds no seat, so the stored list below has four rows and not five.
    seats.addCustom('   ');
    seats.addCustom('x'.repeat(40));
    expect(seats.slotOf(seats.cast()[0])?.key).toBe('friend');
    const row = JSON.parse(String(await stored('me_people')));
    // An empty object matches any row, but the number of rows has to agree. The label of 40
    // letters is cut to 28.
    expect(row).toMatchObject([{ k: 'friend', p: 'friend', c: 'tobin' }, {}, {}, { l: 'x'.repeat(28) }]);
    // The list moves up after each removal, so the first seat is taken four times.
    for (let n = 0; n < 4; n++) {
      seats.openPicker(seats.slots()[0]);
      seats.removeSlot();
    }
    // A list that the player has emptied stays empty after loading; the three seats of the
    // beginning do not return.
    await seats.loadPicks();
    expect(seats.slots()).toEqual([]);
  });

  it('keep their people while the cast cannot be read', async () => {
    const { backend, stored } = open({ me_people: encodeUserText('[{"k":"friend","p":"friend","c":"tobin"}]') });
    // From here the cast cannot be fetched, while the stored picks still can.
    backend.cut();
    const seats = TestBed.inject(PeopleSeats);
    await seats.loadPicks();
    expect(seats.slots()[0].person).toBeNull();
    // Writes the list while Tobin is unresolved. His id has to survive this, or the seat would be
    // empty once the cast is back.
    seats.addCustom('Mine');
    backend.restore();
    await seats.loadPicks();
    expect(seats.slots()[0].person?.name).toBe('Tobin');
    expect(JSON.parse(String(await stored('me_people')))).toHaveLength(2);
  });

  it('lose nothing to who adds one before the cast has come', async () => {
    const { stored } = open({ me_people: encodeUserText('[{"k":"friend","p":"friend","c":"tobin"}]') });
    const seats = TestBed.inject(PeopleSeats);
    const load = vi.spyOn(TestBed.inject(StoryCast), 'load');
    // A promise held by the test keeps the cast on its way for as long as needed.
    const arrived = Promise.withResolvers<CastGroup[]>();
    load.mockReturnValue(arrived.promise);
    const opening = seats.loadPicks();
    // Goes on only when loadPicks is waiting for the cast, so the new seat falls right into that
    // gap.
    await vi.waitFor(() => expect(load).toHaveBeenCalled());
    seats.addCustom('Mine');
    arrived.resolve([]);
    await opening;
    // The key of an added seat has more after the underscore, so only its first part is compared.
    expect(seats.slots().map(({ key }) => key.split('_')[0])).toEqual(['friend', 'own']);
    expect(JSON.parse(String(await stored('me_people')))).toHaveLength(2);
  });
});

it('keeps an album of answers, and forgets what is deleted', async () => {
  const { stored, varias } = open({ songchoice_shb_1: 'shb_song1', songchoice_shb_2: 'shb_song1' });
  const album = TestBed.inject(Album);
  await album.loadAlbum();
  // With no answers yet the album offers three rows. The animal chosen next is not among them, so
  // it shows that other rows can be answered too.
  expect(album.albumRows().map(({ key }) => key)).toEqual(['food', 'drink', 'season']);
  album.openAlbum(ALBUM_ROWS.find(({ key }) => key === 'animal')!);
  album.saveAlbumText(' Owls ');
  await album.loadStories();
  album.pickStory(album.albumStories()[0]);
  // A picked story is stored with its title and icon beside the id, and the typed answer without
  // its outer blanks.
  expect(JSON.parse(String(await stored('me_album')))).toEqual({
    animal: 'Owls',
    story: 'kst',
    storyT: 'Kestrine',
    storyC: 'kst.jpg',
  });
  await album.loadRecords();
  // Both song choices name the same song, and it is listed once.
  expect(album.albumRecords()).toMatchObject([{ id: 'mrw', tracks: [{ t: 'Low Bucket' }] }]);
  album.pickSong(album.albumRecords()[0], album.albumRecords()[0].tracks[0]);
  // Without a value, setAlbum deletes the answer. Once the last one is gone the variable becomes
  // none and not an empty object.
  album.setAlbum('story');
  album.setAlbum('song');
  album.setAlbum('animal');
  expect(await varias.getVariable('me_album')).toBe('none');
  await album.loadAlbum();
  expect(album.album()).toEqual({});
});

it('changes nothing that another phone has changed since the page was opened', async () => {
  const { stored, varias } = open({ usr_name: 'Ada' });
  const [album, seats, look] = [Album, PeopleSeats, ProfileLook].map(part => TestBed.inject<unknown>(part)) as [
    Album,
    PeopleSeats,
    ProfileLook,
  ];
  // Everything is loaded before the other phone's values arrive, so each class holds an older
  // state when they do.
  await Promise.all([album.loadAlbum(), seats.loadPicks(), look.loadIdentity(), look.loadLook()]);
  seats.openPicker(seats.slots()[0]);
  album.openAlbum(ALBUM_ROWS.find(({ key }) => key === 'drink')!);
  const theirs = {
    me_album: encodeUserText('{"food":"Soup"}'),
    me_people: encodeUserText('[{"k":"secret","p":"secret","c":"ilka"}]'),
    me_status: encodeUserText('At sea'),
    usr_name: 'Bea',
  };
  // Puts the values in place as if they had come from elsewhere; the next line expects them to
  // show without another load.
  for (const [key, value] of Object.entries(theirs)) await varias.keepHere(key, value);
  expect([album.albumText('food'), look.status(), look.inputName()]).toEqual(['Soup', 'At sea', 'Bea']);

  album.saveAlbumText('Tea');
  // The picker was opened on the friend seat, which the newly arrived list lacks. The pick is
  // added behind the other phone's row and replaces nothing.
  seats.pick(seats.cast()[0]);
  // The player has typed nothing, so saving must not bring Ada back.
  await look.saveName();
  expect(JSON.parse(String(await stored('me_album')))).toEqual({ food: 'Soup', drink: 'Tea' });
  expect(JSON.parse(String(await stored('me_people')))).toEqual([
    { k: 'secret', p: 'secret', c: 'ilka' },
    { k: 'friend', p: 'friend', c: 'tobin' },
  ]);
  expect(await varias.getVariable('usr_name')).toBe('Bea');
});

it('stores a name only when there is a new one', async () => {
  const { varias } = open({ usr_name: 'Ada', sys_reputation: '50', me_status: 'none' });
  const look = TestBed.inject(ProfileLook);
  await Promise.all([look.loadIdentity(), look.loadStanding(), look.loadLook()]);
  expect([look.inputName(), look.points(), look.status()]).toEqual(['Ada', 50, '']);
  // The spy is set after loading, so only writes caused by saving are counted.
  const write = vi.spyOn(varias, 'setVariable');
  // Blanks go back to Ada, and Ada with a trailing blank is no new name; only Bea is written. The
  // field is read without waiting, so it has to be corrected at once.
  const shown = ['  ', 'Ada ', ' Bea '].map(name => {
    look.inputName.set(name);
    look.saveName();
    return look.inputName();
  });
  expect(shown).toEqual(['Ada', 'Ada', 'Bea']);
  expect(write.mock.calls.filter(([key]) => key === 'usr_name')).toEqual([['usr_name', 'Bea']]);
  // A frame beyond the 50 points is not taken: the frame stays as it was, and the hint is filled.
  look.chooseFrame(PHOTO_FRAMES.at(-1)!);
  expect([look.frame().id, look.lockedHint()]).toEqual(['bark', 8000]);
});
