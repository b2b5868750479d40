/** The beats of a feed in the plain lists of its history: every one has a row of its own. */
import { FeedBeat } from '../../engine/beats';
import { FeedState } from '../../engine/feed-state';
import { mediaUrl } from '../../platform/media';
import { ChatRow } from '../feed-rows';

type Listed = Pick<FeedState, 'feed' | 'avatars'>;

/** What the player has reached, with the number of each beat at the end of its row. */
export function historyRows({ feed, avatars }: Listed): ChatRow[] {
  const reached = feed.filter(({ active, upcoming }) => active || upcoming);
  return reached.map(beat => ({ ...toRow(beat, avatars), end: beat.nr ?? null }));
}

/** What the feed's own list shows; an upcoming beat tells how many lines wait. */
export function chatRows({ feed, avatars }: Listed): ChatRow[] {
  const shown = feed.filter(({ show }) => show);
  return shown.map(beat => ({ ...toRow(beat, avatars), waiting: beat.upcoming ? (beat.msgs ?? 0) : 0 }));
}

function toRow(beat: FeedBeat, avatars: Listed['avatars']): ChatRow {
  const { i, cid = '', n = '', txt = '', upcoming } = beat;
  return {
    kind: 'chat',
    id: i,
    beat,
    picture: avatars[cid] ? mediaUrl('contacts', avatars[cid]) : '',
    name: n,
    sender: '',
    text: txt,
    isUpcoming: upcoming,
    isCurrent: false,
    waiting: 0,
    end: 'chevron',
    look: '',
  };
}
