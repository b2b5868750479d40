/** What the rows of an episode's chats show, and which episode follows. */
import { genderedText, genderOf, withPlayerName } from '../engine/message-texts';
import { partnerAvatar } from '../engine/coop/faces';
import { CoopRun } from '../engine/coop/run';
import { ChatOverview, StoryboardOverview } from '../engine/overview';
import { mediaUrl } from '../platform/media';
import { ChatRow } from './feed-rows';
import { episodeNumber, SpinoffInfo } from '../engine/spinoffs/spinoff-info';
import { episodeTotal } from '../engine/spinoffs/story-words';

/**
 * Keeps the whole chat beside what is drawn, so that a tap on the row can hand it on to be opened.
 */
export interface EpisodeChatRow extends Omit<ChatRow, 'kind' | 'beat'> {
  chat: ChatOverview;
}

const PARTNER_PICTURE = '[partnerpic]';

type Reader = Readonly<Record<string, unknown>>;

/** `run` is that of a story for two: some of its contacts have the partner's face. */
export function toEpisodeRows(
  { chats, completed }: StoryboardOverview,
  reader: Reader,
  run: CoopRun | null = null,
): EpisodeChatRow[] {
  const isUnread = ({ unreadMessages }: ChatOverview) => unreadMessages > 0;
  const isRunning = ({ lastScene }: ChatOverview) => !!lastScene?.running;
  // The first unread chat wins, then the first with a running scene, then simply the first. A
  // completed episode has no current chat, and an empty list gives undefined, which matches
  // nothing.
  const current = completed ? null : (chats.find(isUnread) ?? chats.find(isRunning) ?? chats.at(0));
  // Compares the objects themselves and overrides the false that toEpisodeRow puts in for every
  // row.
  return chats.map((chat, place) => ({ ...toEpisodeRow(chat, place, reader, run), isCurrent: chat === current }));
}

function toEpisodeRow(chat: ChatOverview, place: number, reader: Reader, run: CoopRun | null): EpisodeChatRow {
  const { lastScene, im, n = '', latestMessage, secondaryContactName, unreadMessages } = chat;
  // Without a latest message the text is empty, and the sender below then stays empty too, so no
  // name stands before nothing.
  const text = latestMessage ? genderedText(latestMessage, genderOf(reader['usr_gender'])) : '';
  return {
    chat,
    id: lastScene?.i ?? String(place),
    picture: im === PARTNER_PICTURE && run ? partnerAvatar(run) : im ? mediaUrl('contacts', im) : '',
    name: n,
    sender: text && secondaryContactName,
    text: withPlayerName(text, reader['usr_name']),
    isUpcoming: false,
    isCurrent: false,
    waiting: Math.max(0, unreadMessages),
    end: 'chevron',
    look: '',
  };
}

/** The last episode has none, and nothing else but a series has any. */
export function nextEpisodeOf(story: SpinoffInfo | null, episodeId: string | null): string | null {
  // Null without a story or an episode, and also when the id does not belong to the series, as
  // with other1 for a series whose ids begin with glass.
  const number = story && episodeId ? episodeNumber(story, episodeId) : null;
  if (number === null) return null;
  // With three episodes, glass2 gives 2 < 3 and so glass3, while glass3 gives 3 < 3 and so null.
  return number < episodeTotal(story!) ? `${story!.bli}${number + 1}` : null;
}
