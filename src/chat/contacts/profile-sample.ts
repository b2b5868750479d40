/** Fills a profile to see its layout. */
import { ProfileContent, SocialLink } from './contact-profiles';

const ADDRESS = 'https://example.com/';

/**
 * Shown only when the contact has no name of its own.
 */
export const SAMPLE_NAME = 'Placeholder Name';

export const SAMPLE_SOCIALS: readonly SocialLink[] = [
  { ic: 'instagram', t: 'Instagram', lnk: ADDRESS },
  { ic: 'youtube', t: 'YouTube', lnk: ADDRESS },
  { ic: 'facebook', t: 'Facebook', lnk: ADDRESS },
];

/**
 * `hasMoreInfos` keeps the page from counting as still growing, though `loadMore` does nothing
 * here. The quotes cover a short text, a wrapped one and a link; the pictures have no `pic`, so
 * they cannot be opened or kept.
 */
export const SAMPLE_CONTENT: ProfileContent = {
  lines: [
    { prog: 0, t: 'Placeholder quote. One short line this character said in a chat.' },
    {
      prog: 0,
      t: 'A longer placeholder quote to check how the card handles two or three lines of wrapped text without breaking the layout.',
    },
    { prog: 0, t: 'Placeholder line with a link attached.', lnk: ADDRESS },
  ],
  pics: Array.from({ length: 6 }, () => ({ prog: 0 })),
  hasMoreInfos: true,
};
