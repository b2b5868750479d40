/**
 * What a story has asked for and what has not come about yet: another scene, an episode, a question to the player, a
 * change of language. The store has an entry for each, by kind and id. It is written in one step with what asks for it, and
 * removed in one step with what it brings about; so that happens once, whenever the app ends and however long there is no
 * connection.
 */
import { Changes } from '../../platform/key-value-store';
import { isPathSegment } from '../../platform/documents';
import { WrittenVariable } from './variable-writes';

export const PENDING = {
  tutoring: 'tto_pending_',
  echo: 'pending_echo_',
  episode: 'pending_episode_',
  /** Of a scene that is on this device. */
  scene: 'pending_scene_',
  question: 'pending_question_',
  /** The episodes on this device are still to be brought into it. */
  language: 'pending_language_',
};

/** The entries for what these variables ask for. */
export function pendingAfter(written: readonly WrittenVariable[]): Changes {
  const pending: Changes = {};
  for (const { key, text, silent } of written) {
    const kind = silent ? undefined : kindOf(key, text);
    if (kind === PENDING.question || kind === PENDING.language) pending[kind + key] = text;
    else if (kind && isPathSegment(text)) pending[kind + text] = text;
  }
  return pending;
}

function kindOf(key: string, text: string): string | undefined {
  switch (key) {
    case 'scene':
      return PENDING.tutoring;
    case 'startEcho':
    case 'restartEcho':
      return PENDING.echo;
    case 'startEpisode':
      return PENDING.episode;
    case 'username':
      return PENDING.question;
    case 'stt_lang':
      return PENDING.language;
    case 'usergender':
      return text === 'input' ? PENDING.question : undefined;
  }
  return undefined;
}
