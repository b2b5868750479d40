/**
 * What an author's characters may be: 178 things, none of which is taken for another at the size of a chat. Stories keep the
 * numbers, so each thing keeps its place.
 */
import sharp from 'sharp';
import { BELONGINGS } from '../lib/belongings.js';
import { cutouts } from '../lib/cutouts.js';
import { Picture } from '../lib/picture.js';
import { Relief } from '../lib/relief.js';
import * as things from '../lib/things.js';
import keepsakes from './keepsakes.js';
import caseIcons from './merge-icons-case.js';
import evidenceIcons from './merge-icons-evidence.js';
import kitchenIcons from './merge-icons-kitchen.js';
import { cut } from './studio.js';

/**
 * Side in pixels of the finished square. The backdrop, the shadow's canvas and the cells for
 * cutouts share it, and with THING at 234 a thing of full width keeps 43 pixels free on either
 * side.
 */
const SIZE = 320;
/** So much of it stays free around the thing: a chat shows the picture in a circle. */
const THING = 234;

/** The people of the lake, and what lies around there. */
const TOWN = [
  ...['tobin', 'ilka', 'hesper', 'brandt', 'corvin', 'mara', 'ottilie', 'thewell', 'bram', 'linden', 'sol', 'wick'],
  ...['bellwether', 'bess', 'pym', 'finch', 'aldous', 'hat', 'room12', 'user'],
]
  .map(name => [`contacts/${name}`, {}])
  .concat([
    ['images/radio_show_nightwater', {}],
    ['images/marrow_lamps', { at: [0.5, 0.48], part: 0.7 }],
    ['images/kst_glove', { at: [0.5, 0.62], part: 0.9 }],
    ['images/kst_lamp_lit', { at: [0.555, 0.465], part: 0.3 }],
    ['images/kst_boat', { at: [0.5, 0.71], part: 0.56 }],
    ['images/kst_telescope', { at: [0.45, 0.62], part: 0.8, light: [1.9, 1.7, 1.5] }],
    ['images/profile_view_7', { at: [0.5, 0.8], part: 0.7 }],
    ['images/profile_view_21', { at: [0.5, 0.66], part: 0.8 }],
    ['images/mwr_robot', { at: [0.51, 0.42], part: 0.5 }],
    ['images/far_bird', { at: [0.5, 0.5], part: 0.9 }],
  ]);

/** In `lib/belongings.js`, `lib/things.js`, among the icons of the merge game and the keepsakes. */
const OTHERS = `
  fox teapot heart camera sailboat cat lemon skull campfire suitcase frog crown ring lifebuoy rose owl rocket boot moon cactus
  ace radio whale umbrella mushroom dice violin duck snowflake witchHat pizza butterfly anchor iceCream raven sun birdhouse
  octopus gramophone cherries compass mask plant star padlock hoodie bee ghost globe cheese trafficLight pumpkin feather
  alarmClock crab topHat diamond mug leaf fish thunder teddy donut planet hourglass snail envelope banana chessKnight kite
  scissors eavesdropping2 turtle record rainbow spider bowTie cake sunflower telephone lightBulb mouse gossip2 drum barrel
  tent binoculars lollipop basket wineGlass glasses observing shell toyCar axe pear paperPlane horseshoe acorn candlestick
  scarf wateringCan cauldron starfish book friedEgg snowGlobe pipe bread ladder bat gear ballOfWool carrot vase sock
  conviction dragonfly airship paperLantern cupcake arrest dna2 microfilm map2 newspaper2 poison2 fabricthread
  fingerprint following sushi sandwich uvlight3 xray2 energy hairbrush phone emptyframe mic guitar bottle
  kettle spanner hammer paintBrush bloodvial2 polaroid tape`
  .trim()
  .split(/\s+/);

/** Long and thin ones lie across the picture. */
const ASLANT = { spanner: 40, hammer: 38, paintBrush: 38 };
/**
 * Three tints each, from dark to light. The sky sets them at 0, 0.5 and 1, the last also colours
 * the glow, and airFor judges an air by its middle tint alone.
 */
const AIRS = [
  ['#1c3d3c', '#3f7f7a', '#9cc9bb'],
  ['#2c3a1d', '#66803d', '#c4cc8b'],
  ['#32213c', '#6f4f80', '#bfa3c4'],
  ['#172c47', '#3f6b9a', '#a3c3dd'],
  ['#45202a', '#98505c', '#e0aca4'],
  ['#4a2f14', '#a8702f', '#eccb8c'],
  ['#0d151c', '#22323f', '#48606c'],
  ['#6b6552', '#b3a988', '#ece4c8'],
];

const icons = [...caseIcons, ...evidenceIcons, ...kitchenIcons];

/**
 * The sources are asked in this order, so a name found in two of them is drawn by the earlier one.
 * A name that none of them knows leaves `find` with undefined, and the call of `draw` throws.
 */
