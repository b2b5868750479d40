/** The songs that Murmurwell lets the player choose from. A picture of each lies under `images/<id>.jpg`. */
export interface StorySong {
  /**
   * The title alone does not identify a song: "Still Water" and "Evening Shift" each stand here
   * twice, by different artists. Use the key, or title and artist together.
   */
  t: string;
  a: string;
}

/**
 * Title first, then artist. Both are plain strings, so the compiler does not notice when they are
 * swapped.
 */
const song = (t: string, a: string): StorySong => ({ t, a });

/**
 * The keys follow no strict pattern: the first two have no underscore before the number, and 7,
 * 23, 26 and 29 are not used. Look songs up by their whole key rather than building it from a
 * count; an id that is not in the table gives undefined. The key also names the picture, so
 * renaming one means renaming its image. Titles and artists use the curly apostrophe, which a
 * comparison with a straight one would miss.
 */
export const STORY_SONGS: Readonly<Record<string, StorySong>> = {
  shb_song1: song('Low Bucket', 'The Plumb Line'),
  shb_song2: song('Brass Band at the Bottom', 'Murmur & Daughters'),
  shb_song_3: song('Somebody Counted Me', 'Ada Fenn'),
  shb_song_4: song('Wishes, Returned', 'The Plumb Line'),
  shb_song_5: song('Moss on the Radio', 'Cold Pantry'),
  shb_song_6: song('Half a Penny Deep', 'Iris Quarrel'),
  shb_song_8: song('The Rope Remembers', 'Tallow'),
  shb_song_9: song('Evening Shift', 'Cold Pantry'),
  shb_song_10: song('Don’t Look In', 'The Small Hours'),
  shb_song_11: song('Plum Jam', 'Ottilie’s Kitchen Radio'),
  shb_song_12: song('Still Water', 'Ada Fenn'),
  shb_song_13: song('Nine Steps Down', 'Tallow'),
  shb_song_14: song('Letters to a Pump', 'Harrow Lane'),
  shb_song_15: song('The Echo Went First', 'Iris Quarrel'),
  shb_song_16: song('Lamp Oil', 'The Small Hours'),
  shb_song_17: song('If the Bucket Comes Up Dry', 'Bram & the Understudies'),
  shb_song_18: song('Sunday Is for Wells', 'Murmur & Daughters'),
  shb_song_19: song('Say It Slower', 'Harrow Lane'),
  shb_song_20: song('Two Coins', 'Marrow Bridge'),
  shb_song_21: song('Green Light Under the Grate', 'Tallow'),
  shb_song_22: song('The Miller’s Other Daughter', 'The Plumb Line'),
  shb_song_24: song('Overheard', 'Iris Quarrel'),
  shb_song_25: song('Long Way to the Bottom', 'Cold Pantry'),
  shb_song_27: song('Still Water', 'Marrow Bridge'),
  shb_song_28: song('Come and Be Quiet', 'Ada Fenn'),
  shb_song_30: song('Seven Buckets of Rain', 'Bram & the Understudies'),
  shb_song_31: song('My Name in the Wall', 'The Small Hours'),
  shb_song_32: song('Festival Weather', 'Harrow Lane'),
  shb_song_33: song('Evening Shift', 'Murmur & Daughters'),
  shb_song_34: song('Candle for the Caretaker', 'Tallow'),
  shb_song_35: song('Pockets Full of Gravel', 'Marrow Bridge'),
  shb_song_36: song('Nobody’s Birthday', 'Iris Quarrel'),
  shb_song_37: song('The Frog Knows', 'Bram & the Understudies'),
  shb_song_38: song('Down Where It’s Warm', 'Cold Pantry'),
  shb_song_39: song('One More Verse, Then Home', 'Ottilie’s Kitchen Radio'),
  shb_song_40: song('Lid', 'The Plumb Line'),
  shb_song_41: song('What the Water Sang Back', 'Ada Fenn'),
};
