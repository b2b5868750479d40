/** Stories at random, with forks, several starts and ways back: none stands still, and no line that was on its way is lost. */
import { randomOf } from '../testing/random';
import { DecisionOption, Message, Scene } from './story-format';
import { StoryPlayer } from './testing/story-player';
import { aScene, asks, says, to } from './testing/tiny-stories';

/**
 * The numbers from 1 to 400 also seed the stories, so a number in a failure leads back to its
 * scene.
 */
const STORIES = 400;
/** Whoever is led in circles for so long gives up. */
const MOST_ANSWERS = 25;

class Enough extends Error {}
class PutsPhoneAway extends Error {}

function randomScene(random: () => number): Scene {
  const below = (end: number) => Math.floor(random() * end);
  const size = 4 + below(8);
  // Places count from 0 and ids from 1: with a size of 6, place 0 is "m1", place 5 is "m6" and
  // place 6 is "end".
  const id = (place: number) => (place < size ? `m${place + 1}` : 'end');
  // The last place can draw only 0 here, which gives "end", so a way ahead exists from everywhere.
  const ahead = (place: number) => id(place + 1 + below(size - place));
  // A way back may hit any place, even the line itself or a later one.
  const onward = (place: number, backs: number) => (random() < backs ? id(below(size)) : ahead(place));
  return aScene(
    ...Array.from({ length: size }, (_, place): Partial<Message> => {
      // The first line is never a decision.
      if (place && random() < 0.4) {
        const options = Array.from({ length: 1 + below(3) }, (_option, n) => [
          `${place + 1}${'abc'[n]}`,
          onward(place, 0.4),
        ]);
        return asks(Object.fromEntries(options));
      }
      // Two draws may hit the same line; the set makes one link of them.
      const links = new Set(Array.from({ length: random() < 0.6 ? 2 : 1 }, () => onward(place, 0.15)));
      const s = !place || random() < 0.15;
      return says(`line ${place + 1}`, { s, p: [0, 1, 30][below(3)], n: [...links].map(link => to(link)) });
    }),
  );
}

async function play(number: number): Promise<string | null> {
  // One generator builds the scene and then steers the reader, so a further draw anywhere changes
  // what follows it.
  const random = randomOf(number);
  const scene = randomScene(random);
  const player = new StoryPlayer({ scenes: [scene] });
  const awaited = new Set<string>();
  const below = (end: number) => Math.floor(random() * end);
  let answers = 0;
  const choose = (options: readonly DecisionOption[]) => {
    if (random() < 0.2) throw new PutsPhoneAway();
    // 25 answers are given; the request for a 26th ends the story.
    if (answers++ === MOST_ANSWERS) throw new Enough();
    return below(options.length);
  };
  await player.engine.startScene('tale');
  const held = () => player.engine.getCachedScene('tale');
  try {
    // Who reads on without putting the phone away comes to the end.
    for (let isReading = true; isReading && !(await held())!.completed;) {
      // Noted before the restart and the waiting, as these are what could lose a line.
      for (const { i } of player.waiting('tale')) awaited.add(i);
      if (random() < 0.3) player.restartApp();
      if (random() < 0.3) await player.wait(below(60) * 60_000);
      try {
        await player.read('tale', options => {
          // By the time a decision comes up, other paths may have put new lines on their way.
          for (const { i } of player.waiting('tale')) awaited.add(i);
          return choose(options);
        });
        // Reading came to its end without a break. If the scene is still not completed, the loop
        // must stop here so that it is reported as standing still.
        isReading = false;
      } catch (error) {
        if (!(error instanceof PutsPhoneAway)) throw error;
      }
    }
  } catch (error) {
    if (!(error instanceof Enough)) throw error;
    // Going in circles is no failure, and lines still on their way are not counted as lost.
    return null;
  }
  const { completed, messages } = (await held())!;
  const lost = [...awaited].filter(id => !messages.find(({ i }) => i === id)?.sent);
  if (completed && !lost.length) return null;
  const story = scene.messages.map(({ i, s, d, p, n }) => {
    const ways = d ? (p as DecisionOption[]).map(option => option.n![0].n).join('|') : n!.map(link => link.n).join('+');
    return `${s ? '*' : ''}${i}${d ? '?' : `(${p})`} > ${ways}`;
  });
  return `${number}: ${completed ? `lost ${lost}` : 'stands still'} after ${player.said.map(({ text }) => text).join(', ')} in ${story.join('; ')}`;
}

it('go on to their end', { timeout: 120_000 }, async () => {
  const broken: string[] = [];
  for (let number = 1; number <= STORIES; number++) {
    const trouble = await play(number);
    if (trouble) broken.push(trouble);
  }
  // Comparing the whole list shows the trouble of each broken story, not just the first.
  expect(broken).toEqual([]);
});
