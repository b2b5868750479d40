/** What is said, line by line: "Mara: Is anybody there?" */
import type { StudioContact, StudioItem } from '../../records';
import type { ContactsById } from './branching-text';

/** In scripts, the player has one of these names. */
const PLAYER_NAMES = ['player', 'you', 'du', 'spieler'];

export interface DialogueLine {
  speaker: string;
  text: string;
  /** As it was written. */
  source: string;
}

/** Lines whose speaker the project does not know are left out. */
export function dialogueOf(path: readonly StudioItem[], contacts: ContactsById): string {
  return path
    .flatMap(({ c = '', m = '' }) => {
      const contact = contacts[c];
      if (!contact) return [];
      const { n = '' } = contact;
      return `${n === 'Du' || n === 'You' ? 'Player' : n}: ${m}\n`;
    })
    .join('');
}

/** Headings and notes are left out. */
export function readDialogue(text: string): DialogueLine[] {
  return text.split('\n').flatMap(source => {
    const parts = /^([^#:][^:]*):(.*)$/.exec(source.trim());
    const [speaker, said] = (parts?.slice(1) ?? []).map(part => part.trim());
    return speaker && said ? { speaker, text: said, source } : [];
  });
}

export function contactNamed(name: string, contacts: readonly StudioContact[]): StudioContact | undefined {
  return isPlayer(name) ? playerOf(contacts) : contacts.find(({ n }) => n === name);
}

export const isPlayer = (name: string) => PLAYER_NAMES.includes(name.toLowerCase());

export function playerOf(contacts: readonly StudioContact[]): StudioContact | undefined {
  return contacts.find(({ id }) => id === 'user') ?? contacts.find(({ n = '' }) => isPlayer(n));
}
