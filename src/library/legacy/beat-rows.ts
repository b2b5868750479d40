/** The beats of a feed in the plain lists of its history: every one has a row of its own. */
import { FeedBeat } from '../../engine/beats';
import { FeedState } from '../../engine/feed-state';
import { ChatRow, pictureOf } from '../feed-rows';

type Listed = Pick<FeedState, 'feed' | 'avatars' | 'showAllChats'>;

/** What the player has reached, with the number of each beat at the end of its row. */
export function historyRows(listed: Listed): ChatRow[] {
  const reached = listed.feed.filter(({ active, upcoming }) => active || upcoming);
  return reached.map(beat => ({ ...toRow(beat, listed), end: beat.nr ?? null }));
}

/** What the feed's own list shows; an upcoming beat tells how many lines wait. */
export function chatRows(listed: Listed): ChatRow[] {
  const shown = listed.feed.filter(({ show }) => show);
  return shown.map(beat => ({ ...toRow(beat, listed), waiting: beat.upcoming ? (beat.msgs ?? 0) : 0 }));
}

function toRow(beat: FeedBeat, listed: Listed): ChatRow {
  const { i, t = '', n = '', txt = '', upcoming, contest } = beat;
  return {
    kind: 'chat',
    id: i,
    beat,
    picture: pictureOf(beat, listed),
    name: contest ? t : n,
    sender: '',
    text: txt,
    isUpcoming: upcoming,
    isCurrent: false,
    waiting: 0,
    end: 'chevron',
    look: '',
  };
}
