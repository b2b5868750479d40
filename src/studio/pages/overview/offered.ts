/** What authors are offered for their stories: music, tags and portraits. The content ships these lists. */
import type { Track, TrackGroup, Tracks } from '../../../engine/catalogue';

/** A track a line: its id, its title, and after a bar its moods. */
const section = (s: string, lines: string): TrackGroup => ({
  s,
  t: lines
    .trim()
    .split('\n')
    .map((line): Track => {
      // The id runs to the first space, the title to the space before the bar, and the rest is the
      // moods as one string. "wasteland1 Wandering at Dusk | Creepy, Tense, Ominous" gives i
      // "wasteland1", t "Wandering at Dusk" and d "Creepy, Tense, Ominous". So an id can hold no
      // space and a title no bar, while commas are fine in both title and moods. The leading \s*
      // eats the indentation, which trim() takes only from the first line. A line that does not
      // match throws nothing: it becomes a track with three empty strings, as would a blank line
      // in the middle of a section.
      const [, i = '', t = '', d = ''] = /^\s*(\S+) ([^|]+) \| (.+)$/.exec(line) ?? [];
      return { i, t, d };
    }),
});

/**
 * The first list has 15 tracks in 2 sections, the second 85 in 17. MusicsPage puts both into one
 * list, tracks its sections by name and marks the chosen and the playing track by id. So section
 * names and ids must be unique across the two lists: with an id used twice, both rows would show
 * as playing. Scenes store the id together with the title, so a changed id leaves scenes that
 * already use the track with the old one. The spec next to this counts 19 sections and 100
 * different ids, and its numbers change with each track added or removed.
 */
