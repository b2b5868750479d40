/** Which stories the community's showcase can hold. */
import { expect, it } from 'vitest';
import { says, sceneOf, to } from '../../engine/testing/tiny-stories';
import { bytesOf, fitsShowcase, joinedChat, LARGEST_CHAT_BYTES } from './showcase-chats';
import type { Bundle } from './storyboard-assembly';

/**
 * The first scene has two ways out, so the scenes are not in a row and the story is measured as
 * one joined chat.
 */
const forking = (letters: number, more: Partial<Bundle['fullScenes'][number]['info']> = {}): Bundle => ({
  storyboard: { info: { i: 'fog', n: 'Fog' } },
  fullScenes: [
    sceneOf({ i: 'fog_a', s: true, n: [to('fog_b'), to('end')], ...more }, says('x'.repeat(letters))),
    sceneOf({ i: 'fog_b', n: [to('end')] }, says('Bye')),
  ],
});

it('measures a story that forks by the one chat that it becomes, to the byte', () => {
  // With no letters in the long line, this is the size of all the rest. Each x adds one byte, so
  // the first story below comes to exactly 1,000,000 bytes. The notes do not count, as joining
  // drops the scene's own `d`.
  const beside = bytesOf(joinedChat(forking(0))!);
  const notes = { d: 'x'.repeat(50_000) };
  expect(fitsShowcase(forking(LARGEST_CHAT_BYTES - beside, notes))).toBe(true);
  expect(fitsShowcase(forking(LARGEST_CHAT_BYTES - beside + 1, notes))).toBe(false);
});

it('stops where a chat is too large, before its whole text exists', () => {
  const [first, second] = forking(0).fullScenes;
  // Joined, 2,000 ways would each repeat an id of 300,000 letters: 600 million in all.
  first.info.n = Array(2_000).fill(to('fog_b'));
  second.messages[0].i = 'x'.repeat(300_000);
  expect(fitsShowcase({ ...forking(0), fullScenes: [first, second] })).toBe(false);
});