async function thingOf(name) {
  if (name in BELONGINGS) return BELONGINGS[name](new Relief(THING + 20, { size: 0.92, middle: [50, 50] })).done();
  if (name in things) {
    const thing = things[name](name === 'umbrella' ? { open: true } : {});
    return (await cutouts({ [name]: thing }, { cell: SIZE }))[name];
  }
  return icons.find(({ file }) => file.endsWith(`/${name}.png`)).draw(THING / 176);
}

/** A thing in the air that shows it best, with a light behind it. */
async function character(name, number) {
  const whole = await (await thingOf(name)).png().toBuffer();
  // Turning widens the canvas with transparent corners, so the trim has to come later, in a
  // pipeline of its own that starts from the turned picture.
  const upright = await sharp(whole)
    .rotate(ASLANT[name] ?? 0, { background: '#0000' })
    .png()
    .toBuffer();
  // Whatever margin the source left is gone before the resize, so the longer side becomes 234: a
  // trimmed 200 by 400 ends as 117 by 234.
  const thing = await sharp(upright).trim({ threshold: 60 }).resize(THING, THING, { fit: 'inside' }).png().toBuffer();
  const air = await airFor(thing, number);
  const p = new Picture(`character ${name}`, SIZE, SIZE);
  p.sky(
    air.map((tint, at) => [at / 2, tint]),
    { cloud: 0.3, size: 150, stretch: 1.6 },
  ).glow(160, 160, 190, air[2], 0.45);
  const { width, height } = await sharp(thing).metadata();
  const place = { left: Math.round((SIZE - width) / 2), top: Math.round((SIZE - height) / 2) };
  // The factors make the copy black and thin its alpha to 0.6. It goes onto a full-size empty
  // canvas first, because a blur on the tight cut-out would break off at its edges.
  const shadow = await sharp({ create: { width: SIZE, height: SIZE, channels: 4, background: '#0000' } })
    .composite([{ input: await sharp(thing).linear([0, 0, 0, 0.6], [0, 0, 0, 0]).png().toBuffer(), ...place, top: place.top + 7 }])
    .png()
    .toBuffer();
  return sharp(await p.develop({ vignette: 0.25, grain: 0.012 }).png().toBuffer()).composite([
    { input: await sharp(shadow).blur(7).png().toBuffer() },
    { input: thing, ...place },
  ]);
}

/** Of the airs that differ from the thing, neighbours get different ones. */
async function airFor(thing, number) {
  const { data } = await sharp(thing).resize(24, 24, { fit: 'fill' }).raw().toBuffer({ resolveWithObject: true });
  const sum = [0, 0, 0, 0];
  // Colours are weighted by alpha, so empty pixels do not darken the mean: a red of 200 at full
  // alpha beside an empty pixel still gives 200, not 100.
  for (let i = 0; i < data.length; i += 4) {
    for (let c = 0; c < 3; c++) sum[c] += data[i + c] * data[i + 3];
    sum[3] += data[i + 3];
  }
  // Distance between the thing's mean colour and the middle tint, in brightness, red against green
  // and blue against green. For a mean of 100, 100, 100 and #3f7f7a the differences are -37, 27
  // and 22, which gives about 39.
  const farFrom = ([, tint]) => {
    const [r, g, b] = [1, 3, 5].map((at, c) => parseInt(tint.slice(at, at + 2), 16) - sum[c] / sum[3]);
    return Math.hypot(0.3 * r + 0.6 * g + 0.1 * b, 0.6 * (r - g), 0.5 * (b - g));
  };
  const best = AIRS.toSorted((one, other) => farFrom(other) - farFrom(one));
  // The number is the place within OTHERS, counted from 0, so thing 5 takes the second farthest
  // air. Neighbours take different ranks of their own lists.
  return best[number % 4];
}

const KEPT = Object.fromEntries(keepsakes.map(({ file, draw }) => [file.split('/').at(-1).split('.')[0], draw]));
const PLAYED = { mic: 'contacts/av_70s_podcast', guitar: 'contacts/av_grunge_maxwell' };
const square = { size: [SIZE, SIZE] };

/**
 * Chooses the way of drawing and returns a function, so nothing is composed while the list is
 * built. Recordings go before keepsakes, and what is in neither goes to character.
 */
function drawn(name, number) {
  if (name in PLAYED) return cut(PLAYED[name], square);
  if (name in KEPT) return async () => sharp(await (await KEPT[name]()).png().toBuffer()).resize(SIZE, SIZE);
  return () => character(name, number);
}

/**
 * The file number is the place in the joined list: the 30 of TOWN come first, so the fox, first of
 * OTHERS, is number 31. A name put in the middle would shift those behind it, so new ones belong
 * at the end.
 */
export default [...TOWN.map(([of, how]) => cut(of, { ...square, ...how })), ...OTHERS.map(drawn)].map((draw, i) => ({
  file: `content/media/contacts/_cugc_cont${i + 1}.jpg`,
  draw,
  kilobytes: 16,
}));