export const TRACKS: Tracks = {
  tracks: [
    section(
      'Basic',
      `
      wasteland1 Wandering at Dusk | Creepy, Tense, Ominous
      wasteland2 Nobody on the Road | Lonely, Dark, Slow
      wasteland3 What the Wind Left | Empty, Cold, Ominous
      ambient1 Lamp in the Fog | Calm, Soft, Dreamy
      deep1 Below the Waterline | Deep, Dark, Steady
      chill2 Tea on the Pier | Relaxed, Warm, Friendly
      synthwave3 Last Bus Home | Night, Driving, Nostalgic
      synthwave6 Neon in a Puddle | Bright, Electric, Restless
      mystery1 A Key Without a Door | Curious, Mysterious, Quiet
      melancholic2 Letters Never Sent | Sad, Tender, Slow
      `,
    ),
    section(
      'Special',
      `
      driving1 On the Road to Hell | Tense, Scary, Unnverving
      synthwave5 Chase by Streetlight | Fast, Electric, Thrilling
      suspense2 Somebody Counts the Stairs | Tense, Quiet, Scary
      eerie2 The House Breathes In | Eerie, Creepy, Strange
      indie2 Bicycles in June | Happy, Light, Young
      `,
    ),
  ],
  membertracks: [
    section(
      'Ambient',
      `
      wasteland4 Somber Atmosphere | Tense, Creepy, Mysterious, Scary
      ambient2 First Light | Calm, Hopeful, Wide
      ambient3 Snow Without Footprints | Still, Cold, Dreamy
      default A Quiet Evening | Neutral, Calm, Soft
      plankton Glow in the Water | Dreamy, Floating, Strange
      `,
    ),
    section(
      'Intense',
      `
      bass1 Something Under the Floor | Heavy, Dark, Threatening
      deep2a The Dive | Deep, Tense, Slow
      deep2b The Dive, Out of Air | Deep, Urgent, Dark
      tension The Phone Rings Twice | Tense, Nervous, Waiting
      tension1 Do Not Turn Around | Tense, Scary, Close
      vibrant1 Everything at Once | Intense, Bright, Restless
      `,
    ),
    section(
      'Ocean',
      `
      sea1 Harbour Before Dawn | Calm, Wide, Salty
      sea2 Long Swell | Slow, Deep, Dreamy
      sea3 The Bell Buoy | Lonely, Foggy, Mysterious
      `,
    ),
    section(
      'Space',
      `
      universe1 Weightless | Floating, Wide, Calm
      universe2 Signal From Nowhere | Strange, Lonely, Curious
      universe3 The Far Side | Dark, Vast, Cold
      vintage1 Rockets on Television | Nostalgic, Playful, Retro
      `,
    ),
    section(
      'Blues',
      `
      blues1 Closing Time | Tired, Warm, Smoky
      country1 Dust on the Boots | Easy, Warm, Open
      country2 Porch Light | Homely, Calm, Friendly
      country3 Two Miles to the Border | Rough, Steady, Lonesome
      `,
    ),
    section(
      'Chill',
      `
      chill1 Sunday, Late | Relaxed, Soft, Lazy
      christmas Candles in the Window | Festive, Warm, Tender
      claire1 Claire Is Laughing | Light, Warm, Romantic
      claire1b Claire Is Gone | Soft, Sad, Tender
      commercial1 Fresh Paint | Happy, Bright, Easy
      `,
    ),
    section(
      'Retro',
      `
      8bit1 Insert Coin | Playful, Fast, Retro
      lofi1 Homework at Midnight | Relaxed, Sleepy, Warm
      lofi2 Rain on the Skylight | Calm, Soft, Thoughtful
      lofi3 Cold Pizza | Lazy, Playful, Easy
      `,
    ),
    section(
      'Synthwave',
      `
      synthwave1 City Limits | Night, Driving, Cool
      synthwave2 Arcade Hearts | Bright, Romantic, Retro
      synthwave2b Arcade Hearts, Lights Out | Dark, Romantic, Retro
      synthwave4 Tape Hiss | Nostalgic, Soft, Dreamy
      synthwave7 Chrome and Rain | Cool, Tense, Electric
      synthwave8 Sunrise on the Overpass | Hopeful, Driving, Wide
      retro1 Roller Rink | Happy, Bouncy, Retro
      retro2a Video Night | Playful, Easy, Retro
      retro2b Video Night, Rewound | Odd, Slow, Retro
      retro3a The Synth Next Door | Funny, Light, Retro
      retro3b The Synth Next Door Sulks | Moody, Slow, Retro
      `,
    ),
    section(
      'Mystery',
      `
      abyss The Well Looks Back | Dark, Deep, Ominous
      mystery2 Fingerprints | Curious, Tense, Clever
      mystery3 The Seventh Guest Is Late | Mysterious, Elegant, Quiet
      suspense1 A Shadow Under the Door | Tense, Scary, Quiet
      suspense3 Eleven Fifty-Nine | Tense, Urgent, Waiting
      suspense4 Wrong Number | Uneasy, Nervous, Dark
      `,
    ),
    section(
      'Eerie',
      `
      spooky Sheets on the Line | Spooky, Playful, Odd
      eerie1 The Doll Shop | Eerie, Fragile, Creepy
      eerie1b The Doll Shop After Hours | Eerie, Dark, Scary
      eerie3 Teeth of the Comb | Creepy, Thin, Strange
      eerie4a Attic, First Step | Eerie, Quiet, Waiting
      eerie4b Attic, Second Step | Eerie, Tense, Close
      eerie4c Attic, Third Step | Scary, Dark, Close
      eerie4d Attic, the Light Goes | Scary, Black, Breathless
      eerie4e Attic, Morning | Strange, Pale, Relieved
      `,
    ),
    section(
      'Action',
      `
      action1 Over the Fence | Fast, Thrilling, Loud
      action2 Ten Seconds Left | Urgent, Tense, Fast
      action3 The Ferry Will Not Wait | Driving, Bold, Wild
      uprising1 All the Windows Open | Heroic, Rising, Strong
      `,
    ),
    section(
      'Drama',
      `
      drama1 What You Said | Dramatic, Sad, Close
      intense1 The Letter Burns | Dramatic, Dark, Strong
      intense1b The Letter Burns Slowly | Dramatic, Dark, Slow
      melancholic1 Empty Chairs | Sad, Quiet, Tender
      noire1 Hat and Cigarette | Smoky, Cool, Suspicious
      `,
    ),
    section(
      'Fantasy',
      `
      fantasy1 Past the Last Milestone | Adventurous, Wide, Bright
      fantasy2a The Moss Queen | Magical, Soft, Strange
      fantasy2b The Moss Queen Rides Out | Magical, Bold, Rising
      fantasy2c The Moss Queen Sleeps | Magical, Calm, Dreamy
      fantasy3 Dragon, Small | Playful, Magical, Funny
      `,
    ),
    section(
      'Indie',
      `
      indie1 Kitchen Floor Concert | Warm, Young, Easy
      indie3 Train Window | Thoughtful, Moving, Soft
      indie4 Your Jacket, My Keys | Romantic, Light, Shy
      indie5 We Should Leave Town | Hopeful, Driving, Young
      `,
    ),
    section(
      'Science',
      `
      pandemic1 Do Not Open the Sample | Cold, Tense, Exact
      pandemic2 The Curve Rises | Urgent, Cold, Serious
      `,
    ),
    section(
      'World Music',
      `
      native1 Fire Before the Tents | Warm, Steady, Earthy
      native2 River Crossing | Flowing, Bright, Earthy
      native3 Drums Beyond the Hill | Powerful, Near, Tense
      native3b Drums Beyond the Hill, at Night | Dark, Near, Tense
      native4 Market in the Morning | Lively, Happy, Bright
      native5 The Old Path | Calm, Wise, Earthy
      `,
    ),
    section(
      'Signature',
      `
      signature Light Over the Lake | Solemn, Wide, Mysterious
      signature2 Light Over the Lake, Far Off | Quiet, Wide, Tender
      `,
    ),
  ],
};

