/**
 * Writing challenges: one takes whole stories and stands in the studio, the other takes single chats and is talked about
 * in town. They have one text for all languages, so each says it twice.
 */
import type { Challenge, ChallengePreset } from '../../src/contests/records.ts';
import { toStudioLines } from '../stories/studio-lines.ts';
import type { Catalogue } from './index.ts';
import { text, type Text } from './text.ts';

const inBoth = ({ EN, DE }: Text) => [DE, EN].map(d => ({ ty: 'txt' as const, d }));

const TAXI: Omit<Challenge, 'id'> = {
  t: 'Taxi', s: 'Jemand sitzt schon drin. Somebody is already in it.', ic: 'taxi', open: true, o: 1,
  im: '_cugc_cov7.jpg', mu: 'synthwave3',
  dsc: inBoth(
    text(
      'One night, one taxi, and somebody is already sitting in the back. Write the ride as a story of at least two chats. In the end somebody has to pay.',
      'Eine Nacht, ein Taxi, und hinten sitzt schon jemand. Schreib die Fahrt als Geschichte mit mindestens zwei Chats. Am Ende muss jemand bezahlen.',
    ),
  ),
};

const COUNTDOWN: Omit<Challenge, 'id'> = {
  t: '3, 2, 1', ic: 'stopwatch', open: true, o: 1,
  cov: '/media/images/mwr_bakery.jpg', im: '_cugc_cov1.jpg', mu: 'mystery1',
  dsc: inBoth(
    text(
      'Somebody is counting backwards. Between two and one they send you a picture of the house you live in. What comes after one?',
      'Jemand zählt rückwärts. Zwischen zwei und eins schickt er dir ein Bild von dem Haus, in dem du wohnst. Was kommt nach eins?',
    ),
  ),
};

/** Whoever counts needs no language. */
const STARTER: ChallengePreset = {
  contacts: [
    { id: 'counting', n: '03:07', im: 'ownnumber.jpg', d: '', scs: null },
    { id: 'user', n: 'You', im: 'user.jpg', d: '', scs: null },
  ],
  pathway: toStudioLines(['3', '2', 'IMG: mwr_bakery', '1'].map(line => ({ by: 'counting', text: line }))),
};

export const writeChallenges: Catalogue = () => ({
  'cugc/challenges/challenges/taxi': TAXI,
  'cugc/challenges/lkh/countdown': COUNTDOWN,
  'cugc/challenges/presets/countdown': STARTER,
});
