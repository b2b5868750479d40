/** Who speaks in the chats of the screenshots, by the names under which the snippets call them. */
import type { ContactRef } from '../../engine/story-format';
import { UNKNOWN } from './snapshot';

export interface ScreenshotSpeaker {
  contact: ContactRef;
  chatname: string;
}

/**
 * The id is the name in lower case: `called('Savel')` gives `{ i: 'savel', n: 'Savel' }`.
 * `screenshotAvatars` is keyed by these ids, so a new speaker needs an entry there in lower case.
 */
const called = (n: string): ScreenshotSpeaker => ({ contact: { i: n.toLowerCase(), n }, chatname: n });
const unknown: ScreenshotSpeaker = { contact: UNKNOWN, chatname: 'Unknown' };

/**
 * `Unknown` and `Anonymous` are the same object, so a change to one would show in both.
 */
export const screenshotSpeakers = {
  Savel: called('Savel'),
  Perin: called('Perin'),
  Ruvevo: called('Ruvevo'),
  Maxwell: called('Maxwell'),
  Alex: called('Alex'),
  Unknown: unknown,
  Anonymous: unknown,
} satisfies Record<string, ScreenshotSpeaker>;

/**
 * `Object.hasOwn` keeps inherited names such as `toString` from counting as speakers. The cast
 * only satisfies the compiler: `name` may be each of the keys.
 */
export function speakerCalled(name: string): ScreenshotSpeaker | undefined {
  return Object.hasOwn(screenshotSpeakers, name) ? screenshotSpeakers[name as 'Savel'] : undefined;
}

export const screenshotAvatars: Readonly<Record<string, string>> = {
  savel: 'hat.jpg',
  perin: 'aldous.jpg',
  ruvevo: 'av_vintage-postcard_ruvevo.jpg',
  maxwell: 'av_grunge_maxwell.jpg',
  alex: 'av_vintage-postcard_pete.jpg',
  unknown: 'av_teal_unknown1.jpg',
  user: '',
};