/**
 * One flat list: the rows are spread into it only to keep the lines short, and their borders mean
 * nothing to a reader of TAGS. They hold 10, 10, 10, 9, 8 and 5 tags, which makes the 52 that the
 * spec expects, so a new tag needs a new number there. Some tags contain spaces, such as "small
 * town" and "back to the roots", so a text of tags joined by spaces could not be split again.
 * OverviewPage writes the list as the field `tags` of a document, not as a bare array.
 */
export const TAGS: readonly string[] = [
  ...['funny', 'creepy', 'weird', 'dark', 'epic', 'surprising', 'thrilling', 'sentimental', 'inspiring', 'exciting'],
  ...['moving', 'shocking', 'gripping', 'scary', 'awesome', 'violent', 'relaxing', 'rough', 'hyped', 'playful'],
  ...['festive', 'seasonal', 'inventive', 'dreamy', 'romance', 'horror', 'drama', 'action', 'scifi', 'adventure'],
  ...['crime', 'comedy', 'fantasy', 'thriller', 'backstory', 'flashback', 'alternate reality', 'crossover', 'prequel'],
  ...['sequel', 'fan fiction', 'canon', 'off topic', 'metalevel', 'back to the roots', 'special', 'apocalypse'],
  ...['strawberry', 'raspberry', 'wasteland', 'city', 'small town'],
];

/**
 * The numbers 1 to 178, counted from one because the index starts at zero. Below, the remainder by
 * three puts each number in exactly one list: 1, 4, 7 and so on up to 178 are for everybody, 60 in
 * all, and 2, 3, 5, 6 up to 177 are for members, 118 in all. A greater length only adds at the
 * end: with 181, members gain 179 and 180 and everybody gains 181. Another divisor would move
 * existing pictures from one list to the other. The spec checks both lengths and both last
 * numbers.
 */
const PICTURES = Array.from({ length: 178 }, (_, i) => i + 1);

/** Each number is that of a file `_cugc_cont<number>.jpg`: in turns of three, one for everybody and two for members. */
export const CONTACT_PICTURES = {
  contactpics: PICTURES.filter(number => number % 3 === 1),
  memberpics: PICTURES.filter(number => number % 3 !== 1),
};
