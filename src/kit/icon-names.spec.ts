/*
 * Sends every listed name through iconFile and looks on the disk for the glyph it leads to.
 */
import { existsSync } from 'node:fs';
import { expect, it } from 'vitest';
import { iconFile } from './icon-names';

/**
 * From the address a glyph is served at to the folder it comes from; the paths count from the
 * directory the tests run in.
 */
const FOLDERS = {
  '/assets/icons/': 'node_modules/@fortawesome/fontawesome-free/svgs/solid/',
  '/assets/glyphs/': 'src/assets/glyphs/',
};

/** Names that callers and content give, some of which the set does not know. */
const GIVEN =
  'triangle-exclamation ticket jack-o-lantern rabbit-running rabbit-fast fa-pen-nib books sparkles megaphone ' +
  'trophy-alt lock-keyhole comment-alt close-outline arrow-back-outline chatbubbles checkbox flashlight text-outline ' +
  'trail-sign bonfire git-merge git-pull-request musical-notes trash caret-up bookmark-outline book-outline ' +
  'terminal-outline skull-outline close-circle-outline cloud-upload person-add swap-horizontal-outline lock-closed ' +
  'checkmark-circle notifications';

it('has a glyph for every name', () => {
  const missing = GIVEN.split(' ').filter(name => {
    // "rabbit-fast" becomes /assets/glyphs/rabbit-running.svg, which is looked up as
    // src/assets/glyphs/rabbit-running.svg.
    const [, folder, file] = /^(\/assets\/\w+\/)(.+)$/.exec(iconFile(name))!;
    return !existsSync(FOLDERS[folder as keyof typeof FOLDERS] + file);
  });
  expect(missing).toEqual([]);
});
